/*
 * Checks how a neighbour's house moves through its steps from visit to visit, and what survives a
 * crash, a rebuilding or a noisy raid. A test starts its own Playthrough, either directly or
 * through Begin, which prepares a given house and step. Become then lets days pass until the
 * wanted action has been chosen, and Smash breaks a chosen part. The results are read from the
 * static game state: the current tenant, the step stored under his name and the walls in the
 * world. What must outlive a crash has to be saved before it.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Raids;

/// <summary>The houses that change from visit to visit.</summary>
public sealed class NeighbourTests : IDisposable
{
    private const int Day = 24 * 3600;

    /// <summary>
    /// Assigned by the test itself, since the starts differ. Dispose relies on it, so a new test
    /// must set it before anything can fail.
    /// </summary>
    private Playthrough game = null!;

    /// <summary>
    /// Read afresh at each use, as are the step and the walls, so the same expression gives the
    /// state after a restart or a crash.
    /// </summary>
    private static string Name => GameManager.Instance!.CurrentNeighbor;
    private static int Step => NeighborLocation.StepOf(Name);
    private static List<RaidBuildingObject> Walls => World.FindAll<RaidBuildingObject>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void He_begins_with_the_first_step_of_a_house_that_nobody_else_has()
    {
        game = new("LuckyJoe");
        Assert.Equal(0, Step);
        Assert.Equal("FirstStart", NeighborLocation.Chosen!.Name);
        Assert.Equal([NeighborLocation.BuildingOf(Name)], PlayerPrefsX.GetIntArray(LocationNumberHandler.ShownKey));
        string joe = Name;
        game.Restart("GrumpyEd");
        // The pair is compared, so it is enough that either the tenant or his building differs.
        Assert.NotEqual((joe, NeighborLocation.BuildingOf(joe)), (Name, NeighborLocation.BuildingOf(Name)));
    }

    [Fact]
    public void What_the_hero_has_broken_stays_so_until_the_house_moves_on()
    {
        Begin(house: 1, step: 1);
        int whole = Walls.Count;
        Smash(game.Nearest<RaidBuildingObject>());
        Assert.Equal(1, PlayerPrefsExtend.GetInt(RaidFlag.Key(Name)));
        // The broken wall must be in the store before the crash, because the check is that it is
        // still gone afterwards.
        PlayerPrefsExtend.Save();
        game.Crash();
        Assert.Equal("NotEnoughTimeHasPassed", NeighborLocation.Chosen!.Name);
        Assert.Equal(1, Step);
        // A wall broken earlier is missing from the reloaded house rather than standing there
        // broken, hence one fewer than at the start.
        Assert.Equal(whole - 1, Walls.Count);

        Become<NextStep>();
        Assert.Equal(2, Step);
        Assert.True(Walls.Count > whole);
        Assert.False(Walls.Exists(wall => wall.IsBroken));
    }

    [Fact]
    public void A_wrecked_house_has_a_way_in_keeps_it_after_a_crash_and_is_whole_again_when_he_has_rebuilt_it()
    {
        Begin(house: 1, step: 0);
        Become<DestroyNextStep>();
        Assert.Equal(1, Step);
        var (broken, roofs) = State();
        Assert.True(broken.Length > 1, $"{broken.Length} parts are broken, and {roofs} roofs stand");
        Assert.True(roofs < 2, $"{broken.Length} parts are broken, and {roofs} roofs stand");
        PlayerPrefsExtend.Save();
        game.Crash();
        // Roofs and broken parts must both come back exactly as they were saved, so a crash
        // neither repairs the way in nor opens another.
        Assert.Equal(roofs, State().Roofs);
        Assert.Equal("NotEnoughTimeHasPassed", NeighborLocation.Chosen!.Name);
        Assert.Equal(broken, State().Broken);

        Become<RestoreCurrentStep>();
        Assert.Equal(1, Step);
        Assert.Equal(2, State().Roofs);
        Assert.Empty(State().Broken);

        // Positions are turned into text and sorted, so two states can be compared whatever order
        // the parts are found in.
        static (string[] Broken, int Roofs) State() => ([.. World.FindAll<RaidBreakableObject>().Where(part => part.IsBroken)
            .Select(part => $"{part.Position}").Order()], RoofManagerBehaviour.instance!.Standing.Count);
    }

    [Fact]
    public void A_finished_house_is_noticed_and_its_tenant_can_be_forgotten()
    {
        Begin(house: 2, step: 2);
        game.Date.Pass(Day);
        game.Restart();
        Assert.True(NeighborLocation.IsCompletelyPassed(Name));
        Assert.Equal(2, Step);
        // Forgetting alone is not the end of it: the restart after this makes the house begin
        // again at step 0.
        NeighborLocation.RemoveNeighborLocationSaves(Name);
        game.Restart();
        Assert.Equal(0, Step);
        Assert.Equal("FirstStart", NeighborLocation.Chosen!.Name);
        Assert.False(NeighborLocation.IsCompletelyPassed(Name));
    }

    [Fact]
    public void Noise_calls_the_builders_back_and_the_tenant_complains()
    {
        Begin(house: 1, step: 1);
        game.SendEnemiesHome();
        Smash(game.Nearest<RaidBuildingObject>());
        NoiseController.Instance!.IncreasedNoiseLevel(23);
        game.Step();
        Assert.Contains(World.FindAll<EnemyCharacterController>(),
            builder => !builder.IsDead && builder.Object.Name.Contains(nameof(Trade.Woodcutter)));
        game.Restart();
        string[] letter = World.Find<DialogueOnApplyInteraction>()!.dialogueItems;
        // The first term carries the house and the step, here house 1 at step 1, and the complaint
        // about the raid follows it.
        Assert.Equal(["Tenant/House1_1", "Tenant/Raided"], letter);
        Assert.All(letter, term => Assert.NotNull(Translations.Find(term)));
    }

    [Fact]
    public void His_remains_outlast_the_rebuilding()
    {
        Begin(house: 1, step: 1);
        Give(Weapons_IronAx);
        LocationManager.Instance!.CreateHeroCorpse();
        PlayerPrefsExtend.Save();
        Become<NextStep>();
        Assert.Equal(2, Step);
        Assert.Contains(World.FindAll<BoxTrigger>(), box => box.Object.Get<LocationSavingObject>()?.namePrefab == LocationManager.CorpseKey);
        // Two walls in one place would make the distinct count smaller, so this catches a new step
        // built over the old one.
        Assert.Equal(Walls.Count, Walls.DistinctBy(wall => wall.Position).Count());
    }

    private void Begin(int house, int step) => game = new("LuckyJoe", onDisk: true, prepare: () => RaidParts.PrepareHouse(house, step));

    /// <summary>Comes back on later days until that has happened, each time from the same step.</summary>
    private void Become<T>() where T : ActionNeighborBase
    {
        // Remembered because a visit with another action may change the step. Such a visit is
        // undone below, while the visit that brings T returns before that. From step 1, NextStep
        // therefore leaves 2 for the caller to see.
        int step = Step;
        for (int visit = 0; visit < 60; visit++)
        {
            game.Date.Pass(Day);
            game.Restart();
            if (NeighborLocation.Chosen is T) return;
            PlayerPrefsExtend.SetInt(NeighborLocation.StepKey + Name, step);
        }
        Assert.Fail($"In 60 days there was no {typeof(T).Name}");
    }

    /// <summary>
    /// Repeats the blow until the part gives way, so the number of blows it takes does not matter.
    /// A part that cannot be broken would keep this loop running.
    /// </summary>
    private static void Smash(RaidBreakableObject part)
    {
        while (!part.IsBroken) part.ApplyInteraction();
    }
}
