using Neighbor;
using Tavrel.Content;
using Tavrel.Content.Raids;
using Tavrel.Game.Raids;

namespace Tavrel.Bench;

/// <summary>The buildings to rob and the prisons: a sheet of them, and the largest in the middle of a robbery.</summary>
internal static class RaidBuildings
{
    private const string Store = "TipOffFromRaiders";

    private static IEnumerable<int> Stores => LocationNumberHandler.Numbers.Take(RaidParts.Stores);

    /// <summary>Each with its roofs and without them. The owners take turns.</summary>
    public static void Draw()
    {
        using var studio = new Studio(960, 540);
        foreach (var (index, number) in Stores.Index())
            Draw(studio, Store, index, () =>
            {
                PlayerPrefsExtend.SetInt(NeighborLocationFromRaiders.NumberKey, number);
                PlayerPrefsExtend.SetInt("RobberyLocationFaction", (int)(index % 2 == 0 ? RaidFactions.AGR : RaidFactions.Smuggler));
            });
        foreach (int number in PrisonLocationNumberHandler.Numbers)
            Draw(studio, "Prison", number, () => PlayerPrefsExtend.SetInt(PrisonLocationBehaviour.OldNumberKey, number));
    }

    private static void Draw(Studio studio, string scene, int index, Action prepare)
    {
        PlaceSheets.Enter(scene, prepare);
        var middle = World.FindAll<RaidBuildingObject>().Select(wall => wall.Position).ToList();
        Studio.Aim((middle.Aggregate(Vector3.Min) + middle.Aggregate(Vector3.Max)) / 2, distance: 1.3f);
        studio.Draw();
        studio.Shoot($"{scene} {index}   {studio.Triangles / 1000}k triangles");
        RoofManagerBehaviour.instance!.DestroyAll();
        World.Advance(0.05f);
        studio.Draw();
        studio.Shoot($"{studio.Triangles / 1000}k triangles");
        studio.Save($"artifacts/places/{scene}-{index}.jpg", 2);
    }
}
