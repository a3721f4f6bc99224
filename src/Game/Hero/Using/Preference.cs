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

    private const float Fallen = -15, Throwable = -10, Wanted = -2, Fresh = -1, Sought = -0.5f, OfTheGround = 1.5f, Late = 3.5f, Spent = 5;

    /// <summary>Nobody runs to whoever is down from farther away than this, past all else.</summary>
    private const float SomeSteps = 4;

    /// <param name="comesLate">
    /// He has just talked to that person; a task waits for something else here than a box that he has just shut, or there is nothing in it; or it is somebody
    /// with time to talk while the hero is hunted.
    /// </param>
    /// <param name="isByATask">What a task is about, or whom, is some steps away, so pockets and his own boxes can wait.</param>
    /// <param name="isAwaited">A task waits for somebody a few steps away, so small talk with others can wait.</param>
    public static float RemotenessOf(InteractionObject thing, bool comesLate, bool isByATask, bool isAwaited, bool isNamed)
    {
        float kind = KindOf(thing, comesLate, isByATask, isAwaited);
        return AwayFrom(thing) + kind + (isNamed && kind < Late ? Named : 0);
    }

    /// <summary>How far away it seems to whoever faces another way.</summary>
    public static float AwayFrom(InteractionObject thing) => thing.DistanceToPlayer + MathF.Min(thing.DistanceToPlayer, Behind) * thing.IsAside;

    private static float KindOf(InteractionObject thing, bool comesLate, bool isByATask, bool isAwaited) => thing switch
    {
        { CanBeHelpedUp: true, DistanceToPlayer: < SomeSteps } => Fallen,
        ThrowInteractionObject => Throwable,
        { IsRisky: true } => thing.IsErrand ? 0 : Late,
        { IsErrand: true } or { IsSought: true, IsGathered: false } => Wanted,
        { IsFreshBody: true } or ContainerObject { boxTrigger.isLoot: false, IsAtHand: false } when isByATask => OfTheGround,
        { IsFreshBody: true } => Wanted,
        { HasNews: true, IsAtHand: true } => Fresh,
        { IsSpent: true } => Spent,
        { CanWait: true } => Late,
        _ when comesLate => Late,
        NPC_InteractionObject { HasNews: false } when isAwaited => OfTheGround,
        { IsSought: true } => Sought,
        { IsGathered: true } or { IsToRead: true, IsDevice: false } or { IsScenery: true } or { IsEmptyAtHome: true } or BenchObject => OfTheGround,
        _ => 0,
    };
}
