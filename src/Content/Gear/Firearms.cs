/*
 * Draws guns, crossbows and the parts that can be added to them, as solids in a mesh kit. Lengths
 * are mostly shares of the look's size, so one shape serves short and long barrels, while
 * thickness is fixed. Nearly all shapes place themselves through a few helpers at the end, which
 * measure along the barrel from the grip and up from the bore. What flies off is listed apart, so
 * that the armoury can leave it out of the gun's own mesh and lay it in separately.
 */
namespace Tavrel.Content.Gear;

/// <summary>Shapes of what shoots: the grip is at the origin, the barrel lies above it and runs along +Z to the look's size.</summary>
public static class Firearms
{
    /// <summary>How far the barrel lies above the grip.</summary>
    public const float Bore = 0.095f;

    public static void Grip(MeshKit kit, Look l) =>
        kit.Paint(l.First).Loft(4, new(-0.09f, 0.07f, 0.1f, 0, 0, -0.02f), new(0.08f, 0.065f, 0.09f, 0, 0, 0.01f));

    /// <summary>
    /// The butt reaches from -0.27 to -0.09 and so overlaps the bar, which begins at -0.1, leaving
    /// no gap between them.
    /// </summary>
    public static void Stock(MeshKit kit, Look l) => Bar(kit.Paint(l.First), -0.1f, 0.04f, 0.055f, 0.07f, -0.025f)
        .Box(new(0, Bore - 0.045f, -0.18f), new(0.06f, 0.125f, 0.18f), 0.012f);

    public static void Receiver(MeshKit kit, Look l) => Bar(kit.Paint(l.Second), -0.04f, 0.25f, 0.07f, 0.095f);
    public static void Slide(MeshKit kit, Look l) => Bar(kit.Paint(l.Second), -0.06f, l.Size, 0.06f, 0.075f);
    /// <summary>
    /// Lies 0.022 below the bore and ends at 72 hundredths of the barrel, so the muzzle stays bare:
    /// for size 0.8 it stops at 0.576.
    /// </summary>
    public static void Forend(MeshKit kit, Look l) => Bar(kit.Paint(l.First), 0.04f, l.Size * 0.72f, 0.062f, 0.065f, -0.022f);
    public static void Shell(MeshKit kit, Look l) => kit.Paint(l.Second).Blob(At(0.13f), new(0.17f, 0.19f, 0.42f), 0.05f);

    public static void Barrel(MeshKit kit, Look l) =>
        Pipe(kit.Paint(l.Second), -0.03f, l.Size, 0.023f).Box(At(l.Size - 0.03f, 0.03f), new(0.014f, 0.03f, 0.03f));
    public static void Jacket(MeshKit kit, Look l) => Pipe(kit.Paint(l.Second), -0.03f, l.Size, 0.042f);
    /// <summary>
    /// At 0.026 from the middle with a radius of 0.028 the two barrels just run into each other.
    /// </summary>
    public static void Twin(MeshKit kit, Look l) =>
        kit.Both(() => kit.Paint(l.Second).Tube(At(0.1f) with { X = 0.026f }, At(l.Size) with { X = 0.026f }, 0.028f, 0.028f));
    public static void Funnel(MeshKit kit, Look l) => kit.Paint(l.Trim).Tube(At(l.Size * 0.5f), At(l.Size), 0.035f, 0.085f);
    /// <summary>
    /// Ends 0.02 beyond the size, while the tip from which fire and smoke come stays at the size
    /// itself.
    /// </summary>
    public static void Brake(MeshKit kit, Look l) => Bar(kit.Paint(l.Trim), l.Size - 0.06f, l.Size + 0.02f, 0.07f, 0.06f);
    public static void Cylinder(MeshKit kit, Look l) => kit.Paint(l.Second * 0.8f).Tube(At(0.04f, -0.015f), At(0.14f, -0.015f), 0.056f, 0.056f);

    public static void Clip(MeshKit kit, Look l) =>
        kit.Paint(l.Trim).Loft(4, new(-0.13f, 0.06f, 0.1f, 0, 0, 0.22f), new(-0.04f, 0.06f, 0.1f, 0, 0, 0.18f), new(0.06f, 0.06f, 0.1f, 0, 0, 0.17f));

    public static void Drum(MeshKit kit, Look l) => kit.Paint(l.Trim).Tube(new(-0.055f, 0.02f, 0.18f), new(0.055f, 0.02f, 0.18f), 0.085f, 0.085f, 8);
    public static void Belt(MeshKit kit, Look l) => kit.Paint(l.Trim).Box(new(0, -0.01f, 0.18f), new(0.17f, 0.13f, 0.13f), 0.012f);
    public static void Hopper(MeshKit kit, Look l) => kit.Paint(l.Trim).Blob(At(0.1f, 0.11f), new(0.17f), 0.05f);
    public static void Phial(MeshKit kit, Look l) => Pipe(kit.Shine(l.Trim, 0.7f), l.Size * 0.35f, l.Size * 0.72f, 0.045f);
    /// <summary>
    /// With a radius of 0.052 it also shows over the jacket, which has 0.042.
    /// </summary>
    public static void Tape(MeshKit kit, Look l) => Pipe(kit.Paint(l.Trim), l.Size * 0.62f, l.Size * 0.74f, 0.052f);
    public static void Legs(MeshKit kit, Look l) =>
        kit.Both(() => kit.Paint(Paints.Iron).Tube(At(l.Size * 0.8f), new(0.09f, -0.1f, l.Size * 0.86f), 0.014f, 0.012f, 4));

