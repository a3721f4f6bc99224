namespace Tavrel.Game.Locations;

/// <summary>Checks a place for whoever builds it.</summary>
public sealed partial class LocationSettings
{
    /// <summary>Logs an error for each thing that the hero can't walk to, from where he is or from another floor.</summary>
    public void TestOfInteraction()
    {
        if (Traveller.Hero is not { } hero) return;
        var path = new NavPath();
        Vector3[] floors = [hero.Position, .. World.FindAll<ShiftHeroPosition>(inactiveToo: true).Select(way => way.appearPosition.Position)];
        foreach (var thing in Interactables)
        {
            var stands = thing.InteractionPosition.Select(point => point.InteractionPosition.Position).DefaultIfEmpty(thing.GetObjectPoint.Position);
            if (stands.Any(stand =>
                NavQuery.Nearest(stand, thing.MaximumInteractionDistance, out var place)
                && Array.Exists(floors, from => NavQuery.Find(from, place, path))))
                Log.Info($"{thing.Name} is {path.Status}");
            else Log.Error($"{thing.Name} is False: the hero can't get to {thing.Position.X:0.#}, {thing.Position.Z:0.#}");
        }
    }
}
