namespace Tavrel.Engine.Models;

/// <summary>A body with bones. Its faces are only made when somebody wants to see it; its bones are always there.</summary>
public sealed class CreatureModel(Skeleton skeleton, Func<MeshKit> build)
{
    private Mesh? mesh;

    public Skeleton Skeleton => skeleton;
    public Mesh Mesh => mesh ??= new(build, smallest: 0.26f);

    /// <summary>From a tool, whose grip is its origin, to the right hand of the body at rest.</summary>
    public Matrix4x4 Grip { get; init; } = Matrix4x4.Identity;

    /// <summary>How it holds itself, whatever it does.</summary>
    public Pose Habit { get; init; } = new();
    public float Size { get; init; } = 1;

    /// <summary>Of the same kind, and yet not his twins.</summary>
    public CreatureModel[] Others
    {
        get;
        init
        {
            field = value;
            foreach (var (i, other) in value.Index()) other.Which = i + 1;
        }
    } = [];

    /// <summary>Its place among its kind.</summary>
    public int Which { get; private set; }

    /// <summary>How many of the kind look different.</summary>
    public int Looks => Others.Length + 1;

    /// <summary>One of the kind, round and round. The usual one is the first.</summary>
    public CreatureModel Look(int which) => which % Looks == 0 ? this : Others[which % Looks - 1];

    /// <summary>For the renderer, which keeps its own form of it here.</summary>
    public object? Drawn { get; set; }

    /// <summary>Lets go of its faces, which only the renderer has wanted. It has its own form of them.</summary>
    public void ForgetFaces() => mesh = null;

    /// <summary>Lets go of that too, until somebody wants to see it again.</summary>
    public void Release()
    {
        ForgetFaces();
        Drawn = null;
    }
}
