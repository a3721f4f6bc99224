using Tavrel.Game.Interaction;

namespace Tavrel.Game.Hero;

/// <summary>What else is near, as far as it changes what the player means.</summary>
/// <param name="HasErrand">An active task waits for something to be used.</param>
/// <param name="IsOnErrand">It is a thing, only some steps away.</param>
/// <param name="IsSeeking">That, or what grows and a task asks for, is some steps away.</param>
/// <param name="HasAFind">There is a box or a body that nobody has searched.</param>
internal readonly record struct Mind(bool HasErrand, bool IsOnErrand, bool IsSeeking, bool HasAFind);

/// <summary>
/// What the use key takes first, when several things are near: the nearest, where each counts as some metres nearer or farther than it is. From first to last:
/// <list type="number">
/// <item>a companion who is down, and what can be thrown in a fight;</item>
/// <item>what a task asks for, and whoever has news;</item>
/// <item>an unsearched body within some steps (beside a task's thing, only one that he stands at), or any find before what blows up;</item>
/// <item>a person, box or device that he has gone up to, or is about to, and looks at; then a note;</item>
/// <item>other people, boxes and devices;</item>
/// <item>what grows, what there is to read, benches, and boxes that look like part of the place;</item>
/// <item>whom he has just talked to; with a task's thing near also what grows, what there is to look at, and a box that he has just shut;</item>
/// <item>boxes that he has looked into, what stands by the way, seats;</item>
/// <item>empty boxes, and what he has already looked at: after all that a tap of the key would take him to;</item>
/// <item>a companion whom he hasn't turned to.</item>
/// </list>
/// </summary>
internal static class Preference
{
    private const float Fallen = -15, Throwable = -10, Wanted = -2.5f, Fresh = -2, StoodBefore = -1.5f, Unread = -0.5f,
        Calm = 1, Reserved = 2, Late = 4, Spent = 5, AtHisHeels = 10;

    /// <summary>What is out of reach at his back, besides: he has left it.</summary>
    private const float Behind = 2;

    /// <summary>A seat, besides, while there are pockets or boxes that he hasn't seen into.</summary>
    private const float NoTimeToSit = 7;

    private const float SomeSteps = 4;

    /// <param name="isDoneWith">
    /// He has just talked to that person, or been busy with that box and a task waits for something else here; or it is a companion beside a find, or
    /// somebody with time to talk while the hero is hunted.
    /// </param>
    public static float RemotenessOf(InteractionObject thing, bool isDoneWith, Mind mind)
    {
        float distance = thing.DistanceToPlayer, reach = thing.MaximumInteractionDistance;
        if (thing.CanBeHelpedUp && distance < SomeSteps) return distance - reach + Fallen;
        if (thing is ThrowInteractionObject) return distance - reach + Throwable;
        if (thing.IsRisky && mind.HasAFind) return distance + Late;
        if (thing.IsErrand || thing.IsSought || thing is { HasNews: true, IsAtHand: true })
        {
            float wanted = MathF.Min(distance + Wanted, 2 * reach); // before all that isn't near either, whichever way he faces
            return thing.IsErrand || thing.IsAtHand ? wanted : MathF.Max(wanted, reach); // whoever stands at a chest wants that, not the wood over there
        }
        if (thing.IsBehindHero && !(thing.IsFreshBody && distance < SomeSteps)) distance += Behind;
        if (thing.IsFreeSeat && mind.HasAFind) distance += NoTimeToSit;
        return distance + thing switch
        {
            { IsCompanion: true, IsFaced: false } => AtHisHeels,
            { IsSpent: true } => Spent,
            { CanWait: true } => thing.IsFaced ? Reserved : Late,
            _ when isDoneWith => Late,
            { IsFreshBody: true } => distance < (mind.IsOnErrand ? reach + ThingsAround.AStep : SomeSteps) ? Fresh : 0,
            { IsNote: true } => Unread,
            { IsToRead: true, IsDevice: false } => mind.HasErrand || mind.IsSeeking ? Late : Calm,
            { IsGathered: true } => mind.IsSeeking ? Late : Calm,
            { IsLookedAt: true } => StoodBefore,
            BenchObject or { IsScenery: true } => Calm,
            _ => 0,
        };
    }
}
