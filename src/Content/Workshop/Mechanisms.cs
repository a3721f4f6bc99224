namespace Tavrel.Content.Gathering;

/// <summary>Makes objects of a scene into mechanisms and vehicles.</summary>
internal static class Mechanisms
{
    /// <summary>
    /// The object is switched off whenever the mechanism can't be used, so its models belong to other objects:
    /// <c>spot.Mechanism(MechanismTrigger.Bridge, ItemName.Mechanism_Bridge).objectShow = [deck]</c>.
    /// </summary>
    /// <param name="result">What its blueprint makes.</param>
    /// <param name="reach">How far from the object the hero may stand.</param>
    public static MechanismTrigger Mechanism(this SceneObject spot, string uniqueName, ItemName result, float reach = 2, bool loadsItself = true)
    {
        Usable(spot, "Verb/Repair", ItemManager.database[result].nameKeyLocalize, reach);
        var category = ItemManager.database.Crafting(BlueprintCategory.Mechanism)!;
        return spot.Add<MechanismTrigger>(mechanism =>
        {
            mechanism.uniqueName = uniqueName;
            mechanism.level = (Level)(uniqueName[^1] - '0');
            mechanism.craftingCategory = category;
            mechanism.mechanismBlueprint = category.blueprints.Single(blueprint => blueprint.resultItems[0].item.ID == (uint)result);
            mechanism.loadsItself = loadsItself;
        });
    }

    /// <summary>Gives a vehicle its window, and the mechanisms of its stages.</summary>
    /// <param name="looks">For the first and the second upgrade, what is added to the model.</param>
    public static void Boardable(this SceneObject vehicle, Transport kind, params SceneObject[] looks)
    {
        bool isBoat = kind == Transport.Boat;
        float reach = isBoat ? 3.4f : 2;
        var own = new SceneObject(isBoat ? "Boat" : "ATV", vehicle);
        Usable(own, "Verb/Use", isBoat ? "Transport/Boat" : "Transport/ATV", reach);
        var trigger = own.Add<TransportTrigger>(transport =>
        {
            transport.uniqueName = isBoat ? TransportTrigger.BoatName : TransportTrigger.AtvName;
            transport.transport = kind;
            transport.craftingCategory = ItemManager.database.Crafting(BlueprintCategory.Transport)!;
            transport.loadsItself = true;
        });
        if (isBoat) Stage(MechanismTrigger.Boat + 1, ItemName.Mechanism_BoatTier1, []);
        trigger.upgradeTrigger1 = isBoat ? Stage(MechanismTrigger.Boat + 2, ItemName.Mechanism_BoatTier2, looks[..1])
            : Stage(MechanismTrigger.AtvUpgrade + 1, ItemName.Mechanism_ATVUpgradeTier1, looks[..1]);
        trigger.upgradeTrigger2 = isBoat ? Stage(MechanismTrigger.Boat + 3, ItemName.Mechanism_BoatTier3, looks[1..])
            : Stage(MechanismTrigger.AtvUpgrade + 2, ItemName.Mechanism_ATVUpgradeTier2, looks[1..]);

        SceneObject Stage(string name, ItemName result, SceneObject[] added)
        {
            var stage = new SceneObject(name, vehicle).Mechanism(name, result, reach);
            stage.transportTrigger = own;
            stage.objectShow = added;
            return stage.Object;
        }
    }

    private static void Usable(SceneObject spot, string verb, string name, float reach)
    {
        spot.Add<Trigger>();
        new SceneObject("Range", spot).Add<TriggerRangeHandler>();
        spot.Add<ObjectSaverLoader>();
        spot.Add<ResourceController>(mark => mark.outlined = spot.Parent);
        spot.Add<CraftObject>(craft =>
        {
            craft.MaximumInteractionDistance = reach;
            craft.ObjectVerb = verb;
            craft.ObjectName = name;
        });
    }
}
