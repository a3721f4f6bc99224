namespace Tavrel.Content.Quests;

/// <summary>
/// The late shift walks slowly and looks at its feet. Whoever runs past it, or past others of the village, runs into somebody, or carries a gun, turns heads.
/// He is forgotten again when he walks low, or stands among them. Whoever runs on is seen for what he is.
/// </summary>
internal sealed class InStep : Component
{
    public const float SecondsToRead = 2.5f;

    private const float Near = 7, SecondsToStandOut = 3.5f, SecondsUnderHisNose = 1.2f, SecondsToBeForgotten = 3, SecondsBetweenWords = 2.6f, SecondsToFallIn = 1.2f,
        OverTheirHeads = 2.2f;

    /// <summary>Of all the notice that he can draw: from where on somebody speaks, and from where on it can't be said that nobody looked.</summary>
    private const float Spoken = 0.35f, StandsOut = 0.7f;

    /// <summary>A gun is looked at, but passes for a tool.</summary>
    private const float ForAGun = 0.5f;

    /// <summary>Metres from middle to middle at which he runs into somebody: they go round each other no more closely.</summary>
    private const float Pushes = 1.1f;

    /// <summary>Who has his head lower than this is no worker.</summary>
    private const float LowestHead = 1.2f;

    private const float WidestLook = 80, RaisesHead = 24, Quickness = 5;

    private static readonly string[] toRunners = ["LateShift/Run_1", "LateShift/Run_2", "LateShift/Run_3"], toGunmen = ["LateShift/Gun_1", "LateShift/Gun_2"],
        toPushers = ["LateShift/Push_1", "LateShift/Push_2"];

    private readonly List<(SceneObject Who, float Turn)> looks = [];
    private float notice;
    private double spoke = double.NegativeInfinity, ran = double.NegativeInfinity;
    private int said;
    private bool isTold;
    private ClosestLook? closest;

    public Func<bool> IsOneOfThem = null!;
    public Action OnNotice = null!;

    /// <summary>Nobody takes him for one of them, until he has walked low for a while.</summary>
    public bool IsFoundOut { get; private set; }

    /// <summary>He has just run, though nobody may have looked up yet.</summary>
    public bool IsOutOfStep => GameTime.Now - ran < SecondsToFallIn;

    /// <summary>How long ago somebody spoke. The next one waits until that has been read, or their words would lie on each other.</summary>
    public double SecondsSinceWords => GameTime.Now - spoke;

    /// <summary>Some of them look at him.</summary>
    public bool IsNoticed => notice >= Spoken;

    public void Watch(SceneObject walker)
    {
        int index = looks.Count;
        looks.Add((walker, 0));
        walker.Need<Creature>().Manner += pose =>
        {
            float turn = looks[index].Turn, raised = MathF.Min(1, MathF.Abs(turn) / RaisesHead);
            pose[Bone.Chest] += new Bend(0, 0, -turn * 0.2f);
            pose[Bone.Neck] += new Bend(-RaisesHead * raised / 2, 0, -turn * 0.3f);
            pose[Bone.Head] += new Bend(-RaisesHead * raised / 2, 0, -turn * 0.5f);
        };
    }

    protected override void Started()
    {
        closest = Object.Get<ClosestLook>();
        Every(1, WatchTheVillage);
    }

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        bool isOnHisWay = IsOneOfThem() && !CutScene.IsPlaying;
        var nearest = isOnHisWay ? Nearest(hero.Position) : null;
        bool isMoving = hero.movementController.State == BaseMovementController.CharacterState.Moving, isRunning = isMoving && !hero.IsSneaking;
        if (isOnHisWay && isRunning) ran = GameTime.Now;
        if (IsOutOfStep && !isTold) TellHow();
        bool hasGun = hero.currentWeaponType == UIWeaponDurabilityController.WeaponType.Range;
        float most = hasGun ? ForAGun : 0;
        if (isRunning) most = 1;
        if (nearest == null) most = 0;
        float untilAllLook = closest?.Who != null ? SecondsUnderHisNose : SecondsToStandOut;
        notice = most > notice ? MathF.Min(most, notice + GameTime.Delta / untilAllLook)
            : MathF.Max(most, notice - GameTime.Delta / SecondsToBeForgotten);
        bool isPushing = isRunning && nearest != null && nearest != closest?.Who && Vector3.Distance(nearest.Position, hero.Position) < Pushes;
        if (isPushing) notice = MathF.Max(notice, Spoken);
        for (int i = 0; i < looks.Count; i++)
        {
            var (who, turn) = looks[i];
            looks[i] = (who, turn + (TurnOf(who, hero) - turn) * MathF.Min(1, Quickness * GameTime.Delta));
        }
        bool wasFoundOut = IsFoundOut;
        IsFoundOut = notice >= (wasFoundOut ? Spoken : 1);
        if (nearest == null) return;
        if (IsFoundOut && !wasFoundOut) Say("LateShift/FoundOut", nearest.Position);
        if (isPushing) Speak(nearest, toPushers);
        else if (isRunning) Speak(nearest, toRunners);
        else Speak(nearest, most > 0 ? toGunmen : []);
    }

    /// <summary>Those who stand about are no part of the column, but they know who belongs to it.</summary>
    private void WatchTheVillage()
    {
        if (!IsOneOfThem()) return;
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one.OrNone() is { IsDead: false } other && !looks.Exists(look => look.Who == other.Object) && other.Object.Get<Creature>() is { } body
                && body.Joint(Bone.Head).Y - body.Position.Y > LowestHead) Watch(other.Object);
    }

    private SceneObject? Nearest(Vector3 hero)
    {
        SceneObject? nearest = null;
        float least = Near;
        foreach (var (who, _) in looks)
        {
            if (!IsCalm(who)) continue;
            float distance = Vector3.Distance(who.Position, hero);
            if (distance < least) (nearest, least) = (who, distance);
        }
        return nearest;
    }

    private static bool IsCalm(SceneObject? who)
    {
        if (who == null) return false;
        return who.Get<BaseCharacterController>() is not { } one || !one.IsDead && !one.MovementController.IsOnHunt;
    }

    /// <summary>The more notice he draws, the more of them look.</summary>
    private float TurnOf(SceneObject who, PlayerMainCharacterController hero)
    {
        float share = who == closest?.Who ? closest.Share : MathF.Min(1, notice / Spoken);
        if (share <= 0 || !IsCalm(who) || Vector3.Distance(who.Position, hero.Position) > Near * (0.5f + notice)) return 0;
        return Math.Clamp(Euler.Between(who.Yaw, Euler.Yaw(hero.Position - who.Position)), -WidestLook, WidestLook) * share;
    }

    private void Speak(SceneObject nearest, string[] words)
    {
        if (notice < Spoken) return;
        if (notice > StandsOut) OnNotice();
        if (words.Length == 0 || SecondsSinceWords < SecondsBetweenWords || closest?.Who != null) return;
        Say(words[said++ % words.Length], nearest.Position);
    }

    /// <summary>As soon as he sets out.</summary>
    private void TellHow()
    {
        isTold = true;
        string key = Controls.Actions.Shown(GameKeys.Sneak).Cap();
        Status.Instance?.AddQuestMessage(Translations.Fill(Translations.Format("LateShift/KeepInStep"), ("key", key)));
    }

    /// <summary>Over somebody's head.</summary>
    public void Say(string term, Vector3 place)
    {
        spoke = GameTime.Now;
        WorldSpaceNotifications.ShowNotification(Translations.Format(term), place + Vector3.UnitY * OverTheirHeads, NotificationType.Text, SecondsToRead);
    }
}
