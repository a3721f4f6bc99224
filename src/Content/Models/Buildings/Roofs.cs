using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <param name="IsPitched">With a ridge along the longer side. Houses that are no rectangle have a flat one.</param>
/// <param name="IsSheet">A pitched one is of corrugated sheets, not of tiles.</param>
/// <param name="Words">What is painted on a flat one, to be read from above.</param>
/// <param name="Things">What lies on a flat one first: see <see cref="Rooftops"/>.</param>
internal sealed record RoofStyle(Vector3 Cover, Vector3 Gable, bool IsPitched = true, bool IsSheet = false, string? Words = null, RoofThing[]? Things = null);

/// <summary>
/// Puts roofs on a <see cref="House"/>: <c>house.Roof(Roofs.Tin)</c>. From outside one sees whole walls and the roof. It lifts when the hero
/// steps under it; further rooms stay dark until he is in them.
/// </summary>
internal static class Roofs
{
    /// <summary>From the walls to the volume of a room, so that nobody lifts the roof from outside. The hero is wider than that.</summary>
    private const float Inside = 0.25f;

    /// <summary>Metres of doorstep before a house, and between two of its rooms.</summary>
    private const float BeforeTheHouse = 1.2f, BetweenRooms = 0.5f;

    /// <summary>How much thicker a front is than the low wall within it, which would flicker through it.</summary>
    private const float Cladding = 1.15f;

    /// <summary>Where one would walk on a flat one.</summary>
    private const float Top = House.Height + 0.14f;

    public static readonly RoofStyle Tin = new(Rust, Weathered, IsSheet: true), Slates = new(Slate, Plaster), Tiles = new(Rgb(0xA8604A), Plaster),
        Boards = new(PlankDark, Weathered), Felt = new(Rgb(0x4A5560), Iron, IsPitched: false);

    /// <summary>As much of a floor as one makes out from the door, for one cell.</summary>
    private static readonly Model dimFloor = new(() =>
    {
        const float Tile = House.Cell / 3;
        var kit = new MeshKit(2126);
        for (int i = 0; i < 9; i++) kit.Shine(Rgb(0x181C27) * kit.Dice(0.93f, 1.08f)).Box(new((i % 3 - 1) * Tile, 0, (i / 3 - 1) * Tile),
            new(Tile - 0.05f, 0.01f, Tile - 0.05f));
        return kit;
    }, tall: true, loose: true);

    private static readonly Model darkness = new(() => new MeshKit().Shine(Rgb(0x14161B)).Box(default, Vector3.One), tall: true, loose: true);

    /// <summary>Puts a roof on the house. It lifts while the hero is inside.</summary>
    public static SceneObject Roof(this House house, RoofStyle style)
    {
        var roof = house.Whole(style);
        if (house.Rooms is [var only])
        {
            house.Volume("Room", only).Add<RoofController>(room => room.roof = roof);
            return roof;
        }

        var condition = new SceneObject("Rooms", house.Site.Ground).Add<RoofCondition>(all =>
        {
            all.flags = [.. house.Rooms.Select(_ => true)];
            all.roomCollection = [roof];
        });
        foreach (var (number, cells) in house.Rooms.Index())
            house.Volume($"Room {number + 1}", cells).Add<RoofController>(room =>
            {
                room.roof = house.Dark(cells);
                room.roomNumber = number;
                room._roofCondition = condition;
            });
        return roof;
    }

    /// <summary>A roof that is gone for good once the hero has been in the house.</summary>
    /// <param name="uniqueName">The place remembers it under this.</param>
    public static TaunCity_RoofHide RoofUntilEntered(this House house, RoofStyle style, string uniqueName)
    {
        var roof = house.Whole(style);
        var roofs = World.Find<SimpleRoofController>() ?? new SceneObject("Roofs", house.Site.Ground).Add<SimpleRoofController>();
        roofs.RoofList.Add(roof);
        var room = house.Volume(uniqueName, [.. house.Rooms.SelectMany(cells => cells)]);
        room.Add<LocationSavingObject>(saving => saving.UniqueName = uniqueName);
        room.Add<SaverLoaderSimpleRoof>();
        return room.Add<TaunCity_RoofHide>(building => building.Roof = roof);
    }

    /// <summary>The room behind the door is dark until it opens: <c>Doors.Plain(house.Doorways[0], "Store").Darkens(house)</c></summary>
    /// <param name="within">A point in that room; otherwise it is the smaller of the two.</param>
    public static T Darkens<T>(this T door, House house, Vector2? within = null) where T : DoorObject
    {
        var room = house.DarknessBehind(door.Object, within);
        door.Moved += () =>
        {
            if (door.IsOpen) room.OrNone()?.OpenRoom();
        };
        return door;
    }

