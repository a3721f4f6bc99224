using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Four people on Great Lull have a piece of the aunt's quad bike. She had lent it out for one crate more.</summary>
internal sealed class RoomForOneCrateMore() : QuestStory("Optional_ATVUpgrade")
{
    public const int FirstLevel = 32;

    protected override void Write()
    {
        StartsByScript(level: FirstLevel, after: TheOtherHalf.QuestId);
        StartsInStory(order: 5010, NeverByLevel, chapter: "14");
        Together(
            () => Reclaim("Rack", new(SceneName.AbandonedMinersVillage) { Ground = new(24, 10.4f) }, Resources_CargoRack, (Resources_IronPlate, 12)),
            () => Reclaim("Springs", new(SceneName.Abandoned_mine) { Point = "ATVUpdateSecond" }, (Resources_ShockAbsorber, 2),
                (Resources_Bolts, 16)),
            () => Reclaim("Lamp", new(SceneName.Second_Isle_Ghost_town) { Point = "ATVUpdateThird" }, Resources_Headlight, (Resources_Wiring, 6)),
            () => Reclaim("RollBar", new(SceneName.Stone_Quarry) { Point = "ATVUpdateFourth" }, Resources_RollBar, (Resources_ShockAbsorber, 2)));
        In(SceneName.Home);
        Step("Upgrade", new UpgradeObjective(), On("ATV:Upgraded"));
        Reward(experience: 1800, gold: 5, (Resources_GasCanister, 4));
        Script<SimpleQuestStart>((start, set) =>
        {
            start.quest_0 = Id;
            set.Root.Add<BesideTheBike>();
        });
    }

    private void Reclaim(string node, Spot spot, params ItemSet[] parts) => Search(node, Box(node + "Box", Containers.ToolChest, spot, parts));

    /// <summary>Lays the volume of its object around the quad bike, once the home is drawn, for a hero who can get to all four places.</summary>
    private sealed class BesideTheBike : Component
    {
        protected override void Started() => After(1, () =>
        {
            if (GameManager.Instance?.LVL >= FirstLevel && TheOtherHalf.IsMended && UpgradeObjective.Bike is { } bike)
                Object.Volume(radius: 3).Position = bike.Position;
        });
    }
}

/// <summary>Put the parts of its next stage into the quad bike.</summary>
internal sealed record UpgradeObjective : Objective
{
    public static TransportTrigger? Bike => World.FindAll<TransportTrigger>().Find(vehicle => vehicle.transport == Transport.ATV);

    public override ItemSet[] Needs => new Objective.Assemble("", ItemName.Mechanism_ATVUpgradeTier1).Needs;
    public override Vector3? Target => Bike?.Position;
}
