/*
 * Leads the hero from a pair of boots along footprints to a barefoot woodcutter and his bundle.
 * Write lays down the steps, and two scripts dress the place, each with its own StageSet. Mark
 * hangs up the sign that starts the quest, and Pile hands the helper the objects it switches.
 * Register has to run first, since the Kill step finds its enemy by the name Barefoot.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A woodcutter's pile, his boots, and no woodcutter. He has taken them off to save the soles.</summary>
[ContentModule]
internal sealed class AxeTime() : QuestStory("Side_AxeTime")
{
    /// <summary>
    /// Used twice, as the quest that must come before this one and as the condition for the sign,
    /// so that the two can't drift apart.
    /// </summary>
    private const string Gate = "Main_adv_RedFlag_1", Barefoot = "BarefootWoodcutter";

    private static readonly Vector2 pile = new(-31.2f, 13);

    private static readonly Model boots = new(() =>
    {
        var kit = new MeshKit(61);
        foreach (float side in (float[])[-0.14f, 0.14f])
            kit.Paint(Paints.PlankDark).Cuboid(side, 0, 0.08f, 0.18f, 0.14f, 0.42f, 0.03f).Cuboid(side, 0.1f, -0.05f, 0.17f, 0.3f, 0.18f, 0.03f)
                .Paint(Paints.Linen).Cuboid(side, 0.36f, -0.05f, 0.1f, 0.09f, 0.1f);
        return kit;
    }, loose: true);

    /// <summary>
    /// A copy of the usual woodcutter's outfit with only the boots taken off.
    /// </summary>
    public static void Register() => Named.Register(Barefoot, Breed.Walker, Trade.Woodcutter, Cast.Woodcutter with { Boots = null });

    protected override void Write()
    {
        StartsByScript(level: 6, after: Gate);
        OnStart(new MessageQuestAction("StartQuest:AxeTime"));

        In(SceneName.LevelJungleEasy);
        Use("Boots", Prop("Boots", boots, At(pile.X - 1.2f, pile.Y - 1.8f, turn: 150), "Verb/LookInto", seconds: 1.5f));
        Go("Follow", At(-30.6f, 21), radius: 3);
        Kill("Barefoot", At(-27, 24.4f), Named.One(Barefoot));
        Search("Bundle", Box("Lunch", Containers.Sacks, At(-28.6f, 28), Weapons_IronAx, (Resources_Wood, 5)));

        Reward(experience: 200, gold: 5);
        Script<AxeTimeQuestHelper>(Pile);
        Script<SimpleQuestCheck>(Mark);
    }

    private void Pile(AxeTimeQuestHelper script, StageSet set)
    {
        script.quest = Id;
        script.logs = set.Group("Squared props", (Stock.PropStack, pile.X, pile.Y, 30));
        // Group returns its object switched off, so what should be there from the beginning has to
        // be switched on by hand.
        script.logs.SetActive(true);
        // Despite the field's name, no body is put here, only a stump and a saw-horse.
        script.corpse = set.Group("His place", (Stock.Stump, pile.X - 0.2f, pile.Y - 2.4f, 0), (Stock.SawHorse, pile.X - 0.6f, pile.Y + 2.4f, 40));
        // The third print is the very point of the Follow step, and the last one ends about a
        // metre short of where the barefoot man stands.
        script.steps = set.Site.Footprints((-33, 12), (-33.4f, 17), (-30.6f, 21), (-28, 23.6f)).Into(set.Root).Off();
        script.enemies = set.Group("In the bedding");
        script.enemies.SetActive(true);
        // One den for each tier, named T1, T2 or T3. The parent is on and the dens are off, so a
        // single den can be shown by itself.
        foreach (var (tier, breed) in ((Tier, Breed)[])[(Tier.T1, Breed.Rat), (Tier.T2, Breed.Headcrab), (Tier.T3, Breed.Wolf)])
        {
            var den = new SceneObject($"{tier}", script.enemies).Off();
            Bestiary.Place(Bestiary.Key(breed, tier), pile.X - 1, pile.Y + 3, 150, $"{Id} {tier}").Into(den);
        }
    }

    /// <summary>Until he has walked up to it, a sign hangs over the pile; but not before the wood has shown him its red flag.</summary>
    private void Mark(SimpleQuestCheck script, StageSet set)
    {
        script.FirstQuestID = Gate;
        script.questObject = set.Group("Open for business");
        var sign = set.Site.Spot("Woodpile", pile, 0, room: 0).Volume(radius: 4);
        // Holds the sign by reference, since the sign itself starts switched off.
        new SceneObject("Not begun yet", script.questObject).Add<LetterController>(letter => (letter.firstQuestt, letter.Letter) = (Id, sign));
        sign.Add<StartQuestOnTrigger>(start =>
        {
            start.questsStart = [Id];
            start.exclamation = sign.Marked(1.8f);
        });
        sign.Into(script.questObject).Off();
    }
}
