namespace Tavrel.Content.Tests.FirstHour;

public class FormerTenantsTests
{
    private const string Id = "Main_OperationCleaning";

    [Theory, InlineData(-14, -10, false), InlineData(PostOffice.CounterX, PostOffice.CounterZ - 1.5f, true)]
    public void Mr_Abel_hurts_only_whoever_stands_between_him_and_the_counter(float x, float z, bool isHurt)
    {
        using var game = Outfitter.Begin(Id, "FirstWave");
        game.Restart("Home");
        game.PutHero(new(x, 0, z));
        EnemyCharacterController? abel = null;
        game.Until(() => (abel = World.FindAll<EnemyCharacterController>().Find(static one => one.QuestName == Id)) != null, 30);
        var legs = abel!.movementController!;
        game.Until(() => legs.isHunting || Vector3.Distance(abel.Position, new(PostOffice.CounterX, 0, PostOffice.CounterZ - 1.3f)) < 1.3f, 60);
        Assert.Equal(isHurt, legs.isHunting);
    }
}
