namespace Tavrel.Engine.Scenery;

/// <summary>Shows a model where its object stands.</summary>
public sealed class Prop : Component, IVisible
{
    private Model? model;
    private string? key;

    public Model? Model
    {
        get => model ??= Catalogue.Find<Model>(key);
        set
        {
            model = value;
            key = null;
        }
    }

    /// <summary>The model by its key in the catalogue.</summary>
    public string? Key
    {
        get => key;
        set
        {
            key = value;
            model = null;
        }
    }

    public float Flash { get; set; }
    public bool IsMarked { get; set; }
    public OutlineKind Outline { get; set; }
    public float Fade { get; set; }
    public Vector3 Paint { get; set; } = Vector3.One;
    public bool CastsShadow { get; set; } = true;

    /// <summary>It is what the hero is there for, and never makes way for anybody.</summary>
    public bool StaysWhole { get; set; }

    /// <summary>What draws it in; none for what keeps the shape of its model.</summary>
    public Fan? Fan { get; set; }

    /// <summary>Whether it comes and goes softly when it is switched on and off, as large things do that fill the picture.</summary>
    public bool Dissolves { get; set; }

    /// <summary>Whether the picture shows no more than a trace of it, so that the pointer is on what lies behind it. Whoever draws it says so.</summary>
    public bool IsSeenThrough { get; set; }

    /// <summary>For the renderer, which keeps its own form of it here.</summary>
    public object? Drawn { get; set; }

    /// <summary>The prop's corners in the world, whatever way it is turned.</summary>
    public (Vector3 Low, Vector3 High) Bounds
    {
        get
        {
            if (Model?.Mesh is not { Corners.Length: > 0 } mesh) return (Position, Position);
            Vector3 low = new(float.MaxValue), high = new(float.MinValue);
            for (int i = 0; i < 8; i++)
            {
                var corner = Object.ToWorld(new((i & 1) == 0 ? mesh.Low.X : mesh.High.X, (i & 2) == 0 ? mesh.Low.Y : mesh.High.Y,
                    (i & 4) == 0 ? mesh.Low.Z : mesh.High.Z));
                low = Vector3.Min(low, corner);
                high = Vector3.Max(high, corner);
            }
            return (low, high);
        }
    }
}
