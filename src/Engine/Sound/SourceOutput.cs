namespace Tavrel.Engine.Sound;

/// <summary>How the sound of one source comes out. The game writes it, the sound card's thread reads it.</summary>
public sealed class SourceOutput
{
    /// <summary>Metres within which a sound that fades by nature is as loud as its recipe says.</summary>
    public const float FullWithin = 4;

    /// <summary>How fast it fades beyond; 1 is free air.</summary>
    public const float Fading = 1.1f;

    public float Volume = 1, Pitch = 1;
    public bool Loop;

    /// <summary>0 is heard without a place, 1 from where it is.</summary>
    public float SpatialBlend;
    public Vector3 Place;

    /// <summary>Up to this distance it has its full loudness.</summary>
    public float Near = 1;

    /// <summary>From this distance on it is silent. 0 lets it fade by nature: loud things carry further.</summary>
    public float Far;

    public SoundGroup? Group;

    /// <summary>Music, and what plays with it: heard everywhere, and one thing from place to place.</summary>
    internal bool IsTune => Group is { IsDucked: true } && SpatialBlend == 0;

    /// <summary>What distance leaves of it.</summary>
    internal float At(float distance, float reach)
    {
        float left = Far > 0
            ? 1 - Math.Clamp((distance - Near) / Math.Max(0.01f, Far - Near), 0, 1)
            : MathF.Pow(FullWithin / Math.Max(FullWithin, distance), Fading) * Math.Clamp((reach - distance) / (reach * 0.3f), 0, 1);
        return 1 + (left - 1) * SpatialBlend;
    }
}
