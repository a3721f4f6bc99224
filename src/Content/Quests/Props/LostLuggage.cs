namespace Tavrel.Content.Quests;

/// <summary>A suitcase of the hero's flight that comes out of a tree, and lands beside him.</summary>
internal static class LostLuggage
{
    private const float Height = 5;

    /// <summary>Towards the camera, where no tree hides it.</summary>
    private static readonly Vector3 beside = new(1.5f, 0, -1.2f);

    public static void Falls(params ReadOnlySpan<ItemSet> items)
    {
        if (PlayerMainCharacterController.Instance is not { } hero || !NavQuery.Nearest(hero.Position + beside, 3, out var place)) return;
        var suitcase = Catalogue.Template(Containers.Suitcase)!.Copy(place, Euler.Of(160));
        suitcase.Need<LocationSavingObject>().AssingID();
        foreach (var set in items) suitcase.Need<BoxTrigger>().FillUpTo(set);
        Flung.Drop(suitcase, Height);
    }
}
