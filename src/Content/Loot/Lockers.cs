/*
 * Builds steel lockers, singly or as a row that shares its loot and locks. Locker goes through
 * Containers.Searched and stands at height 0 of the site's ground, not at the height of the land.
 * LockerRow puts such lockers under one object whose two components manage the group, and the
 * three mesh methods draw the parts of the one shape they share.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Loot;

/// <summary>Tall steel lockers, as staff have.</summary>
internal static class Lockers
{
    /// <summary>
    /// The last vector is the hinge: at the right edge, 0.12 up, where the plinth ends.
    /// </summary>
    private static readonly ContainerShape shape =
        new(new(0.7f, 1.9f, 0.55f), new(Body), new(Door, loose: true), new(Goods), new(0.34f, 0.12f, 0.28f))
        { OpenTurn = new(0, 115, 0), OpenSound = "locker", CloseSound = "locker" };

    /// <summary>
    /// From centre to centre; 0.04 more than a locker's size, so neighbours don't touch.
    /// </summary>
    private const float Width = 0.74f;

    /// <summary>What is in it is put there by hand.</summary>
    public static SceneObject Locker(this Site site, float x, float z, string uniqueName, float turn = 180) =>
        Containers.Searched<ContainerObject>("Containers/Locker", shape, seconds: 1).Fix(site.Ground, new(x, 0, z), turn, uniqueName);

    /// <summary>A row from west to east. Some hold anything, others each time that the place begins anew; the rest are locked.</summary>
    /// <param name="name">Of the row, in the place; a place has at most one.</param>
    public static void LockerRow(this Site site, float x, float z, string name, int count, int filled)
    {
        var row = new SceneObject(name, site.Ground);
        row.Add<HospitaleLootController>(locks => locks.saveKey = name);
        row.Add<HospitaleLootHelper>(group =>
        {
            group.NeedCount = filled;
            group.LootSettings = LootTables.ByHero(Containers.Suitcase, site.Island);
        });
        // With x = 10 and a count of 3 they stand at 10, 10.74 and 11.48, and their unique names
        // end in 1, 2 and 3.
        for (int i = 0; i < count; i++)
        {
            var locker = site.Locker(x + i * Width, z, $"{name} {i + 1}");
            // The row's LootSettings take the place of the locker's own table, which would
            // otherwise be drawn from as well.
            locker.Need<ContainerObject>().GenerateLoot = false;
            // Locker has already placed it on the ground, and that place must survive the change
            // of parent.
            locker.SetParent(row, keepPlace: true);
        }
    }

    /// <summary>
    /// The front stays open for the door, which fills the height from 0.12 to 1.88, between plinth
    /// and top.
    /// </summary>
    private static MeshKit Body()
    {
        var kit = new MeshKit(21);
        kit.Both(() => kit.Paint(Mustard * 0.85f, 0.03f).Box(new(0.33f, 0.95f, 0), new(0.04f, 1.9f, 0.54f)));
        kit.Box(new(0, 1.9f, 0), new(0.72f, 0.04f, 0.56f), 0.01f).Paint(Iron).Box(new(0, 0.06f, 0), new(0.66f, 0.12f, 0.52f));
        return kit.Box(new(0, 0.95f, -0.25f), new(0.64f, 1.86f, 0.03f)).Box(new(0, 1.5f, 0), new(0.64f, 0.03f, 0.5f)).Occlude(0.5f, 0.3f);
    }

    /// <summary>
    /// Drawn from the hinge at x = 0 to -0.68. The marks lie at 0.017, just before the face at
    /// 0.015, or the door would hide them.
    /// </summary>
    private static MeshKit Door()
    {
        var kit = new MeshKit(22).Paint(Mustard, 0.02f).Box(new(-0.34f, 0.88f, 0), new(0.68f, 1.76f, 0.03f)).Paint(Charcoal, 0);
        for (int slit = 0; slit < 4; slit++) kit.Mark(new(-0.34f, 1.6f - slit * 0.07f, 0.017f), 0.4f, 0.025f);
        return kit.Paint(Paper, 0).Mark(new(-0.34f, 1.16f, 0.017f), 0.24f, 0.12f).Paint(Steel).Box(new(-0.6f, 0.85f, 0.03f), new(0.04f, 0.18f, 0.04f));
    }

    /// <summary>
    /// In the body's coordinates: the large piece ends at 1.43, below the shelf at 1.5, and the two
    /// tubes start at 1.52, on top of it.
    /// </summary>
    private static MeshKit Goods() => new MeshKit(23).Paint(Mint, 0.04f).Box(new(0, 1, 0.02f), new(0.48f, 0.86f, 0.14f), 0.04f, 0.8f)
        .Paint(Red).Tube(new(-0.12f, 1.52f, 0.1f), new(-0.12f, 1.66f, 0.1f), 0.08f, 0.08f, 7)
        .Paint(Glass).Tube(new(0.14f, 1.52f, 0.1f), new(0.14f, 1.8f, 0.1f), 0.06f, 0.04f, 6);
}
