namespace Tavrel.Content.Quests;

/// <summary>Any place is cleared to the last, and its Overtimer comes to see why work has stopped.</summary>
internal sealed class NobodyLeft() : QuestStory("LocationQuest_1_ThereWasNone")
{
    protected override void Write()
    {
        StartsInFreshPlace();

        Clear("KillAll");

        Reward(experience: 200, gold: 5);
    }
}
