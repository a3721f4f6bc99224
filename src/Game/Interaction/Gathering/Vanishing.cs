/*
 * Begin attaches the component and schedules the destruction; Started then runs Hop, which waits,
 * lifts and shrinks the thing and switches it off.
 */
namespace Tavrel.Game.Interaction;

/// <summary>What was taken stays until the hero's hand has reached it, then hops up and is gone.</summary>
public sealed class Vanishing : Component
{
    private const float SecondsToReach = 0.18f, SecondsToHop = 0.2f, HopHeight = 0.5f, SecondsUntilDestroyed = 1;

    public static void Begin(SceneObject? thing)
    {
        thing.OrNone()?.Add<Vanishing>();
        thing.OrNone()?.Destroy(SecondsUntilDestroyed);
    }

    protected override void Started() => StartRoutine(Hop());

    private IEnumerator<Wait> Hop()
    {
        yield return Wait.Seconds(SecondsToReach);
        var place = Position;
        var size = Object.LocalScale;
        for (float part = 0; part < 1; part += GameTime.Delta / SecondsToHop)
        {
            Position = place + Vector3.UnitY * HopHeight * part;
            // The square keeps it large at first: halfway it is 0.25 up and still at 75 percent of
            // its size.
            Object.LocalScale = size * (1 - part * part);
            yield return Wait.Frame;
        }

        Object.SetActive(false);
    }
}
