/*
 * Writes the quest for the register: go to the bunker, beat the loss adjuster and the Volunteer,
 * take the book and bring it to Agata in the cave. Register has to put the adjuster into the
 * catalogue before the Kill step can ask for him by key. Bunker dresses the bunker for its
 * controller in two groups, one for each stage of the story. The loop near the end of Write gives
 * the home and the cave a controller that knows this quest and its neighbours.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// A loss adjuster hunts whoever comes for the register, always by the shortest way. So the cabinets are shifted until that way leads through fire.
/// The book itself lies under the Volunteer's mattress.
/// </summary>
[ContentModule]
internal sealed class TheRegister() : QuestStory(QuestId)
{
    public const string QuestId = "Main_adv_SkeletonsInTheCloset2";

    /// <summary>
    /// Adjuster is the key under which Register files the template and by which the squad in Write
    /// asks for it; both have to use this constant.
    /// </summary>
    private const string Agata = "Agata on item nine", Adjuster = "Enemies/LossAdjuster";

    /// <summary>
    /// Copies the overtimer's uniform and changes shirt, trousers and wear; what isn't named here
    /// stays as it is there.
    /// </summary>
    private static readonly Outfit hunter = Uniforms.Overtimer with
    {
        Shirt = Paints.Charcoal * 1.3f, Trousers = Paints.Charcoal, Wear = [Clothes.Coat, Clothes.Tie, Hats.Bowler],
    };

    /// <summary>
    /// Only files a recipe; the lambda builds the enemy when it is called. He is an overtimer of
    /// tier T4 with a boss's controller, and gets his own name and clothes afterwards.
    /// </summary>
    public static void Register() => Catalogue.Add(Adjuster, () =>
    {
        var adjuster = EnemyTemplate.Build<EnemyMovementController, BossCharacterController>(Bestiary.SpeciesOf(Breed.Overtimer, Tier.T4), Adjuster);
        adjuster.Name = "Loss adjuster";
        adjuster.Need<EnemyCharacterController>().LocalizationNameKey = "LossAdjuster";
        adjuster.Need<Creature>().Model = People.Model(hunter);
        return adjuster;
    });

    protected override void Write()
    {
        StartsByScript("Main", level: 31, after: TheRoadBack.QuestId);
        StartsInStory(order: 760, NeverByLevel, chapter: "09");
        Begins(SceneName.Old_Ross_Cave, with: TypeCharacter.AgataMarkus);

        Go("Location", SceneName.Military_bunker);
        Go("Wheels", At(11, -11.2f), radius: 2);
        // The squad is given a function that returns the catalogue key, since he is no ordinary
        // breed or trade.
        Defend("Kill", At(-13, -12), new Squad(_ => Adjuster, 1));
        // The step passes on a static flag of the fight, so it does not depend on which object in
        // the scene reports the death.
        Step("Volunteer", new VolunteerObjective(), new TestQuestCondition(_ => Mutant_Bunker01_Fight.bossDead));
        Use("Register", LeftLying("Book", QuestProps.Register, At(5.4f, 37.6f, turn: 100), Resources_PolicyRegister));
        // Stands before In moves on to the cave, as this script dresses the bunker.
        Script<BunkerQuestController>(Bunker);

        In(SceneName.Old_Ross_Cave);
        Talk("Return", Resident(Agata)).Until("AgataQuests:ReturnToAgata:1");
        Script<AgataQuestHelper>((script, set) =>
        {
            script.QuestID = script.quest_0 = Id;
            script.Agata = set.Figure(Agata, AgataMarkus, new(5.2f, 2.6f), 200, Bearing.Seated, "AgataQuests:SpeakWithAgata");
            script.Agata.Stand(Stock.Chair, default, 0);
        });
        // The ids follow the order of play: TheRoadBack comes before this quest, and LunchBreak
        // starts after it.
        foreach (var scene in (SceneName[])[SceneName.Home, SceneName.Old_Ross_Cave])
            Furnish(scene, site => site.Ground.Add<SkeletonsInTheClosetController>(script =>
                (script.firstQuestt, script.secondQuest, script.thirdQuest) = (TheRoadBack.QuestId, Id, LunchBreak.QuestId)));

        Reward(experience: 3150, gold: 15, Heal_Hyperstimulator, (Resources_WeaponRepairKit, 2));
    }

    /// <summary>Since Agata got out, the archive has taken measures. Since the register is gone, a clerk stands still now and then.</summary>
    private static void Bunker(BunkerQuestController script, StageSet set)
    {
        // The first id is that of the earlier quest in which Agata is concerned, not of this one;
        // this quest comes second.
        script.QuestID = SkeletonsInTheCloset.QuestId;
        script.SecondQuestID = QuestId;
        script.SecondQuest = set.Group("Measures");
        set.Site.FireJet(new(13.5f, -6.8f), 270, length: 4.6f).Object.Into(script.SecondQuest);
        // The blade has two points, 2.6 apart along one line.
        set.Site.Saw([new(-13.4f, -10.2f), new(-10.8f, -10.2f)], damage: 14, seconds: 1.4f).Object.Into(script.SecondQuest);
        script.ThirdQuest = set.Group("Afterwards");
        // Put into the second group, so he appears with it, and set at peace, so that he can be
        // looked at and doesn't fight.
        var clerk = Staff.Posed(Trade.Clerk, new(-4.4f, 0, 8.4f), 160, Postures.Crossed).Into(script.ThirdQuest);
        clerk.Need<Creature>().AtPeace();
        clerk.WithRemarks("Verb/Look", "ClerkWhoListens");
    }
}

/// <summary>Open the Volunteer's door, and beat him.</summary>
internal sealed record VolunteerObjective : Objective
{
    /// <summary>
    /// Points at the boss if there is one, else at the place of the fight, and at nothing while no
    /// fight is in the world.
    /// </summary>
    public override Vector3? Target => World.Find<Mutant_Bunker01_Fight>() is { } fight ? fight.bossController?.Position ?? fight.Position : null;
}
