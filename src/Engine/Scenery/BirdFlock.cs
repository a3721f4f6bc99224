namespace Tavrel.Engine.Scenery;

/// <summary>Birds that cross the upper edge of the camera's picture now and then, in wide circles. They never fly between the camera and its middle.</summary>
public sealed class BirdFlock : Component
{
    private const float Radius = 17, Speed = 4.5f, CatchUp = 0.2f, Height = 6, Size = 0.6f;

    /// <summary>How far from the middle of the picture to its edge they come. Nearer than the last they aren't seen.</summary>
    private const float Nearest = 0.7f, Hidden = 0.5f;

    /// <summary>How much of the picture's height a bird takes at most, and from where on it isn't seen: close views belong to people.</summary>
    private const float Large = 0.09f, TooLarge = 0.14f;

    private readonly List<(SceneObject Object, Prop Look)> birds = [];
    private Vector3 centre;

    public int ChildAmount { get; set; }

    /// <summary>With its wings raised; they beat by scaling.</summary>
    public Model? Bird { get; set; }

    protected internal override void LateFrame()
    {
        while (birds.Count < ChildAmount)
        {
            var look = new SceneObject("Bird", Object).Add<Prop>(prop => prop.Model = Bird);
            birds.Add((look.Object, look));
        }
        if (Camera.Main is not { } camera) return;
        var ray = camera.ViewRay(new(0.5f, 0.5f + Nearest / 2));
        var edge = ray.From + ray.Way * ((ray.From.Y - Height) / MathF.Max(-ray.Way.Y, 0.3f));
        var ahead = Vector3.Normalize(camera.Forward with { Y = 0 });
        centre = Vector3.Lerp(centre, edge with { Y = 0 } + ahead * Radius, MathF.Min(1, CatchUp * GameTime.SceneryDelta));
        for (int i = 0; i < birds.Count; i++)
        {
            birds[i].Object.SetActive(i < ChildAmount);
            if (i >= ChildAmount) continue;
            Fly(birds[i].Object, i);
            var place = birds[i].Object.Position;
            var seen = camera.ToView(place);
            float tall = Vector2.Distance(seen, camera.ToView(place + camera.Object.Up * Size));
            float inTheWay = MathF.Max((Nearest - 2 * Vector2.Distance(seen, new(0.5f))) / (Nearest - Hidden), (tall - Large) / (TooLarge - Large));
            birds[i].Look.Fade = Math.Clamp(inTheWay, 0, 1);
        }
    }

    private void Fly(SceneObject bird, int index)
    {
        float time = (float)(GameTime.SceneryNow % 3600), angle = time * Speed / Radius - index * 0.075f, radius = Radius - 1 + MathF.Sin(index * 2.4f + time * 0.3f);
        var (sine, cosine) = MathF.SinCos(angle);
        bird.Position = centre + new Vector3(sine * radius, Height + index % 3 * 0.4f, cosine * radius);
        bird.Angles = new(0, angle / Euler.Degree + 90, -12);
        bool glides = MathF.Sin(time * 0.7f + index) > 0.2f;
        bird.LocalScale = new(Size, Size * (glides ? 0.4f : 0.55f + 0.45f * MathF.Sin(time * 9 + index)), Size);
    }
}
