/*
 * Tells a quest in three scenes: the village with its letterboxes, the outpost with the beer, and
 * Ross's cave for the report and reward. Write declares the steps in the order they are played,
 * and Go or In sets the scene for those after it. Letterbox adds one building step at a time, and
 * all three of them draw on the same chest.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// The posts are back, now in Shift End. Between three letterboxes the late clerks queue, and no guard shoots past a queue. Then the beer is stamped
/// that the guards have been waiting for.
/// </summary>
internal sealed class TheRoadBack() : QuestStory(QuestId)
{
    /// <summary>
    /// StillOnStrike lists this id last in its agenda, right after SkeletonsInTheCloset, the same
    /// quest that StartsByScript names below. Change the order in both places.
    /// </summary>
    public const string QuestId = "Main_adv_BreakingTheBlockade2";

    /// <summary>
    /// One letterbox takes four of each, and the chest holds twelve for the three. A fourth
    /// letterbox would need partsForAll raised to sixteen.
    /// </summary>
    private static readonly ItemSet[] parts = [(Resources_Wood, 4), (Resources_Nails, 4)], partsForAll = [(Resources_Wood, 12), (Resources_Nails, 12)];

    protected override void Write()
    {
        StartsByScript("Main", level: 30, after: SkeletonsInTheCloset.QuestId);
        StartsInStory(order: 750, NeverByLevel, chapter: "09");
        Begins(SceneName.Old_Ross_Cave, with: TypeCharacter.OldRoss);

        Go("Location", SceneName.AbandonedMinersVillage);
        // Made before the letterboxes, since each is handed this chest as the source of its parts.
        var chest = Box("Hole1Cart", Containers.ToolChest, At(17.4f, 6), partsForAll);
        Letterbox("First Letterbox", "Hole1", At(20, 11.4f), new(14, 13), chest);
        Letterbox("Second Letterbox", "Hole2", At(25.4f, 4.4f), new(18, 5.4f), chest);
        Letterbox("Third Letterbox", "Hole3", At(31.6f, 10.8f), new(24, 11.6f), chest);
        Defend("Last Patrol", At(35.4f, 8), (Breed.Guard, 3));
        Script<BreakingBlockadeQuestHelper>((script, set) =>
        {
            script.quest = Id;
            script.BlockPosts = set.Group("Block posts");
            // Two guards stand on either side of the last patrol's spot, at z 6.4 and 10 around
            // its 8. The helper script gets them as one group through BlockPosts.
            foreach (float z in (float[])[6.4f, 10])
                set.Mute("Guard", AGRFighter, new(33.4f, z), 270, Bearing.Crossed).Into(script.BlockPosts);
        });

        Go("Location2", SceneName.GRA_Outposts);
        Use("Beer", Prop("Form", QuestProps.StaffList, At("GraGarage"), "Verb/Stamp", seconds: 2).InSight());
        In(SceneName.Old_Ross_Cave);
        Talk("Report", Resident(nameof(OldRoss)));
        Reward(experience: 2400, gold: 10, (Food_Beer, 6), Resources_WeaponRepairKit);
    }

    /// <summary>Put up a letterbox, and somebody queues at it.</summary>
    private void Letterbox(string node, string hole, Spot spot, Vector2 from, QuestBox chest)
    {
        // The hole vanishes when it is used, because the letterbox is placed at the very same
        // spot.
        var dug = Prop(hole, QuestProps.PostHole, spot, "Verb/PutUp", seconds: 2);
        dug.Vanishes = true;
        var step = Bring(node, dug, parts).From(chest);
        var box = Scenery(QuestProps.RoadLetterbox, spot);
        // The queue stands between the letterbox and a point six to eight metres off at lower x.
        // Spots are in ground coordinates, so the height of the place is dropped.
        var queue = Extra(spot, place => Procession.Standing(Trade.Clerk, new(place.X, place.Z), from));
        step.Leaves(box, queue);
    }
}
