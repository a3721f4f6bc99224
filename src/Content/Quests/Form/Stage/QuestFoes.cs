namespace Tavrel.Content.Quests;

/// <summary>The enemies of one step. As many stand in the place as are still to be laid to rest.</summary>
internal sealed class QuestFoes(QuestStory story, string node, Spot spot, Squad[] foes, bool hunts) : Staged(story, spot)
{
    private const float Spread = 2.5f;

    /// <summary>Those who come for the hero from so near come one after the other, with the time between them to turn round and strike a few times.</summary>
    private const float Near = 9, SecondsApart = 3;

    /// <summary>Whoever of the place's own stands so near looks as if he were one of them.</summary>
    private const float AmongThem = 9;

    /// <summary>From so near, others of their name come along into the fight.</summary>
    private const float BesideThem = 15;

    private const int Group = 3;

    /// <summary>The levels from which on the first of a group, and then all of them, are of the second tier.</summary>
    private const int SeniorFrom = 5, AllFrom = 8;

    /// <summary>A hero who has died wakes with nothing on. The enemies of his quests stay away from him for so many seconds.</summary>
    private const float Respite = 60;

    /// <summary>The foes come back at once when the hero comes this near to where they wait.</summary>
    private const float MeetsThemWithin = 8;

    private static readonly PerRun<double> respiteEnd = new(() => 0);
    private static readonly PerRun<bool> isTold = new(() => false);

    /// <summary>The term of what is heard when they come, where nobody has just spoken of them.</summary>
    private readonly string? cry = story.TermIfAny(node + "/Cry");

    /// <summary>The last who came from near.</summary>
    private SceneObject? latest;
    private double cameAt;

    public static bool IsRespite => GameTime.Now < respiteEnd.Value;

    /// <summary>Whether the foes stay away, and the hero has gone to meet them.</summary>
    public bool AreMet
    {
        get
        {
            if (!hunts || !Spot.IsHere || !IsWanted) return false;
            return PlayerMainCharacterController.Instance is { IsDead: false } hero && Spot.Find() is { } centre
                && Vector3.Distance(hero.Position, centre) < MeetsThemWithin;
        }
    }

    /// <summary>Whether these foes are about to come, and none has fallen yet.</summary>
    public bool AreDue => hunts && !AreStaged && Spot.IsHere && IsWanted && Story.Running!.GetCounter(node)!.Value == 0 && !Living.Any();

    /// <summary>All enemies who are on their feet in the open place, whoever has brought them.</summary>
    public static int Standing => OnTheirFeet.Count();

    private static IEnumerable<EnemyCharacterController> OnTheirFeet =>
        LocationSettings.Instance?.EnemyBaseControllers.OfType<EnemyCharacterController>().Where(static enemy => enemy != null && !enemy.IsDead) ?? [];

    /// <summary>Of them, those of the place itself and of that quest. Those of other quests come and go with them.</summary>
    public static int StandingFor(string quest) => OnTheirFeet.Count(enemy => string.IsNullOrEmpty(enemy.QuestName) || enemy.QuestName == quest);

    /// <summary>A script of the place brings them, under the quest's id.</summary>
    public bool AreStaged { get; init; }

    /// <summary>The name under which the place remembers the only one who is meant. He is there without the quest.</summary>
    public string? Resident { get; init; }

    /// <summary>So many of the last come from there, as soon as one of the others has fallen, or the only other is half beaten.</summary>
    public (Spot From, int Count)? Rear { get; init; }

    /// <summary>Whether those from the rear may come when it is their turn.</summary>
    public Func<bool> MayRearCome { get; set; } = static () => true;

    /// <summary>One of those who came first has fallen. Whoever belongs to the place doesn't count.</summary>
    public bool HaveLostOne => Living.Count() < Count - (Rear?.Count ?? 0);

    /// <summary>The only one who came first has half his health left, and nobody has come from the rear.</summary>
    public bool IsTheOnlyOneHalfBeaten => Rear is { Count: var late } && Count - late == 1 && Spot.IsHere && IsWanted && Story.Running!.GetCounter(node)!.Value == 0
        && Living.ToArray() is [{ } only] && only.Health > 0 && only.Health * 2 <= only.StartHealth; // it is 0 until she has entered

    /// <summary>All who came first have fallen, and those from the rear haven't come.</summary>
    public bool AreOnlyTheLastDue => Rear is { Count: var late } && Spot.IsHere && IsWanted
        && Story.Running!.GetCounter(node)!.Value is var fallen && fallen >= Count - late && fallen < Count && Uncounted == 0;

