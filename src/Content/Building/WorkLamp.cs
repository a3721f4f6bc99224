namespace Tavrel.Content.Building;

/// <summary>Hangs over what the player looks at while he builds in the dark, so that the far cells can be told apart too.</summary>
internal sealed class WorkLamp : Component
{
    private const float Height = 8;

    private PointLight lamp = null!;

    protected override void Created() => lamp = Object.Add<PointLight>(light =>
    {
        light.Light = new(0.9f, 0.82f, 0.66f);
        light.Reach = 22;
        light.Enabled = false;
    });

    protected override void LateFrame()
    {
        lamp.Enabled = BuildingCameraController.Instance is { Enabled: true }
            && PlayerMainCharacterController.Instance?.HeroSpotlight is { Enabled: true };
        if (lamp.Enabled) Position = BuildingCameraController.Instance!.Focus + new Vector3(0, Height, 0);
    }
}
