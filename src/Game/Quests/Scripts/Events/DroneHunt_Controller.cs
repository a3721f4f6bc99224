using Tavrel.Game.Characters;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Quests;

/// <summary>A crashed drone, which is opened and then mended or stripped. The quest's counter says how far that has come.</summary>
public sealed class DroneHunt_Controller : QuestScript
{
    public const string Counter = "QuestState", RepairedFlight = "RepairedDroneFly", SecondFlight = "FlyAway";

    /// <summary>The values of the counter.</summary>
    public const int HasScrewdriver = 1, IsOpen = 2, HasFlown = 3, IsStripped = 4, IsFetched = 5, HasChest = 6;

    public string questID = "Event_DroneHunt";

    /// <summary>The drone with its hatch.</summary>
    public SceneObject? DroneObject;

    /// <summary>The spot at which it is mended.</summary>
    public SceneObject? RepairObject;

    /// <summary>The spot at which it is stripped.</summary>
    public SceneObject? BrokenObject;

    /// <summary>What it leaves behind when it is mended.</summary>
    public SceneObject? ChestObject;

    /// <summary>What is left of it when it is stripped.</summary>
    public SceneObject? DroneParts;

    /// <summary>The drone that then comes for its cargo.</summary>
    public SceneObject? secondDrone;

    public LootLevelDependingSettings? Loot;

    protected override Listening Listens => Listening.FromStart;

    public void EnableChest()
    {
        if (Fill(ChestObject, Loot?.Current)) QuestBus.Send(this, "ChestReady");
    }

    protected override void Describe()
    {
        QuestScriptRow At(params int[] states) => AtStart.Wait(1).If(Journal(questID).Counts(Counter, states.Contains));
        At(HasScrewdriver).Usable(DroneObject);
        At(IsOpen).Show(RepairObject, BrokenObject);
        At(HasFlown, HasChest).Hide(DroneObject);
        At(IsStripped).Show(DroneParts);
        At(IsFetched).Show(secondDrone).Play(SecondFlight, secondDrone);
        At(HasChest).Show(ChestObject);

        OnHeroEnter.Send(DefendBoxControler.CargoFound);
        On("ScrewdriverFined").Usable(DroneObject);
        On("ScrewdriverUsed").Usable(DroneObject, false).Wait(1).Send("RepairDroneNext").Show(RepairObject);
        On("EnableRepairDrone").Show(RepairObject);
        On("EnableBrokenDrone").Show(BrokenObject);
        On("DroneRepaired").Play(RepairedFlight, DroneObject).Hide(BrokenObject).Do(EnableChest);
        On("DroneBroken").Hide(RepairObject, BrokenObject).Do(() => Fill(DroneParts, null)).Show(secondDrone).Play(SecondFlight, secondDrone);
    }

    /// <summary>Shows a container, and stores it with what is drawn for it.</summary>
    private static bool Fill(SceneObject? container, LootGeneratorSettings? table)
    {
        if (container.OrNone()?.Get<InventoryItemPercentageLootGenerator>() is not { isGenerated: false } generator) return false;
        container!.SetActive(true);
        generator.GeneratorSettings = table ?? generator.GeneratorSettings;
        generator.GenerateLoot();
        container.Get<ISaveable>()?.Save();
        return true;
    }
}

/// <summary>A drone that takes a cargo along.</summary>
public sealed class FlyingDrone : Component
{
    public SceneObject? takingObject, parentObject;

    /// <summary>Called by its clip.</summary>
    public void OnGetCargo() => takingObject.OrNone()?.SetParent(parentObject);
}
