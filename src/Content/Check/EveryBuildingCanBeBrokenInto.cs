namespace Tavrel.Content.Check;

/// <summary>Builds each step file. Wall by wall the hero must get to all its furniture, and out of every prison.</summary>
public sealed class EveryBuildingCanBeBrokenInto : Rule
{
    public override IEnumerable<Fault> Check()
    {
        var buildings = LocationNumberHandler.Numbers.Take(RaidParts.Stores)
            .Select(number => (Scene: SceneName.TipOffFromRaiders, Key: NeighborLocationFromRaiders.NumberKey, Number: number))
            .Concat(PrisonLocationNumberHandler.Numbers.Select(number => (SceneName.Prison, PrisonLocationBehaviour.OldNumberKey, number)));
        foreach (var (scene, key, number) in buildings)
            foreach (string error in Errors(() => Visit(scene, key, number))) yield return Fault.Of($"building {number}: {error}", $"{scene}");
    }

    private static void Visit(SceneName scene, string key, int number)
    {
        Enter(GameManager.Scenes[scene], prepare: () => PlayerPrefsExtend.SetInt(key, number));
        var hero = PlayerMainCharacterController.Instance!.Position;
        var parts = World.FindAll<RaidBreakableObject>();
        if (!parts.Exists(part => part is RaidBenchObject)) Log.Error("there is nothing to take");
        if (parts.Exists(part => part.interactionType == InteractionType.WreckingInterior && CanReach(hero, part))
            && scene != SceneName.Prison) Log.Error("furniture stands in the open");

        // With the plainest iron tool, which is what a prisoner finds.
        while (parts.FindAll(part => !part.IsBroken && part.GetRequiredInstruments.Contains(RequiredInstrument.IronAxe) && CanReach(hero, part))
               is { Count: > 0 } reached)
        {
            foreach (var part in reached)
            {
                part.Noise = 0;
                while (!part.IsBroken) part.ApplyInteraction();
            }
            NavQuery.Refresh();
        }
        foreach (var part in parts.Where(part => !part.IsBroken && part.interactionType == InteractionType.WreckingInterior))
            Log.Error($"{part.Name} can't be reached");
        if (RoofManagerBehaviour.instance!.Standing.Count > 0) Log.Error("a roof stays on");
    }

    private static bool CanReach(Vector3 hero, InteractionObject part) =>
        part.InteractionPosition.Length == 0 ? Leads(hero, part.Position, part.MaximumInteractionDistance)
            : Array.Exists(part.InteractionPosition, point => Leads(hero, point.InteractionPosition.Position, 0.05f));

    private static bool Leads(Vector3 from, Vector3 to, float near)
    {
        var way = new NavPath();
        return NavQuery.Nearest(to, near, out var place) && NavQuery.Find(from, place, way) && way.Status == NavPathStatus.Complete;
    }
}
