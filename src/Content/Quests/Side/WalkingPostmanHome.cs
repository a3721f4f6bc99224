/*
 * Tells how a lost dog is tracked and brought home through the jungle, starting by script after
 * DogsFate. Write lays a trail of prints to the dog, has her franked with stamps at her bowl, and
 * ends with an escort to Camp. The dog is one shared companion passed to each step, while the
 * prints go with the first two alone. A last script sets out a supper scene for afterwards.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Postman has been posted. He is found on his round, franked, and delivered.</summary>
internal sealed class WalkingPostmanHome() : QuestStory(QuestId)
{
    public const string QuestId = "Side_DogFate_2";

    /// <summary>
    /// The escort's goal. The supper figure stands at 27, 20.2, written out by hand 1.2 from here,
    /// so move the two together.
    /// </summary>
    public static readonly Vector2 Camp = new(27, 19);

    private static readonly Model bowl = new(() => new MeshKit(62).Paint(Paints.Red)
        .Lathe(12, (0, 0.3f), (0.16f, 0.24f), (0.15f, 0.2f), (0.05f, 0.18f))
        .Paint(Paints.Brass).Blob(new(0, 0.06f, 0), new(0.34f, 0.05f, 0.34f)), loose: true);

    private static readonly Model pawPrint = new(() =>
    {
        var kit = new MeshKit(63).Paint(Paints.Rgb(0x3B2E22), 0.1f);
        // Four prints that step from side to side, at x -0.1 and 0.1 by turns, while z goes from 0
        // to 1.05.
        foreach (var (x, z) in ((float, float)[])[(-0.1f, 0), (0.1f, 0.3f), (-0.1f, 0.75f), (0.1f, 1.05f)])
        {
            kit.Box(new(x, 0.03f, z), new(0.13f, 0.02f, 0.11f));
            // Squaring toe sets both outer toes back alike: they sit at z + 0.09 and the middle
            // one at z + 0.11, which rounds the front of the paw.
            for (int toe = -1; toe <= 1; toe++) kit.Box(new(x + toe * 0.055f, 0.03f, z + 0.11f - toe * toe * 0.02f), new(0.045f, 0.02f, 0.06f));
        }
        return kit;
    }, loose: true);

    protected override void Write()
    {
        StartsByScript(level: 10, after: DogsFate.QuestId);

        In(SceneName.LevelJungleMedium);
        var prints = Footprints(pawPrint, (16, 1), (8, -4), (-4, -3.2f), (-11, 1), (-12.4f, 3.6f));
        var dog = Postman(At(-13.2f, 5.4f, turn: 170));
        Go("Bus", At(16, 1.6f)).With(prints, dog);
        Go("Picnic", At(-11.6f, 2.6f)).With(prints, dog);
        Bring("Frank", Prop("Bowl", bowl, At(-12.6f, 4.2f), "Verb/Use", seconds: 1.5f), Food_Jerky, Resources_Stamps)
            .From(Box("Basket", Containers.FoodCrate, At(-17.8f, 7.4f), Food_Jerky, Resources_Stamps)).With(dog);
        Defend("Inspection", At(-12, 14), (Breed.Guard, 2)).With(dog);
        Escort("Escape", dog, to: At(Camp.X, Camp.Y)).Until("Marina:Escaped");

        Reward(experience: 260, gold: 5, Clothes_TirereinforcedBoots, (Heal_QuickFootTier1, 2));

        // Afterwards she sits down to supper.
        Script<SimpleQuestCheck>((script, set) =>
            (script.FirstQuestID, script.questObject) = (Id, set.Figure("Marina at supper", Marina, new(27, 20.2f), 30)));
    }
}
