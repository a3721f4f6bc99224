/*
 * Ties a breakable piece of furniture to the container inside it, and fills that container by
 * faction and tier. Created shuts the container; MarkBroken opens it, whether the last blow,
 * brokenAtStart or a stored record calls for it. The box is given the bench as its saveable
 * object, and one record holds the broken state, the items and the searched mark.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

public sealed record TierLoot(Tier PlayerTier, LootGeneratorSettings GeneratorSettings);

/// <summary>What a faction keeps in a piece of furniture, for each tier of the hero.</summary>
public sealed record LootSettings(RaidFactions Faction, TierLoot[] LootSettingses)
{
    /// <summary>
    /// Each entry of the faction generates into the same box; a faction without one leaves the box
    /// as it was.
    /// </summary>
    public static void Fill(BoxTrigger box, LootSettings[] settings, RaidFactions faction)
    {
        foreach (var entry in settings.Where(entry => entry.Faction == faction))
            ExternalLootGenerator.GenerateLoot(
                Array.Find(entry.LootSettingses, row => row.PlayerTier == GameManager.Instance?.Tier)?.GeneratorSettings, box);
    }
}

/// <summary>Locked furniture: it has to be broken before it can be searched. Its wreck stays, with whatever is left in it.</summary>
public class RaidBenchObject : RaidBreakableObject
{
    private static readonly PerRun<Callbacks<Action>> hit = new(() => new());

    public LootSettings[] LootSettingses = [];
    public ContainerObject LootInteractionObject = null!;
    public bool brokenAtStart;

    /// <summary>Any of them was struck.</summary>
    public static event Action OnHit
    {
        add => hit.Value.Add(value);
        remove => hit.Value.Remove(value);
    }

    protected BoxTrigger Box => LootInteractionObject.boxTrigger!;

    public virtual void GenerateLoot(RaidFactions faction) => LootSettings.Fill(Box, LootSettingses, faction);

    public void ClearLoot() => Box.items = [];

    protected override void Struck() => hit.Value.Call(listener => listener(), "Furniture was struck");
    /// <summary>
    /// ApplyInteraction calls MarkBroken first, so IsBroken is already true here and the record
    /// keeps the wreck.
    /// </summary>
    protected override void GiveWay() => Save();

    protected override void MarkBroken()
    {
        base.MarkBroken();
        LootInteractionObject.CanInteract = true;
    }

    protected override void Created()
    {
        base.Created();
        LootInteractionObject.CanInteract = false;
        Box.saveableObject = this;
    }

    protected override void Started()
    {
        // Has to come before the base, which shows the destroyed model only if IsBroken is set by
        // then.
        if (brokenAtStart) MarkBroken();
        base.Started();
    }

    protected override PlacedData CreateSaveState() =>
        new RaidBenchObject_DataSO { isBroken = IsBroken, itemsList = Box.CreateSaveItemsFrom(), isChecked = LootInteractionObject.IsCheked };

    protected override PlacedData Read(string dataJson)
    {
        var record = JsonHelper.ReadRecord<RaidBenchObject_DataSO>(dataJson);
        Box.FillItems(record.itemsList);
        if (record.isChecked) LootInteractionObject.MarkSearched();
        // Goes straight to MarkBroken, so a restored wreck makes no noise and calls no listener.
        if (record.isBroken) MarkBroken();
        return record;
    }
}
