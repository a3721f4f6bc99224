namespace Tavrel.Content.Quests;

/// <summary>A suitcase of the hero's flight that comes out of a tree, and lands beside him.</summary>
internal static class LostLuggage
{
    private const float Height = 5;

    /// <summary>Metres round it without a bush or a young tree.</summary>
    private const float Room = 1.3f;

    /// <summary>Towards the camera, where no tree hides it.</summary>
    private static readonly Vector3[] beside =
        [new(1.5f, 0, -1.2f), new(0.4f, 0, -1.9f), new(1.9f, 0, -0.1f), new(-0.9f, 0, -1.7f), new(1.5f, 0, 1.2f), new(-1.9f, 0, -0.4f), new(0, 0, 1.9f)];

    public static void Falls(params ReadOnlySpan<ItemSet> items)
    {
        if (PlayerMainCharacterController.Instance is not { } hero || PlaceBeside(hero.Position) is not { } place) return;
        var suitcase = Catalogue.Template(Containers.Suitcase)!.Copy(place, Euler.Of(160));
        suitcase.Need<LocationSavingObject>().AssingID();
        foreach (var set in items) suitcase.Need<BoxTrigger>().FillUpTo(set);
        Flung.Drop(suitcase, Height);
    }

    private static Vector3? PlaceBeside(Vector3 hero)
    {
        var plants = World.FindAll<Prop>().FindAll(prop => prop.Model is { Shade: > 0 } && Vector3.Distance(prop.Position, hero) < 5);
        Vector3? first = null;
        foreach (var way in beside)
        {
            if (!NavQuery.Nearest(hero + way, 3, out var place)) continue;
            if (!plants.Exists(plant => Vector3.Distance(plant.Position, place) < Room)) return place;
            first ??= place;
        }
        return first;
    }
}
