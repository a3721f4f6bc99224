/*
 * Lets a crowd of agents hunt one hero and checks where they come to stand. Begin places the hero
 * and the hunters, Hunt advances the world while handing out places from the hero's SurroundSlots,
 * and Near counts who has arrived. A test lays its floor and calls Begin before Hunt, which reads
 * the hero. xUnit makes a new instance for each test, so the fields start fresh.
 */
namespace Tavrel.Engine.Tests.Navigation;

public sealed class SurroundTests
{
    public SurroundTests() => World.Begin(seed: 1);

    private readonly List<NavAgent> hunters = [];
    private SceneObject hero = null!;
    private int frame;

    private void Begin(Vector3 place, int count, Func<int, Vector3> from)
    {
        hero = new SceneObject("hero") { Position = place };
        hero.Add<NavAgent>(agent => agent.Priority = 0);
        for (int i = 0; i < count; i++) hunters.Add(new SceneObject("hunter") { Position = from(i) }.Add<NavAgent>());
    }

    private void Hunt(float seconds, float reach = 1.2f)
    {
        for (float time = 0; time < seconds; time += 1 / 60f, frame++)
        {
            // The index spreads the requests over frames: hunter 0 asks on frame 0, hunter 1 on
            // frame 14, and each again 15 frames later. The frame count runs on between calls.
            for (int i = 0; i < hunters.Count; i++)
                if ((frame + i) % 15 == 0 && hunters[i].IsActive) hunters[i].Destination = hero.GetOrAdd<SurroundSlots>().PlaceFor(hunters[i], reach);
            World.Advance(1 / 60f);
        }
    }

    private int Near(float distance) => hunters.Count(hunter => hunter.IsActive && Vector3.Distance(hunter.Position, hero.Position) < distance);

    [Fact]
    public void Sixty_hunters_from_one_side_close_in_from_all_sides_and_come_to_rest()
    {
        Town.Floor(default, new(60, 60), 0, 0);
        Begin(new(40, 0, 30), 60, i => new(4 + i % 6 * 1.2f, 0, 22 + i / 6 * 1.5f));
        Hunt(25);
        Assert.InRange(Near(1.4f), 4, 6);
        Assert.Equal(60, Near(6.5f));
        NavAgent[] front = [.. hunters.Where(hunter => Vector3.Distance(hunter.Position, hero.Position) < 1.4f)];
        Assert.All(front, one => Assert.All(front, other => Assert.True(one == other || Vector3.Distance(one.Position, other.Position) > 0.75f)));
        Assert.True(hunters.Count(hunter => hunter.Velocity.Length() > 0.1f) < 3, "they mill about");

        // Near and Hunt both skip inactive hunters, so switching off the front row empties the
        // ring at once and leaves its places to others.
        foreach (var hunter in hunters) if (Vector3.Distance(hunter.Position, hero.Position) < 1.4f) hunter.Enabled = false;
        Assert.Equal(0, Near(1.4f));
        Hunt(6);
        Assert.InRange(Near(1.4f), 4, 6); // the next row steps in
    }

    [Fact]
    public void Nobody_is_sent_behind_a_wall()
    {
        Town.Floor(default, new(40, 40), 0, 0);
        // The wall spans the whole floor with its near face 0.6 m from the hero, so part of a ring
        // of 1.2 m would lie beyond it.
        Town.Box<NavWall>(new(20, 20.7f), new(40, 0.2f), 0, 3);
        Begin(new(20, 0, 20), 20, i => new(2 + i, 0, 5));
        Hunt(15);
        Assert.Equal(20, Near(5));
        Assert.All(hunters, hunter => Assert.True(hunter.Position.Z < 20.7f));
    }

    [Theory]
    [InlineData(0), InlineData(60), InlineData(120), InlineData(200), InlineData(300)]
    public void Seen_from_the_side_that_is_kept_free_none_of_three_stands_behind_another(float from)
    {
        Town.Floor(default, new(40, 40), 0, 0);
        Begin(new(20, 0, 20), 3, i => new Vector3(20, 0, 20) + Vector3.Transform(Vector3.UnitZ * (5 + i * 1.5f), Euler.Of(from)));
        hero.Add<SurroundSlots>().KeptFree = -Vector2.UnitY;
        Hunt(8, reach: 1.9f);
        // Distance along Z does not count: two hunters 2 m apart in depth still fail when their X
        // differs by 0.6 m or less.
        foreach (var one in hunters)
            foreach (var other in hunters)
                if (one != other) Assert.True(MathF.Abs(one.Position.X - other.Position.X) > 0.6f, $"{one.Position - hero.Position} hides {other.Position - hero.Position}");
    }
}
