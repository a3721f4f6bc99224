/*
 * Plays the institute's job offer in the ship scene, forcing quest nodes active instead of playing
 * up to them, then reloading the scene so that it is built from that state. Both tests judge the
 * door by whether one spot can be reached from another.
 */
namespace Tavrel.Content.Tests.Quests;

public sealed class InterviewTests
{
    [Fact]
    public void Whoever_comes_back_before_his_contract_ends_is_behind_the_door_again()
    {
        using var game = new Playthrough();
        new LaunchQuestQuestAction("Side_InstituteOffersJob").Execute();
        // The node is set before the restart, because the scene has to find the contract running
        // when it loads.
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

    [Fact]
    public void No_applicant_is_left_outside_when_the_door_shuts()
    {
        using var game = new Playthrough();
        new LaunchQuestQuestAction("Side_InstituteOffersJob").Execute();
        foreach (string node in (string[])["Timer", "Applicants"])
            QuestJournal.Instance!.FindQuest("Side_InstituteOffersJob")!.GetNode(node)!.SetState(QuestNodeState.Active);
        // The scene is loaded eight times, and the check has to hold after each load.
        for (int visit = 0; visit < 8; visit++)
        {
            game.Restart(nameof(SceneName.Cargo_Ship_Inside));
            game.Until(() => Applicants().Any());
            var office = World.FindObject("Applicants wait here")!.Position;
            game.Wait(0.2f);
            Assert.All(Applicants(), one => Assert.True(Spot.IsReachable(office, one.Position)));
            // The array is needed because the query is lazy and the loop destroys what it finds.
            // Each applicant leaves the save as well as the scene, so none is carried into the
            // next visit.
            foreach (var one in Applicants().ToArray())
            {
                one.Object.Get<ISaveable>()?.Remove();
                one.Object.Destroy();
            }
        }

        static IEnumerable<EnemyCharacterController> Applicants() => World.FindAll<EnemyCharacterController>().Where(enemy => enemy.QuestEnemy);
    }
}
