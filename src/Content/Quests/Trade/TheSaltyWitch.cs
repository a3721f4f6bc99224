using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The hero finds Jill's boat, sells his first lot and spends his first caps.</summary>
internal sealed class TheSaltyWitch() : GuidedStory(QuestId)
{
    public const string QuestId = "Main_MeetJill";
    private const int AuntsCaps = 60;

    /// <summary>Of the harpoons, which leaves five.</summary>
    private const float ShotsSpent = 0.5f;

    protected override void Write()
    {
        ItemSet spoons = (Resources_SilverSpoon, 4);
        StartsInStory(order: 135, level: 3, chapter: "02");

        Go("Location", SceneName.Adventurer).WithTheWitch();
        Go("Aboard", At(0, 10.6f), radius: 3).WithTheWitch().Gives(spoons);
        Step("Sell", new SellObjective(spoons), new TestQuestCondition(_ => GameManager.Instance!.scavengerLine1 == (int)ScavengerRow.Used))
            .WithTheWitch().OnDone(new CapsQuestAction(AuntsCaps));
        Purchase("Buy").WithTheWitch();

        Reward(experience: 120, gold: 5, Weapons_HarpoonGun);
        OnSuccess(Wear(Weapons_HarpoonGun, ShotsSpent));
    }
}
