namespace Tavrel.Desktop.Scenery;

/// <summary>What the camera of this frame sees.</summary>
internal readonly struct CameraView
{
    /// <summary>Metres from the lower edge of the picture to the upper one.</summary>
    private const float HeightOfACloseUp = 5;

    public Vector3 Eye { get; }

    /// <summary>The way it looks, and what is right and up in the picture.</summary>
    public Vector3 Look { get; }
    public Vector3 Right { get; }
    public Vector3 Up { get; }

    /// <summary>The place in the middle of the picture, a little above the ground.</summary>
    public Vector3 Focus { get; }

    /// <summary>From the world to the picture.</summary>
    public Matrix4x4 Matrix { get; }
    public Frustum Frustum { get; }

    /// <summary>How long a metre is in the picture, seen from a metre away.</summary>
    public float PixelsAMetre { get; }

    /// <summary>It shows no more than a thing, a face or somebody who lies there. A leaf that the wind carries by would be as large as a hand.</summary>
    public bool IsCloseUp { get; }

    /// <summary>Where the corners of the picture meet the ground.</summary>
    public (Vector3 A, Vector3 B, Vector3 C, Vector3 D) Ground { get; }

    /// <param name="height">Of the picture, in pixels.</param>
    public CameraView(Camera camera, float aspect, int height)
    {
        Eye = camera.Position;
        Look = camera.Object.Forward;
        Right = camera.Object.Right;
        Up = camera.Object.Up;
        Matrix = camera.Matrix(aspect);
        Frustum = new(Matrix);
        PixelsAMetre = new Vector3(Matrix.M12, Matrix.M22, Matrix.M32).Length() * height / 2;
        Focus = Meet(camera.ViewRay(new(0.5f, 0.5f)), 0.6f);
        IsCloseUp = height / PixelsAMetre * Vector3.Distance(Eye, Focus) < HeightOfACloseUp;
        Ground = (Meet(camera.ViewRay(new(0, 0))), Meet(camera.ViewRay(new(1, 0))), Meet(camera.ViewRay(new(1, 1))), Meet(camera.ViewRay(new(0, 1))));
    }

    /// <summary>From the lower left corner (0, 0) to (1, 1).</summary>
    public Vector2 ToViewport(Vector3 place)
    {
        var seen = Vector4.Transform(new Vector4(place, 1), Matrix);
        return new Vector2(seen.X, seen.Y) / MathF.Max(seen.W, 0.01f) * 0.5f + new Vector2(0.5f);
    }

    /// <summary>The corners of the square round a sphere, as <see cref="ToViewport"/> gives them.</summary>
    public (Vector2 Low, Vector2 High) BoxAround(Vector3 middle, float radius)
    {
        var corner = (Right + Up) * radius;
        return (ToViewport(middle - corner), ToViewport(middle + corner));
    }

    /// <summary>Which part of the picture something takes, from 0 to 1, going by the box around what is seen of it.</summary>
    public float ShareOfPicture(Mesh mesh, in Matrix4x4 shape)
    {
        Vector2 from = new(float.MaxValue), to = new(float.MinValue);
        for (int corner = 0; corner < 8; corner++)
        {
            var at = ToViewport(Vector3.Transform(new(
                (corner & 1) == 0 ? mesh.Low.X : mesh.High.X, (corner & 2) == 0 ? mesh.Low.Y : mesh.High.Y, (corner & 4) == 0 ? mesh.Low.Z : mesh.High.Z), shape));
            from = Vector2.Min(from, at);
            to = Vector2.Max(to, at);
        }
        var seen = Vector2.Max(Vector2.Min(to, Vector2.One) - Vector2.Max(from, default), default);
        return seen.X * seen.Y;
    }

    private static Vector3 Meet((Vector3 From, Vector3 Way) ray, float height = 0) =>
        ray.From + ray.Way * MathF.Min((ray.From.Y - height) / MathF.Max(-ray.Way.Y, 0.01f), 60);
}

/// <summary>The part of the world that a matrix shows, to leave out all else.</summary>
internal readonly struct Frustum
{
    private readonly Vector4 left, right, bottom, top;

    public Frustum(in Matrix4x4 m)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        left = Unit(w + x);
        right = Unit(w - x);
        bottom = Unit(w + y);
        top = Unit(w - y);
        static Vector4 Unit(Vector4 p) => p / new Vector3(p.X, p.Y, p.Z).Length();
    }

    public bool Contains(Vector3 centre, float radius)
    {
        var p = new Vector4(centre, 1);
        return Vector4.Dot(left, p) > -radius && Vector4.Dot(right, p) > -radius && Vector4.Dot(bottom, p) > -radius && Vector4.Dot(top, p) > -radius;
    }
}
