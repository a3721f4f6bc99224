namespace Tavrel.Content.Gear;

/// <summary>Lights the dark for the moment of a shot.</summary>
internal sealed class MuzzleLight : Component
{
    private const float Seconds = 0.16f;

    private PointLight light = null!;
    private float left, brightest;

    /// <summary>1 for a pistol.</summary>
    public float Strength = 1;

    public float Reach = 6;

    /// <summary>The part of it that is seen by day.</summary>
    public float ByDay = 0.12f;

    public Vector3 Colour = new(7.5f, 4.6f, 1.9f);

    public void Flash()
    {
        float night = World.Find<Daylight>()?.Sky.Night ?? 1;
        brightest = Strength * float.Lerp(ByDay, 1, night * night); // at dusk it is nearer to the day's: the ground is still bright
        (left, light.Light, light.Intensity) = (1, Colour, brightest);
    }

    /// <summary>A shot lights what lies before the muzzle, as far as a wall or a shut door: there it is smaller, and nearer to the shooter.</summary>
    public void Flash(Vector3 shooter, Vector3 way)
    {
        const float BeforeTheMuzzle = 1, Above = 0.3f, LitOfTheWall = 0.3f;
        float ahead = Vector3.Distance(shooter, Object.Parent!.Position) + BeforeTheMuzzle, beyond = 0;
        if (PhysicsQuery.Ray(shooter, way, ahead + Reach, out var wall)) beyond = MathF.Max(ahead + Reach - wall.Distance - LitOfTheWall, 0);
        Position = shooter + way * (ahead - beyond / 2) + Vector3.UnitY * Above;
        light.Reach = Reach - beyond / 2;
        Flash();
    }

    protected override void Created()
    {
        light = Object.GetOrAdd<PointLight>();
        light.Reach = Reach;
        light.ByDay = 1;
        light.Intensity = 0;
    }

    protected override void LateFrame()
    {
        if (left <= 0) return;
        left = MathF.Max(0, left - GameTime.Delta / Seconds);
        light.Intensity = brightest * left * (2 - left); // bright for some frames, then gone
    }
}
