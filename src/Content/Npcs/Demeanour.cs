namespace Tavrel.Content.Npcs;

/// <summary>
/// What makes somebody seem alive: his feet keep time with his way, he looks at the hero or at whoever speaks to him, and turns to him to talk. It
/// changes no outcome.
/// </summary>
internal sealed class Demeanour : Component, ISpeaker
{
    private const float NoticesWithin = 5, TalksWithin = 3, WidestLook = 62, WidestTwist = 40, Quickness = 6;

    /// <summary>How far he bends his head up or down to meet the hero's eyes, whose height is known.</summary>
    private const float SteepestLook = 22, MostNod = 45, HeroEyes = 1.65f, SitsLower = 0.45f, LiesLower = 0.9f;

    /// <summary>Seen from above, a face that is bent lower than this is all hair: the back and the eyes do the rest.</summary>
    private const float LowestFace = 8;

    /// <summary>By this share of what hides his eyes.</summary>
    private const float RaisesHead = 0.6f;

    /// <summary>Faster than anybody runs: he was put there.</summary>
    private const float Jump = 12;

    private Animator animator = null!;
    private Creature creature = null!;
    private NpcTalk? talk;
    private readonly SmallSteps steps = new();
    private Vector3 before;
    private Gestures gestures = null!;
    private Pose? fitting, pastime, shouldering;
    private (Bearing Bearing, bool IsRightFull)? fitted;
    private float pace, look, lookDown, twist, noticing, talking, restingYaw, settled = 1;
    private bool isExpected;

    public Role Role = null!;

    /// <summary>What goes on beside him, and has him turn to it.</summary>
    public Vector3? Watches { get; set; }

    /// <summary>Whoever comes along has a weapon in his hands, or may need one.</summary>
    public bool KeepsHandsFree;

    /// <summary>Who has once been on his feet doesn't lie down again by himself.</summary>
    public Bearing Bearing;

    private bool IsOnHisFeet => Bearing <= Bearing.Digging;

    public bool TurnsToTalk => IsOnHisFeet;

    public bool IsKnownAs(TypeCharacter who) => who == Role.Who && Bearing != Bearing.Dead;
    public bool HasBeen(TypeCharacter who) => who == Role.Who;

    protected override void Created()
    {
        animator = Object.Need<Animator>();
        gestures = new((int)Role.Who);
        creature = Object.Need<Creature>();
        creature.Manner += Overlay;
    }

    /// <summary>Whoever was away begins again from the first state: what fits his own bearing would bend a standing body out of shape.</summary>
    protected override void SwitchedOn() => TakeHisBearing();

    private void TakeHisBearing()
    {
        if (animator.StateName != NpcStates.Rest) return;
        animator.SetInt(NpcStates.BearingValue, (int)Bearing);
        animator.Play(Bearing.ToString());
        settled = 1;
    }

    protected override void Started()
    {
        before = Position;
        restingYaw = Object.Yaw;
        talk = Object.Get<NpcTalk>();
        TakeHisBearing();
        if (Bearing == Bearing.Holding) pastime = Fitting.Pastime(Role);
        if (Bearing == Bearing.Digging) shouldering = Fitting.Shouldering(Role, Bearing.Holding);
    }

    /// <summary>His hands find their places anew when he is found otherwise, or takes something into his hand.</summary>
    private void Fit()
    {
        bool isRightFull = creature.Tool != null;
        fitted = (Bearing, isRightFull);
        fitting = KeepsHandsFree && Bearing == Bearing.Standing ? null : Fitting.Of(Role, Bearing, isRightFull);
    }

    protected override void LateFrame()
    {
        if (GameTime.Delta <= 0) return;
        float ease = MathF.Min(1, Quickness * GameTime.SceneryDelta);
        FollowFeet(ease);
        var hero = PlayerMainCharacterController.Instance;
        var way = hero == null ? default : (hero.Position - Position) with { Y = 0 };
        bool isAtRest = animator is { Enabled: true, StateTag: "Idle" } && Bearing != Bearing.Dead;
        bool isNear = isAtRest && hero != null && way.Length() < NoticesWithin;
        bool talks = isAtRest && ReferenceEquals(TalkStance.Partner, this)
            || isNear && way.Length() < TalksWithin && (talk.OrNone()?.IsTalking ?? QuestWindows.IsAnyVisible);
        animator.SetFloat(NpcStates.Pace, pace);
        animator.SetInt(NpcStates.BearingValue, (int)(talks && Bearing == Bearing.Digging ? Bearing.Holding : Bearing));

        if (!isAtRest) restingYaw = Object.Yaw;
        else if (IsOnHisFeet) Object.Yaw += Turn(HeadingFor(talks, way)) * ease;
        steps.Follow(Position, Object.Yaw, isAtRest && IsOnHisFeet, GameTime.SceneryDelta);
        LookAround(way, isNear, talks, ease);
        if (isNear) lookDown = float.Lerp(lookDown, DownTo(hero!.Position, way.Length()), ease);
        if (isNear && !isExpected) Speakers.Expect(Role.Who);
        isExpected |= isNear;
        noticing = float.Lerp(noticing, isNear ? 1 : 0, ease);
        bool isFitted = fitted == (Bearing, creature.Tool != null);
        bool isAsFound = isAtRest && (Bearing != Bearing.Standing || animator.StateName is nameof(Bearing.Standing) or nameof(AICommand.AnimationNames.Idle));
        settled = float.Lerp(settled, isFitted && isAsFound ? 1 : 0, ease);
        if (!isFitted && settled < 0.05f) Fit();
        talking = float.Lerp(talking, talks ? 1 : 0, ease);
        Gesture(talks);
    }

