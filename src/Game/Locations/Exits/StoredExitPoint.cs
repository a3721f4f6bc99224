using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>Where the hero comes back in if he left this place by the exit of that name. It counts once.</summary>
public sealed class StoredExitPoint : Component
{
    public string exitNameKey = "";
    public string ExitName = "";

    protected override void Started()
    {
        string key = "ExitName" + Scenes.Active.Name;
        if (ExitName.Length == 0 || ExitName != PlayerPrefsExtend.GetString(key)) return;
        PlayerPrefsExtend.DeleteKey(key);
        PlayerPrefsX.SetBool("BunkerEnter", true);
        ExitPointFromSubScene.EnterAt(Object);
    }
}