    /// <summary>One of the two rooms that the doorway joins is dark until something opens it.</summary>
    /// <param name="within">A point in that room; otherwise it is the smaller one.</param>
    public static HiddenRoom DarknessBehind(this House house, SceneObject doorway, Vector2? within = null)
    {
        var at = within ?? new Vector2(doorway.Position.X, doorway.Position.Z);
        return house.Dark(house.Rooms.Where(cells => cells.Exists(cell => Vector2.Distance(cell, at) < House.Cell * 0.75f))
            .MinBy(cells => cells.Count)!).Add<HiddenRoom>();
    }

    /// <summary>The whole house is dark until something opens it, such as a <see cref="Shutters.Bunker"/> door.</summary>
    public static HiddenRoom Darkness(this House house) => house.Dark([.. house.Rooms.SelectMany(cells => cells)]).Add<HiddenRoom>();

    /// <summary>Something black that fills these cells.</summary>
    private static SceneObject Dark(this House house, List<Vector2> cells)
    {
        var dark = new SceneObject("Darkness", house.Site.Ground);
        foreach (var (middle, size) in Rows(cells)) Black(new(middle.X, 0.075f, middle.Y), 0, new(size.X, 0.02f, size.Y));
        foreach (var cell in cells)
            new SceneObject("Dim floor", dark) { LocalPosition = new(cell.X, 0.092f, cell.Y) }
                .Add<Prop>(prop => { prop.Model = dimFloor; prop.CastsShadow = false; });
        foreach (var (at, turn) in house.Backs)
        {
            var inwards = Vector3.Transform(Vector3.UnitZ, Euler.Of(turn));
            Vector2 wall = at + new Vector2(inwards.X, inwards.Z) * 0.14f, cell = at + new Vector2(inwards.X, inwards.Z) * (House.Cell / 2);
            if (cells.Exists(one => Vector2.Distance(one, cell) < 0.1f)) Black(new(wall.X, House.Height / 2, wall.Y), turn,
                new(House.Cell, House.Height, 0.04f));
        }
        dark.Add<OpenUntilHeIsClear>(step => (step.Cells, step.Width) = (cells, BetweenRooms));
        dark.Add<Darkness>(cover => (cover.Cells, cover.Roof) = (cells, house.Roofed.Roof));
        return dark;

        void Black(Vector3 place, float turn, Vector3 size) =>
            new SceneObject("Black", dark) { LocalPosition = place, LocalRotation = Euler.Of(turn), LocalScale = size }
                .Add<Prop>(prop => { prop.Model = darkness; prop.CastsShadow = false; });
    }

    private static SceneObject Whole(this House house, RoofStyle style)
    {
        var roof = house.Roofed.Roof = new SceneObject("Roof", house.Site.Ground);
        foreach (var (part, at, turn) in house.CutAway)
            new SceneObject("Front", roof)
            {
                LocalPosition = new(at.X, 0, at.Y), LocalRotation = Euler.Of(turn), LocalScale = new(house.IsPost(part) ? Cladding : 1, 1, Cladding),
            }.Add<Prop>(prop => (prop.Model, prop.Dissolves) = (part, true));
        List<Vector2> cells = [.. house.Rooms.SelectMany(room => room)];
        roof.Add<OpenUntilHeIsClear>(step => (step.Cells, step.Width) = (cells, BeforeTheHouse));
        Vector2 half = new(House.Cell / 2), low = cells.Aggregate(Vector2.Min) - half, high = cells.Aggregate(Vector2.Max) + half;
        bool isRectangle = cells.Count * House.Cell * House.Cell >= (high.X - low.X) * (high.Y - low.Y) - 1;
        foreach (var (middle, size) in style.IsPitched && isRectangle ? [((low + high) / 2, high - low)] : Rows(cells))
        {
            bool isAcross = style.IsPitched && size.Y > size.X;
            var (length, depth) = isAcross ? (size.Y, size.X) : (size.X, size.Y);
            var model = new Model(() => style.IsPitched && isRectangle ? Pitched(length, depth, style) : Flat(length, depth, style), tall: true);
            new SceneObject("Cover", roof) { LocalPosition = new(middle.X, 0, middle.Y), LocalRotation = Euler.Of(isAcross ? 90 : 0) }
                .Add<Prop>(prop => (prop.Model, prop.Dissolves) = (model, true));
            if (!style.IsPitched || !isRectangle) Furnish(middle, size);
        }
        return roof;

        // South of what is painted on it, and of the lights.
        void Furnish(Vector2 middle, Vector2 size)
        {
            float north = style.Words != null ? middle.Y - 1.6f : middle.Y + size.Y / 2 - 2.2f;
            var free = cells.Where(cell => MathF.Abs(cell.X - middle.X) < size.X / 2 && cell.Y > middle.Y - size.Y / 2 && cell.Y < north);
            Rooftops.Furnish(roof.Parent, [.. free.Select(cell => new Vector3(cell.X, Top, cell.Y))], style.Things, (model, place, turn, scale) =>
                new SceneObject("On the roof", roof) { LocalPosition = place, LocalRotation = Euler.Of(turn), LocalScale = new(scale) }
                    .Add<Prop>(prop => (prop.Model, prop.Dissolves) = (model, true)));
        }
    }

