using Kestrin.Holdfast;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Tutorial;

/// <summary>Shows and hides two hints at four messages.</summary>
public sealed class ArrowController : QuestScript
{
    public string QuestMessage = "", SecondQuestMessage = "", ThirdQuestMessage = "", FourthQuestMessage = "";
    public SceneObject? Arrow, AutoArrow;

    protected override void Describe()
    {
        On(QuestMessage).Show(Arrow);
        On(SecondQuestMessage).Hide(Arrow);
        On(ThirdQuestMessage).Show(AutoArrow);
        On(FourthQuestMessage).Hide(AutoArrow);
    }
}

/// <summary>Shows the hint on a place of the map at its message.</summary>
public sealed class TutorialMapQuestController : QuestScript
{
    public string QuestMessage = "", SecondQuestMessage = "", ThirdQuestMessage = "";
    public SceneObject? TutorialArrow, HomeTutorialArrow, PlaneTutorialArrow;

    protected override void Describe()
    {
        On(QuestMessage).Show(TutorialArrow);
        On(SecondQuestMessage).Show(HomeTutorialArrow);
        On(ThirdQuestMessage).Show(PlaneTutorialArrow);
    }
}

/// <summary>Once in a game, points at the use key when the hero comes near something.</summary>
public sealed class BossHint : QuestScript
{
    private const string SeenKey = "InteractArrowQuest";

    public string QuestMessage = "";
    public SceneObject? interactionArrow;

    public void DeactivateArrow()
    {
        interactionArrow.OrNone()?.SetActive(false);
        Log.Detail("InteractArrow");
    }

    protected override void Describe()
    {
        OnHeroEnter.If(() => !Preferences.Has(SeenKey)).Do(() => Log.Detail("Privet"))
            .Show(interactionArrow).Send("InterractArrow").SetFlag(SeenKey);
        On(QuestMessage).Wait(2).Do(DeactivateArrow);
    }
}

public sealed class ObjectDestroyer : QuestScript
{
    public string QuestMessage = "";

    protected override void Describe() => On(QuestMessage).Wait(0.5f).DestroySelf();
}

/// <summary>Reminds a hero who is to make Devil's Brew of what he hasn't brought, unless he has made it already.</summary>
public sealed class QuestItemsMessage : QuestScript
{
    private static readonly ItemName[] ingredients =
        [ItemName.Trash_RatPoison, ItemName.Resources_GasCanister, ItemName.Resources_FlaskofDubiousLiquid];

    public string firstMessage = "";

    protected override void Describe() => AtStart.If(() => QuestUtilities.IsQuestActive(nameof(QuestID.Main_adv_Island_Alchemy_5))).Wait(2)
        .If(() => InventoryManager.FindItemInventory(ItemName.Resources_DevilsBrew) == null)
        .If(() => Array.Exists(ingredients, item => InventoryManager.FindItemInventory(item) == null))
        .Alert(firstMessage).Do(() => Log.Detail("NO item"));
}
