namespace Tavrel.Content.Check;

/// <summary>
/// Both keys take the nearest. So no animal grazes among those whom the hero fights or creeps up to, and beside somebody who can be talked to there
/// is nothing else to use.
/// </summary>
public sealed class EveryTargetStandsClear : Rule
{
    /// <summary>Between where animals and where enemies may stand.</summary>
    private const float FromAnimals = 3;

    /// <summary>Whoever stands a step before somebody is then nearer to him than to anything else.</summary>
    private const float FromThings = 1.8f;

    /// <summary>The bed that he lies on, and the lock of his cage.</summary>
    private const float HisOwn = 0.6f;

    public override IEnumerable<Fault> Check()
    {
        foreach (var place in Atlas.Places)
        {
            string scene = GameManager.Scenes[place.Scene];
            var plan = place.HasPlan ? Catalogue.Template(SpawnPlan.Keys(place.Scene)[^1].spawnSettingsResources)!.Need<LocationSpawnSettings>() : null;
            Enter(scene);
            foreach (string fault in Mixed(plan?.settingsEnemy ?? []).Concat(Crowded(plan?.pointsBoxes ?? [])).Distinct())
                yield return Fault.InScene(scene, fault);
        }
    }

    private static IEnumerable<string> Mixed(EnemySpawnSetting[] plan)
    {
        var foes = plan.ToLookup(foe => Catalogue.Template(foe.template)!.Get<FaunaCharacterController>() != null);
        foreach (var animal in foes[true])
            foreach (var foe in foes[false])
                if (Gap(animal.centerPoint!, foe.centerPoint!) < FromAnimals)
                    yield return $"{animal.template} around {Ground(animal.centerPoint!.Position)} stands in the way of {foe.template} around {Ground(foe.centerPoint!.Position)}";
    }

    private static IEnumerable<string> Crowded(SpawnPoint[] shelves)
    {
        var usable = World.FindAll<InteractionObject>(inactiveToo: true);
        var people = usable.OfType<NPC_InteractionObject>().Select(person => (Name: person.Object.Name, person.Position))
            .Concat(QuestBook.Stories.SelectMany(story => story.Things).OfType<QuestPerson>().Where(person => person.Spot is { IsFixed: true, IsHere: true })
                .Select(person => (Name: person.Key, Position: person.Spot.Find() ?? default)));
        var things = usable.Where(IsFurniture).Select(thing => (Name: thing.Prompt, thing.Position))
            .Concat(shelves.Select(shelf => (Name: "a shelf", shelf.Position))).ToList();
        foreach (var person in people)
            foreach (var thing in things)
                if (Vector2.Distance(Ground(person.Position), Ground(thing.Position)) is var apart && apart is > HisOwn and < FromThings)
                    yield return $"{person.Name} at {Ground(person.Position)} stands {apart:0.0} m from \"{thing.Name}\" at {Ground(thing.Position)}";
    }

    /// <summary>What stands there to be searched, worked at, read or looked at, whoever comes.</summary>
    private static bool IsFurniture(InteractionObject thing) => thing switch
    {
        MonsterLootObject => false,
        ContainerObject or BenchObject or Callboard_IteractionObject or LetterObject or SimpleInteractionObject => thing.CanInteract,
        _ => false,
    };

    /// <summary>Between two squares.</summary>
    private static float Gap(SpawnPoint one, SpawnPoint other)
    {
        var apart = Vector2.Abs(Ground(one.Position) - Ground(other.Position)) - new Vector2(one.radius + other.radius);
        return Vector2.Max(apart, default).Length();
    }

    private static Vector2 Ground(Vector3 at) => new(at.X, at.Z);
}
