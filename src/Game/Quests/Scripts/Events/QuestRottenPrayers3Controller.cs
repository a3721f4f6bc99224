using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>A ritual that keeps calling the dead for as long as the quest's node "KilledAll" is active.</summary>
public sealed class QuestRottenPrayers3Controller : QuestScript
{
    private const string Node = "KilledAll";
    private const float FloorWithin = 5;

    /// <summary>The quest's id.</summary>
    public string QuestID = "";

    /// <summary>The name that marks the dead who were called.</summary>
    public string QuestName = "";

    public SceneObject? KadavrSpawnPosition, Effects;

    /// <summary>Of those whose level is above the hero's, the last is taken.</summary>
    public List<SpawnPrefab> SpawnPrefabArray = [];

    /// <summary>Seconds between two calls.</summary>
    public float delay = 8;

    /// <summary>Seconds for which the camera looks at the ritual.</summary>
    public float delayZoomCamera = 2;

    /// <summary>The most who stand at once.</summary>
    public int countSpawn = 2;

    private bool isSpawning;

    public string? GetCurrentPrefab() => SpawnPrefabArray.FindLast(entry => entry.HeroLVL > GameManager.Instance!.LVL)?.Prefab;

    public void FindCultists() => QuestBus.Send(this, QuestID + ":FindCultists");

    public void StartSpawn()
    {
        if (!isSpawning) CheckNode();
    }

    public void ZoomCamera()
    {
        if (CameraController.Instance is not { } camera || Effects == null) return;
        camera.target = Effects;
        camera.offset *= 2;
        After(delayZoomCamera, () =>
        {
            camera.target = PlayerMainCharacterController.Instance?.Object;
            camera.offset /= 2;
        });
    }

    protected override void Describe()
    {
        AtStart.If(Journal(QuestID).Active).Show(Effects).Do(StartSpawn);
        OnHeroEnter.If(Journal(QuestID).At("FindCultists")).Do(FindCultists).Do(ZoomCamera);
        On(QuestID, "StartSpawn").Do(StartSpawn);
    }

    private void CheckNode()
    {
        var state = Journal(QuestID).Copy?.GetNode(Node)?.State;
        isSpawning = state == QuestNodeState.Active;
        if (state == QuestNodeState.True) Effects.OrNone()?.SetActive(false);
        if (!isSpawning) return;
        SpawnKadavr();
        After(delay, CheckNode);
    }

    private void SpawnKadavr()
    {
        int standing = LocationSettings.Instance!.EnemyBaseControllers.OfType<EnemyCharacterController>()
            .Count(enemy => enemy != null && enemy is { QuestEnemy: true, IsDead: false } && enemy.QuestName == QuestName);
        if (standing >= countSpawn || KadavrSpawnPosition == null) return;
        if (!NavQuery.Nearest(KadavrSpawnPosition.Position, FloorWithin, out var place, NavQuery.Walkable)) return;
        Catalogue.Template(GetCurrentPrefab())?.Copy(place, Quaternion.Identity, null, made =>
        {
            var enemy = made.Need<EnemyCharacterController>();
            enemy.QuestEnemy = true;
            enemy.QuestName = QuestName;
        }).Need<EnemyCharacterController>().movementController?.HeroSpotted();
    }
}
