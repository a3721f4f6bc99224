namespace Tavrel.Engine.Scenery;

/// <summary>Each has a colour of its own.</summary>
public enum OutlineKind { Find, Foe, Plant, Friend }

/// <summary>What the game can change in the look of anything that stands in the world.</summary>
public interface IVisible
{
    /// <summary>Set it to 1 at a blow; it fades by itself.</summary>
    float Flash { get; set; }

    /// <summary>Outlined as the thing that a key press would act on.</summary>
    bool IsMarked { get; set; }
    OutlineKind Outline { get; set; }

    /// <summary>From 0 (whole) to 1 (gone): what dissolves, or hides by some art.</summary>
    float Fade { get; set; }

    /// <summary>A tint: all colours of the thing are multiplied by it.</summary>
    Vector3 Paint { get; set; }
    bool CastsShadow { get; set; }
}
