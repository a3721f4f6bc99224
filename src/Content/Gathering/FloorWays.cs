namespace Tavrel.Content.Gathering;

/// <summary>Ways to another floor of a place, which lies somewhere else on its land. A picture covers the time that they take.</summary>
internal static class FloorWays
{
    private const float Lasts = 2;

    /// <summary>Whoever walks in comes out at the second point, facing the third. Keep the arrival outside of the way back.</summary>
    /// <param name="floor">The number of the floor to which it leads.</param>
    public static ShiftHeroPosition FloorWay(this Site site, Vector2 at, Vector2 size, Vector2 to, Vector2 facing, FloorPicture picture,
        int floor = 1)
    {
        var way = site.Point("Way to floor " + floor, at).WithVolume(size.X, size.Y);
        return way.Add<ShiftHeroPosition>(shift =>
        {
            shift.appearPosition = site.Point("Arrival on floor " + floor, to);
            shift.lookAt = site.Point("View on floor " + floor, facing);
            shift.floorOnTrigger = floor;
            shift.picture = Screen(way, picture);
        });
    }

    /// <summary>Who falls is revived on the floor that he had reached last. One point for each, from the first.</summary>
    public static void RemembersFloor(this Site site, params Vector2[] floors) => new SceneObject("Floors", site.Ground)
        .Add<SaveFloorPosition>(saver => saver.PlayerFloorSpawnPosition =
            [.. floors.Index().Select(at => site.Point($"Floor {at.Index + 1}", at.Item))]);

    /// <summary>Shown while its object is.</summary>
    internal static SceneObject Screen(SceneObject way, FloorPicture picture)
    {
        var screen = way.Put<Canvas>("Picture", canvas => canvas.Order = 50);
        var sheet = screen.Put<CustomGraphic>("Sheet", sheet => sheet.Draw = (painter, box) => Draw(painter, box, picture));
        sheet.Area.Fill();
        sheet.Object.Add<ElementGroup>();
        sheet.Object.Add<Passing>();
        if (picture is FloorPicture.RopeDown or FloorPicture.RopeUp)
            screen.Object.Add<SoundSource>(creak => { creak.Clip = Audio.Clip("rope"); creak.PlaysOnStart = true; });
        return screen.Object;
    }

    private static void Draw(Painter painter, SKRect box, FloorPicture picture)
    {
        float time = (float)GameTime.Now, middle = box.MidX;
        painter.Box(box, picture == FloorPicture.Portal ? new(0x12, 0x2A, 0x26) : new(0x0C, 0x10, 0x16));
        switch (picture)
        {
            case FloorPicture.RopeDown or FloorPicture.RopeUp:
                float sway = 14 * MathF.Sin(time * 2.4f), way = picture == FloorPicture.RopeDown ? -1 : 1;
                painter.Box(SKRect.Create(middle + sway - 5, box.Top, 10, box.Height), new(0xD8, 0xD2, 0xC0));
                for (float y = box.Top - 240 + (time * way * 420 % 240 + 240) % 240; y < box.Bottom; y += 240)
                    painter.Box(SKRect.Create(middle + sway - 13, y, 26, 30), new(0xEE, 0xE8, 0xD6), 12);
                break;
            case FloorPicture.Stairs:
                for (int step = 0; step < 9; step++)
                    painter.Box(SKRect.Create(middle - 300 + step * 30, box.MidY + 180 - step * 44, 600 - step * 60, 40),
                        new SKColor(0xB8, 0xB0, 0x9C).Fade(0.25f + 0.08f * ((step + (int)(time * 9)) % 9)), 4);
                break;
            case FloorPicture.Lift:
                DrawCabin(painter, box, time);
                break;
            default:
                for (int leaf = 0; leaf < 4; leaf++)
                {
                    float width = 380 * MathF.Abs(MathF.Cos(time * 5 + leaf * MathF.PI / 4));
                    painter.Frame(SKRect.Create(middle - width / 2, box.MidY - 280, width, 560), new SKColor(0xA8, 0xF0, 0xD8).Fade(0.8f), 5, 6);
                }
                break;
        }
    }

    /// <summary>The doors of the lift from inside. Behind their panes floors go by, and the sign above them says "up", as ever.</summary>
    private static void DrawCabin(Painter painter, SKRect box, float time)
    {
        const float Leaf = 200, Height = 560, FloorHeight = 300, Doorway = 130;
        SKColor wall = new(0x2B, 0x3A, 0x3C), frame = new(0x1B, 0x25, 0x28), steel = new(0x7C, 0x8C, 0x8C), lit = new(0x94, 0xA4, 0xA0),
            shaft = new(0x10, 0x14, 0x1A), lamp = new(0xF2, 0xCE, 0x86);
        float top = box.MidY - Height / 2 + 40;
        painter.Box(box, wall);
        for (float x = box.MidX % 160; x < box.Right; x += 160) painter.Box(SKRect.Create(x - 2, box.Top, 4, box.Height), frame.Fade(0.5f));
        painter.Box(SKRect.Create(box.MidX - Leaf - 26, top - 26, 2 * Leaf + 52, Height + 26), frame, 6);
        foreach (float left in (ReadOnlySpan<float>)[box.MidX - Leaf - 2, box.MidX + 2])
        {
            painter.Box(SKRect.Create(left, top, Leaf, Height), steel, 3);
            painter.Box(SKRect.Create(left + 10, top, 26, Height), lit.Fade(0.6f));
            var pane = SKRect.Create(left + Leaf / 2 - 38, top + 80, 76, 260);
            painter.Box(SKRect.Inflate(pane, 8, 8), frame, 8);
            painter.Box(pane, shaft);
            for (float y = pane.Top - FloorHeight + time * 420 % FloorHeight; y < pane.Bottom; y += FloorHeight)
            {
                float from = MathF.Max(y, pane.Top), to = MathF.Min(y + Doorway, pane.Bottom);
                if (to > from) painter.Box(new(pane.Left, from, pane.Right, to), lamp);
            }
            painter.Box(SKRect.Create(left, top + Height - 70, Leaf, 6), frame.Fade(0.6f));
        }
        painter.Box(SKRect.Create(box.MidX - 70, top - 112, 140, 66), frame, 8);
        painter.MapArrow(box.MidX, top - 79, 44, 0, lamp);
    }

    /// <summary>Comes quickly, moves, and clears when the hero is there.</summary>
    private sealed class Passing : Component
    {
        private float age;

        protected override void SwitchedOn()
        {
            age = 0;
            Frame();
        }

        protected override void Frame()
        {
            age += GameTime.Delta;
            Object.Need<ElementGroup>().Opacity = MathF.Min(age / 0.25f, (Lasts - age) / 0.45f);
            Object.Need<CustomGraphic>().Redraw();
        }
    }
}

/// <summary>What is seen on the way.</summary>
internal enum FloorPicture { Stairs, RopeDown, RopeUp, Portal, Lift }
