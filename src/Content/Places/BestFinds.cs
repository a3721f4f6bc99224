namespace Tavrel.Content.Places;

/// <summary>What makes the far or guarded corner of a place worth going to. The card of the place speaks of it.</summary>
internal static class BestFinds
{
    /// <summary>A box with this one piece. For somebody who has one already, it is a box like others of its kind.</summary>
    /// <param name="name">By which the place remembers it. Its terms are ObjectName/ and BoxTitle/ and this.</param>
    /// <param name="provisions">What its owner lived on. There are two of it.</param>
    public static void BestFind(this Site site, string container, float x, float z, float turn, string name, ItemName piece, ItemName provisions, int tier)
    {
        var box = site.Container(container, x, z, name, turn, tier).Called(name);
        box.Treasures((piece, 1), (provisions, 2));
    }

    /// <param name="name">Its terms are ObjectName/ and BoxTitle/ and this.</param>
    public static SceneObject Called(this SceneObject box, string name)
    {
        foreach (var part in box.GetAllInChildren<InteractionObject>()) part.ObjectName = "ObjectName/" + name;
        box.GetInChildren<BoxTrigger>()!.Title = "BoxTitle/" + name;
        return box;
    }

    /// <summary>As before, in something that is no box. Nobody else looks there.</summary>
    /// <param name="reach">Metres from its middle.</param>
    public static void Conceals(this SceneObject thing, string name, ItemName piece, ItemName provisions, float reach)
    {
        var contents = Containers.Contents(name, "Oddments").Fix(thing, default, 0, name);
        contents.Scale = Vector3.One; // the reach is in metres, whatever size the thing has
        contents.Need<ContainerObject>().MaximumInteractionDistance = reach;
        contents.Need<ResourceController>().outlined = thing;
        contents.Treasures((piece, 1), (provisions, 2));
    }

    /// <summary>The first of these is what it is all about. Whoever has one finds what others of its kind hold.</summary>
    public static void Treasures(this SceneObject box, params (ItemName Item, uint Amount)[] things)
    {
        if (!IsOwned(things[0].Item)) box.Holding(things).GetInChildren<BoxInit>()!.Object.Add<LiesInOlderPlaces>();
    }

    /// <summary>Carried, worn, or kept at home.</summary>
    public static bool IsOwned(ItemName piece) => QuestItems.Count((int)piece, withHome: true) + InventoryManager.CountInUse((uint)piece) > 0;

    /// <summary>Whoever knows the place from before it had a treasure finds that too, unless he has already looked into the box.</summary>
    private sealed class LiesInOlderPlaces : Component
    {
        protected override void Started()
        {
            if (Object.Need<BoxInit>() is { isInitialized: false, itemsArray: var things } && Object.Need<ContainerObject>() is { IsCheked: false, IsSpent: false })
                Object.Add<BoxInitReplace>(visit => visit.itemsArray = things);
        }
    }
}
