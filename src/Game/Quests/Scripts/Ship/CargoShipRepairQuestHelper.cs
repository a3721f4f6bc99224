using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Something broken aboard the Constant. How far its repair has come is stored until the place is laid out anew.</summary>
public sealed class CargoShipRepairQuestHelper : QuestScript
{
    private const int Found = 1, Repairable = 2, Repaired = 3;

    /// <summary>The same thing, before a quest needs it and from then on.</summary>
    public SceneObject? StandartObject, RepairObject;

    /// <summary>The last is the key of the stored step.</summary>
    public string EnableDoorMessage = "", EnableRepairMessage = "", SaveName = "";

    private int saveInfo;

    public int SaveInfo
    {
        get => saveInfo;
        set => PlayerPrefsExtend.SetInt(SaveName, saveInfo = value);
    }

    protected override Listening Listens => Listening.FromCreation;

    /// <summary>Whoever applies the repair calls this, and so does a quest that is past it.</summary>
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
