namespace Tavrel.Content.Places;

/// <summary>Who falls on the square, and neither pays nor gives up, is an emergency. The General sends one drone for each visit, in its own time.</summary>
internal sealed class EmergencyDrone : Component
{
    private const float Patience = 20;

    private static readonly Vector3 roof = new(0, 12, 34);

    private float lain;

    protected override void Frame()
    {
        lain = PlayerMainCharacterController.Instance is { IsDead: true } ? lain + GameTime.Delta : 0;
        if (lain < Patience) return;
        Catalogue.Make(DroneController.Template)?.Position = roof;
        Destroy();
    }
}
