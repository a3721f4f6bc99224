namespace Tavrel.Content.Quests;

/// <summary>A suitcase of the hero's flight that turns up where he works.</summary>
internal static class LostLuggage
{
    private const float Height = 5;

    /// <summary>Metres round it without a bush or a young tree.</summary>
    private const float Room = 1.3f;

    /// <summary>Towards the camera, where no tree hides it.</summary>
    private static readonly Vector3[] beside =
        [new(1.5f, 0, -1.2f), new(0.4f, 0, -1.9f), new(1.9f, 0, -0.1f), new(-0.9f, 0, -1.7f), new(1.5f, 0, 1.2f), new(-1.9f, 0, -0.4f), new(0, 0, 1.9f)];

    /// <summary>Out of a tree, to land beside the hero.</summary>
    public static void Falls(params ReadOnlySpan<ItemSet> items)
    {
        if (PlayerMainCharacterController.Instance is { } hero && Put(hero.Position, items) is { } suitcase) Flung.Drop(suitcase, Height);
    }

    /// <summary>Out of something that he has built, to land beside that.</summary>
    public static void ComesOutOf(ItemName piece, params ReadOnlySpan<ItemSet> items)
    {
        if (BuildingAssistant.Instance?.buildedItemsGO.FindLast(built => built.buildingItem.BuildingInventoryItem.resultItem?.ID == (uint)piece)
            is not { buildingItemGO.Position: var source } || Put(source, items) is not { } suitcase) return;
        suitcase.Add<Flung>(flight => (flight.From, flight.Seconds, flight.LandsInWater) = (source - suitcase.Position, 1, suitcase.Position.Y < Terrain.WaterLevel));
        CameraController.Instance?.Witness(suitcase.Position);
    }

    private static SceneObject? Put(Vector3 beside, ReadOnlySpan<ItemSet> items)
    {
        if (PlaceBeside(beside) is not { } place) return null;
        var suitcase = Catalogue.Template(Containers.Suitcase)!.Copy(place, Euler.Of(160));
        suitcase.Need<LocationSavingObject>().AssingID();
        foreach (var set in items) suitcase.Need<BoxTrigger>().FillUpTo(set);
        return suitcase;
    }

    private static Vector3? PlaceBeside(Vector3 thing)
    {
        var plants = World.FindAll<Prop>().FindAll(prop => prop.Model is { Shade: > 0 } && Vector3.Distance(prop.Position, thing) < 5);
        Vector3? first = null;
        foreach (var way in beside)
        {
            if (!NavQuery.Nearest(thing + way, 3, out var place)) continue;
            if (!plants.Exists(plant => Vector3.Distance(plant.Position, place) < Room)) return place;
            first ??= place;
        }
        return first;
    }
}
