/*
 * Mini-bosses come by two routes that meet in SpawnMiniBoss. Begin waits for the place, starts or
 * resumes the countdown, and then places one for the location quest if that quest is active and
 * none has been recorded yet. The countdown places one only while that quest is not active. A
 * placement, a kill message or a successful quest swaps the running countdown for a new one. Time
 * left, number in the series and the mark of a placement go through LocationManager, so a later
 * visit carries on from them.
 */
using System.Globalization;
using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Characters;

/// <param name="Prefab">The key of the template.</param>
public sealed record SpawnEnemyPrefab(string Prefab, Tier tier);

/// <summary>Sends a mini-boss after a hero who stays too long. The countdown lies in the record of the place.</summary>
public sealed class ResourceLocationMiniBossSpawner : Component, IQuestListener
{
    public const string bossSpawnedKey = "MiniBossSpawned", bossSpawnedTrueValue = "True", questID = "LocationQuest_1_ThereWasNone";
    public const string bossSpawnedNumberKey = "MiniBossSpawnedNumber", bossNextSpawnKey = "MiniBossSpawnDeltaTime";
    public const string nameMiniBossResourceLocation = "MiniBossResourceLocation";
    private const string MessageKilledMiniBoss = "EnemyDeadForQuest", QuestChanged = "Quest State Changed",
        SafeScene = "Second_Isle_Behind_the_bridge";
    private const float Tick = 5, AfterQuest = 30, AfterPlacing = 200, AwayFromHero = 8, FloorWithin = 12, SearchRange = 100;
    private const int FastOne = 4, Forbidden = -1;

    private Routine? bossSpawnTimer;

    public List<SpawnEnemyPrefab> MiniBossPrefabList = [], FastMiniBossPrefabList = [];

    /// <summary>Without a spawn point he comes from this far from the origin.</summary>
    public float LocationRadius = 40;
    public SceneObject[] spawnPoint = [];

    /// <summary>Seconds until the first one comes.</summary>
    public float TimeFirstSpawn = 240;

    /// <summary>Seconds from the death of one to the next.</summary>
    public float TimeNextSpawn = 120;

    /// <summary>The seconds that running quests add; -1 when one of them forbids mini-bosses.</summary>
    private static int ExtraDelay => MiniQuestsController.Instance?.GetTimeNotSpawnBoss() ?? 0;
    private static bool IsQuestActive => SpawnerQuests.IsActive(questID);
    private static List<BaseCharacterController> Hostiles => LocationSettings.Instance?.EnemyBaseControllers ?? [];

    /// <summary>
    /// With -1 from ExtraDelay the wait is only a second shorter; the ban itself takes effect when
    /// the countdown ends.
    /// </summary>
    public void ResetBossSpawnTimer(float newTime) => CountDown(newTime + ExtraDelay);

    /// <param name="questID">Becomes his quest name.</param>
    public void SpawnMiniBoss(string questID)
    {
        if (LocationManager.Instance is not { isInitializationCompleted: true } || PlayerMainCharacterController.Instance is not { } hero) return;
        // With nothing stored the numbers run 0, 1, 2, 3, 4. Number 4 takes the fast list and is
        // stored as 0, so the next are 1, 2, 3 and 4 again: the fifth is fast, then every fourth
        // after it.
        int number = (int)Number(bossSpawnedNumberKey, absent: -1) + 1;
        var entry = Entry(number == FastOne ? FastMiniBossPrefabList : MiniBossPrefabList);
        if (Catalogue.Template(entry?.Prefab) is not { } template) return;
        // Up to here nothing has been recorded, so a failed attempt uses up no number and leaves
        // the mark unset.
        if (!NavQuery.Nearest(Entrance(hero.Position), FloorWithin, out var place, NavQuery.Walkable))
        {
            Log.Error("MiniBoss wasn`t be spawned.");
            return;
        }

        Warn(place - hero.Position);
        bool isFirstOfHisKind = number is 0 or FastOne;
        var comer = isFirstOfHisKind ? ComesIn.Present(template, place, Object) : ComesIn.PutAt(template, place, Quaternion.Identity, Object);
        var boss = comer.Need<EnemyCharacterController>();
        // IsOne recognises him by this name, so one who came for the location quest does not hold
        // back the countdown's.
        boss.QuestName = questID;
        boss.movementController?.HeroSpotted();
        boss.movementController?.SearchRange = SearchRange;
        boss.RollLoot();
        LocationManager.SetAdditionalData(bossSpawnedKey, bossSpawnedTrueValue);
        LocationManager.SetAdditionalData(bossSpawnedNumberKey, $"{(number == FastOne ? 0 : number)}");
        // By default 240 + 200 = 440 seconds, plus the quests' delay. When the countdown itself
        // made this call, this stops the routine that is still running, so the call has to stay
        // its last step.
        if (bossSpawnTimer != null) ResetBossSpawnTimer(TimeFirstSpawn + AfterPlacing);
    }

    public void Heard(QuestMessage message)
    {
        if (message.Name == MessageKilledMiniBoss && $"{message.Value}" == nameMiniBossResourceLocation) ResetBossSpawnTimer(TimeNextSpawn);
        else if (message is { Name: QuestChanged, Parameter.Length: > 0, Values: [_, var state, ..] } && $"{state}" == "Successful")
            ResetBossSpawnTimer(AfterQuest);
    }

