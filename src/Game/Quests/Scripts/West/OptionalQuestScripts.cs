using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Game.Quests;

/// <summary>Gives the quests that replace what a hero lacks on his way to the Toll: the collar, the makings of the Brew, the Brew itself.</summary>
public sealed class OptionalQuestController : QuestScript
{
    public sealed record RottenQuests(string questID);

    private const string InventoryControl = "Optional_InventoryControl", TopOfEvolution = "Optional_TopOfEvolution";
    private const int EnoughBrew = 10;

    /// <summary>The quest for the Brew.</summary>
    public string firstOptionalQuest = "";

    /// <summary>The quest for what the Brew is made of.</summary>
    public string secondOptionalQuest = "";

    /// <summary>The quest for the collar.</summary>
    public string thirdOptionalQuest = "";

    /// <summary>While one of these is active, no place is put on the map for the Brew.</summary>
    public List<RottenQuests> questsList = [];

    protected override void Describe()
    {
        During(QuestID.Main_RiftGuardian).Wait(4).Do(FourthItemCheck).Wait(1)
            .If(() => Count(Resources_DevilsBrew) <= EnoughBrew && !IsInMail(Resources_DevilsBrew)).Do(() => Grant(firstOptionalQuest));
        During(QuestID.Main_adv_Island_Alchemy_5).Wait(5)
            .If(() => !QuestItems.Has([Trash_RatPoison, Resources_GasCanister, Resources_FlaskofDubiousLiquid]))
            .If(() => !IsInMail(Resources_FlaskofDubiousLiquid)).Do(() => Grant(secondOptionalQuest)).Starts.Add(secondOptionalQuest);
        During(QuestID.Main_adv_Island_Alchemy_3).Wait(5)
            .If(() => Count(Resources_SensorMetalCollar) == 0).Do(() => Grant(thirdOptionalQuest)).Starts.Add(thirdOptionalQuest);
    }

    private static uint Count(ItemName item) => QuestItems.Count((int)item);

    private static bool IsInMail(ItemName item) => Array.Exists(StoreSaver.Current.GetMails(), mail => mail.idItem == (int)item);

    /// <summary>A copy that is over makes way for a new one.</summary>
    private static void Grant(string quest)
    {
        if (!QuestUtilities.IsQuestActive(quest)) new LaunchQuestQuestAction(quest).Execute();
    }

    private QuestScriptRow During(QuestID quest) => AtStart.If(() => QuestUtilities.IsQuestActive($"{quest}"));

    private void FourthItemCheck()
    {
        if (Count(Resources_DevilsBrew) > 0 || questsList.Exists(blocking => QuestUtilities.IsQuestActive(blocking.questID))) return;
        if ((Journal(TopOfEvolution).Absent & Journal(InventoryControl).Absent).Holds)
            MiniQuestsController.Instance?.SpawnLocationEvent(InventoryControl);
    }
}

/// <summary>At the Toll: points to where the Brew is thrown, and warns a hero who has none.</summary>
public sealed class OptionalQuestMessage : QuestScript
{
    public string firstMessage = "";
    public SceneObject? interactionArrow;

    protected override void Describe() => AtStart.If(Journal(nameof(QuestID.Main_RiftGuardian)).Active).Show(interactionArrow).Wait(2)
        .If(() => InventoryManager.FindItemInventory(Resources_DevilsBrew) == null).Alert(firstMessage);
}
