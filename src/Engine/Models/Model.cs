namespace Tavrel.Engine.Models;

/// <summary>A thing as it looks, wherever it stands. Its faces are only made when somebody wants to see it.</summary>
/// <param name="tall">A house or a tree, which no window shows.</param>
/// <param name="shade">Radius of the soft shade at its foot.</param>
/// <param name="loose">Seen from below as well: what is held, thrown or turned over.</param>
public sealed class Model(Func<MeshKit> build, bool tall = false, float shade = 0, bool loose = false)
{
    private Mesh? mesh;

    public bool Tall => tall;
    public float Shade => shade;

    /// <summary>The box at its foot that nobody walks through; none for what is only seen.</summary>
    public Vector3 Solid { get; init; }

    /// <summary>Where on the ground the middle of that box is.</summary>
    public Vector3 SolidAt { get; init; }

    /// <summary>Ground on which a blow will land. What hides it makes way.</summary>
    public bool IsWarning { get; init; }

    /// <summary>The edge of such ground. It stays clear where the rest is faint.</summary>
    public bool IsRim { get; init; }

    /// <summary>Whether it lies flat on the ground and is drawn below all warnings, since it warns of nothing itself.</summary>
    public bool IsBelowWarnings { get; init; }

    /// <summary>What is there to be looked at, such as the bars of a cage: it is seen although it hides some of the hero for a moment.</summary>
    public bool StaysWhole { get; init; }

    /// <summary>The frame in a wall through which one goes in. More is left of it than of the wall when both make way.</summary>
    public bool IsDoorway { get; init; }

    /// <summary>A piece of a rock face, of which maps draw the whole.</summary>
    public bool IsCliff { get; init; }

    public Mesh Mesh => mesh ??= new(() => loose ? build() : build().Stand());

    /// <summary>For the renderer, which keeps its own form of it here.</summary>
    public object? Drawn { get; set; }
    public object? DrawnInHand { get; set; }

    /// <summary>Lets go of its faces until they are wanted again.</summary>
    public void Release() => mesh = null;
}
