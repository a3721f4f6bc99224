namespace Tavrel.Content.Tutorial;

/// <summary>What lies in the open place to which the arrow can lead.</summary>
internal static class Targets
{
    /// <summary>Where the things lie with which the hero has died, until he has looked at them.</summary>
    public static Vector3? Remains => LocationSettings.Instance!.Interactables.Find(static thing => thing is ContainerObject { IsCheked: false }
        && thing.Object.Get<LocationSavingObject>()?.namePrefab == LocationManager.CorpseKey)?.Position;

    public static Vector3? BoxWithRoom =>
        HomeStock.WholeBoxes.Where(static box => box.items.Count(static item => item != null) < box.BoxSize).MinBy(static box => Away(box.Position))?.Position;

    /// <summary>What stands or grows there.</summary>
    public static string? NameAt(Vector3 place)
    {
        const float OneThing = 1.5f;
        return LocationSettings.Instance!.Interactables.Where(thing => thing != null && thing.Title != null && Vector3.Distance(thing.Position, place) < OneThing)
            .MinBy(thing => Vector3.Distance(thing.Position, place))?.Title;
    }

    /// <summary>Metres from the hero.</summary>
    public static float Away(Vector3 place) => Vector3.Distance(place, PlayerMainCharacterController.Instance!.Position);

    /// <summary>Metres that he walks there.</summary>
    public static float Walk(Vector3 place) =>
        PlayerMainCharacterController.Instance is { } hero ? NavQuery.Distance(hero.Position, place, hero.navAgent.Areas) : 0;

    /// <summary>Never a charge that has been lit.</summary>
    public static Vector3? Of(Objective objective)
    {
        if (objective.HasToWait || objective is Objective.Use { Thing.Interaction: ExplosiveObject { IsUntouched: false } }) return null;
        foreach (var (item, box) in objective.Errands)
            if (QuestStage.WhereItLies(item, box) is { } errand) return errand; // he is told to do that first
        return objective.Target;
    }

    /// <summary>Whoever stands behind a counter, or on a ladder, is talked to from before it.</summary>
    public static Vector3 Before(Vector3 place)
    {
        const float TheSame = 0.6f;
        foreach (var thing in LocationSettings.Instance!.Interactables)
            if (thing != null && thing.ObjectPoint.OrNone() is { } point && Vector3.Distance(thing.Position, place) < TheSame) return point.Position;
        return place;
    }
}
