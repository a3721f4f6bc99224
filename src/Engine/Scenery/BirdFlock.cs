namespace Tavrel.Engine.Scenery;

/// <summary>Birds that cross the camera's view now and then, in wide circles.</summary>
public sealed class BirdFlock : Component
{
    private const float Radius = 17, Speed = 4.5f, CatchUp = 0.2f;

    private readonly List<SceneObject> birds = [];
    private Vector3 centre;

    public int ChildAmount { get; set; }

    /// <summary>With its wings raised; they beat by scaling.</summary>
    public Model? Bird { get; set; }

    protected internal override void LateFrame()
    {
        while (birds.Count < ChildAmount) birds.Add(new SceneObject("Bird", Object).Add<Prop>(prop => prop.Model = Bird).Object);
        if (Camera.Main is not { } camera) return;
        var focus = camera.Position + camera.Forward * (camera.Position.Y / MathF.Max(-camera.Forward.Y, 0.3f));
        centre = Vector3.Lerp(centre, focus with { Y = 0 }, MathF.Min(1, CatchUp * GameTime.SceneryDelta));
        for (int i = 0; i < birds.Count; i++)
        {
            birds[i].SetActive(i < ChildAmount);
            if (i < ChildAmount) Fly(birds[i], i);
        }
    }

    private void Fly(SceneObject bird, int index)
    {
        float time = (float)(GameTime.SceneryNow % 3600), angle = time * Speed / Radius - index * 0.075f, radius = Radius + MathF.Sin(index * 2.4f + time * 0.3f) * 1.8f;
        var (sine, cosine) = MathF.SinCos(angle);
        bird.Position = centre + new Vector3(sine * radius + 12, 5.5f + index % 3 * 0.5f, cosine * radius + 6);
        bird.Angles = new(0, angle / Euler.Degree + 90, -12);
        bool glides = MathF.Sin(time * 0.7f + index) > 0.2f;
        bird.LocalScale = new(1, glides ? 0.4f : 0.55f + 0.45f * MathF.Sin(time * 9 + index), 1);
    }
}
