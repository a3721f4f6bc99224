namespace Tavrel.Content.Sites;

/// <summary>
/// Which models are in the way, and the room that they take at their foot: width, height and depth. Nobody walks through these or shoots
/// through what is higher than the hip. All others (ferns, bushes, pebbles, rugs) are only seen.
/// </summary>
internal static class Solids
{
    /// <summary>What appears later keeps away from whatever has this tag, and so never lies hidden in a bush.</summary>
    private const string KeptClear = "Decorations";

    private static readonly Dictionary<Model, Box[]> blocks = [];

    public readonly record struct Box(Vector3 Size, Vector3 Centre);

    static Solids()
    {
        Outdoors();
        Furniture();
        foreach (var parts in new[] { Timber.Parts, Clinic.Parts, Masonry.Brick, Masonry.Concrete, Masonry.Steel, Masonry.Laboratory,
            Masonry.ShipsLaboratory, Masonry.Parlour }) Walls(parts);
    }

    private static void Outdoors()
    {
        Add(new(0.45f, 3, 0.45f), [.. Stock.Spruces, .. Stock.Oaks, .. Stock.Birches, .. Stock.Bananas]);
        Add(new(1.1f, 1, 1), [.. Stock.Boulders, Stock.Ore, Stock.TinOre]);
        Add(new(0.5f, 0.45f, 0.5f), Stock.Stump);
        Add(new(2.6f, 0.45f, 0.45f), Stock.Log);
        Add(new(1.9f, 1, 0.2f), Stock.Fences);
        Add(new(0.75f, 0.8f, 0.75f), Stock.Crate);
        Add(new(0.62f, 0.95f, 0.62f), Stock.Barrel, Stock.BlueBarrel, Stock.Letterbox);
        Add(new(0.95f, 0.5f, 0.95f), Stock.Campfire);
        Add(new(1.7f, 1.2f, 4.1f), Stock.Wreck);
        Add(new(2.3f, 1.4f, 2.5f), Stock.Tent);
        Add(new(1.25f, 0.6f, 3.2f), Stock.Boat);
        Add(new(1.2f, 0.7f, 1.05f), Stock.Firewood);
        Add(new(0.2f, 1.5f, 0.2f), Stock.LampPost, Stock.Flag, Stock.Bollard, Stock.WallTorch, Stock.Cage, Stock.Dovecote);
        Add(new(1.5f, 1.5f, 1.5f), Stock.Well);
        Add(new(2.7f, 0.5f, 1.25f), Stock.VegetableBeds);
        Add(new(1.3f, 0.7f, 1), Stock.MailSacks);
        Add(new(1.6f, 0.7f, 0.6f), Stock.Bench);
        Add(new(2, 2, 1.4f), Stock.MillTrestle);
        Add(new(2.4f, 1.3f, 2.8f), Stock.PropStack);
        Add(new(1.9f, 0.9f, 0.8f), Stock.SawHorse);
        Add(new(2.3f, 2, 2.3f), Stock.Cell);
        Add(new(5.6f, 0.8f, 5.6f), Stock.GreatStump);
        Add(new(4.2f, 1.2f, 3.2f), new Vector3(-0.9f, 0, 0), Stock.TippedCart);
        Add(new(2.6f, 2.4f, 0.9f), Stock.RockShelves);
        Add(new(1.8f, 0.6f, 1.3f), Stock.Sacks);
        Add(new(2.6f, 1.7f, 0.5f), Stock.SmokePole);
        Add(new(2.8f, 2.4f, 3.8f), Stock.Digger);
        Add(new(0.7f, 0.7f, 1.5f), Stock.Barrow);
        Add(new(2.1f, 1.1f, 1.2f), Stock.CutBlocks);
        Add(new(2.8f, 1.1f, 2.8f), Stock.SpoilHeaps);
        Add(new(0.9f, 0.6f, 0.9f), Stock.Offcuts);
        Add(new(1.7f, 1.2f, 1.9f), new Vector3(0, 0, -0.3f), Stock.Derrick);
        Add(new(0.7f, 0.9f, 0.7f), Stock.Beehive);
        Add(new(2.9f, 1.2f, 0.15f), Stock.Net);
        blocks[Stock.Washing] = [Low(new(0.2f, 1.5f, 0.2f), new(-2, 0, 0)), Low(new(0.2f, 1.5f, 0.2f), new(2, 0, 0))]; // one walks between the shirts
        blocks[Stock.CaveMouth] =
            [Low(new(2.6f, 3, 3.4f), new(-2.5f, 0, -0.4f)), Low(new(2.6f, 3, 3.4f), new(2.5f, 0, -0.4f)), Low(new(8, 3, 2), new(0, 0, -2.2f))];
    }

