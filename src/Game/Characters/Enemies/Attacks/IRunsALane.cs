namespace Tavrel.Game.Characters;

/// <summary>An attack that runs down a straight lane, which the player sees until its end.</summary>
internal interface IRunsALane
{
    /// <summary>Metres of the lane.</summary>
    float Length { get; }

    /// <summary>Metres of it that still lie before whoever runs; 0 while nobody does.</summary>
    float ToRun { get; }
}
