/*
 * Enters each scene of the catalogue, reports the errors logged on the way, and then inspects the
 * world that is left standing: texts, figures and roads out. The helpers at the end serve the
 * roads, LeadsTo by asking for a walkable path and DistanceTo by measuring to the edge of an exit.
 */
namespace Tavrel.Content.Check;

/// <summary>
/// Loads each scene and lets it run for two seconds. Nothing may go wrong, what it says has to have a text, nobody stands in anybody else, and the hero must
/// not arrive where he leaves again by mistake.
/// </summary>
public sealed class EverySceneLoads : Rule
{
    /// <summary>Metres to the line of a road out.</summary>
    private const float RoomToArrive = 6;

    public override IEnumerable<Fault> Check()
    {
        // Entering a scene must come first in each turn, since all the searches below look at
        // whatever world is loaded.
        foreach (string name in Catalogue.SceneNames.ToArray())
        {
            foreach (string error in Errors(() => Enter(name, frames: 60))) yield return Fault.Of(error, name);
            foreach (var face in World.FindAll<Graphic>(inactiveToo: true))
                if (face.Term is { } term && Translations.Find(term) is null)
                    yield return Fault.InTexts(term, $"{face} in {name} says {term}, which has no text");
            // A slash in the prompt shows that it is still a term and found no translation.
            foreach (var thing in World.FindAll<InteractionObject>(inactiveToo: true))
                if (thing.Prompt.Contains('/')) yield return Fault.InScene(name, $"{thing} has no words for \"{thing.Prompt}\"");
            foreach (var figure in World.FindAll<Creature>())
                if (SeatCheck.IsWithoutSeat(figure)) yield return Fault.InScene(name, $"{figure.Name} at {figure.Position} sits on air");
            foreach (string fault in BodyCheck.Overlaps(World.FindAll<Creature>())) yield return Fault.InScene(name, fault);
            // Both the usual arrival and the road's own return point must keep their distance.
            // Either may be missing.
            foreach (var road in World.FindAll<LocationExit>().Where(static way => OpenMap.IsMap(way.SceneNameTo) || way.mapKey != null))
                foreach (var arrival in new[] { LocationSettings.Instance?.PlayerSpawnPosition, road.returnPoint }.OfType<SceneObject>())
                    if (DistanceTo(road.Object.Need<Collider>(), arrival.Position) is < RoomToArrive and var near)
                        yield return Fault.InScene(name, $"{road.Name} begins {near:0.0} m from {arrival.Name}");
            // Here the way back counts: from the return point the hero must be able to walk to the
            // exit again.
            foreach (var road in World.FindAll<LocationExit>().Where(static way => way.ExitName.Length > 0))
                if (road.returnPoint is { } back && !LeadsTo(back.Position, road.Position))
                    yield return Fault.InScene(name, $"{road.Name} at {road.Position}: whoever comes back by it to {back.Position} is cut off from it");
            // A slash without a space marks a term: "Hints/Rope" is looked up, "3 / 5" is plain
            // text.
            var aside = World.FindAll<Tooltip>(inactiveToo: true).Select(tip => tip.Text).Where(text => text.Contains('/') && !text.Contains(' '));
            foreach (string term in aside)
                if (Translations.Find(term) is null) yield return Fault.InTexts(term, $"a hint in {name} says {term}, which has no text");
        }
    }

    /// <summary>
    /// Both ends may be up to 2 off the walkable ground, as an exit or a return point need not lie
    /// exactly on it.
    /// </summary>
    private static bool LeadsTo(Vector3 from, Vector3 to)
    {
        var way = new NavPath();
        return NavQuery.Nearest(from, 2, out var ground) && NavQuery.Nearest(to, 2, out var end)
            && NavQuery.Find(ground, end, way) && way.Status == NavPathStatus.Complete;
    }

    /// <summary>
    /// Measured on the ground to the edge of the box, and 0 inside it. With the box at X 10 and 4
    /// wide, a spot at X 17 and level with it in Z is 7 - 2 = 5 away, which is too near for an
    /// arrival.
    /// </summary>
    private static float DistanceTo(Collider line, Vector3 spot) =>
        new Vector2(MathF.Max(0, MathF.Abs(spot.X - line.Position.X) - line.Size.X / 2), MathF.Max(0, MathF.Abs(spot.Z - line.Position.Z) - line.Size.Z / 2)).Length();
}
