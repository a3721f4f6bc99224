/*
 * Lets a character aboard speak when the hero uses him, then starts what follows from it. nameNPC
 * chooses the lines, the report and the consequence: a departure, an unlocked weapon or a flag for
 * the lessons. Created hides those whose part in the story is already over.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Tutorial;

/// <summary>What somebody aboard has to say. He says it once.</summary>
public sealed class TutorialNPC_OnApplayInteraction : EventOnApplyInteraction
{
    /// <summary>Stewardess, Stewardess2, Rick or RickWounded.</summary>
    public string nameNPC = "";

    /// <summary>What the marine lets the hero take.</summary>
    public TargetTrigger? weapon;

    /// <summary>The stewardess's way out.</summary>
    public SceneObject? goAwayScene;

    public override void OnApply()
    {
        var (terms, report) = nameNPC switch
        {
            "Stewardess" => (["D1-1", "D1-2", "D1-3"], "Speak_with_Stewardess"),
            "Stewardess2" => (["D2-2", "D2-3"], "Stewardess_go_away"),
            "Rick" => (["D3-3"], "Rick_gives_task"),
            "RickWounded" => (["MarineDialog_01", "MarineDialog_02", "MarineDialog_03", "MarineDialog_04"], "Rick_task_complete"),
            _ => (Array.Empty<string>(), ""),
        };
        // An unknown name leaves here, before anything is closed or destroyed.
        if (terms.Length == 0) return;
        QuestHelper.ShowAllert(terms.Select(static term => "Tutorial/" + term));
        GameAnaliticsManager.Instance?.Tutorial(report);
        Object.Get<NPC_InteractionObject>()?.Close();
        Object.Get<ResourceController>()?.SetOff();
        if (nameNPC == "Stewardess2") goAwayScene?.SetActive(true);
        else if (nameNPC == "Rick") weapon?.Unlock();
        else if (nameNPC == "RickWounded")
        {
            // Only a flag, since the words are still on screen: TalkEnded reads it when they
            // close, and then switches on the leaving scene if the fight has been seen.
            LevelStartingTutorial.Instance?.isDialogAfrerBattle = true;
            GameAnaliticsManager.Instance?.rickTask = true;
        }
        this.Destroy();
    }

    protected override void Created()
    {
        string gone = nameNPC switch { "Stewardess" => "thirdCutScene", "Rick" => "marinerFightScene", _ => "" };
        // The stewardess is gone after the third cut scene, Rick after the marine's fight.
        if (gone != "" && PlayerPrefsX.GetBool(gone)) Object.SetActive(false);
    }
}
