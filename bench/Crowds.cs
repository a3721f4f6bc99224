/*
 * Puts the hero before each thing he can use, from up to eight sides, and prints where his target
 * is another thing, nothing, or the right thing through a wall. Print turns the words into scenes
 * or quest steps and enters each one. PrintAll then does the trying, and Count adds up what went
 * wrong. In a scene all usable things are tried, in a quest step only those that are errands.
 */
using Tavrel.Content;
using Tavrel.Content.Quests;

namespace Tavrel.Bench;

/// <summary>Where the use key would take something else than what the hero stands at and looks at, or something behind a wall.</summary>
internal static class Crowds
{
    private const int Sides = 8;
    private const float OverFurniture = 1.6f;

    private static readonly NavPath path = new();

    public static void Print(string[] words)
    {
        GameContent.Register();
        string[] all = words switch
        {
            [] => [.. GameManager.Scenes.Values.Distinct()],
            ["quests"] => [.. QuestDatabase.Registered.SelectMany(static database => database.Quests).Select(static quest => quest.Id)],
            _ => words,
        };
        foreach (string word in all)
        {
            // Registered again in each round, so that the quest is looked up in registered content
            // whatever the last place left behind.
            GameContent.Register();
            if (QuestDatabase.FindAnywhere(word) is not { } quest)
            {
                PlaceSheets.Enter(word);
                PrintAll(word, static _ => true);
                continue;
            }
            // Read into an array before the first place is entered. Only objectives that name a
            // place can be tried.
            var steps = quest.Nodes.Where(static node => node is { Objective: Objective, Place: not null }).Select(static node => (node.Id, Place: node.Place!)).ToArray();
            foreach (var (step, place) in steps)
            {
                PlaceSheets.Enter(place, () => PlaceSheets.ComeTo(word, step));
                PrintAll($"{word} {step} in {place}", static thing => thing.IsErrand);
            }
        }
    }

    private static void PrintAll(string title, Predicate<InteractionObject> isAskedFor)
    {
        if (LocationSettings.Instance is not { } settings || PlayerMainCharacterController.Instance is not { } hero) return;
        // Enemies, exits and ways onward are switched off, so that they do not disturb the hero
        // while he is set down all over the place.
        foreach (var other in World.FindAll<EnemyCharacterController>()) other.Object.SetActive(false);
        foreach (var exit in World.FindAll<LocationExit>()) exit.Object.SetActive(false);
        foreach (var way in World.FindAll<LocationTransition>()) way.Object.SetActive(false);
        var home = hero.Position;
        for (int frame = 0; frame < 100; frame++) World.Advance(0.1f);
        foreach (var thing in settings.Interactables.FindAll(thing => thing.CanInteract && !thing.IsGathered && isAskedFor(thing)))
        {
            int tried = 0;
            Dictionary<string, int> others = [];
            for (int side = 0; side < Sides; side++)
            {
                // Time passes between the tries, so the thing may be gone by now, even before its
                // first side.
                if (thing.OrNone() is null) break;
                var middle = thing.GetObjectPoint.Position;
                // Just inside the reach, but at least 0.2 m beyond the nearest distance allowed:
                // 0.5 to 2 gives 1.7, and 1 to 1.2 gives 1.2.
                float apart = MathF.Max(thing.MinimumInteractionDistance + 0.2f, thing.MaximumInteractionDistance - 0.3f);
                // A thing with points of its own is tried from those, at most eight; others from a
                // ring in steps of 45 degrees.
                var place = thing.InteractionPosition.Length > side ? thing.InteractionPosition[side].InteractionPosition.Position
                    : middle + Vector3.Transform(Vector3.UnitZ * apart, Euler.Of(side * 360 / Sides));
                if (thing.InteractionPosition.Length > 0 && side >= thing.InteractionPosition.Length) break;
                // A side without walkable ground within 0.4 m, or without a way from where the
                // hero began, is passed over and does not count as tried.
                if (!NavQuery.Nearest(place, 0.4f, out place) || !NavQuery.Find(home, place, path)) continue;
                Walks.Free(hero);
                hero.navAgent.Warp(place);
                hero.Object.Rotation = Euler.Of(Euler.Yaw(middle - place));
                for (int frame = 0; frame < 12; frame++) World.Advance(0.05f);
                tried++;
                var target = hero.interactionTarget.OrNone()?.Get<InteractionObject>();
                if (target == thing)
                {
                    var line = (middle - hero.Position) with { Y = 0 };
                    // The ray runs level at 1.6 m above the hero's position, so lower furniture is
                    // no wall, nor is an object that is part of the thing or contains it. The test
                    // of the length keeps Normalize from a line of almost nothing.
                    if (thing.InteractionPosition.Length == 0 && line.Length() > 0.1f
                        && PhysicsQuery.Ray(hero.Position + Vector3.UnitY * OverFurniture, Vector3.Normalize(line), line.Length(), out var wall)
                        && !wall.Object.IsWithin(thing.Object) && !thing.Object.IsWithin(wall.Object)) Count(others, $"itself through {wall.Object.Name}");
                    continue;
                }
                Count(others, target == null ? "nothing" : $"{target.Prompt} {Vector3.Distance(target.Position, middle):0.0} m away");
            }
            if (others.Count > 0)
                Console.WriteLine($"{title}: {thing.Prompt} ({thing.Position.X:0.0}, {thing.Position.Z:0.0}): of {tried}, "
                    + string.Join("; ", others.Select(static other => $"{other.Value} take {other.Key}")));
        }
    }

    private static void Count(Dictionary<string, int> counts, string word) => counts[word] = counts.GetValueOrDefault(word) + 1;
}
