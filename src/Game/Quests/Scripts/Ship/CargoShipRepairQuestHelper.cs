using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Something broken aboard the Constant. How far its repair has come is stored until the place is laid out anew.</summary>
public sealed class CargoShipRepairQuestHelper : QuestScript
{
    private const int Found = 1, Repairable = 2, Repaired = 3;

    /// <summary>The thing as it stands before a quest needs it.</summary>
    public SceneObject? StandartObject;

    /// <summary>The thing as it stands from then on.</summary>
    public SceneObject? RepairObject;

    public string EnableDoorMessage = "", EnableRepairMessage = "";

    /// <summary>The key under which the quest's step is stored.</summary>
    public string SaveName = "";

    private int saveInfo;

    public int SaveInfo
    {
        get => saveInfo;
        set => PlayerPrefsExtend.SetInt(SaveName, saveInfo = value);
    }

    protected override Listening Listens => Listening.FromCreation;

    /// <summary>Called when the repair is applied, and by a quest that is past it.</summary>
    public void Finish()
    {
        SaveInfo = Repaired;
        StandartObject.OrNone()?.SetActive(false);
        RepairObject.OrNone()?.SetActive(true);
        Object.Get<RepairQuestHelper_State3Action>()?.Action();
        RepairObject.OrNone()?.Get<Animator>()?.SetBool("OpenDoor", true);
    }

    protected override void Describe()
    {
        AtStart.Do(() => saveInfo = PlayerPrefsExtend.GetInt(SaveName));
        AtStart.If(() => LocationManager.Instance is { isNew: true }).Do(() => SaveInfo = 0);
        Swap(AtStart.If(() => saveInfo is Found or Repairable));
        AtStart.If(() => saveInfo == Repairable).Usable(RepairObject);
        AtStart.If(() => saveInfo == Repaired).Do(Finish);

        Swap(On(EnableDoorMessage)).Do(() => SaveInfo = Found);
        Swap(On(EnableRepairMessage)).Usable(RepairObject).Do(() => SaveInfo = Repairable);
    }

    private QuestScriptRow Swap(QuestScriptRow row) => row.Hide(StandartObject).Show(RepairObject);
}

/// <summary>What else follows from the repair, on the same object.</summary>
public abstract class RepairQuestHelper_State3Action : Component
{
    public virtual void Action() { }
}
