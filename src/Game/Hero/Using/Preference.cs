using Tavrel.Game.Interaction;

namespace Tavrel.Game.Hero;

/// <summary>What the use key takes first: the nearest. What he stands at counts as nearer, and so does what a task asks for, and whoever has fallen.</summary>
internal static class Preference
{
    /// <summary>At his back, a thing counts as twice as far, but at most so many metres more. Who has a task knows where that is.</summary>
    private const float Behind = 2;

    private const float Nearer = -2, Farther = 2, First = -15;

    /// <summary>What is named already is so much nearer.</summary>
    private const float Named = -0.25f;

    /// <summary>Nobody runs to whoever is down from farther away than this, past all else.</summary>
    private const float SomeSteps = 4;

    /// <param name="isHunted">Nobody begins to chat then.</param>
    public static float RemotenessOf(InteractionObject thing, bool isHunted, bool isNamed) =>
        thing.DistanceToPlayer + (thing.IsErrand ? 0 : MathF.Min(thing.DistanceToPlayer, Behind) * thing.IsAside) + (isNamed && !thing.CanWait ? Named : 0) + thing switch
        {
            { CanBeHelpedUp: true, DistanceToPlayer: < SomeSteps } or ThrowInteractionObject => First,
            { CanWait: true } or { IsDoneWith: true, IsAtHand: false } => Farther,
            NPC_InteractionObject { IsErrand: false, HasNews: false } when isHunted => Farther,
            { IsErrand: true, IsAtHand: true } or MonsterLootObject { HasJustFallen: true, DistanceToPlayer: < SomeSteps } => 2 * Nearer,
            { IsErrand: true } or { IsSought: true } or { IsFreshBody: true } => Nearer,
            { IsGathered: true } or { IsToRead: true, IsDevice: false } or BenchObject or ContainerObject { boxTrigger: { isLoot: false, IsEmpty: true } } => 0,
            _ => thing.IsAtHand ? Nearer : 0,
        };
}
