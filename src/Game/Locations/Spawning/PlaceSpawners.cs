using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Locations;

/// <summary>Adds a plan by the hero's level to a fresh place, unless one of the events is running.</summary>
public sealed class GraLocationSpawner : Component
{
    public LocationSpawnSettings? settingsTierT3, settingsTierT4, settingsTierT5;
    public string[] events = [];

    protected override void Started() => After(0, () =>
    {
        bool hasEvent = events.Any(id => MiniQuestsController.Instance?.GetActualQuest(id)?.State == QuestState.Active);
        if (LocationManager.Instance is not { isNew: true } place || hasEvent) return;
        place.GenerateDynamicObjects(GameManager.Instance!.LVL switch { <= 32 => settingsTierT3, <= 42 => settingsTierT4, _ => settingsTierT5 });
    });
}

/// <summary>The enemy beside it hunts the hero after a moment, and is gone at the next visit.</summary>
public sealed class HomesEnemyAggressiveHelper : Component
{
    protected override void Started() => After(3, () =>
    {
        Object.Get<EnemyMovementController>()?.HeroSpotted();
        if (Object.Get<LocationSavingObject>() is not { } saving) return;
        saving.RemoveSavedState();
        Object.Get<LootCharacterController>()?.iSO = null;
        saving.Destroy();
    });
}

/// <summary>Lays letters on some of its points when the hero comes back to a place. The first visit has none.</summary>
public sealed class LetterSpawnController : Component
{
    public const string LetterPrefab = "Resource/Letter";

    public List<SceneObject> LetterSpawnPoints = [];
    public int LetterSpawnCount;

    public void SpawnLetter()
    {
        for (int left = Math.Min(LetterSpawnCount, LetterSpawnPoints.Count); left > 0; left--)
        {
            var point = Chance.Of(LetterSpawnPoints);
            LetterSpawnPoints.Remove(point);
            Catalogue.Make(LetterPrefab, point);
        }
    }

    protected override void Started()
    {
        if (LocationManager.Instance is { isNew: false }) SpawnLetter();
    }
}

public sealed class LetterSpawner : QuestScript
{
    public string QuestMessage = "";
    public SceneObject? letter;

    protected override void Describe() => On(QuestMessage).Show(letter);
}

/// <summary>The hard game has rocks on the road, and a wider way out.</summary>
public sealed class LocationRockInit : Component
{
    public SceneObject? Rocks;
    public SceneObject ExitLocation = null!, ExitLocationLarge = null!;

    protected override void Created()
    {
        if (GameManager.Instance is not { } game) return;
        bool isHard = game.difficulty == DifficultyType.Hard;
        if (!isHard) Rocks?.SetActive(false);
        ExitLocation.SetActive(!isHard);
        ExitLocationLarge.SetActive(isHard);
    }
}
