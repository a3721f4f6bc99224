/*
 * Opens a spell of free travel by storing a flag and an end date two hours after the current game
 * date.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.WorldMap;

/// <summary>Times in which travelling costs no energy.</summary>
public static class FreeEnergyController
{
    public static void EnableFreeEnergyForNewPlayers()
    {
        PlayerPrefsExtend.SetInt("FreeEnergyEnabled", 1);
        PlayerPrefsExtend.SetDate("FreeEnergyTimeLife", GameManager.CurrentDate + 2 * GameManager.SECONDS_IN_HOUR);
        PlayerPrefsExtend.SetInt("FreeEnergyForOldPlayers", 0);
    }
}
