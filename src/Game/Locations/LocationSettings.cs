using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Locations;

/// <summary>What a place knows of those in it, and where the hero arrives. Each place has one.</summary>
public sealed partial class LocationSettings : Component
{
    private const float SecondsUntilExitsWork = 0.5f;

    private static readonly InstanceHolder<LocationSettings> only = new();

    /// <summary>None outside of places, as on the map.</summary>
    public static LocationSettings? Instance => only.Value;

    /// <summary>Whether the hero may come here with a vehicle.</summary>
    public bool CanArrive;
    public SceneObject? PlayerSpawnPosition, PlayerSpawnLookAt;
    public List<PlayerSpawnPositionData> QuestSpawnPositions = [];

    /// <summary>Where he comes out of a part of this place. The way out sets it.</summary>
    public SceneObject? BunkerEnterPosition;

    /// <summary>Where he comes to himself after his death.</summary>
    public SceneObject? ReanimatePosition;

    /// <summary>Added to the armour of all enemies here.</summary>
    public int EnemyArmorChange;
    public SceneName sceneName;
    public List<TransportSettigns> TransportTypes = [];

    /// <summary>All that the hero can use here. They come and go by themselves.</summary>
    public readonly List<InteractionObject> Interactables = [];

    /// <summary>The living hostile characters, in the order in which they came.</summary>
    public readonly List<BaseCharacterController> EnemyBaseControllers = [];

    /// <summary>Those who have fallen while the hero was here.</summary>
    public readonly List<RagdollDie> Fallen = [];

    /// <summary>How many of them must still fall before the place counts as cleared. Harmless animals may go on living, and so may plants and guns.</summary>
    public int EnemiesLeft => EnemyBaseControllers.Count(static one => one is EnemyCharacterController { IsDead: false });

    public PlaceStrength StrengthLeft => PlaceStrength.Of(EnemyBaseControllers.OfType<EnemyCharacterController>().Where(static one => !one.IsDead)
        .Select(static one => (one.HitDamage, one.LocalizationNameKey)));

    /// <summary>The hero's companions, whom enemies may hunt.</summary>
    public readonly List<BaseCharacterController> AlliesBaseControllers = [];

    protected override void Created()
    {
        if (Instance is { } other && !ReferenceEquals(other, this)) other.Destroy();
        only.Value = this;
        AlchimistQuestController.Instance?.LocationSettings(this);
        if (World.Find<SpawnNearPortalFX>() is { } portal) portal.PortalFxOn();
        else SpawnNearPortalFX.IsAwaited = false; // the game has ended on the way to the other portal
        PlayerChangePosition(isExitinigBunkerOption: false);
    }

    protected override void Destroyed()
    {
        if (ReferenceEquals(Instance, this)) only.Value = null;
    }

    /// <summary>
    /// Puts the hero where he arrives, and lets the exits work soon after. Whoever comes out of a part of this place waits
    /// until the way out has told where it is, and calls this with true.
    /// </summary>
    public void PlayerChangePosition(bool isExitinigBunkerOption)
    {
        if (Traveller.Hero != null && LocationManager.Instance is not { setHeroPosition: true }) PlaceHero(isExitinigBunkerOption);
        PlayerPrefsExtend.DeleteKey(RoadKey); // it counts once, wherever he has come in
        StartRoutine(ActiveLocationExit_Coroutine());
    }

    private void PlaceHero(bool isExitinigBunkerOption)
    {
        if (GetPlayerQuestSpawnPositionDataIfExist() is { PlayerSpawnPosition: { IsDestroyed: false } questPoint } quest)
        {
            MovePlayerToGivenPosition(questPoint, quest.PlayerSpawnLookAt);
            return;
        }

        bool comesFromWithin = PlayerPrefsX.GetBool("BunkerEnter");
        if (comesFromWithin && !isExitinigBunkerOption) return;
        if (comesFromWithin && BunkerEnterPosition.OrNone() is { } wayOut) MovePlayerToGivenPosition(wayOut, null);
        else if (!SpawnNearPortalFX.IsAwaited && Doorstep is { } doorstep)
            MovePlayerToGivenPosition(doorstep, null);
        else if (PlayerSpawnPosition.OrNone() is { } start) MovePlayerToGivenPosition(start, PlayerSpawnLookAt);
    }

    /// <summary>The first active quest of the journal that begins at a point of its own.</summary>
    public PlayerSpawnPositionData? GetPlayerQuestSpawnPositionDataIfExist()
    {
        if (QuestSpawnPositions.Count == 0) return null;
        foreach (string quest in LocationManager.ActiveQuests())
            if (QuestSpawnPositions.Find(data => data.QuestName == quest) is { } found) return found;
        return null;
    }

    public void MovePlayerToGivenPosition(SceneObject spawnPositionTransform, SceneObject? lookAtTransform)
    {
        Traveller.CheckArrival();
        if (Traveller.IsArriving) return;
        NavQuery.Nearest(spawnPositionTransform.Position, 2, out var place, NavQuery.Walkable);
        Traveller.Place(place, lookAtTransform);
    }

    /// <summary>The hero doesn't leave by the door through which he is still coming in.</summary>
    public IEnumerator<Wait> ActiveLocationExit_Coroutine()
    {
        yield return Wait.RealSeconds(SecondsUntilExitsWork);
        LocationExit.IsWork = true;
    }
}