    protected override void SwitchedOn()
    {
        QuestBus.Listen(this, MessageKilledMiniBoss);
        QuestBus.Listen(this, QuestChanged);
    }

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Started()
    {
        this.Preload(new[] { Entry(MiniBossPrefabList), Entry(FastMiniBossPrefabList) }.Select(entry => entry?.Prefab ?? ""));
        StartRoutine(Begin());
        StartRoutine(WarnOfWhoeverIsLeft());
    }

    /// <summary>He always knows where the hero is, so the player hears of him before he is there.</summary>
    private static void Warn(Vector3 way)
    {
        AudioManager.AudioPlayOneShot(Audio.Info("whistle"));
        Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format("Overtimer/Comes"), ("wind", Winds.Of(way))));
    }

    /// <summary>One from an earlier visit comes at once.</summary>
    private static IEnumerator<Wait> WarnOfWhoeverIsLeft()
    {
        yield return Wait.For(WaveSpawner.UntilPlaceIsReady(1));
        yield return Wait.Until(static () => PlayerMainCharacterController.IsInPlace);
        if (Hostiles.Find(IsOne) is { IsDead: false } left) Warn(left.Position - PlayerMainCharacterController.Instance!.Position);
    }

    /// <summary>
    /// Whether he is alive is left to the caller.
    /// </summary>
    private static bool IsOne(BaseCharacterController enemy) => enemy is EnemyCharacterController { QuestName: nameMiniBossResourceLocation };

    private IEnumerator<Wait> Begin()
    {
        yield return Wait.For(WaveSpawner.UntilPlaceIsReady(1));
        // Max keeps the -1 of a ban out of the sum.
        float first = TimeFirstSpawn + Math.Max(ExtraDelay, 0);
        // If quests add 60, first is 240 + 60 = 300 and the later interval becomes 150.
        // ResetBossSpawnTimer adds the 60 again on top.
        if (ExtraDelay > 0 && first / 2 > 120) TimeNextSpawn = first / 2;
        CountDown(Number(bossNextSpawnKey, absent: first));

        if (!IsQuestActive) yield return Wait.Until(static () => MiniQuestsController.Instance is { wasGaveLocationQuest: true });
        yield return Wait.Frame;
        // The mark is set by either route, so a mini-boss from the countdown also rules out the
        // one for the quest.
        if (LocationManager.GetAdditionalData(bossSpawnedKey) == bossSpawnedTrueValue || MiniBossPrefabList.Count == 0 || !IsQuestActive) yield break;
        while (LocationSettings.Instance is { EnemiesLeft: >= 2 }) yield return Wait.Seconds(1);
        // The quest may have ended during the wait for the other enemies.
        if (IsQuestActive) SpawnMiniBoss(questID);
    }

    private void CountDown(float seconds)
    {
        // Stopping the old one first keeps a single countdown writing the stored time.
        bossSpawnTimer?.Stop();
        bossSpawnTimer = StartRoutine(BossSpawnTimer(seconds));
    }

    private IEnumerator<Wait> BossSpawnTimer(float time)
    {
        // One that has run out already must not place him inside the call that starts it.
        yield return Wait.Frame;
        while (time > 0)
        {
            time -= Tick;
            // Stored before the wait, so a tick that has begun counts as spent. From 7 it stores
            // 2, then -3, and takes 10 seconds.
            LocationManager.SetAdditionalData(bossNextSpawnKey, ((int)time).ToString(CultureInfo.InvariantCulture));
            yield return Wait.Seconds(Tick);
        }
        bool isThere = Hostiles.Exists(IsOne);
        // If a condition fails, the routine ends without another try. The next countdown comes
        // from Heard, a placement, an outside reset or a new visit, which finds the time run out
        // and tries soon after the place is ready.
        if (ExtraDelay != Forbidden && !IsQuestActive && Scenes.Active.Name != SafeScene && !isThere) SpawnMiniBoss(nameMiniBossResourceLocation);
    }

    /// <summary>
    /// A tier missing from the fast list falls back to the first ordinary entry, and to null if
    /// there is none.
    /// </summary>
    private SpawnEnemyPrefab? Entry(List<SpawnEnemyPrefab> list) =>
        list.Find(entry => entry.tier == GameManager.Instance?.Tier) ?? MiniBossPrefabList.FirstOrDefault();

    /// <summary>
    /// The fallback also serves when all points are closer to the hero than 8.
    /// </summary>
    private Vector3 Entrance(Vector3 hero) =>
        Array.FindAll(spawnPoint, point => point != null && Vector3.Distance(point.Position, hero) >= AwayFromHero) is { Length: > 0 } far
            ? Chance.Of(far).Position : Euler.Direction(hero, Position) * LocationRadius;

    /// <summary>What is stored but doesn't read counts as 0.</summary>
    private static float Number(string key, float absent)
    {
        if (LocationManager.GetAdditionalData(key) is not { } text) return absent;
        // An infinite number would never count down to zero, so it is refused like unreadable
        // text.
        if (float.TryParse(text, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number)) return number;
        return 0;
    }
}
