/*
 * Has the hero clear the crossing and measure the gap, then goes on with SteelBrackets. Besides
 * listing the steps, it furnishes the scene with a repair script on the ground and a pair of
 * cones. The Measure step ends by sending Measured, the same message that the repair script is
 * given.
 */
namespace Tavrel.Content.Quests;

/// <summary>The barrier is up, and the queue walks at last. The hero stops it before the edge, and measures the gap.</summary>
internal sealed class HalfABridge() : QuestStory(QuestId)
{
    public const string QuestId = "Main_adv_Crossing";

    private const string Measured = "BridgeMeasured";

    private static readonly Model tape = new(() => new MeshKit(2150).Paint(Paints.Leather).Rod(new(-0.08f, 0.3f, 0), new(0.08f, 0.3f, 0), 0.3f, 10)
        .Paint(Paints.Mustard).Cuboid(0, 0.02f, 1.1f, 0.1f, 0.02f, 2.2f), loose: true);

    protected override void Write()
    {
        StartsInStory(order: 560, level: 24, after: OneForLater.QuestId, chapter: "04");

        In(TheToll.Id);
        Defend("Clear", At(0, 9), Trade.Clerk, (Trade.Patient, 2), Breed.Cook);
        Use("Measure", Prop("Tape", tape, At("TornEdge"), "Verb/Use", seconds: 4)).ThenSends(Measured);

        Reward(experience: 700, gold: 5);
        GoesOnWith(SteelBrackets.QuestId);
        Furnish(TheToll.Id, site =>
        {
            site.Ground.Add<BridgeRepairController>(script => script.QuestMessage = Measured);
            // Both cones hang under one point, so the helper added to it has them as its children.
            var cones = site.Point("Cones", new(0, 15));
            foreach (float x in (float[])[-2.4f, 2.4f]) site.Put(Stock.TrafficCone, x, 15).SetParent(cones);
            cones.Add<CrossingQuestHelper>(script => script.quest = Id);
        });
    }
}
