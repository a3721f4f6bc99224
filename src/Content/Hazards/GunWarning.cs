namespace Tavrel.Content.Hazards;

/// <summary>Shows a mark over a gun while the hero is in its range, or a step outside.</summary>
internal sealed class GunWarning : Component
{
    private const float AStep = 1.2f;

    public SceneObject Mark = null!;
    public Func<float> Range = null!;

    protected override void LateFrame()
    {
        float range = Range();
        Mark.SetActive(range > 0 && PlayerMainCharacterController.Instance is { IsDead: false } hero && !Object.Need<BaseCharacterController>().IsDead
            && Vector3.Distance(hero.Position, Position) < range + AStep);
        if (Camera.Main is { } camera) Mark.Rotation = camera.Object.Rotation;
    }
}