    private void FollowFeet(float ease)
    {
        float speed = ((Position - before) with { Y = 0 }).Length() / GameTime.Delta;
        before = Position;
        pace = float.Lerp(pace, speed > Jump || PausesThePlayer.IsAnyOn ? 0 : speed, MathF.Min(1, 2.5f * ease));
        if (!IsOnHisFeet && (pace > 1 || Array.IndexOf(NpcStates.Rising, animator.StateName) >= 0))
            Bearing = Bearing.Standing;
    }

    private float HeadingFor(bool talks, Vector3 toHero)
    {
        if (talks) return Euler.Yaw(toHero);
        return Watches is { } fight ? Euler.Yaw(fight - Position) : restingYaw;
    }

    /// <summary>To the hero, or to whoever speaks to him. Whoever sits turns his back too.</summary>
    private void LookAround(Vector3 toHero, bool isNear, bool talks, float ease)
    {
        bool looksUp = isNear && Bearing is not (Bearing.Digging or Bearing.Lying);
        float aside = Turn(Euler.Yaw(talks || WhoSpeaks() is not { } other ? toHero : (other - Position) with { Y = 0 }));
        float wanted = looksUp && MathF.Abs(aside) < 2 * WidestLook ? aside : 0;
        twist = float.Lerp(twist, talks && Bearing == Bearing.Seated ? Math.Clamp(wanted / 2, -WidestTwist, WidestTwist) : 0, ease);
        look = float.Lerp(look, Math.Clamp(wanted - twist, -WidestLook, WidestLook), ease);
    }

    /// <summary>His hands go with his own words. He has none for them where they hold, tie or carry him.</summary>
    private void Gesture(bool talks)
    {
        var alert = QuestAlertUI.Instance;
        bool speaks = talks && (alert?.Speaker is not { } who || IsKnownAs(who)) || animator.StateName == nameof(AICommand.AnimationNames.Talk);
        bool isFree = IsOnHisFeet || Bearing == Bearing.Seated;
        gestures.Follow(speaks, talks && !speaks, alert?.indexCurrentTextDialogue ?? 0, isFree, isFree && creature.Tool == null);
    }

    /// <summary>Another of those around, while he says something to the hero.</summary>
    private static Vector3? WhoSpeaks() =>
        TalkStance.Partner is { } partner && QuestAlertUI.Instance is { Speaker: { } who } && partner.IsKnownAs(who) ? partner.Position : null;

    /// <summary>The shorter turn to that heading.</summary>
    private float Turn(float yaw) => Euler.Between(Object.Yaw, yaw);

    /// <summary>Degrees by which the hero's eyes lie below his own.</summary>
    private float DownTo(Vector3 hero, float distance)
    {
        float eyes = Position.Y + HeroEyes * Role.Outfit.Figure.Height;
        if (Bearing is Bearing.Seated or Bearing.Kneeling) eyes -= SitsLower;
        if (Bearing == Bearing.Hurt) eyes -= LiesLower;
        return Math.Clamp(MathF.Atan2(eyes - hero.Y - HeroEyes, MathF.Max(distance, 1)) / Euler.Degree, -SteepestLook, SteepestLook);
    }

    /// <summary>
    /// However straight or bowed his back is: to talk he meets the hero's eyes, and at no time does he look over the hero's head. Whoever hangs his
    /// own head raises it somewhat when somebody comes.
    /// </summary>
    private void LevelEyes(Pose pose)
    {
        float down = pose[Bone.Hips].Forward + pose[Bone.Chest].Forward + pose[Bone.Neck].Forward + pose[Bone.Head].Forward;
        float missing = Math.Clamp(lookDown - down, -MostNod, MostNod);
        float heeding = Bearing == Bearing.Digging ? 0 : noticing;
        missing *= MathF.Max(missing > 0 ? heeding : heeding * RaisesHead, talking);
        if (Bearing is not (Bearing.Digging or Bearing.Hurt)) missing = MathF.Min(missing, LowestFace - down);
        pose[Bone.Head] += missing * 0.7f;
        pose[Bone.Neck] += missing * 0.3f;
    }

    private void Overlay(Pose pose)
    {
        if ((int)Role.Who % 2 == 1 && Bearing is Bearing.Crossed or Bearing.Akimbo or Bearing.Holding) pose.Add(Bearings.OnTheRightLeg, settled);
        steps.Show(pose);
        if (fitted == null) Fit(); // he is seen before his first frame
        if (fitting != null) pose.Add(fitting, settled);
        if (pastime != null) pose.Add(pastime, settled * (1 - talking) * Busy((float)(GameTime.SceneryNow + 1.7f * (int)Role.Who)));
        if (shouldering != null && Bearing == Bearing.Digging) pose.Add(shouldering, talking);
        if (Bearing < Bearing.Lying) LevelEyes(pose);
        pose[Bone.Chest] += (0, 0, -twist);
        Postures.LookAside(pose, look);
        if (Bearing == Bearing.Digging && creature.Model is { } body) Limbs.HoldWithBoth(pose, body, settled * (1 - talking));
        Postures.Blink(pose, GameTime.SceneryNow + 1.7f * (int)Role.Who);
        gestures.Show(pose);
    }

    /// <summary>From 0 to 1 and back, for some seconds of each round.</summary>
    private static float Busy(float seconds)
    {
        const float Round = 13, Long = 4.5f;
        float within = seconds % Round, share = Math.Clamp(1.4f * MathF.Min(within, Long - within), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
