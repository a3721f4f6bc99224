using Tavrel.Game.Interaction;

namespace Tavrel.Game.Hero;

/// <summary>
/// What the use key takes first, when several things are near: the nearest, with metres added for what lies at his back or is seldom meant, and
/// taken off for what a task asks for, for the fallen, and for what the label names already.
/// </summary>
internal static class Preference
{
    /// <summary>At his back, a thing counts as twice as far, but at most so many metres more.</summary>
    private const float Behind = 2;

    /// <summary>What is named already is so much nearer.</summary>
    private const float Named = -0.75f;

    private const float Fallen = -15, Throwable = -10, Wanted = -2, Fresh = -1, Sought = -0.5f, OfTheGround = 1.5f, Waits = 3.2f, Late = 4, Last = 20;

    /// <summary>Nobody runs to whoever is down from farther away than this, past all else.</summary>
    private const float SomeSteps = 4;

    /// <summary>A task's thing, or whom it is about, comes first from so far away before him, and from two metres less at his back.</summary>
    private const float FirstWithin = 6;

    /// <summary>He is on his way to what a task waits for, or stands beside it.</summary>
    public static bool IsByATask(InteractionObject thing) => thing is { IsErrand: true, IsRisky: false } && AwayFrom(thing) < FirstWithin;

    /// <param name="comesLate">
    /// He has just talked to that person; a task waits for something else here than a box that he has just shut; or it is somebody with time to talk while
    /// the hero is hunted.
    /// </param>
    /// <param name="isByATask">What a task waits for is near, and comes before all but what he stands at, and before pockets and what grows wherever they are.</param>
    public static float RemotenessOf(InteractionObject thing, bool comesLate, bool isByATask, bool isNamed)
    {
        float kind = KindOf(thing, comesLate, isByATask);
        return AwayFrom(thing) + kind + (isNamed && kind < Waits ? Named : 0);
    }

    private static float AwayFrom(InteractionObject thing) => thing.DistanceToPlayer + MathF.Min(thing.DistanceToPlayer, Behind) * thing.IsAside;

    private static float KindOf(InteractionObject thing, bool comesLate, bool isByATask) => thing switch
    {
        { CanBeHelpedUp: true, DistanceToPlayer: < SomeSteps } => Fallen,
        ThrowInteractionObject => Throwable,
        { IsRisky: true } => thing.IsErrand ? 0 : Late,
        { IsErrand: true } or { IsSought: true, IsGathered: false } => Wanted,
        { IsSpent: true } => Last,
        { HasNews: true, IsAtHand: true } => Fresh,
        { IsSought: true } => Sought,
        _ when comesLate || isByATask && thing is { IsAtHand: false } or { IsFreshBody: true } or { IsGathered: true } => Late,
        { IsFreshBody: true } => Wanted,
        { CanWait: true } => Waits,
        { IsGathered: true } or { IsToRead: true, IsDevice: false } or { IsScenery: true } or { IsEmptyAtHome: true } or BenchObject => OfTheGround,
        _ => 0,
    };
}
