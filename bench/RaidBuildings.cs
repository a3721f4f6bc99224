/*
 * Draws sheets of the raid buildings, and prepares a saved robbery on which frame costs can be
 * measured. The public Draw goes through stores, prisons, house steps and shelter states, and
 * hands each on with an action that sets the preferences choosing the building; the private Draw
 * enters the scene with it and takes two pictures. PrepareRobbery runs a world of its own from
 * opening the preferences to closing them, and times saving on the way.
 */
using System.Diagnostics;
using Neighbor;
using Tavrel.Content;
using Tavrel.Content.Raids;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Bench;

/// <summary>The buildings to rob and the prisons: a sheet of them, and the largest in the middle of a robbery.</summary>
internal static class RaidBuildings
{
    public const string Store = "TipOffFromRaiders";

    private static readonly ItemName[] armour =
        [Clothes_SpecialForcesHelmet, Clothes_SpecialForcesBodyArmor, Clothes_SpecialForcesPants, Clothes_SpecialForcesBoots];

    private static IEnumerable<int> Stores => LocationNumberHandler.Numbers.Take(RaidParts.Stores);

    /// <summary>Each with its roofs and without them. The owners of stores take turns.</summary>
    /// <param name="scenes">Only theirs; none for all.</param>
    public static void Draw(string[] scenes)
    {
        using var studio = new Studio(960, 540);
        foreach (var (index, number) in Stores.Index())
            Draw(Store, index, () =>
            {
                PlayerPrefsExtend.SetInt(NeighborLocationFromRaiders.NumberKey, number);
                PlayerPrefsExtend.SetInt("RobberyLocationFaction", (int)(index % 2 == 0 ? RaidFactions.AGR : RaidFactions.Smuggler));
            });
        foreach (int number in PrisonLocationNumberHandler.Numbers)
            Draw("Prison", number, () => PlayerPrefsExtend.SetInt(PrisonLocationBehaviour.OldNumberKey, number));
        // Even houses are LuckyJoe's, odd ones GrumpyEd's. The number keeps file names apart while
        // steps stay below 10: house 3, step 2 becomes GrumpyEd-32.
        foreach (var (house, step) in RaidParts.HouseSteps)
            Draw(house % 2 == 0 ? "LuckyJoe" : "GrumpyEd", 10 * house + step, () => RaidParts.PrepareHouse(house, step));
        for (int state = 0; state < 2; state++)
            Draw("TheLastShelter", state, () => PlayerPrefsExtend.SetInt(AbandonedBuildingManagerBehaviour.StateKey, state));

        void Draw(string scene, int index, Action prepare)
        {
            if (scenes.Length == 0 || scenes.Contains(scene)) RaidBuildings.Draw(studio, scene, index, prepare);
        }
    }

    /// <summary>
    /// Leaves the store with the most parts in the folder: its roofs off, all four waves called, and the way open
    /// for a hero who walks north to its middle. His armour lets him outlast the measuring.
    /// </summary>
    public static void PrepareRobbery(string folder)
    {
        Preferences.Open(folder);
        World.Begin(seed: 1);
        GameContent.Register();
        PlayerPrefsExtend.SetInt(NeighborLocationFromRaiders.NumberKey, Stores.MaxBy(Parts));
        // Time then has to run until the loader is no longer shown and the noise controller
        // exists, because the waves are called through it. This wait has no limit.
        GameContent.Begin(Store);
        while (LocationLoader.Instance is not { IsShown: false } || NoiseController.Instance == null) World.Advance(1 / 30f);

        var hero = PlayerMainCharacterController.Instance!;
        var parts = World.FindAll<RaidEmptyObject>();
        // Clears a lane one unit wide around the hero's X, up to Z 4.5, and leaves the floors for
        // him to walk on.
        foreach (var part in parts.Where(part => MathF.Abs(part.Position.X - hero.Position.X) < 0.5f && part.Position.Z < 4.5f))
            if (!part.Name.Contains("Floor")) part.Remove();
        RoofManagerBehaviour.instance!.DestroyAll();
        foreach (var garment in armour)
        {
            List<InventoryItemBase> stored = [];
            InventoryManager.AddItem(ItemPieces.Of(garment, 1), stored);
            stored[0].Use();
        }
        // Only the number of thresholds counts here, not their values: each one adds a push of 25.
        foreach (int _ in NoizeWavesManager.Thresholds) NoiseController.Instance.IncreasedNoiseLevel(25);
        World.Advance(1 / 30f);

        // Nine runs, sorted, so that the fifth is the median and a single slow write doesn't
        // distort the result.
        double[] saves = [.. Enumerable.Range(0, 9).Select(_ => Save(parts[^1])).Order()];
        Console.WriteLine($"  the largest store has {parts.Count} parts; saving it takes {saves[saves.Length / 2]:0.0} ms");
        World.Quit();
        Preferences.Close();
    }

    private static int Parts(int number)
    {
        // Counts what the location file lists, so stores can be compared without loading them.
        var file = NeighborLocationFileHelper.GetLocationFile(NeighborLocationFromRaiders.Files, number, 0);
        return file.Floors.Count + file.Walls.Count + file.Benches.Count;
    }

    private static double Save(RaidEmptyObject changed)
    {
        // The part saves itself before the clock starts; only PlayerPrefsExtend.Save is timed.
        changed.Save();
        long start = Stopwatch.GetTimestamp();
        PlayerPrefsExtend.Save();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    private static void Draw(Studio studio, string scene, int index, Action prepare)
    {
        PlaceSheets.Enter(scene, prepare);
        var middle = World.FindAll<RaidBuildingObject>().Select(wall => wall.Position).ToList();
        // The middle of the bounding box, not the average: walls at X 0, 1 and 10 give 5.
        // Aggregate throws if the building has no walls.
        Studio.Aim((middle.Aggregate(Vector3.Min) + middle.Aggregate(Vector3.Max)) / 2, distance: 1.3f);
        // Shoot draws again, but its caption is put together before that. Without this call the
        // triangle count would be that of an earlier frame.
        studio.Draw();
        studio.Shoot($"{scene} {index}   {studio.Triangles / 1000}k triangles");
        RoofManagerBehaviour.instance!.DestroyAll();
        World.Advance(0.05f);
        studio.Draw();
        studio.Shoot($"{studio.Triangles / 1000}k triangles");
        studio.Save($"artifacts/places/{scene}-{index}.jpg", 2);
    }
}
