using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>What its place remembers of it: health, whereabouts and loot, until an empty body is gone.</summary>
public abstract partial class CreatureCharacterController
{
    private const float InSight = 15;

    /// <summary>Seconds for which somebody who had nothing on him lies where he fell. Who has been searched is gone sooner.</summary>
    private const float LiesFor = 9;

    public override void Save()
    {
        if (startUpdateHealth) Log.Error("Was called saving before init health count");
        var loot = GetLootItems();
        iSO?.SetSavedState(CreateSaveState(loot));
        if (!IsDead || loot.Count > 0) return;
        bool isUnsearched = dissolveEnemyHelper is { isDissolveActive: false } && LootContainer?.Get<MonsterLootObject>() is { IsCheked: false };
        if (isUnsearched && PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, Position) < InSight) hero.EmptyBodies.Add(this);
        if (isUnsearched) dissolveEnemyHelper!.startParticleAfter = LiesFor;
        dissolveEnemyHelper?.Dissolve();
        LootContainer?.SetActive(false);
    }

    /// <returns>None for a body that has nothing left.</returns>
    public override string? CreateSaveState(List<SaveItem> loot)
    {
        if (IsDead && loot.Count == 0) return null;
        var record = new Enemy_LocationDataSO
        {
            ID = iSO?.ID ?? 0, namePrefab = iSO?.namePrefab ?? "", position = IsDead || StartPosition == default ? Position : StartPosition,
            rotation = Object.Rotation, lootItems = loot, takenDamageFromHit = TakenDamageFromHit,
            classificationList = Classifications, showClassificationCount = ShowingClassificationsCount,

            // In a record only the dead have no health; some live on without any.
            health = IsDead ? 0 : Math.Max(Health, 1),
        };
        AddTo(record);
        return JsonHelper.WriteRecord(record);
    }

    public override void Load(string? jsonData)
    {
        if (string.IsNullOrEmpty(jsonData))
        {
            Object.Destroy();
            return;
        }

        var record = JsonHelper.ReadRecord<Enemy_LocationDataSO>(jsonData);
        SetHealth(record.health);
        record.Place(Object);
        StartPosition = record.position;
        TakenDamageFromHit = record.takenDamageFromHit;
        if (record.classificationList.Count > 0) Classifications = record.classificationList;
        if (record.showClassificationCount >= 0) ShowingClassificationsCount = record.showClassificationCount;
        boxTrigger?.FillItems(record.lootItems);
        TakeFrom(record);
        if (Health > 0) return;
        if (LocationSettings.Instance?.ClearOfQuadBike(Position) is { } free) Position = free;
        ActivateHowLootContainer();
    }

    protected virtual void AddTo(Enemy_LocationDataSO record) { }
    protected virtual void TakeFrom(Enemy_LocationDataSO record) { }
}
