using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>How the player goes through talks. Whoever turns the pages with the use key may tap it once too often.</summary>
public static class PageTurns
{
    private const double ByTheUseKey = 1.75, ByAnother = 0.35;

    private static readonly PerRun<bool> isByUseKey = new(() => false);

    /// <summary>For so long after a page a tap of the use key may have been meant for another one.</summary>
    public static double SecondsForOneMore => isByUseKey.Value ? ByTheUseKey : ByAnother;

    /// <summary>The player has pressed something to go on.</summary>
    internal static void Add() => isByUseKey.Value = Controls.Actions[GameKeys.Interact].Contains(Controls.FirstPressed);
}
