namespace Tavrel.Game.Characters;

/// <summary>Lets a body sink into the ground if there is nothing in it to search.</summary>
public sealed class FallingObject : Component
{
    private const float Delay = 8, Speed = 0.05f, Depth = 1.5f;

    public void Activate() => StartRoutine(Sink());

    private IEnumerator<Wait> Sink()
    {
        yield return Wait.Seconds(Delay);
        for (float sunk = 0; sunk < Depth; sunk += Speed * GameTime.Delta)
        {
            Position -= Object.Up * (Speed * GameTime.Delta);
            Object.GetInChildren<Ragdoll>()?.Shift = -Object.Up * sunk; // its limbs don't follow their object
            yield return Wait.Frame;
        }
        Object.Destroy();
    }
}
