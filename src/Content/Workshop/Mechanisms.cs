namespace Tavrel.Content.Workshop;

/// <summary>Makes objects of a scene into mechanisms and vehicles.</summary>
internal static class Mechanisms
{
    /// <summary>
    /// The object is switched off whenever the mechanism can't be used, so its models belong to other objects:
    /// <c>spot.Mechanism(MechanismTrigger.Bridge, ItemName.Mechanism_Bridge).objectShow = [deck]</c>.
    /// </summary>
    /// <param name="result">What its blueprint makes.</param>
    /// <param name="reach">How far from the object the hero may stand.</param>
    /// <param name="isBuilt">The mechanism is a kit, which the builder names and loads.</param>
    public static MechanismTrigger Mechanism(this SceneObject spot, string uniqueName, ItemName result, float reach = 2, bool isBuilt = false)
    {
        if (isBuilt) Usable(spot, "Verb/WorkAt", ItemManager.database[result].nameKeyLocalize, reach);
        else Usable(spot, uniqueName[^1] > '1' ? "Verb/Improve" : "Verb/Repair", "Mechanism/" + uniqueName[..uniqueName.IndexOf(' ')], reach);
        var category = ItemManager.database.Crafting(BlueprintCategory.Mechanism)!;
        return spot.Add<MechanismTrigger>(mechanism =>
        {
            mechanism.uniqueName = uniqueName;
            mechanism.level = isBuilt ? Level.None : (Level)(uniqueName[^1] - '0');
            mechanism.craftingCategory = category;
            mechanism.mechanismBlueprint = category.blueprints.Single(blueprint => blueprint.resultItems[0].item.ID == (uint)result);
            mechanism.loadsItself = !isBuilt;
        });
    }

    /// <summary>Gives a vehicle its window, and the mechanisms of its stages.</summary>
    /// <param name="looks">For the first and the second upgrade of the quad bike, what is added to the model.</param>
    public static void Boardable(this SceneObject vehicle, Transport kind, params SceneObject[] looks)
    {
        bool isBoat = kind == Transport.Boat;
        float reach = isBoat ? 3.4f : 2;
        var own = new SceneObject(isBoat ? "Boat" : "ATV", vehicle);
        Usable(own, "Verb/Use", "Mechanism/" + own.Name, reach);
        var trigger = own.Add<TransportTrigger>(transport =>
        {
            transport.uniqueName = isBoat ? TransportTrigger.BoatName : TransportTrigger.AtvName;
            transport.transport = kind;
            transport.craftingCategory = ItemManager.database.Crafting(BlueprintCategory.Transport)!;
            transport.loadsItself = true;
        });
        if (isBoat) Stage(MechanismTrigger.Boat + 1, ItemName.Mechanism_BoatTier1);
        trigger.upgradeTrigger1 = isBoat ? Stage(MechanismTrigger.Boat + 2, ItemName.Mechanism_BoatTier2)
            : Stage(MechanismTrigger.AtvUpgrade + 1, ItemName.Mechanism_ATVUpgradeTier1, looks[0]);
        trigger.upgradeTrigger2 = isBoat ? Stage(MechanismTrigger.Boat + 3, ItemName.Mechanism_BoatTier3)
            : Stage(MechanismTrigger.AtvUpgrade + 2, ItemName.Mechanism_ATVUpgradeTier2, looks[1]);

        SceneObject Stage(string name, ItemName result, params SceneObject[] added)
        {
            var stage = new SceneObject(name, vehicle).Mechanism(name, result, reach);
            stage.transportTrigger = own;
            stage.objectShow = added;
            return stage.Object;
        }
    }

    /// <summary>Using it uses its trigger, and so opens the window of what stands beside that.</summary>
    public static T Opens<T>(this SceneObject spot, string verb, string name, float reach) where T : InteractionObject, new()
    {
        spot.Add<Trigger>();
        new SceneObject("Range", spot).Add<TriggerRangeHandler>();
        return spot.Add<T>(use =>
        {
            use.MaximumInteractionDistance = reach;
            use.ObjectVerb = verb;
            use.ObjectName = name;
        });
    }

    private static void Usable(SceneObject spot, string verb, string name, float reach)
    {
        spot.Add<ObjectSaverLoader>();
        spot.Add<ResourceController>(mark => mark.outlined = spot.Parent ?? spot);
        spot.Opens<CraftObject>(verb, name, reach);
    }
}
