using Neighbor;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>A wall, a door or a nailed crate. Broken, it takes its roofs along.</summary>
public sealed class RaidBuildingObject : RaidBreakableObject
{
    private static readonly PerRun<Callbacks<Action>> hit = new(() => new()), destroyed = new(() => new());

    /// <summary>The numbers of the roofs that rest on it.</summary>
    public int[] RoofObjects = [];

    /// <summary>Any of them was struck.</summary>
    public static event Action OnHit
    {
        add => hit.Value.Add(value);
        remove => hit.Value.Remove(value);
    }

    /// <summary>Any of them has broken.</summary>
    public static event Action BuildingDestroyed
    {
        add => destroyed.Value.Add(value);
        remove => destroyed.Value.Remove(value);
    }

    public GeneratorSelection? GeneratorSelection => Object.Get<GeneratorSelection>();

    public override void Wreck()
    {
        if (!IsBroken) GeneratorSelection?.EnableRandomGenerator();
        base.Wreck();
    }

    protected override void Struck() => hit.Value.Call(listener => listener(), "A wall was struck");

    /// <summary>What the hero has broken leaves the place's record.</summary>
    protected override void GiveWay()
    {
        GeneratorSelection?.EnableRandomGenerator();
        destroyed.Value.Call(listener => listener(), "A wall has broken");
        Remove();
    }

    protected override void MarkBroken()
    {
        base.MarkBroken();
        Object.Get<MapMarker>()?.hide();
        foreach (int number in RoofObjects) RoofManagerBehaviour.instance?.DestroyRoof(number);
    }

    protected override PlacedData CreateSaveState() => new RaidBuildingObject_DataSO
    {
        isBroken = IsBroken, roofNumbers = RoofObjects, bigBoxNumber = GeneratorSelection?.BigBoxNumber ?? 0,
    };

    protected override PlacedData Read(string dataJson)
    {
        var record = JsonHelper.ReadRecord<RaidBuildingObject_DataSO>(dataJson);
        RoofObjects = record.roofNumbers;
        GeneratorSelection?.BigBoxNumber = record.bigBoxNumber;
        if (record.isBroken) MarkBroken();
        return record;
    }
}

/// <summary>Decides what comes to light when the part beside it breaks: one of several containers, which the place remembers.</summary>
public sealed class GeneratorSelection : Component
{
    /// <param name="Template">The key of a container.</param>
    public sealed record LootOption(string Template, LootSettings[] Loot);

    /// <summary>The first is only used when there is no other.</summary>
    public LootOption[] LootOptions = [];

    /// <summary>The option that it has to take; 0 for any.</summary>
    public int BigBoxNumber;

    public void EnableRandomGenerator()
    {
        int count = LootOptions.Length, chosen = BigBoxNumber;
        if (count < 2) chosen = 0;
        else if (chosen <= 0 || chosen >= count) chosen = Chance.Range(1, count);
        var option = LootOptions[chosen];
        if (Catalogue.Template(option.Template)?.Copy(Position, Object.Rotation).Get<ContainerObject>() is not { boxTrigger: { } box } made) return;
        LootSettings.Fill(box, option.Loot, NeighborLocationBuilder.Owner);
        made.Object.Need<LocationSavingObject>().AssingID();
        made.Save();
    }
}
