/*
 * Declares the last quest of Tony's line, step by step, in Tell. TonysQuest.Write has by then set
 * the place to ColdBeach and added Tony's call, so Tell starts on the beach and moves between
 * places with In. Three figures built by Frank stand for one man, and the With lists decide which
 * of them a step shows.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>What Tony buried was the mail boat's engine. His brother has been sitting on it, in hole 190.</summary>
internal sealed class ItCoughs() : TonysQuest(QuestId, level: 10, after: ASwapOnTheConstant.QuestId)
{
    public const string QuestId = "TonyPickaxeQuest_Motorhead";

    private static readonly ItemSet fuel = (Resources_Biofuels, 3);

    protected override void Tell(QuestThing tony)
    {
        var hole = At(-10.6f, 9.6f, turn: 20);
        var inHole = Extra(hole, place =>
        {
            // Lowered by 0.15 to sit in the hole; the engine is a part of him, so the two go
            // together.
            var frank = Frank(place - new Vector3(0, 0.15f, 0), hole.Turn, Postures.Seated);
            frank.Part("Engine", TonysProps.BuriedEngine);
            return frank;
        });
        var inQueue = Extra(At(22.6f, -10.6f), place => Frank(place, 60, Idles.Sway));
        var pit = Scenery(ColdBeach.Pit, hole);
        // The pit is listed up to "Queue"; from "Dig" on, the heap has the same spot.
        inHole.Vanishes = pit.Vanishes = true;
        Talk("Meet", tony).With(inHole, pit);
        Use("Chimes", Prop("Crank", TonysProps.Chimes, At(23.4f, -7.6f), "Verb/Wind", seconds: 2)).With(inHole);
        Defend("Queue", At(14, -2), (Trade.Bather, 3), (Breed.Runner, 1)).With(inQueue, pit);
        Use("Dig", Heap("Hole", hole)).With(inQueue);
        Search("Engine", Box("Bundle", Containers.Sacks, At(-9, 11), Resources_BoatEngine)).With(inQueue);
        Talk("Show", tony).With(inQueue);
        Search("Hull", Box("Locker", Containers.ToolChest, At(-2.4f, 2), Resources_BoatHull, (Resources_Oar, 2), Resources_Propeller));

        In(SceneName.Home);
        Step("Repair", new Objective.Assemble(MechanismTrigger.Boat + 1, Mechanism_BoatTier1) { Site = At("Boat waits") },
            new TestQuestCondition(_ => BoatController.Level > 0)).Gives(fuel);

        In(SceneName.ColdBeach);
        // Has to come after In and before Anywhere, so that the spot is one on ColdBeach.
        var onJetty = Extra(At(-15, 23.6f), place => Frank(place with { Y = 0 }, 0, Idles.Sway));
        onJetty.Stays = true;
        Anywhere();
        // Travelling by boat isn't enough: the arrival must be over and the hero within 6 of the
        // figure. Without a GameManager the test is false.
        Step("Sail", new VoyageObjective(SceneName.ColdBeach), new TestQuestCondition(_ =>
            GameManager.Instance?.travelTransport == Transport.Boat && !Traveller.IsArriving && IsNear(onJetty.Spot, radius: 6))).With(onJetty);
        Talk("Return", tony).With(onJetty);

        Reward(experience: 900, gold: 10, (Resources_GasCanister, 3));
    }

    private static SceneObject Frank(Vector3 place, float turn, Clip clip) => Staff.Posed(Trade.Bather, place, turn, clip);
}
