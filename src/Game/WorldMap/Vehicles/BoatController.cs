using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Quests;

namespace Tavrel.Game.WorldMap;

/// <summary>Shows the boat as far as it is repaired, lets the repair begin once a quest allows it, and runs its spray.</summary>
public sealed class BoatController : Component, IQuestListener
{
    public const string Message_AllowRepair = "AllowRepair";

    private const string LevelKey = "BoatRepaired", CanRepairKey = "CanRepairBoat", RepairQuest = "TonyPickaxeQuest_Motorhead";

    private int shownLevel;

    /// <summary>The wreck, and its looks at the levels 1 to 3.</summary>
    public SceneObject[] boatLevels = [];
    public SceneObject effectParticles = null!;
    public CraftObject? repairCraftObject;

    /// <summary>The level of the boat, from 0, a wreck, to 3.</summary>
    public static int Level => PlayerPrefsExtend.GetInt(LevelKey);

    /// <summary>1 once the repair may begin, as it may from the time that its quest is active.</summary>
    public static int CanRepairBoat
    {
        get
        {
            if (IsQuestActive) PlayerPrefsExtend.SetInt(CanRepairKey, 1);
            return PlayerPrefsExtend.GetInt(CanRepairKey);
        }
        set => PlayerPrefsExtend.SetInt(CanRepairKey, value);
    }

    private static bool IsQuestActive => QuestJournal.Instance?.FindQuest(RepairQuest) is { State: QuestState.Active };

    private VehicleController vehicleController => Object.Need<VehicleController>();

    public void CheckCanInteractState() => repairCraftObject?.CanInteract = CanRepairBoat == 1;

    public void RunBoat() => effectParticles.GetAllInChildren<ParticleEmitter>().ForEach(spray => spray.Play());

    public void StopBoat() => effectParticles.GetAllInChildren<ParticleEmitter>().ForEach(spray => spray.Stop());

    public void Heard(QuestMessage message)
    {
        CanRepairBoat = 1;
        CheckCanInteractState();
    }

    protected override void Created()
    {
        // A hero who has finished the quest of the repair has a boat, whatever is stored.
        if (Level == 0 && PlayerPrefsExtend.GetString("TonyPickaxeLineQuests") == RepairQuest && !IsQuestActive)
            PlayerPrefsExtend.SetInt(LevelKey, 1);
        ShowLevel();
        if (Level == 0) CheckCanInteractState();
    }

    protected override void SwitchedOn()
    {
        QuestBus.Listen(this, Message_AllowRepair, "Boat");
        vehicleController.OnArriveStarted += RunBoat;
        vehicleController.OnArriveStopped += StopBoat;
    }

    protected override void SwitchedOff()
    {
        QuestBus.Leave(this);
        Object.Get<VehicleController>()?.OnArriveStarted -= RunBoat;
        Object.Get<VehicleController>()?.OnArriveStopped -= StopBoat;
    }

    protected override void Frame()
    {
        if (shownLevel != Level) ShowLevel();
    }

    private void ShowLevel()
    {
        shownLevel = Level;
        for (int level = 0; level < boatLevels.Length; level++) boatLevels[level].SetActive(level == shownLevel);
    }
}
