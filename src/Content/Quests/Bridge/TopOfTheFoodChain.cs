/*
 * Writes a side quest of three steps in the jungle that names no quest to start after;
 * Stocktaking's helpers hold its id.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The other four bottles are inside a hippo.</summary>
internal sealed class TopOfTheFoodChain() : QuestStory(QuestId)
{
    public const string QuestId = "Optional_TopOfEvolution";

    protected override void Write()
    {
        StartsByScript(level: 24);

        Go("Location", SceneName.LevelJungleMedium);
        // The prints run west, and the last lies 2 short of the goal of the Tracks step, towards
        // the hippo.
        var prints = Footprints((14, -24), (4, -27), (-12, -26.4f));
        Go("Tracks", At(-10, -26.4f)).With(prints);
        Kill("Hippo", At(-20, -25), Breed.Behemoth).Gives((Resources_DevilsBrew, 4));

        Reward(experience: 400);
    }
}