    // ---- What flies off, and is laid in again ----

    public static readonly GearPart[] Missiles = [Dart, Bolt];

    /// <summary>
    /// The head narrows to a point 0.12 beyond the muzzle. It starts a little before the shaft's
    /// end, so that the two join.
    /// </summary>
    public static void Dart(MeshKit kit, Look l) =>
        Pipe(kit.Paint(l.Second), 0, l.Size, 0.016f).Paint(l.Trim).Tube(At(l.Size - 0.03f), At(l.Size + 0.12f), 0.05f, 0, 4);

    /// <summary>
    /// For size 0.6 an arm leaves the stock at 0.468, bends at 0.444 and ends at 0.312, so the arms
    /// sweep back towards the grip.
    /// </summary>
    public static void Bow(MeshKit kit, Look l) => Pipe(kit.Paint(l.Second), 0.1f, l.Size, 0.016f).Both(() =>
    {
        Vector3 bend = At(l.Size * 0.74f) with { X = 0.16f };
        kit.Paint(l.Second).Tube(At(l.Size * 0.78f), bend, 0.028f, 0.024f, 4).Tube(bend, BowEnd(l), 0.024f, 0.014f, 4);
    });

    /// <summary>With the string that holds it.</summary>
    public static void Bolt(MeshKit kit, Look l) => Pipe(kit.Paint(Paints.Paper), 0.12f, l.Size + 0.04f, 0.015f)
        .Paint(Paints.Red).Tube(At(0.12f), At(0.22f), 0.034f, 0.016f, 4).Paint(Paints.Iron).Tube(At(l.Size + 0.02f), At(l.Size + 0.13f), 0.032f, 0, 4)
        .Both(() => kit.Paint(l.Trim).Tube(BowEnd(l), At(0.12f), 0.01f, 0.01f, 3));

    /// <summary>The string of a bow that has shot.</summary>
    public static void Slack(MeshKit kit, Look l) => kit.Both(() => kit.Paint(l.Trim).Tube(BowEnd(l), BowEnd(l) with { X = 0 }, 0.01f, 0.01f, 3));

    /// <summary>What is screwed on later.</summary>
    public static MeshKit Modification(WeaponModification kind, float size)
    {
        // Works from the size alone, without the colours of the look. Charcoal holds for the cases
        // that do not paint over it.
        var kit = new MeshKit().Paint(Paints.Charcoal);
        // The last case takes all kinds not named above it, so a new kind will look like this bar
        // with a red light until it gets a line of its own.
        return kind switch
        {
            WeaponModification.Barrel => Pipe(kit.Paint(Paints.Steel), size * 0.7f, size + 0.08f, 0.03f),
            WeaponModification.Silencer => Pipe(kit, size - 0.02f, size + 0.17f, 0.044f),
            WeaponModification.Receiver => Bar(kit.Paint(Paints.Brass), 0.02f, 0.2f, 0.085f, 0.05f, 0.03f),
            WeaponModification.Stock => kit.Paint(Paints.Leather).Box(new(0, Bore - 0.045f, -0.25f), new(0.08f, 0.15f, 0.08f), 0.012f),
            WeaponModification.Optics => kit.Tube(At(0, 0.085f), At(0.26f, 0.085f), 0.028f, 0.042f).Box(At(0.1f, 0.05f), new(0.03f, 0.05f, 0.08f)),
            WeaponModification.Collimator =>
                kit.Box(At(0.06f, 0.07f), new(0.06f, 0.06f, 0.05f)).Shine(Paints.Slime).Box(At(0.06f, 0.075f), new(0.04f, 0.03f, 0.056f)),
            _ => Bar(kit, size * 0.6f, size * 0.85f, 0.04f, 0.04f, -0.065f).Shine(Paints.Red).Box(At(size * 0.85f, -0.065f), new(0.03f)),
        };
    }

    /// <summary>
    /// Shared by the bow, the drawn string and the slack one, so that the string still meets the
    /// arms when this point is moved.
    /// </summary>
    private static Vector3 BowEnd(Look l) => At(l.Size * 0.52f) with { X = 0.3f };

    /// <summary>
    /// Takes the distance along the barrel first and the height above the bore second. Shapes
    /// beside the middle replace X afterwards.
    /// </summary>
    private static Vector3 At(float along, float up = 0) => new(0, Bore + up, along);

    private static MeshKit Pipe(MeshKit kit, float from, float to, float radius) => kit.Tube(At(from), At(to), radius, radius);

    /// <summary>
    /// Takes both ends, while Box wants the middle and the length: a receiver from -0.04 to 0.25 is
    /// centred at 0.105 and is 0.29 long.
    /// </summary>
    private static MeshKit Bar(MeshKit kit, float from, float to, float width, float height, float up = 0) =>
        kit.Box(At((from + to) / 2, up), new(width, height, to - from), 0.01f);
}
