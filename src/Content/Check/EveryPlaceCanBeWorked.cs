namespace Tavrel.Content.Check;

/// <summary>
/// Lays out each place that begins anew, for heroes of all grades and with several throws of the dice. It must hold something to search,
/// to gather and to fight, and the hero must be able to walk to all of it.
/// </summary>
public sealed class EveryPlaceCanBeWorked : Rule
{
    public override IEnumerable<Fault> Check()
    {
        string[] scenes = [.. GlobalSettingsLocations.Instance!.locationsAfterMoving.Select(setting => GameManager.Scenes[setting.nameScene])];
        foreach (string scene in scenes)
            foreach (int level in (int[])[1, 4, 6, 13, 60])
                foreach (string error in Errors(() => Visit(scene, level))) yield return Fault.Of($"at level {level}, {error}", scene);
    }

    private static void Visit(string scene, int level)
    {
        Enter(scene, seed: level, prepare: () => PlayerPrefsExtend.SetFloat("LVL", level));
        var place = LocationSettings.Instance!;
        if (!place.Interactables.Exists(thing => thing is ContainerObject)) Log.Error("there is nothing to search");
        if (!place.Interactables.Exists(thing => thing is ResourceInteractionObject)) Log.Error("there is nothing to gather");
        if (place.EnemyBaseControllers.Count < 3) Log.Error("there is hardly anybody at work");
        if (World.FindAll<EnemyCharacterController>().DistinctBy(enemy => enemy.LocalizationNameKey).Count() < 3)
            Log.Error("there are fewer than three kinds of enemy");
        foreach (var door in World.FindAll<NavGate>()) door.Enabled = false;
        place.TestOfInteraction();
    }
}
