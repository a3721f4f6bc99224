namespace Tavrel.Content.Quests;

/// <summary>A container that comes through the air. It lies where it will land from the beginning; only its looks fly.</summary>
internal sealed class Flung : Component
{
    private const float Gravity = 14;

    private static readonly ParticleStyle splash = ParticleStyle.Dust with { From = Paints.Sky, To = Paints.Sky, Fall = 5, Rise = 2.4f, Life = 0.6f };

    private (SceneObject Part, Vector3 Place)[] parts = [];
    private Vector3 push;
    private float age;

    /// <summary>Where it starts, seen from where it lands.</summary>
    public Vector3 From;

    /// <summary>How long it flies. Less is flatter.</summary>
    public float Seconds;

    public bool LandsInWater;

    /// <summary>Lets go of it at that height.</summary>
    public static void Drop(SceneObject container, float height) => container.Add<Flung>(it =>
    {
        it.From = Vector3.UnitY * height;
        it.Seconds = MathF.Sqrt(2 * height / Gravity);
    });

    protected override void Created()
    {
        parts = [.. Object.GetAllInChildren<Prop>().Select(part => (part.Object, part.Object.LocalPosition))];
        push = Vector3.UnitY * (Gravity * Seconds / 2) - From / Seconds;
        Show();
    }

    protected override void LateFrame()
    {
        age = MathF.Min(age + GameTime.SceneryDelta, Seconds);
        Show();
        if (age < Seconds) return;
        Acting.Sound(LandsInWater ? "blow-water" : "body-falls");
        Signs.Burst(Object, "Landing", LandsInWater ? splash : ParticleStyle.Dust, 14, 0.1f).PlaysOnStart = true;
        Destroy();
    }

    private void Show()
    {
        var away = age < Seconds ? From + push * age - Vector3.UnitY * (Gravity * age * age / 2) : default;
        away = Object.ToLocal(Position + away);
        foreach (var (part, place) in parts) part.LocalPosition = place + away;
    }
}
