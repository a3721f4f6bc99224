/*
 * Checks how the enemy of one quest treats the hero at the post office counter, and how his guard
 * works. Both theories begin at the first wave, restart at home and wait until he appears, since
 * he is found by his quest's name.
 */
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
        // Either he starts hunting or he comes within 1.3 of his place before the counter, and the
        // assertion tells which. In the second case the hero stands only 0.2 from that place.
        game.Until(() => legs.isHunting || Vector3.Distance(abel.Position, new(PostOffice.CounterX, 0, PostOffice.CounterZ - 1.3f)) < 1.3f, 60);
        Assert.Equal(isHurt, legs.isHunting);
    }

    [Theory, InlineData(1.5f, 1, 1), InlineData(-1.5f, 2, 40)]
    public void His_post_stops_the_first_blow_from_the_front(float ahead, int least, int most)
    {
        using var game = Outfitter.Begin(Id, "FirstWave");
        game.Restart("Home");
        EnemyCharacterController? abel = null;
        game.Until(() => (abel = World.FindAll<EnemyCharacterController>().Find(static one => one.QuestName == Id)) is { Health: > 0 }, 30);
        game.PutHero(abel!.Position + abel.Object.Forward * ahead);
        // The key is held only until the first loss of health, so the difference is the price of
        // one blow: exactly 1 from the front, 2 to 40 from behind. No hit gives 0 and fails both.
        game.Hold(GameKeys.Attack, () => abel.Health < abel.StartHealth, 5);
        Assert.InRange(abel.StartHealth - abel.Health, least, most);
    }
}
