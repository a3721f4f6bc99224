using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Models;

/// <summary>The build of a body. 1 is usual, for each measure. A narrower waist goes with wider hips.</summary>
/// <param name="Slope">How far the shoulders fall, from 0 to 1.</param>
/// <param name="Paunch">How much of the belly hangs below a narrower chest, from 0 to 1. Without it, a big one makes a barrel of both.</param>
public sealed record Figure(float Shoulders = 1, float Belly = 1, float Limbs = 1, float Height = 1, float Waist = 1, float Slope = 0, float Paunch = 0)
{
    /// <summary>How thick the upper arms are. Strong ones taper little: with all their weight at the shoulder they would be balloons.</summary>
    public float UpperArms => Strong(0.45f);

    public float Forearms => Strong(0.85f);

    /// <summary>How much farther apart and thicker the legs are that carry a strong or round body, with all that is worn on them.</summary>
    public float Stance => MathF.Max(MathF.Max(1, Strong(0.75f)), 1 + (Belly - 1) * 0.3f);

    /// <summary>How thick thin legs are, in whatever is worn on them.</summary>
    public float Legs => MathF.Min(1, 1 + (Limbs - 1) * 0.6f);

    /// <summary>The least that belly and back may be for such shoulders, or the trunk would be a wedge.</summary>
    public float Core => MathF.Max(Belly, 1 + (Shoulders - 1) * 0.75f);

    private float Strong(float share) => Limbs > 1 ? 1 + (Limbs - 1) * share : Limbs;
}

/// <summary>Something worn: adds its shapes to a finished body.</summary>
public delegate void Garment(MeshKit kit, Outfit outfit);

/// <summary>Who a person is, as far as it can be seen. A new kind of person is a new row of this record in <see cref="Cast"/>.</summary>
public sealed record Outfit
{
    public Figure Figure { get; init; } = new();
    public Vector3 Skin { get; init; } = Paints.Skin;
    public Vector3 Hair { get; init; } = Paints.Hair;
    public Vector3 Shirt { get; init; } = Linen;
    public Vector3 Trousers { get; init; } = Denim;

    /// <summary>None for bare feet.</summary>
    public Vector3? Boots { get; init; } = Leather;

    /// <summary>How much of the arms and legs is clothed: 0 bare, 1 to the elbow or knee, 2 all.</summary>
    public int Sleeves { get; init; } = 2;
    public int Legs { get; init; } = 2;

    public bool Beard { get; init; }
    public Features Face { get; init; } = new();

    /// <summary>Back at work after the funeral: thin hair, dull eyes, an open mouth.</summary>
    public bool Dead { get; init; }

    /// <summary>A film looks at this one from close by, so even a dead hand has all its fingers.</summary>
    public bool IsSeenClose { get; init; }

    /// <summary>The eyes are closed.</summary>
    public bool IsAsleep { get; init; }

    /// <summary>From the skin outwards.</summary>
    public Garment[] Wear { get; init; } = [];

    /// <summary>Held in the right hand.</summary>
    public Model? Tool { get; init; }

    /// <summary>How many hands hang open: none of somebody who fights with both, else the left one, or both of whoever holds nothing.</summary>
    public int OpenHands { get; init; } = 1;

    /// <summary>His usual way to stand: the right hand lies on the other arm, and the left one is tucked under.</summary>
    public bool FoldsArms { get; init; }

    /// <summary>How the body is held, whatever it does.</summary>
    public Pose Habit { get; init; } = Postures.Upright;
}
