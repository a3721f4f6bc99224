using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>Where patients wait for their number, and how they would get out. All of it faces +Z.</summary>
public static class WaitingRoom
{
    public const float SeatWidth = 0.7f;

    /// <summary>Four shells on a steel beam. One has been replaced, and of the third row one has gone.</summary>
    public static MeshKit Seats(int row)
    {
        Vector3 shell = row switch { 1 => Orange, 2 => Teal, _ => Sand * 0.95f }, other = row switch { 1 => Mustard, 2 => Orange, _ => Teal };
        var kit = new MeshKit(159 + row).Paint(Steel * 0.7f).Box(new(0, 0.33f, 0), new(4 * SeatWidth, 0.06f, 0.08f));
        kit.Both(() => kit.Box(new(1.1f, 0.16f, 0), new(0.06f, 0.32f, 0.06f)).Box(new(1.1f, 0.08f, 0), new(0.07f, 0.04f, 0.5f)));
        for (int i = 0; i < 4; i++)
            using (kit.At(new((i - 1.5f) * SeatWidth, 0.4f, 0)))
            {
                if (row == 3 && i == 1) continue;
                kit.Paint(i == (row + 1) % 4 ? other : shell, 0.05f).Box(default, new(0.6f, 0.06f, 0.5f), 0.025f);
                using (kit.At(new(0, 0.28f, -0.28f), new(-10, 0, 0))) kit.Box(default, new(0.6f, 0.46f, 0.05f), 0.02f);
            }
        return kit.Occlude(0.5f, 0.3f);
    }

    /// <summary>Admissions: trays that are never emptied, a bell, a stamp.</summary>
    public static MeshKit Desk()
    {
        // It reaches into the floor, or dots of light would show under it.
        var kit = new MeshKit(168).Paint(Teal, 0.03f).Box(new(0, 0.47f, 0), new(3.7f, 0.98f, 0.56f), 0.015f);
        kit.Paint(PlankDark, 0.03f).Box(new(0, 0.99f, 0), new(3.85f, 0.06f, 0.72f), 0.015f);
        foreach (float x in (ReadOnlySpan<float>)[-1.55f, -1.15f, 0.95f, 1.45f])
            for (int sheaf = 0, count = (int)kit.Dice(3, 8); sheaf < count; sheaf++)
                using (kit.At(new(x, 1.045f + sheaf * 0.05f, 0), new(0, kit.Dice(-14, 14), 0)))
                    kit.Paint(sheaf % 3 == 1 ? Mustard : Paper, 0.05f).Box(default, new(0.28f, 0.048f, 0.38f));
        kit.Paint(Brass).Tube(new(0.3f, 1.02f, 0.16f), new(0.3f, 1.12f, 0.16f), 0.09f, 0.03f, 8);
        return kit.Paint(Red).Tube(new(-0.5f, 1.02f, 0), new(-0.5f, 1.17f, 0), 0.06f, 0.025f, 6).Occlude(0.5f, 0.3f);
    }

    /// <summary>The post still gives out numbers; the strip has reached the floor.</summary>
    public static MeshKit TicketPost()
    {
        var kit = new MeshKit(161).Paint(Steel).Lathe(8, (0.06f, 0.24f), (0.1f, 0.22f), (0.12f, 0.03f), (1.1f, 0.03f));
        kit.Paint(Red, 0.03f).Tube(new(-0.08f, 1.25f, 0), new(0.08f, 1.25f, 0), 0.2f, 0.2f, 10);
        return kit.Paint(Paper, 0.02f).Box(new(0, 0.64f, 0.21f), new(0.1f, 1.15f, 0.01f)).Box(new(0, 0.075f, 0.55f), new(0.1f, 0.01f, 0.7f));
    }

    /// <summary>Three folding wings of cloth, to stand between beds.</summary>
    public static MeshKit Screen()
    {
        var kit = new MeshKit(162);
        for (int i = -1; i <= 1; i++)
            using (kit.At(new(i * 0.56f, 0, 0), new(0, i == 0 ? -22 : 22, 0)))
            {
                kit.Paint(i == 0 ? Linen : Mint, 0.04f).Box(new(0, 0.92f, 0), new(0.56f, 1.1f, 0.025f));
                kit.Paint(Steel).Both(() => kit.Tube(new(0.3f, 0, 0), new(0.3f, 1.52f, 0), 0.018f, 0.018f, 4));
            }
        return kit.Occlude(0.5f, 0.3f);
    }

    /// <summary>Forms that nobody has picked up: two kinds that have only fallen, post that was never opened, and what somebody has screwed up.</summary>
    public static MeshKit Papers(int kind)
    {
        var kit = new MeshKit(163 + kind);
        for (int i = 0; i < (kind > 2 ? 5 : 7); i++)
            using (kit.At(new(kit.Dice(-0.7f, 0.7f), 0.066f + i * 0.002f, kit.Dice(-0.7f, 0.7f)), new(0, kit.Dice(0, 180), 0)))
                if (kind == 4 && i > 1) kit.Paint(i == 2 ? Linen : Paper, 0.1f).Blob(new(0, 0.05f, 0), new(kit.Dice(0.12f, 0.2f)), 0.3f, 0);
                else if (kind == 3) kit.Paint(i == 1 ? Sand : Linen, 0.06f).Box(default, new(0.34f, 0.008f, 0.2f)).Paint(i % 2 == 0 ? Red : Teal).Box(new(0.12f, 0.005f, 0.05f), new(0.06f, 0.004f, 0.06f));
                else kit.Paint(i % 3 == 0 ? Mustard : Paper, 0.06f).Box(default, new(0.22f, 0.004f, 0.3f));
        return kit;
    }

    /// <summary>A metre of the yellow line that leads to the way out.</summary>
    public static MeshKit Arrow() => new MeshKit(166).Shine(Mustard, 0.35f)
        .Face(new(0, 0.066f, 0.3f), new(0.26f, 0.066f, -0.05f), new(0.26f, 0.066f, -0.25f), new(0, 0.066f, 0.1f))
        .Face(new(0, 0.066f, 0.1f), new(-0.26f, 0.066f, -0.25f), new(-0.26f, 0.066f, -0.05f), new(0, 0.066f, 0.3f));

    /// <summary>Takes the place of two metres of wall: both wings wide open, the day behind them, a green sign above.</summary>
    public static MeshKit SunnyDoor()
    {
        var kit = new MeshKit(167).Paint(Steel * 0.75f).Box(new(0, 2.2f, 0), new(2, 0.24f, 0.22f), 0.015f);
        kit.Both(() =>
        {
            kit.Paint(Steel).Box(new(0.9f, 1.05f, 0), new(0.16f, 2.1f, 0.2f));
            using (kit.At(new(0.84f, 0, 0.1f), new(0, 24, 0)))
                kit.Paint(Teal, 0.03f).Box(new(0, 1.04f, 0.36f), new(0.05f, 1.96f, 0.72f))
                    .Shine(LampLight, 0.5f).Box(new(0, 1.45f, 0.36f), new(0.06f, 0.4f, 0.36f));
        });
        kit.Shine(LampLight).Box(new(0, 1.05f, -0.16f), new(1.7f, 2.1f, 0.03f));
        kit.Shine(Rgb(0x35C46A), 0.8f).Box(new(0, 2.24f, 0.14f), new(0.7f, 0.26f, 0.08f));
        return kit.Shine(Neon).Mark(new(0, 2.24f, 0.185f), 0.42f, 0.06f);
    }
}
