using GlobalMap;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Game.Startup;

namespace Tavrel.Game.Hero;

/// <summary>The two ways on from a death: up again on the spot for a reanimator, or awake elsewhere with nothing.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <returns>False if he has no reanimator.</returns>
    public bool UseReanimator()
    {
        if (GameManager.Instance is not { reanimator: > 0 } game) return false;
        game.reanimator--;
        Reanimate();
        OfferController.ResetDeathCounter();
        return true;
    }

    /// <summary>Where the story, his kidnappers or a quest keep him, and he wakes after a death; none if he is free.</summary>
    public static SceneName? KeptIn
    {
        get
        {
            if (Enum.TryParse(PlayerPrefsExtend.GetString("BlockedSceneName"), out SceneName blocked) && GameManager.Scenes.ContainsKey(blocked))
                return blocked;
            return PlayerPrefsX.GetBool("PrisonEventActive") ? SceneName.Prison : GlobalMapHandle.Instance.Restriction?.SceneName;
        }
    }

    /// <summary>Where somebody keeps him, if anybody does; otherwise at home.</summary>
    public void WakeElsewhere()
    {
        if (KeptIn is { } place) LoadCurrentLocationAfterDeath(place);
        else LoadHomeLocationAfterDeath();
    }

    /// <summary>For a hero whom the story keeps in a place.</summary>
    public void LoadCurrentLocationAfterDeath(SceneName sceneName)
    {
        if (sceneName == SceneName.Prison)
        {
            PlayerPrefsExtend.DeleteKey("BuildingNumberPrison");
            PlayerPrefsExtend.SetInt("NeedClearPrisonLocationSave", 1);
        }
        string name = GameManager.Scenes[sceneName];
        if (sceneName == SceneName.Prison || Openings.Has(name) || name == PlayerPrefsExtend.GetString("BlockedSceneName")) LiveIn(name);
        WakeWithNothing(name);
    }

    public void LoadHomeLocationAfterDeath()
    {
        NoteWakingAtHome();
        LiveIn("Home");
        WakeWithNothing("Home");
    }

    /// <summary>Also for a hero whose player quit while he lay dead. His last place is still stored as the next one.</summary>
    internal static void NoteWakingAtHome()
    {
        if (!PlayerPrefsExtend.HasKey("TimeAtHome"))
        {
            Log.Detail("ENTER HOME LOCK");
            GameManager.WriteTimestamp("TimeAtHome", TrustedClock.Now);
        }
        if (GameManager.GetNextSceneName() != SceneName.Prison) PlayerPrefsX.SetBool("CaptiveQuest", true);
    }

    /// <summary>
    /// The hero now lives in that place, on the map of the world too. A place where a quest keeps him only borrows him, and doesn't call this.
    /// </summary>
    private static void LiveIn(string scene)
    {
        var game = GameManager.Instance!;
        game.CurrentLocation = scene;
        game.difficulty = DifficultyType.None;
        PlayerPrefsExtend.SetString("CurrentLocation", scene);
        PlayerPrefsExtend.SetString("NameNextScene", scene);
    }

    private void WakeWithNothing(string scene)
    {
        OpenMap.ForgetWayBack();
        Belongings.LoseAll();
        GameManager.Instance!.MakeHeroWhole();
        Ressurect();
        LocationLoader.Travel(scene);
    }
}
