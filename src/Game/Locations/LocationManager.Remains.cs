using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>A place where the hero's things lie doesn't begin anew before he has been back once, however often he falls on the way.</summary>
public sealed partial class LocationManager
{
    public static bool HoldsRemains(SceneName scene) => PlayerPrefsExtend.HasKey(RemainsKey(scene));

    /// <summary>Notes whether the hero's remains lie in the open place. The prison keeps nothing for him.</summary>
    private static void MarkRemains(bool lieHere)
    {
        if (Record is not { sceneName: not SceneName.Prison } record) return;
        if (lieHere) PlayerPrefsExtend.SetInt(RemainsKey(record.sceneName), 1);
        else PlayerPrefsExtend.DeleteKey(RemainsKey(record.sceneName));
    }

    private static void WatchRemains()
    {
        foreach (var box in World.FindAll<BoxTrigger>())
            if (box.IsOfHero) box.OnEmpty += LeaveRemains;
    }

    /// <summary>The hero has emptied his remains, or has been at them and walks away. Quitting the game beside them doesn't count.</summary>
    private static void LeaveRemains() => MarkRemains(false);

    private static string RemainsKey(SceneName scene) => "HeroRemains_" + scene;
}
