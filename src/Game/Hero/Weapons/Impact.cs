namespace Tavrel.Game.Hero;

/// <summary>What a blow or a shot feels like. It changes nothing in the rules.</summary>
/// <param name="Stop">Seconds for which the arm stands still in what it has hit.</param>
/// <param name="Shake">How far the view trembles.</param>
/// <param name="Tracers">Lines that a shot draws: none for a blow, several for buckshot.</param>
public sealed record Impact(float Stop, float Shake, int Tracers = 0)
{
    public static readonly Impact Fists = new(0.04f, 0.10f);

    /// <summary>Whether it has an edge or a point.</summary>
    public bool Cuts { get; init; }

    /// <summary>What flies from armour that was hit.</summary>
    public ParticleStyle Sparks { get; init; } = new(Paints.Paper * 1.2f, Paints.Ember, 0.018f, 0.008f, 0.3f)
        { Spread = 3.4f, Streak = 0.05f, Glows = true };

    /// <summary>The colour of the arc that an edge leaves in the air.</summary>
    public Vector3 Edge { get; init; } = Paints.Paper;

    /// <summary>How wide that arc is, and for how many seconds it is seen. The heavier a weapon, the longer it stands still.</summary>
    public float Width => 0.36f + 2.6f * Stop;
    public float Lasts => 0.22f + 2 * Stop;

    /// <summary>What is seen of a bullet in the air. It is there as long as the bullet flies.</summary>
    public ParticleStyle Trail { get; init; } = new(Paints.Paper * 1.2f, Paints.Paper, 0.04f, 0.03f, 0.1f)
        { Shape = ParticleShape.Tracer, Alpha = 0.5f, Spread = 0, Glows = true };

    /// <summary>Whether it has fire at its muzzle, which lights what is near and is heard from afar.</summary>
    public bool Flashes { get; init; }

    /// <summary>Whether what it fires burns on where it ends.</summary>
    public bool Burns { get; init; }

    /// <summary>Whether current runs through whoever it hits.</summary>
    public bool Shocks { get; init; }
}
