/*
 * Runs a stay in the prison from stored preferences that outlast the scene. Started launches
 * Build, which waits for the inventory, confiscates it if ActiveKey is set, settles the building
 * number and then builds the location and its enemies. OnPlayerLeftTheLocation, subscribed while
 * the component is switched on, deletes the stored items, the active flag and the old number, and
 * can complete the captive quest. PrisonPlayerLootBox reads what Confiscate stored under LootKey.
 */
using Kestrin.Holdfast;
using Neighbor;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Raids;

/// <summary>The root of the prison. It takes the hero's things and builds when he is brought in; any way out is the escape.</summary>
public sealed class PrisonLocationBehaviour : Component
{
    public const string ActiveKey = "PrisonEventActive", LootKey = "LootPlayerWhenKidnapping", NumberKey = "BuildingNumberPrison",
        OldNumberKey = "OldBuildingNumberPrison", Files = "PrisonLocations/Building",
        Spawners = "PrisonLocationEnemiesPositions/PrisonEnemiesSpawner_";

    private static readonly InstanceHolder<PrisonLocationBehaviour> only = new();

    public RaidFactions CurrentFaction = RaidFactions.AGR;

    public static PrisonLocationBehaviour? Instance => only.Value;

    public NeighborLocationBuilder LocationBuilder => Object.Need<NeighborLocationBuilder>();

    /// <summary>Whatever he has left in the box is gone.</summary>
    public void OnPlayerLeftTheLocation()
    {
        ExternalLootSaverByKey.ClearSave(LootKey);
        PlayerPrefsExtend.DeleteKey(ActiveKey);
        PlayerPrefsExtend.DeleteKey(OldNumberKey);
        QuestBus.Send(this, "Escaped:FromPrison");
        // The quest succeeds only while it is active and its Escape2 node is active or already
        // true; without a journal, quest or node nothing happens.
        if (QuestJournal.Instance?.FindQuest(CaptiveQuestContoller.QuestID) is { State: QuestState.Active } quest
            && quest.GetNode("Escape2")?.State is QuestNodeState.Active or QuestNodeState.True) quest.SetState(QuestState.Successful);
    }

    protected override void Created()
    {
        if (!only.Claim(this)) Log.Error("PrisonLocationBehaviour must be a singletion!");
    }

    protected override void SwitchedOn() => LocationExit.PlayerLeftTheLocation += OnPlayerLeftTheLocation;
    protected override void SwitchedOff() => LocationExit.PlayerLeftTheLocation -= OnPlayerLeftTheLocation;

    protected override void Started()
    {
        if (PlayerPrefsExtend.GetInt(NumberKey, -1) != -1 && !LocationManager.IsFresh) return;
        StartRoutine(Build());
    }

    private IEnumerator<Wait> Build()
    {
        while (!InventoryManager.wasInventoryLoaded) yield return Wait.Frame;
        // Comes after the wait, since an inventory that is still loading would be stored
        // incomplete, and before BuildLocation, so that the record exists when the loot box reads
        // it.
        if (PlayerPrefsX.GetBool(ActiveKey)) Confiscate();
        int number = PlayerPrefsExtend.GetInt(OldNumberKey, -1);
        // OldNumberKey lasts until the hero leaves, so a rebuild before that gets the same
        // building; afterwards it reads -1 and a number is drawn again.
        if (number == -1) PlayerPrefsExtend.SetInt(OldNumberKey, number = PrisonLocationNumberHandler.GetRandomLocationNumber());
        PlayerPrefsExtend.SetInt(NumberKey, number);
        Log.Detail($"Тир игрока: {GameManager.Instance?.Tier} Текущая фракция: {CurrentFaction}");
        LocationBuilder.BuildLocation(NeighborLocationFileHelper.GetLocationFile(Files, number, 0), CurrentFaction);
        // A number without a spawner template gives a prison without enemies, as the whole chain
        // is skipped on null.
        Catalogue.Template(Spawners + number)?.Copy().Need<PrisonEnemiesSpawnerBehaviour>().Init();
    }

    /// <summary>Stored and taken in one step. After a death in here the box is filled from what was stored the first time.</summary>
    private static void Confiscate()
    {
        // Union stores an item found in both lists once. If a record already exists, whatever he
        // carries now is lost without being stored.
        if (PlayerPrefsExtend.GetString(LootKey).Length == 0)
            ExternalLootSaverByKey.SaveByKey(LootKey,
                [.. InventoryManager.GetItemInventory().Union(InventoryManager.GetAllCurrentEquippableItemsInventory())]);
        Belongings.LoseAll();
    }
}
