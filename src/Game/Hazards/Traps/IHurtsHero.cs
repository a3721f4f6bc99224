namespace Tavrel.Game.Hazards;

/// <summary>Its volume is no place for the hero at times.</summary>
internal interface IHurtsHero
{
    /// <summary>Whoever walks in now is hurt at once.</summary>
    bool IsArmed { get; }
}
