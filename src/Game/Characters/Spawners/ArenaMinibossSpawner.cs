using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>Fills an arena that begins anew by the hero's level, unless a quest of the shepherd has a use for it.</summary>
public sealed class ArenaMinibossSpawner : Component
{
    public LocationSpawnSettings? settingsTierT1, settingsTierT2, settingsTierT3, settingsTierT4, settingsTierT5;

    /// <summary>Quest ids.</summary>
    public string[] questsShepherd = [];

    protected override void Started() => StartRoutine(Fill());

    private IEnumerator<Wait> Fill()
    {
        yield return Wait.Frame;
        if (LocationManager.Instance is not { isNew: true } place || questsShepherd.Any(SpawnerQuests.IsActive)) yield break;
        place.GenerateDynamicObjects(GameManager.Instance!.LVL switch
        {
            <= 12 => settingsTierT1, <= 22 => settingsTierT2, <= 32 => settingsTierT3, <= 42 => settingsTierT4, _ => settingsTierT5,
        });
    }
}
