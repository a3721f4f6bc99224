namespace Tavrel.Game.Locations;

/// <summary>Sways an object to and fro around the position that it had at first.</summary>
public sealed class ShakeTheObject : Component
{
    private Vector3 startPos;

    public SceneObject objectToShake = null!;
    public float period;
    public Vector3 shakeDirections;

    protected override void Created()
    {
        startPos = objectToShake.Position;
        if (period <= float.Epsilon) period = 1;
    }

    protected override void Frame() =>
        objectToShake.Position = startPos + shakeDirections * MathF.Sin(MathF.Tau * (float)(GameTime.Now / period % 1));
}
