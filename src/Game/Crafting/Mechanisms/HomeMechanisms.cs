/*
 * Keeps two pieces of home scenery in step with stored progress: the mill's wheel turns once its
 * repair is stored or announced, and the pier's first trigger stays hidden until the quest line
 * allows work on it.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Crafting;

/// <summary>Sets the wheel turning once the watermill is repaired.</summary>
public sealed class WaterMillController : Component
{
    public Animator anim = null!;
    public MechanismTrigger? mechanismTrigger;

    protected override void Started()
    {
        // Covers a repair stored in an earlier visit; Finished covers one made while this is
        // switched on.
        if (PlayerPrefsExtend.GetInt("Watermill1Repaired") == 1) anim.SetTrigger("isRepaired");
    }

    protected override void SwitchedOn() => MechanismTrigger.OnMechanismFinished += Finished;

    protected override void SwitchedOff() => MechanismTrigger.OnMechanismFinished -= Finished;

    private void Finished(string uniqueName)
    {
        // The event is static and fires for every mechanism, so the name must be compared.
        if (uniqueName == mechanismTrigger?.uniqueName) anim.SetTrigger("isRepaired");
    }
}

/// <summary>Work on the pier can begin only when Tony's quests have moved past the first.</summary>
public sealed class HomePierController : Component
{
    public const string questLineName = "TonyPickaxeLineQuests", AllowedKey = "isAllowPierRepair";

    public SceneObject peirLevel0Triger = null!;

    protected override void Started()
    {
        // A last quest ID of 0 grants nothing yet; once stored, the permission outlasts this
        // check.
        if (NPC_QuestController.Instance is { } lines && lines.GetNpcQuestDatabase(questLineName) is { } line && lines.GetLastQuestID(line) > 0)
            PlayerPrefsExtend.SetInt(AllowedKey, 1);
        if (MechanismTrigger.PierRepaired == 0 && PlayerPrefsExtend.GetInt(AllowedKey) == 0) peirLevel0Triger.SetActive(false);
    }
}
