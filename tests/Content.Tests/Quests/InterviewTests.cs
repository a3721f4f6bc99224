namespace Tavrel.Content.Tests.Quests;

public sealed class InterviewTests
{
    [Fact]
    public void Whoever_comes_back_before_his_contract_ends_is_behind_the_door_again()
    {
        using var game = new Playthrough();
        new LaunchQuestQuestAction("Side_InstituteOffersJob").Execute();
        QuestJournal.Instance!.FindQuest("Side_InstituteOffersJob")!.GetNode("Timer")!.SetState(QuestNodeState.Active);
        game.Restart(nameof(SceneName.Cargo_Ship_Inside));
        game.Wait(2);
        game.Press(Key.Space);
        game.Wait(3);
        var office = World.FindObject("Applicants wait here")!.Position;
        Assert.InRange(Vector3.Distance(office, game.HeroObject.Position), 0, 3);
        Assert.True(World.Find<InstituteOffersJobQuestHelper>()!.Doors!.IsActive);
        Assert.False(Spot.IsReachable(office, World.FindObject("FarEnd")!.Position));
    }
}
