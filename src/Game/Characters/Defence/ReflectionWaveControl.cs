using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Characters;

/// <summary>One wave of a defence.</summary>
/// <param name="Compositions">One for each tier of the event; the first serves those that have none.</param>
/// <param name="Pause">Seconds before its first enemy.</param>
/// <param name="Step">Seconds between two of them.</param>
public sealed record WaveSettings(List<WaveSpawnSettings> Compositions, float Pause = 3, float Step = 1, bool GenLoot = true);

/// <summary>Sends the waves against a <see cref="DefendBoxControler"/> one after the other, and tells "EndWaveZombies:1" and so on.</summary>
public sealed class ReflectionWaveControl : Component, IQuestListener
{
    public const string WaveKey = "CurrentWave", CompletedKey = "DefendCompleted", WaveEnded = "EndWaveZombies";

    /// <summary>The quest's nodes, one for each wave.</summary>
    public static readonly string[] WaveNodes = ["FirstWave", "SecondWave", "ThirdWave"];

    private const float FloorWithin = 0.3f;

    private readonly List<EnemyCharacterController> enemies = [];
    private PlayerMainCharacterController? hero;
    private Routine? defence;
    private double waveDue;

    public string QuestID = "", QuestName = "RefWaveEnemy";
    public WaveSettings[] waveSet = [];
    public List<SceneObject> spawnerPoints = [];
    public DefendBoxControler defBoxScript = null!;

    /// <summary>Where they go while the hero is invisible; the box without one.</summary>
    public SceneObject? MovePoint;
    public float WaveEliminationMessageDelay = 3;

    /// <summary>The number of the present wave, from 0.</summary>
    public int currentWave { get; private set; }
    public bool DefendCompleted { get; private set; }

    public int spawnedEnemies => enemies.Count(static enemy => enemy != null && !enemy.IsDead);

    /// <summary>0 while one is under way.</summary>
    public int SecondsToWave => (int)Math.Max(0, Math.Ceiling(waveDue - GameTime.Now));

    private Quest? quest => QuestJournal.Instance?.FindQuest(QuestID);

    /// <summary>Whether that wave, counted from 1, has been beaten. For a quest that missed the message because the game was restarted.</summary>
    public static bool IsBeaten(int wave) => Preferences.GetInt(WaveKey) >= wave || PlayerPrefsX.GetBool(CompletedKey);

    /// <summary>The defence begins anew.</summary>
    public void Heard(QuestMessage message)
    {
        Preferences.SetInt(WaveKey, currentWave = 0);
        PlayerPrefsX.SetBool(CompletedKey, DefendCompleted = false);
    }

    public void FirstStart() => defence ??= StartRoutine(Defend(isUnderWay: false));

    public static WaveSpawnSettings TierBaseSpawn(List<WaveSpawnSettings> list) =>
        list.Find(wave => wave.WaveTier.ToString() == PlayerPrefsExtend.GetString("TempEventTier")) ?? list[0];

    public void OnPlayerReanimation()
    {
        foreach (var enemy in enemies) enemy.OrNone()?.movementController?.HeroSpotted();
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, DefendBoxControler.CargoFind);

    protected override void SwitchedOff() => QuestBus.Leave(this);

    protected override void Started()
    {
        currentWave = Math.Clamp(Preferences.GetInt(WaveKey), 0, waveSet.Length - 1);
        DefendCompleted = PlayerPrefsX.GetBool(CompletedKey);
        hero = PlayerMainCharacterController.Instance;
        hero?.OnReanimateCompleted += OnPlayerReanimation;
        if (!DefendCompleted) StartRoutine(AfterEnemysLoad());
        else if (LocationManager.Instance is { isNew: false }) defBoxScript.EnableLoot();
    }

    protected override void Destroyed() => hero?.OnReanimateCompleted -= OnPlayerReanimation;

    /// <summary>Takes up the wave that the place remembers. If nobody is left of it while the quest still waits, it comes again.</summary>
    private IEnumerator<Wait> AfterEnemysLoad()
    {
        yield return Wait.For(WaveSpawner.UntilPlaceIsReady(1));
        if (defence != null) yield break;
        foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers.OfType<EnemyCharacterController>())
            if (enemy is { QuestEnemy: true, IsDead: false } && enemy.QuestName == QuestName) Enlist(enemy);
        int awaited = quest is { State: QuestState.Active } running
            ? Array.FindIndex(WaveNodes, node => running.GetNode(node)?.State == QuestNodeState.Active) : -1;
        if (enemies.Count == 0 && awaited < 0) yield break;
        currentWave = Math.Clamp(awaited, currentWave, waveSet.Length - 1);
        defence = StartRoutine(Defend(isUnderWay: enemies.Count > 0));
    }

    private IEnumerator<Wait> Defend(bool isUnderWay)
    {
        for (; !DefendCompleted; isUnderWay = false)
        {
            if (!isUnderWay) yield return Wait.For(SpawnWithStep(waveSet[currentWave]));
            while (spawnedEnemies > 0) yield return Wait.Seconds(0.2f);
            enemies.Clear();
            int beaten = currentWave + 1;
            After(WaveEliminationMessageDelay, () => QuestBus.Send(this, $"{WaveEnded}:{beaten}"));
            if (beaten < waveSet.Length) Preferences.SetInt(WaveKey, ++currentWave);
            else Complete();
            LocationManager.SetAdditionalData(RefWaveData.Key, JsonHelper.WriteRecord(new RefWaveData
            {
                DefendCompleted = DefendCompleted, CurrentWave = currentWave,
                EventTier = Enum.TryParse(quest?.GetTag(MiniQuestsController.TierTag), out Tier tier) ? tier : Tier.T1,
            }));
        }
        defence = null;
    }

    private void Complete()
    {
        defBoxScript.ChoiseLoot();
        PlayerPrefsX.SetBool(CompletedKey, DefendCompleted = true);
        Log.Detail("WaveEnd");
        GameAnaliticsManager.Instance?.StopEnemyWave();
    }

    /// <summary>An enemy whose point has no floor is left out.</summary>
    private IEnumerator<Wait> SpawnWithStep(WaveSettings wave)
    {
        waveDue = GameTime.Now + wave.Pause;
        yield return Wait.Seconds(wave.Pause);
        foreach (var group in TierBaseSpawn(wave.Compositions).EnemySettings)
        for (int i = 0; i < group.Count; i++)
        {
            var point = Chance.Of(spawnerPoints);
            if (NavQuery.Nearest(point.Position, FloorWithin, out var place))
            {
                var enemy = ComesIn.PutAt(Catalogue.Template(group.Enemy)!, place, point.Rotation, null, made =>
                {
                    var character = made.Need<EnemyCharacterController>();
                    character.QuestEnemy = true;
                    character.QuestName = QuestName;
                    if (wave.GenLoot) character.RollLoot();
                }).Need<EnemyCharacterController>();
                yield return Wait.Frame;
                Enlist(enemy);
            }
            yield return Wait.Seconds(wave.Step);
        }
    }

    private void Enlist(EnemyCharacterController enemy)
    {
        enemies.Add(enemy);
        if (enemy.OrNone()?.movementController is not { } legs) return;
        if (!PlayerMainCharacterController.IsInvisibleGenomActive) legs.HeroSpotted();
        else if (NavQuery.Nearest((MovePoint.OrNone() ?? defBoxScript.Object).Position, 2, out var goal))
        {
            legs.MoveTo(goal, 1);
            legs.ReturnToSpawnPosition = false;
        }
        else Log.Error(MovePoint != null ? "MovePoint far from navmesh" : "DefendBox far from navmesh");
    }
}
