/*
 * Shows and ends the hints, each through an Enable and a Disable method that share one scene
 * object. ShowHint makes it visible and, the first time, sets a timer that calls the matching
 * Disable; EndHint hides it and stores its key as seen. Enabling doesn't look at that key, so it
 * shows a hint again even after it was seen.
 */
using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>Words beside a button for somebody who has never pressed it. Once gone, they are remembered as seen.</summary>
public sealed partial class Status
{
    private const float SecondsOfAHint = 30;

    /// <summary>Only the first showing of a hint ends by itself.</summary>
    private readonly HashSet<string> timedHints = [];

    public SceneObject? JoysticTutorial, AutoTutorial, MailTutorial, AttackTutorial, CraftTutorial, BuildingTutorial, SneakTutorial;
    public SceneObject? InteractionTutorial, BagTutorial, QuestTutorial;

    public void EnableJoysticHint() => ShowHint(JoysticTutorial, DisableJoysticHint);
    public void EnableAutoHint() => ShowHint(AutoTutorial, DisableAutoHint);
    public void EnableMailHint() => ShowHint(MailTutorial, DisableMailHint);
    public void EnableAttackHint() => ShowHint(AttackTutorial, DisableAttackHint);
    public void EnableCraftHint() => ShowHint(CraftTutorial, DisableCraftHint);
    public void EnableBuildingtHint() => ShowHint(BuildingTutorial, DisableBuildingHint);
    public void EnableSneakHint() => ShowHint(SneakTutorial, DisableSneakHint);

    /// <summary>
    /// The keys are what is stored, so renaming one makes its hint count as unseen again.
    /// </summary>
    public void DisableJoysticHint() => EndHint(JoysticTutorial, "Hint_Joystic");
    public void DisableAutoHint() => EndHint(AutoTutorial, "Hint_Auto");
    public void DisableMailHint() => EndHint(MailTutorial, "Hint_Mail");
    public void DisableAttackHint() => EndHint(AttackTutorial, "Hint_Attack");
    public void DisableCraftHint() => EndHint(CraftTutorial, "Hint_FirstCraft_AxePickaxe");
    public void DisableBuildingHint() => EndHint(BuildingTutorial, "Hint_Building");
    public void DisableSneakHint() => EndHint(SneakTutorial, "Hint_Sneak");

    /// <summary>
    /// The end action must be the Disable of the same hint, or running out of time would mark
    /// another one as seen.
    /// </summary>
    private void ShowHint(SceneObject? hint, Action end)
    {
        if (hint == null) return;
        hint.SetActive(true);
        // Add is true only for a name not yet in the set, so a second showing stays until its
        // Disable is called.
        if (timedHints.Add(hint.Name)) After(SecondsOfAHint, end);
    }

    private static void EndHint(SceneObject? hint, string key)
    {
        hint.OrNone()?.SetActive(false);
        // Stored even when there is no scene object to hide.
        PlayerPrefsX.SetBool(key, true);
    }
}
