/*
 * Sets up a level 10 event in which the hero goes to a plank and then holds it against two groups,
 * who come from opposite sides, x -13 and x 13.
 */
namespace Tavrel.Content.Quests;

/// <summary>Word of Jill's sale has reached people who have been dead for three years.</summary>
internal sealed class WitchInDistress() : QuestStory("Event_WitchInDistress")
{
    private const int Caps = 60;

    protected override void Write()
    {
        TurnsUp(SceneName.Adventurer, LocationNameKey.SaltyWitch, level: 10, record => record with { needsSale = true, dontTalkAdventurer = true })
            .WithTheWitch();
        Go("Plank", At(0, 2));
        Defend("EarlyBirds", At(-13, -2), (Trade.Bather, 2), Breed.Runner);
        // The caps hang on this step and not on the reward below, so beating the rush is what pays
        // them.
        Defend("Rush", At(13, -2), (Trade.Clerk, 2), Breed.Cook).OnDone(new CapsQuestAction(Caps));

        Reward(experience: 240, gold: 5);
        FurnishWhileActive(SceneName.Adventurer, (site, flares) =>
        {
            foreach (float x in (float[])[-2, 2.8f]) site.Fire(x, 0.1f, 1.6f, new(7, 1.2f, 0.8f)).SetParent(flares);
        });
    }
}
