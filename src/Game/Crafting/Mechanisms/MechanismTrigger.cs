using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Inventory;

public enum Level { None, Level_1, Level_2, Level_3 }

/// <summary>
/// Something that is finished by laying its parts into it: the bridge, a stage of the pier or the boat, an upgrade of the quad bike,
/// the fishing spider, the watermill, or a kit at home. Its unique name says which.
/// </summary>
public sealed partial class MechanismTrigger : CraftingLayoutTrigger
{
    public const string Bridge = "Bridge 1", FishingSpider = "FishingSpider 1", Watermill = "Watermill 1";
    public const string Pier = "Pier ", Boat = "Boat ", AtvUpgrade = "ATV Upgrade ";
    private static readonly PerRun<Action<string>?> finished = new(() => null);

    public CraftingBlueprint mechanismBlueprint = null!;
    public Level level;

    /// <summary>The vehicle's own trigger, which takes over again when the window of an upgrade closes.</summary>
    public SceneObject? transportTrigger;

    /// <summary>Shown while it is unfinished.</summary>
    public SceneObject[] objectHide = [];

    /// <summary>Shown once it is finished.</summary>
    public SceneObject[] objectShow = [];

    public SceneObject? showInteractables;

    public MechanismTrigger() => rewardSlots = 0;

    /// <summary>With the unique name of the one that was finished.</summary>
    public static event Action<string> OnMechanismFinished { add => finished.Value += value; remove => finished.Value -= value; }

    public static int PierRepaired
    {
        get => PlayerPrefsExtend.GetInt(nameof(PierRepaired));
        set => Store(nameof(PierRepaired), value, "Repaied:HomeWraf");
    }

    public static int BoatRepaired
    {
        get => PlayerPrefsExtend.GetInt(nameof(BoatRepaired));
        set => Store(nameof(BoatRepaired), value, "Repaied:Boat");
    }

    public static int ATVUpgrade
    {
        get => PlayerPrefsExtend.GetInt(nameof(ATVUpgrade));
        set => PlayerPrefsExtend.SetInt(nameof(ATVUpgrade), value);
    }

    public int Stage => (int)level;
    public override uint GridSize => 12;
    public override CraftingWindowLayoutUI? craftingWindow => InventoryManager.instance?.mechanism;

    /// <summary>The key of one that is simply finished or not.</summary>
    public string? RepairedKey => uniqueName is Bridge or FishingSpider or Watermill ? uniqueName.Replace(" ", "") + "Repaired" : null;

    /// <param name="kind"><see cref="Pier"/>, <see cref="Boat"/> or <see cref="AtvUpgrade"/>.</param>
    public bool Is(string kind) => uniqueName == kind + Stage;

    public override bool OnTriggerUsed(Player? player)
    {
        InventoryManager.instance?.mechanism?.mechanism = this;
        return base.OnTriggerUsed(player);
    }

    public override bool OnTriggerUnUsed(Player? player)
    {
        base.OnTriggerUnUsed(player);
        bool isRepairedBoat = Is(Boat) && BoatRepaired >= 1;
        if (!Object.IsActive || !isRepairedBoat && !Is(AtvUpgrade)) return false;
        Object.SetActive(false);
        transportTrigger.OrNone()?.SetActive(true);
        return false;
    }

    /// <summary>All parts are in: the mechanism stores that, tells the quests, and shows itself whole.</summary>
    public void MechanismFinished()
    {
        finished.Value?.Invoke(uniqueName);
        ObjectStatus(true);
        World.Find<MapCanvasController>(inactiveToo: true)?.ForgetGround();
        showInteractables.OrNone()?.SetActive(true);
        if (uniqueName == Bridge) OpenTheOtherSide();
        if (RepairedKey is { } key) PlayerPrefsExtend.SetInt(key, 1);
        else if (Is(Pier)) PierRepaired = Stage;
        else if (Is(Boat)) BoatRepaired = Stage;
        else if (Is(AtvUpgrade))
        {
            QuestBus.Send(this, "ATV:Upgraded");
            ATVUpgrade = Stage;
        }
        else
        {
            FinishKit();
            return;
        }
        Object.SetActive(false);
        transportTrigger.OrNone()?.SetActive(true);
    }

    /// <summary>Shows what is stored of it. A stage can be used only right after the one before it; upgrades only through their vehicle.</summary>
    public void Restore()
    {
        if (RepairedKey is { } key) Show(PlayerPrefsExtend.GetInt(key) == 1, PlayerPrefsExtend.GetInt(key) == 0);
        else if (Is(Pier)) Show(PierRepaired >= Stage, PierRepaired == Stage - 1);
        else if (Is(Boat)) Show(BoatRepaired >= Stage, Stage == 1 && BoatRepaired == 0);
        else if (Is(AtvUpgrade)) Show(ATVUpgrade >= Stage, isUsable: false);

        void Show(bool isDone, bool isUsable)
        {
            ObjectStatus(isDone);
            Object.SetActive(isUsable);
        }
    }

    protected override void Started()
    {
        base.Started();
        Restore();
    }

    private static void Store(string key, int value, string message)
    {
        PlayerPrefsExtend.SetInt(key, value);
        QuestBus.Send(null, message);
    }

    private void OpenTheOtherSide()
    {
        QuestBus.Send(this, "QuestBridge:Repaired");
        MechanismUI.StartQuest("BadSignal");
        AlchimistQuestController.Instance?.SetCanRunAlchemist();
    }

    private void ObjectStatus(bool isDone)
    {
        foreach (var part in objectHide) part.SetActive(!isDone);
        foreach (var part in objectShow) part.SetActive(isDone);
    }
}
