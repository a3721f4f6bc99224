/*
 * Plays a cut scene, remembers it under a stored key and reports its start and any skip to
 * analytics. SwitchedOn reads the flag under PPKey; if it is set, the cut scene and this object
 * are switched off. Otherwise Started, or the hero entering the volume, calls StartTimeLine, which
 * plays the scene and sets the flag. TimelineDestroyer works apart from this and removes its own
 * object by the state of a quest.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Tutorial;

/// <summary>Plays a cut scene once in a game: at the start, when the hero walks in, or when asked.</summary>
public sealed class TimelineActivator : Component
{
    private bool isSceneShown;

    public CutScene director = null!;
    public string PPKey = "";
    public bool playsAtStart;

    /// <summary>
    /// Does not look at isSceneShown itself; VolumeEntered does that before the call.
    /// </summary>
    public void StartTimeLine()
    {
        director.Object.SetActive(true);
        director.Play();
        Object.Get<Collider>()?.Enabled = false;
        PlayerPrefsX.SetBool(PPKey, isSceneShown = true);
        Log.Detail($"===>  CutScene  {PPKey} has started");
        // A key not listed here gives 0, and its start is not reported.
        int number = PPKey switch { "firstCutScene" => 2, "secondCutScene" => 3, "thirdCutScene" => 4, _ => 0 };
        Log.Detail("Start " + number);
        if (number != 0) GameAnaliticsManager.Instance?.Cutscene(number, "Start");
        director.Skipped += () =>
        {
            Log.Detail("Skip " + number);
            GameAnaliticsManager.Instance?.Cutscene(number, "Skip");
        };
    }

    protected override void SwitchedOn()
    {
        isSceneShown = PlayerPrefsX.GetBool(PPKey);
        if (!isSceneShown) return;
        director.Object.SetActive(false);
        Object.SetActive(false);
    }

    protected override void Started()
    {
        if (playsAtStart) StartTimeLine();
    }

    protected override void VolumeEntered(Collider other)
    {
        if (!isSceneShown && other.Object.Tag == Traveller.Tag) StartTimeLine();
    }
}

/// <summary>Removes its cut scene once that quest is done.</summary>
public sealed class TimelineDestroyer : Component
{
    public string QuestID = "";

    protected override void Started()
    {
        // Asked once, at the start; a quest completed after that does not remove the object.
        if (QuestUtilities.IsQuestSuccessful(QuestID)) Object.Destroy();
    }
}
