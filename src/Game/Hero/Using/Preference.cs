using Tavrel.Game.Interaction;

namespace Tavrel.Game.Hero;

/// <summary>
/// What the use key takes first, when several things are near: the nearest, where each counts as some metres nearer or farther than it is, for what it
/// is to the hero at this moment. So a body two steps away comes before the flowers at his feet, and a seat comes last.
/// </summary>
internal static class Preference
{
    /// <summary>Nearer by so much: what he can throw in a fight, and before that a companion who is down.</summary>
    private const float Throwable = 10, Fallen = 15;

    /// <summary>What a task asks for, and whoever has news.</summary>
    private const float Wanted = 2.5f;

    /// <summary>A person, box or device that he has gone up to and looks at.</summary>
    private const float StoodBefore = 1.5f;

    /// <summary>A body that nobody has searched yet, at most some steps away.</summary>
    private const float Fresh = 2, SomeSteps = 4;

    /// <summary>Farther by so much: what grows, what there is to look at, benches, and boxes that look like part of the place.</summary>
    private const float Calm = 1;

    /// <summary>Nearer by so much: a note that nobody has read.</summary>
    private const float Unread = 0.5f;

    /// <summary>What can wait, though he stands before it.</summary>
    private const float Reserved = 2;

    /// <summary>
    /// Boxes that he has looked into, seats, and what stands by the way; with a task's thing near, also what grows, what there is to read, and what
    /// he has just been busy with.
    /// </summary>
    private const float Late = 4;

    /// <summary>A companion whom he hasn't turned to: he comes along, and is never meant by accident.</summary>
    private const float AtHisHeels = 10;

    /// <summary>And what is out of reach at his back, besides: he has left it.</summary>
    private const float Behind = 2;

    /// <param name="isDoneWith">He has just been busy with it, and a task waits for something else here; or it is a companion beside a find.</param>
    /// <param name="isSeeking">What a task asks for is near.</param>
    public static float RemotenessOf(InteractionObject thing, bool isDoneWith, bool isSeeking)
    {
        float distance = thing.DistanceToPlayer, reach = thing.MaximumInteractionDistance;
        if (thing.CanBeHelpedUp && distance < SomeSteps) return distance - reach - Fallen;
        if (thing is ThrowInteractionObject) return distance - reach - Throwable;
        if (thing.IsErrand || thing.IsSought || thing is { HasNews: true, IsAtHand: true })
        {
            float wanted = MathF.Min(distance - Wanted, 2 * reach) + (thing.IsBehindHero && !thing.IsNear ? Behind : 0); // before all that isn't near either
            return thing.IsErrand || thing.IsAtHand ? wanted : MathF.Max(wanted, reach); // whoever stands at a chest wants that, not the wood over there
        }
        return distance + (thing.IsBehindHero && !thing.IsFreshBody ? Behind : 0) + thing switch
        {
            { IsCompanion: true, IsFaced: false } => AtHisHeels,
            { CanWait: true } => thing is { IsFaced: true, IsSpent: false } ? Reserved : Late,
            _ when isDoneWith => Late,
            { IsFreshBody: true } => distance < SomeSteps ? -Fresh : 0,
            { IsNote: true } => -Unread,
            { IsGathered: true } or { IsToRead: true, IsDevice: false } => isSeeking ? Late : Calm,
            { IsFaced: true } => -StoodBefore,
            BenchObject or { IsScenery: true } => Calm,
            _ => 0,
        };
    }
}
