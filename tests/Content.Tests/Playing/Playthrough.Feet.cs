namespace Tavrel.Content.Tests.Playing;

/// <summary>Getting about.</summary>
internal sealed partial class Playthrough
{
    /// <summary>This near to the end of the way, the player turns the hero to the thing itself. He would run to and fro otherwise.</summary>
    private const float AStep = 0.1f;

    private readonly NavPath path = new();
    private (Vector3 Place, Vector3 Corner) heading;

    public SceneObject HeroObject => World.FindTagged("Player") ?? throw new InvalidOperationException($"There is no hero in {Here}.");

    /// <summary>Until the loading screen is gone and the exits work.</summary>
    public void Arrive(string scene) =>
        Until(() => Here == scene && LocationLoader.Instance is { IsShown: false }
            && (OpenMap.IsMap(scene) ? OpenMap.IsInit : LocationExit.IsWork), 30, $"arrived in {scene}");

    /// <summary>On his own feet, by the stick, around whatever is in the way.</summary>
    public void WalkTo(Vector3 place, float near = 0.4f) =>
        Walk(place, () => Vector3.Distance(HeroObject.Position with { Y = 0 }, place with { Y = 0 }) <= near);

    /// <summary>Walks into the way out of that name, and waits behind the loading screen.</summary>
    public void Leave(string volume, string to)
    {
        var exit = World.FindObject(volume) ?? throw new InvalidOperationException($"{Here} has no {volume}.");
        Walk(exit.Position, () => LocationLoader.Instance is { IsWorked: true });
        Arrive(to);
    }

    /// <summary>Saves the walk, where the walk is not the point.</summary>
    public void PutHero(Vector3 place, SceneObject? facing = null)
    {
        NavQuery.Nearest(place, 3, out place);
        Traveller.Place(place, facing);
        Wait(2 * Frame);
    }

    /// <summary>Tilts the stick along the way there, for this frame.</summary>
    /// <param name="bend">Makes another direction of the one that the way takes.</param>
    public void Steer(Vector3 place, Func<Vector3, Vector3>? bend = null)
    {
        var from = HeroObject.Position;
        var goal = PointerHandler.FindWay(from, place, path);
        var next = path.Corners.Select(corner => corner.Position).FirstOrDefault(corner => Vector3.Distance(corner, from) > 0.2f, goal);

        // Where two ways are as long as each other, he doesn't change his mind with each step.
        if (heading.Place == place && Vector3.Distance(heading.Corner, from) is > 0.5f and < 3 && Vector3.Dot(next - from, heading.Corner - from) < 0)
            next = heading.Corner;
        if (Vector3.Distance(goal, from) < AStep) next = place;
        heading = (place, next);
        var (sine, cosine) = MathF.SinCos((Euler.Yaw(bend?.Invoke(next - from) ?? next - from) - Camera.Main!.Object.Yaw) * Euler.Degree);
        Tilt(sine, cosine);
    }

    public void Halt()
    {
        Tilt(0, 0);
        Step();
    }

    private void Walk(Vector3 place, Func<bool> isThere)
    {
        Until(() =>
        {
            if (isThere()) return true;
            if (QuestWindows.IsAnyVisible) Press(Key.E); // somebody talks to him on the way
            Steer(place);
            return false;
        }, 120, $"the hero has walked to {place}");
        Halt();
    }

    private static void Tilt(float right, float up)
    {
        Controls.Tilt("Horizontal", right);
        Controls.Tilt("Vertical", up);
    }
}
