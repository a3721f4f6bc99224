/*
 * Enters raid buildings one after another, with the saved number, step or state set beforehand,
 * and plays the break-in without any plan. BreakIn breaks whatever the hero can walk to, looks
 * again at what that has opened, and goes on until nothing more gives way. Check chooses the
 * buildings, Visit turns the errors that BreakIn logs into faults that name the building, and
 * CanReach and Leads ask the navigation whether the hero gets to a part.
 */
namespace Tavrel.Content.Check;

/// <summary>Builds each step file. Wall by wall the hero must get to all its furniture, and out of every prison.</summary>
public sealed class EveryBuildingCanBeBrokenInto : Rule
{
    public override IEnumerable<Fault> Check()
    {
        foreach (int number in LocationNumberHandler.Numbers.Take(RaidParts.Stores))
            foreach (var fault in Visit(SceneName.TipOffFromRaiders, $"store {number}",
                () => PlayerPrefsExtend.SetInt(NeighborLocationFromRaiders.NumberKey, number)))
                yield return fault;
        foreach (int number in PrisonLocationNumberHandler.Numbers)
            foreach (var fault in Visit(SceneName.Prison, $"prison {number}",
                () => PlayerPrefsExtend.SetInt(PrisonLocationBehaviour.OldNumberKey, number)))
                yield return fault;
        foreach (var (house, step) in RaidParts.HouseSteps)
        {
            string letter = $"Tenant/House{house}_{step}";
            if (Translations.Find(letter) is null) yield return Fault.InTexts(letter, "the tenant has nothing to say of his house");
            foreach (var fault in Visit(SceneName.LuckyJoe, $"house {house}, step {step}", () => RaidParts.PrepareHouse(house, step)))
                yield return fault;
        }

        // Stocked, and then looted, which needs walls under certain numbers.
        for (int state = 1; state >= 0; state--)
            foreach (var fault in Visit(SceneName.TheLastShelter, "the shelter",
                () => PlayerPrefsExtend.SetInt(AbandonedBuildingManagerBehaviour.StateKey, state)))
                yield return fault;
    }

    /// <summary>
    /// The callers run through each result in the same turn of the loop that made it, so prepare
    /// sees the right number, even for the shelter's state, a variable that all turns of its loop
    /// share.
    /// </summary>
    private static IEnumerable<Fault> Visit(SceneName scene, string building, Action prepare) =>
        Errors(() => BreakIn(scene, prepare)).Select(error => Fault.Of($"{building}: {error}", $"{scene}"));

    private static void BreakIn(SceneName scene, Action prepare)
    {
        Enter(GameManager.Scenes[scene], prepare: prepare);
        var hero = PlayerMainCharacterController.Instance!.Position;
        var parts = World.FindAll<RaidBreakableObject>();
        if (!parts.Exists(part => part is RaidBenchObject)) Log.Error("there is nothing to take");
        // This has to come before anything is broken, for furniture within reach now has no wall
        // in front of it. Only the stores are held to it.
        if (parts.Exists(part => part.interactionType == InteractionType.WreckingInterior && CanReach(hero, part))
            && scene == SceneName.TipOffFromRaiders) Log.Error("furniture stands in the open");

        // With the plainest iron tool, which is what a prisoner finds.
        while (parts.FindAll(part => !part.IsBroken && part.GetRequiredInstruments.Contains(RequiredInstrument.IronAxe) && CanReach(hero, part))
               is { Count: > 0 } reached)
        {
            foreach (var part in reached)
            {
                part.Noise = 0;
                while (!part.IsBroken) part.ApplyInteraction();
            }
            // Without this the paths would still respect the walls just broken, and the next
            // search would find nothing new.
            NavQuery.Refresh();
        }
        // Walls may stay, furniture may not. This also catches pieces within reach that the iron
        // axe doesn't work on.
        foreach (var part in parts.Where(part => !part.IsBroken && part.interactionType == InteractionType.WreckingInterior))
            Log.Error($"{part.Name} can't be reached");
        if (RoofManagerBehaviour.instance!.Standing.Count > 0) Log.Error("a roof stays on");
    }

    /// <summary>
    /// A part with interaction points needs just one of them reachable, nearly to the spot. A part
    /// without any is reached from as far as its own interaction distance.
    /// </summary>
    private static bool CanReach(Vector3 hero, InteractionObject part) =>
        part.InteractionPosition.Length == 0 ? Leads(hero, part.Position, part.MaximumInteractionDistance)
            : Array.Exists(part.InteractionPosition, point => Leads(hero, point.InteractionPosition.Position, 0.05f));

    /// <summary>
    /// Moves the target to walkable ground no farther off than near. A path that ends part of the
    /// way doesn't count.
    /// </summary>
    private static bool Leads(Vector3 from, Vector3 to, float near)
    {
        var way = new NavPath();
        return NavQuery.Nearest(to, near, out var place) && NavQuery.Find(from, place, way) && way.Status == NavPathStatus.Complete;
    }
}