    /// <summary>Whether these foes stay away for now from a hero who has died.</summary>
    public bool AreHeldBack => hunts && IsRespite && Spot.IsHere && IsWanted;

    public Squad[] Foes => foes;
    public int Count { get; } = foes.Sum(foe => foe.Count);

    public IEnumerable<EnemyCharacterController> Living =>
        World.FindAll<EnemyCharacterController>().Where(enemy => enemy.QuestName == Story.Id && !enemy.IsDead);

    /// <summary>Those who have fallen and of whom the task will hear in a moment.</summary>
    public IEnumerable<EnemyCharacterController> JustFallen =>
        World.FindAll<EnemyCharacterController>().Where(enemy => enemy.QuestName == Story.Id && enemy.IsDeathUntold);

    private int Uncounted => Living.Concat(JustFallen).Count();

    public static void BeginRespite()
    {
        respiteEnd.Value = GameTime.Now + Respite;
        isTold.Value = false;
    }

    public static void EndRespite() => respiteEnd.Value = 0;

    /// <summary>Whoever is left of an earlier try belongs to the place from now on, or he would stand in for somebody of the new one.</summary>
    public static void Dismiss(string quest)
    {
        foreach (var enemy in World.FindAll<EnemyCharacterController>().Where(enemy => enemy.QuestName == quest && !enemy.IsDead)) Dismiss(enemy);
    }

    private static void Dismiss(EnemyCharacterController enemy)
    {
        (enemy.QuestEnemy, enemy.QuestName) = (false, "");
        enemy.Save();
    }

    /// <summary>When one of those who came first has fallen, the others come from the rear.</summary>
    public QuestScriptRow FromTheRear(Cues cues) =>
        cues.On("EnemyDeadForQuest").If(new JournalQuest(Story.Id).At(node)).If(() => HaveLostOne).Wait(0.7f).Do(Put);

    public override void Put()
    {
        if (AreStaged) return;
        if (Resident != null)
        {
            Enlist(Resident);
            return;
        }
        if (hunts && IsRespite)
        {
            Withdraw();
            return;
        }

        int fallen = Story.Running!.GetCounter(node)!.Value;
        bool isAmbush = cry != null && fallen == 0 && Uncounted == 0;
        PutMissing(fallen);
        foreach (var own in OnTheirFeet.Where(static enemy => string.IsNullOrEmpty(enemy.QuestName)))
        {
            own.OnDeath -= StandIn;
            own.OnDeath += StandIn;
        }
        if (!hunts) return;
        if (isAmbush && Living.FirstOrDefault() is { Object: var comer })
        {
            Acting.Sound("warning");
            Status.Instance?.AddQuestMessage(cry);
            CameraController.Instance?.Meet(comer);
        }
        foreach (var enemy in Living) enemy.movementController?.SearchRange = StartHunting.FarSearchRange;
    }

    /// <summary>Whoever is due, hasn't fallen and isn't there yet. Of those who come for the hero from near, one at a time.</summary>
    private void PutMissing(int fallen)
    {
        int first = Count - (Rear?.Count ?? 0), due = (fallen > 0 || IsTheOnlyOneHalfBeaten) && MayRearCome() ? Count : first;
        foreach (var (number, foe) in foes.SelectMany(foe => Enumerable.Repeat(foe, foe.Count)).Index().Take(due).Skip(fallen + Uncounted).ToArray())
        {
            if ((number < first ? Spot : Rear!.Value.From).Find() is not { } centre) continue;
            var tier = TierOf(number);
            if (!hunts && foe.Who == null && FindAlike(foe.Key(tier), centre) is { } own)
            {
                Enlist(own);
                continue;
            }
            bool isNear = hunts && PlayerMainCharacterController.Instance is { } hero && Vector3.Distance(hero.Position, centre) < Near;
            if (isNear && latest.OrNone() != null && GameTime.Now - cameAt < SecondsApart) return;
            var made = Spawn(foe, tier, centre);
            if (!isNear) continue;
            (latest, cameAt) = (made, GameTime.Now);
            QuestStage.LookAgain(SecondsApart);
        }
    }

    /// <summary>Around the level with which the second tier comes, only the first of a group is of it. Later every second may be ahead of the others.</summary>
    private Tier TierOf(int number)
    {
        var (hero, island) = (GameManager.Instance!, Atlas.IslandOf(Scenes.Active));
        if (Count >= Group && hero.LVL is >= SeniorFrom and < AllFrom) return Bestiary.TierOn(island, number == 0 ? Tier.T2 : Tier.T1);
        if (Count < Group || !Bestiary.HasOutgrownThem(hero.Tier, island)) return Bestiary.TierFor(hero.Tier, island);
        var tier = Bestiary.StaffFor(hero.Tier, island);
        return number % 2 == 0 ? Bestiary.SeniorTo(tier) : tier;
    }

