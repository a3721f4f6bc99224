using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using static Tavrel.Game.Characters.ResourceLocationMiniBossSpawner;

namespace Tavrel.Game.Characters;

/// <summary>How far the defence of an event's place has come, as it is stored in that place's record.</summary>
public sealed class RefWaveData
{
    public const string Key = "EventProgressionData";

    public bool DefendCompleted;
    public int CurrentWave;
    public Tier EventTier = Tier.T1;
}

/// <summary>A hero who comes back to a place that he has defended may find a mini-boss there, once.</summary>
public sealed class EventLocationMiniBossSpawner : Component
{
    private const float StaysAway = 0.4f, FloorWithin = 5;

    /// <summary>The keys of the templates for the event tiers up to T1, for T2, and from T3.</summary>
    public string[] MiniBossPrefabsByTier = [];
    public SceneObject? BossSpawnPosition;

    protected override void Started()
    {
        if (LocationManager.GetAdditionalData(RefWaveData.Key) is not { } text || LocationManager.Instance is not { isNew: false }) return;
        if (LocationManager.GetAdditionalData(bossSpawnedKey) == bossSpawnedTrueValue || BossSpawnPosition == null) return;
        var progress = JsonHelper.ReadRecord<RefWaveData>(text);
        if (!progress.DefendCompleted || Chance.Unit <= StaysAway) return;

        var template = Catalogue.Template(MiniBossPrefabsByTier.ElementAtOrDefault(Math.Clamp((int)progress.EventTier - 1, 0, 2)));
        if (template != null && NavQuery.Nearest(BossSpawnPosition.Position, FloorWithin, out _, NavQuery.Walkable))
        {
            var boss = template.Copy(BossSpawnPosition.Position, Quaternion.Identity).Need<EnemyCharacterController>();
            boss.movementController?.HeroSpotted();
            boss.RollLoot();
        }
        LocationManager.SetAdditionalData(bossSpawnedKey, bossSpawnedTrueValue);
    }
}
