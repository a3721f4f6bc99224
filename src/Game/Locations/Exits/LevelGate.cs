/*
 * Decides whether the hero's level admits him to a scene; exits ask before they save or travel,
 * and stay put on false.
 */
using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>Some places let nobody in below a certain level, and say so.</summary>
internal static class LevelGate
{
    public static bool Lets(SceneName target)
    {
        if (OpenMap.IsMap(target) || target == SceneName._Unknow || GlobalSettingsLocations.Instance?.GetSettingLocation(target) is not { } setting)
            return true;
        if (setting.minLVL == 0 || GameManager.Instance is not { } game || game.LVL >= setting.minLVL) return true;
        // A popup still in the world is left alone, so repeated attempts don't stack them.
        if (World.Find<Need_lvl_popup>() == null && Catalogue.Make("UI/GlobalMapPopups/need_lvl_popup")?.GetInChildren<Need_lvl_popup>() is { } popup)
            popup.Level = setting.minLVL;
        return false;
    }
}