    private static MeshKit Pitched(float width, float depth, RoofStyle style)
    {
        var kit = new MeshKit(2124);
        if (style.IsSheet) Facades.Chimney(kit, width, depth, House.Height);
        return Facades.Roof(kit, width + 0.2f, depth + 0.3f, House.Height, style.Gable, style.Cover, style.IsSheet);
    }

    /// <summary>Strips of felt inside a parapet, and what any roof collects: lights for the rooms below, and cowls.</summary>
    private static MeshKit Flat(float width, float depth, RoofStyle style)
    {
        const float Apart = 4.2f;
        var kit = new MeshKit(2125).Paint(style.Gable).Cuboid(0, House.Height - 0.05f, 0, width + 0.2f, 0.16f, depth + 0.2f);
        int strips = Math.Max(1, (int)(width / 1.1f));
        kit.Paint(Shapes.InTheJoints(style.Cover), 0).Cuboid(0, House.Height + 0.05f, 0, width, 0.08f, depth);
        using (kit.At(new(0, Top, 0), new(-90, 0, 0)))
            kit.Repeat(strips, width / strips, (x, _) => kit.Paint(style.Cover * kit.Dice(0.9f, 1.08f), 0.02f)
                .Mark(new(x, 0, 0), width / strips - Shapes.Joint, depth));
        kit.Around(4, side =>
        {
            var (length, away) = side % 2 == 0 ? (width, depth / 2) : (depth, width / 2);
            kit.Paint(Vector3.Lerp(style.Cover, Linen, 0.45f), 0.02f).Cuboid(0, House.Height, away, length + 0.3f, 0.42f, 0.24f);
        });
        Rooftops.Weather(kit, width, depth, Top, style.Cover, words: style.Words != null ? 1.1f : 0);
        if (depth < 4) return kit;
        kit.Repeat((int)(width / Apart), Apart, (x, i) =>
        {
            float z = depth / 2 - 1.6f;
            if (i % 2 == 0) kit.Paint(Linen * 0.9f).Cuboid(x, Top, z, 2, 0.3f, 1.3f).Paint(Rgb(0x6C9CA8), 0.06f).Box(new(x, Top + 0.5f, z),
                new(1.8f, 0.42f, 1.1f), 0, 0.3f);
            else kit.Paint(Paints.Tin).Column(x, Top, z, 0.7f, 0.2f, 7).Paint(Rust)
                .Tube(new(x, Top + 0.7f, z), new(x, Top + 0.95f, z), 0.36f, 0.05f, 7);
        });
        if (style.Words is not { } words) return kit;
        float size = MathF.Min(2, width / words.Length * 1.1f);
        using (kit.At(default, new(0, 180, 0))) return kit.Paint(Paper * 0.95f, 0.02f).OnGround(() => kit.Letters(words, default, size), Top + 0.02f);
    }

    private static SceneObject Volume(this House house, string name, List<Vector2> cells)
    {
        var room = new SceneObject(name, house.Site.Ground);
        foreach (var (middle, size) in Rows(cells))
            room.Add<Collider>(volume =>
            {
                volume.Size = new(size.X - 2 * Inside, 2, size.Y - 2 * Inside);
                volume.Centre = new(middle.X, 1, middle.Y);
                volume.IsVolume = true;
            });
        return room;
    }

    /// <summary>Cells as few rectangles: each row's runs, and rows that are alike as one.</summary>
    private static List<(Vector2 Middle, Vector2 Size)> Rows(List<Vector2> cells)
    {
        List<(Vector2 Low, Vector2 High)> boxes = [];
        foreach (var cell in cells.OrderBy(cell => cell.Y).ThenBy(cell => cell.X))
            if (boxes is [.., var last] && last.High.Y == cell.Y && last.High.X == cell.X - House.Cell) boxes[^1] = (last.Low, cell);
            else boxes.Add((cell, cell));
        for (int i = boxes.Count - 1; i > 0; i--)
        {
            int below = boxes.FindIndex(box =>
                box.High.Y == boxes[i].Low.Y - House.Cell && box.Low.X == boxes[i].Low.X && box.High.X == boxes[i].High.X);
            if (below < 0) continue;
            boxes[below] = (boxes[below].Low, boxes[i].High);
            boxes.RemoveAt(i);
        }
        return [.. boxes.Select(box => ((box.Low + box.High) / 2, box.High - box.Low + new Vector2(House.Cell)))];
    }
}
