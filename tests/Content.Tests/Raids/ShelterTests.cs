/*
 * Takes the abandoned shelter through one full turn, from stocked to looted and back to stocked.
 * The state, the wrecked walls and the key of the next change come from the building manager,
 * whose members are imported statically. Time is moved by exactly the length of a phase, and the
 * restart after it lets the building change over. A wall broken by the hero is followed through
 * the whole turn.
 */
using Neighbor;
using static Tavrel.Game.Raids.AbandonedBuildingManagerBehaviour;

namespace Tavrel.Content.Tests.Raids;

public sealed class ShelterTests : IDisposable
{
    private readonly Playthrough game = new("TheLastShelter", onDisk: true);

    private static AbandonedBuildingBuilderBehaviour Builder => Instance!.Object.Need<AbandonedBuildingBuilderBehaviour>();
    private static List<RaidBuildingObject> Broken => World.FindAll<RaidBuildingObject>().FindAll(wall => wall.IsBroken);
    private static List<RaidBenchObject> Benches => World.FindAll<RaidBenchObject>();
    /// <summary>
    /// The key holds the moment of the next change, so the difference from the present date is what
    /// remains of the phase.
    /// </summary>
    private static long SecondsLeft => PlayerPrefsX.GetLong(TimeKey) - GameManager.CurrentDate;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The looted phase lasts six hours at level 17 and twelve at level 18, while the stocked phase
    /// is six hours for both.
    /// </summary>
    [Theory, InlineData(17, 21600), InlineData(18, 43200)]
    public void It_is_stocked_and_looted_in_turns(int level, int secondsLooted)
    {
        PlayerPrefsExtend.SetFloat("LVL", level);
        Assert.Equal(BuildingStates.NotDestroyed, CurrentState);
        Assert.Empty(Broken);
        Assert.Contains(Benches, bench => !IsEmpty(bench));
        Assert.InRange(SecondsLeft, 21500, 21600);

        // A wall that the hero breaks stays down through a crash and through the looting, and stands again with the next delivery.
        var wall = World.FindAll<RaidBuildingObject>().First(wall => !WreckedWalls.Contains(Builder.Parts.IndexOf(wall.Object)));
        // Walls are recognised by position, since the objects found after a reload are not the
        // ones held here.
        var place = wall.Position;
        while (!wall.IsBroken) wall.ApplyInteraction();
        PlayerPrefsExtend.Save();
        game.Crash();
        Assert.Equal([place], Broken.Select(wall => wall.Position));

        game.Date.Pass(21600);
        game.Restart();
        Assert.Equal(BuildingStates.Destroyed, CurrentState);
        Assert.Contains(Broken, wall => wall.Position == place);
        // The hero's wall was chosen from outside WreckedWalls, so it adds exactly one to their
        // number.
        Assert.Equal(WreckedWalls.Length + 1, Broken.Count);
        Assert.All(Benches, bench => Assert.True(bench.IsBroken));
        Assert.All(Benches, bench => Assert.True(IsEmpty(bench)));
        Assert.InRange(SecondsLeft, secondsLooted - 100, secondsLooted);

        game.Date.Pass(secondsLooted);
        game.Restart();
        Assert.Empty(Broken);
        Assert.Contains(Benches, bench => !IsEmpty(bench));
    }

    private static bool IsEmpty(RaidBenchObject bench) => bench.LootInteractionObject.boxTrigger!.IsEmpty;
}