    private static void Furniture()
    {
        Add(new(1.1f, 0.6f, 2.1f), Stock.Bed);
        Add(new(1.5f, 0.8f, 0.9f), Stock.Table);
        Add(new(0.45f, 0.9f, 0.45f), Stock.Chair, Stock.Plant);
        Add(new(1, 1, 0.8f), Stock.Stove);
        Add(new(1.5f, 1.8f, 0.45f), Stock.Shelf);
        Add(new(1.8f, 1.3f, 0.7f), Stock.Workbench);
        Add(new(0.95f, 0.6f, 0.6f), Stock.Chest);
        Add(new(1.9f, 0.95f, 0.65f), Stock.Counter);
        Add(new(3.8f, 0.95f, 0.65f), Stock.PostCounter);
        Add(new(1.75f, 0.8f, 0.85f), Stock.Sofa);
        Add(new(1.3f, 1.2f, 1.75f), Stock.Cart);
        Add(new(2, 2, 0.9f), Stock.Drawers);
        Add(new(2, 2, 2), new Vector3(0, 0, 0.6f), Stock.OpenDrawer);
        Add(new(0.75f, 0.85f, 1.9f), Stock.Trolley);
        Add(new(0.6f, 1, 0.7f), Stock.Wheelchair, Stock.Files);
        Add(new(2.8f, 0.9f, 0.9f), new Vector3(0, 0, 0.15f), Stock.Seats);
        Add(new(1.7f, 1.5f, 0.2f), Stock.BedScreen);
        Add(new(3.8f, 1, 0.7f), Stock.Desk);
        Add(new(0.25f, 1.4f, 0.25f), Stock.TicketPost);
        blocks[Stock.MineProps[0]] = blocks[Stock.MineProps[1]] =
            [Low(new(0.35f, 2.3f, 0.35f), new(-1.75f, 0, 0)), Low(new(0.35f, 2.3f, 0.35f), new(1.75f, 0, 0))];
    }

    /// <summary>Low walls are only cut for the viewer: for those in the place they are whole.</summary>
    private static void Walls(HouseParts parts)
    {
        Add(new(2, House.Height, 0.2f), parts.Wall, parts.Window, parts.LowWall);
        Add(new(0.24f, House.Height, 0.24f), parts.Post);
        blocks[parts.Door] = blocks[parts.Doorway] = blocks[parts.Sill] = Jambs(House.Height);
    }

    public static Box[] Of(Model model) => model.Solid != default ? [Low(model.Solid, model.SolidAt)] : blocks.GetValueOrDefault(model, []);

    /// <summary>Sets a model down as it is seen and as it is in the way.</summary>
    public static SceneObject Stand(this SceneObject ground, Model model, Vector3 place, float turn = 180, float scale = 1, float tint = 0)
    {
        var thing = new SceneObject("Thing", ground) { LocalPosition = place, LocalRotation = Euler.Of(turn), LocalScale = new(scale) };
        thing.Add<Prop>(prop => { prop.Model = model; prop.Paint = new Vector3(1 + tint); });
        foreach (var (size, centre) in Of(model)) thing.Block(size, centre);
        if (Array.IndexOf(Stock.Bushes, model) >= 0) thing.Tag = KeptClear;
        return thing;
    }

    /// <summary>
    /// As <see cref="Stand"/>, for what somebody will stand before and use: if it reaches up to his hip, it is in the way although no table says so.
    /// What is wider than he can reach over stays open.
    /// </summary>
    public static SceneObject StandToBeUsed(this SceneObject ground, Model model, float turn)
    {
        const float Hip = 0.8f, Narrow = 0.3f, Wide = 1.6f, Rim = 0.05f;
        var thing = ground.Stand(model, default, turn);
        if (Of(model).Length > 0) return thing;
        var (low, high) = (model.Mesh.Low, model.Mesh.High);
        var size = high - low;
        if (high.Y < Hip || MathF.Min(size.X, size.Z) < Narrow || MathF.Max(size.X, size.Z) > Wide) return thing;
        var (foot, centre) = Low(new(size.X - 2 * Rim, high.Y, size.Z - 2 * Rim), (low + high) / 2);
        thing.Block(foot, centre);
        return thing;
    }

    /// <summary>Nobody walks through there, and what appears later keeps away from it. Behind a post nobody is safe: shots pass beside it.</summary>
    public static void Block(this SceneObject thing, Vector3 size, Vector3 centre)
    {
        const float Post = 0.42f, UnderShots = 1.4f;
        thing.Tag = KeptClear;
        float above = MathF.Max(size.X, size.Z) > Post ? 0 : MathF.Max(0, centre.Y + size.Y / 2 - UnderShots);
        thing.Add<Collider>(collider =>
        {
            collider.Size = size with { Y = size.Y - above };
            collider.Centre = centre with { Y = centre.Y - above / 2 };
        });
        thing.KeepOut(size, centre);
    }

    /// <summary>Nobody stands in it, however low it is: what is no higher than a step would be walked over.</summary>
    public static void KeepOut(this SceneObject thing, Vector3 size, Vector3 centre)
    {
        const float Least = 0.7f;
        float lack = MathF.Max(0, Least - size.Y);
        thing.Add<NavWall>(wall =>
        {
            wall.Size = size with { Y = size.Y + lack };
            wall.Centre = centre with { Y = centre.Y + lack / 2 };
        });
    }

    private static void Add(Vector3 size, params Model[] models) => Add(size, default, models);

    private static void Add(Vector3 size, Vector3 centre, params Model[] models)
    {
        foreach (var model in models) blocks[model] = [Low(size, centre)];
    }

    /// <summary>A box that stands on the ground: the centre is that of its floor.</summary>
    private static Box Low(Vector3 size, Vector3 centre) => new(size, centre with { Y = size.Y / 2 });

    private static Box[] Jambs(float height) => [Low(new(0.45f, height, 0.2f), new(-0.78f, 0, 0)), Low(new(0.45f, height, 0.2f), new(0.78f, 0, 0))];
}
