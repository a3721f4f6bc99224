namespace Tavrel.Content.Quests;

/// <summary>
/// Now and then one of the late shift falls out of line, walks beside the hero for some steps, and sniffs. Whoever walks on, low and slow, is let go.
/// </summary>
internal sealed class ClosestLook : Component
{
    private const float SecondsUntilFirst = 3, SecondsBetween = 5, Seconds = 5.4f, SecondsToCome = 1.3f, Asks = 1.2f, LetsGo = 4;

    /// <summary>Metres: who comes is at most so far aside, and about to be passed; how near he comes, and how far out of line.</summary>
    private const float Near = 3.4f, Behind = 0.4f, Ahead = 2.4f, Beside = 0.85f, Farthest = 3.4f;

    /// <summary>Of the street, before it turns to the cage.</summary>
    private const float End = 19;

    private const int Looks = 2;

    private float passed = -SecondsUntilFirst;
    private int looks;
    private InStep step = null!;

    /// <summary>Whether the hero walks to work himself.</summary>
    public Func<bool> IsOneOfThem = null!;

    public SceneObject? Who { get; private set; }

    /// <summary>From 0 to 1: how far he has come over.</summary>
    public float Share => Who == null ? 0 : Math.Clamp(MathF.Min(passed, Seconds - passed) / SecondsToCome, 0, 1);

    /// <summary>How far out of line he is.</summary>
    /// <param name="place">His place in it.</param>
    public Vector3 Aside(SceneObject walker, Vector3 place)
    {
        if (PlayerMainCharacterController.Instance is not { Position: var hero }) return default;
        bool isHisTurn = Who == null && looks < Looks && passed >= 0 && step.SecondsSinceWords > InStep.SecondsToRead - Asks;
        if (isHisTurn && place.Z < End && place.Z - hero.Z is > -Behind and < Ahead && MathF.Abs(place.X - hero.X) < Near) (Who, passed) = (walker, 0);
        if (Who != walker) return default;
        var way = hero + Vector3.UnitX * (place.X < hero.X ? -Beside : Beside) - place;
        float share = Share;
        return way * MathF.Min(1, Farthest / way.Length()) * share * share * (3 - 2 * share);
    }

    protected override void Created() => step = Object.Need<InStep>();

    protected override void Frame()
    {
        if (Who == null && !IsOneOfThem()) return;
        float before = passed;
        passed += GameTime.Delta;
        if (Who is not { } walker) return;
        if (before < Asks && passed >= Asks) step.Say($"LateShift/Sniffs_{looks + 1}", walker.Position);
        if (before < LetsGo && passed >= LetsGo) step.Say($"LateShift/LetsGo_{looks + 1}", walker.Position);
        if (passed < Seconds) return;
        (Who, passed) = (null, -SecondsBetween);
        looks++;
    }
}