    /// <summary>Takes the foes away. They are put back when the respite ends.</summary>
    private void Withdraw()
    {
        foreach (var enemy in Living.ToArray())
        {
            enemy.Object.Get<ISaveable>()?.Remove();
            enemy.Object.Destroy();
        }

        if (isTold.Value) return;
        isTold.Value = true;
        Status.Instance?.AddQuestMessage("Quest/Respite");
    }

    /// <summary>He counts from now on. If the hero has laid him to rest before he was asked to, that is done.</summary>
    private void Enlist(string resident)
    {
        if (FindStanding(resident) is not { } found)
        {
            Story.Running!.GetCounter(node)!.Value = Count;
            return;
        }
        if (found.QuestName != Story.Id) Enlist(found);
    }

    private void Enlist(EnemyCharacterController own)
    {
        own.QuestEnemy = true;
        own.QuestName = Story.Id;
        own.Save();
    }

    /// <summary>One of the place's own of the same name, whom the player couldn't tell from those who count. Nobody leaves a part of his own.</summary>
    private static EnemyCharacterController? FindAlike(string key, Vector3 centre)
    {
        string name = Catalogue.Template(key)!.Need<EnemyCharacterController>().LocalizationNameKey;
        return OnTheirFeet.FirstOrDefault(enemy => enemy.Health > 0 && string.IsNullOrEmpty(enemy.QuestName) && enemy.LocalizationNameKey == name
            && enemy.iSO is not { isStatic: true } && Vector3.Distance(enemy.Position, centre) < AmongThem && NavQuery.Find(enemy.Position, centre, new()));
    }

    /// <summary>Nobody can tell those of one name apart, so whoever of the place falls beside one who counts has fallen in his stead.</summary>
    private void StandIn(BaseCharacterController fallen)
    {
        if (fallen is not EnemyCharacterController own || !string.IsNullOrEmpty(own.QuestName) || !Spot.IsHere || !IsWanted) return;
        var meant = Living.Where(foe => foe.LocalizationNameKey == own.LocalizationNameKey && Vector3.Distance(foe.Position, own.Position) < BesideThem)
            .MinBy(foe => Vector3.Distance(foe.Position, own.Position));
        if (meant == null) return;
        (own.QuestEnemy, own.QuestName) = (true, Story.Id);
        Dismiss(meant);
    }

    /// <summary>The one whom the place remembers under that name, if he hasn't fallen.</summary>
    public static EnemyCharacterController? FindStanding(string resident) =>
        World.FindAll<LocationSavingObject>().Find(one => one.UniqueName == resident)?.Object.Get<EnemyCharacterController>()
            is { IsDead: false } found ? found : null;

    private SceneObject Spawn(Squad foe, Tier tier, Vector3 centre)
    {
        var template = Catalogue.Template(foe.Key(tier))!;
        var enemies = GameManager.GetParentOfTag("Enemy");
        if (foe.Who is { } who && Turncoats.Relieve(who, centre) is { } person)
            return template.Copy(person.Position, Euler.Of(person.Yaw), enemies, Equip);
        // Straight from the centre: behind a wall he could be shut out by a door that closes in this very step.
        NavQuery.IsClear(centre, centre + new Vector3(Chance.Range(-Spread, Spread), 0, Chance.Range(-Spread, Spread)), out var place);
        return ComesIn.Put(template, place, Euler.Of(Chance.Range(0f, 360f)), enemies, Equip);

        void Equip(SceneObject made)
        {
            Prepare(made);
            foreach (var set in foe.Carries) made.Need<EnemyCharacterController>().LootContainer!.Need<BoxTrigger>().AddItem((int)set.item, (uint)set.amount);
        }
    }

    private void Prepare(SceneObject made)
    {
        // Home remembers nobody who comes uninvited, so those who have fallen are gone at the next visit. The quest puts back the others.
        if (Scenes.Active.Name == nameof(SceneName.Home)) made.Get<LocationSavingObject>()?.Destroy();
        var enemy = made.Need<EnemyCharacterController>();
        enemy.QuestEnemy = true;
        enemy.QuestName = Story.Id;
        enemy.RollLoot();
    }
}
