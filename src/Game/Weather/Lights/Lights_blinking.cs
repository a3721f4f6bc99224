namespace Tavrel.Game.Weather;

/// <summary>A faulty lamp: at random moments it has another intensity for one physics step.</summary>
public sealed class Lights_blinking : Component
{
    private PointLight light = null!;
    private float TimeDown = 1;

    public float constantIntens = 1;

    protected override void Created() => light = Object.Need<PointLight>();

    protected override void PhysicsStep()
    {
        light.Intensity = constantIntens;
        TimeDown -= GameTime.PhysicsDelta;
        if (TimeDown > 0) return;
        light.Intensity = float.Lerp(0.1f, 4, Random.Shared.NextSingle());
        TimeDown = float.Lerp(0.1f, 2, Random.Shared.NextSingle());
    }
}
