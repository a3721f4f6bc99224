/*
 * Picks the scene in which a run begins and stores its name for the loading screen. SetStartParams
 * waits for the inventory, tidies up after a death and proposes a place, which GetSceneName may
 * overrule; the opening of a new game replaces either. SceneNameStr carries the choice to
 * PickServer, so it must be set before that is called.
 */
using GlobalMap;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;
using Tavrel.Game.WorldMap;

namespace Tavrel.Game.Startup;

/// <summary>
/// Chooses where the game begins: with the opening if it is new, in the hospital until he has left it, where his death holds him,
/// on the map that he came by, or at home.
/// </summary>
public sealed class SelectServer : Component
{
    public string SceneNameStr = "";

    public IEnumerator<Wait> SetStartParams()
    {
        while (!InventoryManager.wasInventoryLoaded) yield return Wait.Seconds(.1f);
        var game = GameManager.Instance!;
        // Must come before GetSceneName, which reads this flag. A stored level of 1.4 rounds to 1
        // and leaves it alone; 1.6 rounds to 2 and clears it.
        if (MathF.Round(PlayerPrefsExtend.GetFloat("LVL", 1)) > 1) PlayerPrefsX.SetBool("FlagTutorial", false);

        bool hasDied = GameManager.DoRestartHeroAfterDeath, trains = !hasDied && PlayerPrefsX.GetBool("FlagTraining", false);
        if (hasDied) BeginAnew(game);
        string place = trains ? OpenMap.WayBack : "Home";
        if (hasDied && PlayerMainCharacterController.KeptIn is { } cell) place = GameManager.Scenes[cell];
        else if (hasDied) PlayerMainCharacterController.NoteWakingAtHome();
        GetSceneName(place);
        game.CurrentLocation = trains ? "" : SceneNameStr;
        game.difficulty = DifficultyType.None;

        // Only SceneNameStr changes here: game.CurrentLocation keeps the place chosen above.
        if (PlayerPrefsX.GetBool("FlagTutorialHome", true) && !PlayerPrefsX.GetBool("FlagPlayedIntro", false))
        {
            SceneNameStr = "Intro";
            PlayerPrefsX.SetBool(PushController.FirstTimeKey, true);
            FreeEnergyController.EnableFreeEnergyForNewPlayers();
        }
        PickServer();
    }

    public void GetSceneName(string defaultSceneName)
    {
        // An unfinished tutorial, which a missing flag also counts as, beats a blocked scene, and
        // that beats the proposed place, even one chosen after a death.
        if (PlayerPrefsX.GetBool("FlagTutorial", true)) SceneNameStr = Openings.Chosen;
        else if (PlayerPrefsExtend.GetString("BlockedSceneName") is { Length: > 0 } blocked) SceneNameStr = blocked;
        else SceneNameStr = defaultSceneName;
    }

    /// <summary>Hands over to the loading screen.</summary>
    public void PickServer()
    {
        // An unknown name would leave the loading screen nothing to load, so the location and the
        // stored scene both become Home.
        if (!Catalogue.SceneNames.Contains(SceneNameStr))
        {
            Log.Error($"There is no scene {SceneNameStr} to begin in, so the game begins at home.");
            GameManager.Instance?.CurrentLocation = SceneNameStr = "Home";
        }
        PlayerPrefsExtend.SetString("NameNextScene", SceneNameStr);
        Scenes.LoadAdditive("IntermediateScene");
    }

    private static void BeginAnew(GameManager game)
    {
        OpenMap.ForgetWayBack();
        game.MakeHeroWhole();
        MiniQuestsController.clearLocationQuest = true;
    }
}
