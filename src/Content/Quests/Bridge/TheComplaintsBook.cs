/*
 * Writes a side quest at the toll that opens after HalfABridge. The book made for the first step
 * goes with each later one: search the till, hold off the queue, compare the roster, then give one
 * of two answers. The toll also gets a helper that links this quest with HalfABridge and
 * BadSignal, as long as TheOtherHalf does not report the bridge as mended.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>The Tollman answered 412 complaints in his own book. The last one is his, and the hero has to answer it.</summary>
internal sealed class TheComplaintsBook() : QuestStory("Side_TollBook")
{
    private static readonly Model hatch = Stock.Low(() =>
    {
        var kit = new MeshKit(2160).Paint(Navy).Cuboid(0, 0, 0, 0.9f, 0.95f, 0.6f, 0.03f).Paint(Red).Cuboid(0, 0.95f, 0, 1, 0.06f, 0.7f);
        kit.Paint(Leather).Cuboid(0, 1.01f, 0.02f, 0.66f, 0.05f, 0.46f).Paint(Paper).Cuboid(-0.15f, 1.06f, 0.02f, 0.28f, 0.03f, 0.4f)
            .Cuboid(0.15f, 1.06f, 0.02f, 0.28f, 0.03f, 0.4f);
        // The sheet's front is at z 0.31 + 0.01 = 0.32, so the figures at 0.33 stand just clear of
        // it; move both together.
        return kit.Paint(Paper).Cuboid(0, 0.5f, 0.31f, 0.7f, 0.3f, 0.02f).Paint(Charcoal, 0).Letters("413", new(0, 0.74f, 0.33f), 0.2f);
    }, 1, 1, 0.7f);

    private static readonly Model roster = Stock.Low(() =>
    {
        var kit = new MeshKit(2161).Paint(Iron).Column(0, 0, 0, 1.3f, 0.04f).Cuboid(0, 0, 0, 0.5f, 0.05f, 0.4f)
            .Paint(Plank).Cuboid(0, 0.85f, 0.05f, 0.8f, 0.7f, 0.05f).Paint(Paper).Cuboid(0, 0.9f, 0.09f, 0.68f, 0.6f, 0.02f);
        // A line is 0.01 deep around z 0.105, so its back touches the paper's front at 0.09 + 0.01
        // = 0.10.
        return kit.Repeat(6, 0.085f, (y, _) => kit.Paint(Charcoal, 0).Cuboid(0, 1.19f + y, 0.105f, 0.56f, 0.02f, 0.01f));
    }, 0.8f, 1, 0.4f);

    protected override void Write()
    {
        StartsByScript(level: 24, after: HalfABridge.QuestId);

        In(TheToll.Id);
        var book = Prop("Book", hatch, At(-7, 7.4f, turn: 145), "Verb/Read", seconds: 1.5f);
        Use("Read", book);
        Search("Till", Box("Till", Containers.ToolChest, At(9, 4.4f), (Food_CoffeeFlask, 1)).LooksLike(ContainerShapes.Strongbox)).With(book);
        Defend("Queue", At(2, -9), (Trade.Clerk, 2), Trade.Patient, Breed.Runner).With(book);
        Use("Compare", Prop("Roster", roster, At(-15.9f, -16.9f, turn: 150), "Verb/Read", seconds: 1.5f).InSight()).With(book);
        // The second answer asks for a coffee flask, and the till searched earlier holds one.
        Either(() => Answer("Grant", book), () => Answer("Relieve", book, Food_CoffeeFlask));

        Reward(experience: 700, gold: 5, Weapons_NavalPistol);
        Furnish(TheToll.Id, site =>
        {
            // Checked when the toll is furnished, not when the quest is written, so a repair made
            // in between counts.
            if (!TheOtherHalf.IsMended) site.Ground.Add<BridgeSideQuestHelper>(script =>
            {
                script.firstQuestt = HalfABridge.QuestId;
                script.secondQuest = BadSignal.QuestId;
                script.thirdQuest = Id;
            });
        });
    }
}
