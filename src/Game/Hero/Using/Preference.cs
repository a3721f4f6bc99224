using Tavrel.Game.Interaction;

namespace Tavrel.Game.Hero;

/// <summary>
/// What the use key takes first, when several things are near: the nearest, where each counts as some metres nearer or farther than it is. From first to last:
/// <list type="number">
/// <item>a companion who is down, and what can be thrown in a fight;</item>
/// <item>what a task asks for, and whoever has news;</item>
/// <item>an unsearched body within some steps, or any find before what blows up;</item>
/// <item>a person, box or device that he has gone up to, or is about to, and looks at; then a note;</item>
/// <item>other people, boxes and devices;</item>
/// <item>what grows, what there is to read, benches, and boxes that look like part of the place;</item>
/// <item>whom he has just talked to; with a task's thing near also what there is to look at, and a box that he has just shut;</item>
/// <item>boxes that he has looked into, what stands by the way, seats;</item>
/// <item>empty boxes, what he has already looked at, and a companion whom he hasn't turned to: after all that a tap of the key would take him to.</item>
/// </list>
/// </summary>
internal static class Preference
{
    private const float Fallen = -15, Throwable = -10, Wanted = -2.5f, Fresh = -2, StoodBefore = -1.5f, Unread = -0.5f,
        Calm = 1.3f, Reserved = 2, Late = 4, Spent = 5;

    /// <summary>What is out of reach at his back, besides: he has left it.</summary>
    private const float Behind = 2;

    /// <summary>A seat, besides, while there are pockets or boxes that he hasn't seen into.</summary>
    private const float NoTimeToSit = 7;

    private const float SomeSteps = 4;

    /// <param name="isHardlyMeant">
    /// He has just talked to that person; a task waits for something else here than a box that he has just shut, or what there is to look at; it is a
    /// companion beside a find, or somebody with time to talk while the hero is hunted.
    /// </param>
    /// <param name="hasAFind">There is a box or a body that nobody has searched.</param>
    public static float RemotenessOf(InteractionObject thing, bool isHardlyMeant, bool hasAFind)
    {
        float distance = thing.DistanceToPlayer, reach = thing.MaximumInteractionDistance;
        if (thing.CanBeHelpedUp && distance < SomeSteps) return distance - reach + Fallen;
        if (thing is ThrowInteractionObject) return distance - reach + Throwable;
        if (thing.IsRisky && hasAFind) return distance + Late;
        if (thing.IsErrand || thing.IsSought || thing is { HasNews: true, IsAtHand: true })
            return MathF.Min(distance + Wanted, 2 * reach); // before all that isn't near either, whichever way he faces
        bool isFresh = thing.IsFreshBody && distance < SomeSteps;
        if (thing.IsBehindHero && !isFresh) distance += Behind;
        if (thing.IsFreeSeat && hasAFind) distance += NoTimeToSit;
        return distance + thing switch
        {
            { IsSpent: true } or { IsCompanion: true, IsFaced: false } => Spent,
            { CanWait: true } => thing.IsFaced ? Reserved : Late,
            _ when isHardlyMeant => Late,
            _ when isFresh => Fresh,
            { IsNote: true } => Unread,
            { IsGathered: true } or { IsToRead: true, IsDevice: false } => Calm,
            { IsLookedAt: true } => StoodBefore,
            BenchObject or { IsScenery: true } => Calm,
            _ => 0,
        };
    }
}
