using Tavrel.Game.Backend;

namespace Tavrel.Tournament;

/// <summary>What has happened once on this device, by week or day. They are no part of a copy of the progress.</summary>
public static class TournamentFlags
{
    public const string OpenedOnDay = "tournament_popup_shown_", Welcomed = "Tournament_Welcome_Shown_",
        Participated = "Tournament_Participated_", Claimed = "Tournament_Rewards_Claimed_";

    public static bool IsSet(string flag, string? when) => Preferences.GetInt(Key(flag, when)) == 1;

    /// <summary>Sets a flag, which reaches the disk with the next save.</summary>
    public static void Set(string flag, string? when)
    {
        if (!string.IsNullOrEmpty(when)) Preferences.SetInt(Key(flag, when), 1);
    }

    /// <summary>All servers name their weeks alike, and each has its own prizes.</summary>
    private static string Key(string flag, string? when) => flag + when + (BackEnd.IsRemote ? "@" + PlatformServices.ServerAddress : "");
}
