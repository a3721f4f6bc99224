namespace Tavrel.Content.Enemies;

/// <summary>
/// Enemies who suspect nothing look round now and then, each in a rhythm of his own, and turn to a shot, a blow or a fall beside them. Whoever has looked
/// there for a moment sees further than usual, and joins in if the fight goes on.
/// </summary>
internal sealed class LooksRound : Component
{
    /// <summary>Metres from which a noise is heard.</summary>
    private const float Shot = 16, Blow = 7;

    /// <summary>Seconds until he makes out what it was. One blow is over by then, and the hero low again.</summary>
    private const float SecondsToMakeOut = 1.5f;

    private const float SecondsAMetre = 0.07f, SecondsToLook = 5, SecondsToTurn = 2, Detour = 3;

    /// <summary>The seconds for which he keeps to his work, and by how many more the slowest do.</summary>
    private const float Works = 4, Longer = 3;

    /// <summary>Degrees from what he has before him.</summary>
    private const float Behind = 150;

    /// <summary>
    /// His head turns so many seconds before he does, and the ground that he will see is shown from then on: time for a step out of it.
    /// </summary>
    private const float Warns = 1.1f;

    /// <summary>Degrees a second: towards a noise, and when he only looks behind him.</summary>
    private const float Startled = 320, Unhurried = 100;

    /// <summary>How quickly he leaves off what he does, and goes back to it.</summary>
    private const float Quickness = 4;

    /// <summary>Degrees by which a head turns on a seated body.</summary>
    private const float WidestLook = 80;

    private static readonly Pose listening = new() { Chest = 4, Neck = 4, Head = (-4, 10, 0) };

    private readonly NavPath way = new();
    private EnemyMovementController legs = null!;
    private Routine? look;
    private EnemySigns? signs;
    private Vector3 ahead, there;
    private float attention, left, untilHeLooksBehind;
    private bool hasHeard, hasHeardABlow;
    private double makesItOut;

    /// <summary>Others only turn: how they stand is in their clips.</summary>
    public bool IsUpright;

    /// <summary>Times the distance from which he notices the hero, once he has made out a fight. He notices whoever stands as near as he has heard a blow in any case.</summary>
    public float Keenness = 1;

    /// <summary>Something has all his attention: he doesn't look behind him, and one blow beside him is lost on him.</summary>
    public bool IsAbsorbed
    {
        get;
        set
        {
            field = value;
            hasHeardABlow = false;
            Disturbance = null;
        }
    }

    /// <summary>Where he has heard a fight nevertheless.</summary>
    public Vector3? Disturbance { get; private set; }

    /// <summary>The others have somebody else's orders, or want nothing.</summary>
    private bool IsAtHisPost => legs is { Enabled: true, isHunting: false, NoticesNobody: false, ReturnToSpawnPosition: true, searchMultiplayer: > 0 }
        && legs.State == BaseMovementController.CharacterState.Idle && Object.Tag == BaseCharacterController.HostileTag;

    /// <summary>Somebody is so near behind him that it is too late to look.</summary>
    private bool IsCaught => PlayerMainCharacterController.Instance is { } hero && hero.IsUpon(legs.characterController);

    private bool IsSeated => legs.searchMultiplayer < 1;

    /// <summary>A range of 0 stays 0: animals have none, and nobody has one for a hero in disguise.</summary>
    private float Attentiveness => legs.SearchRange > 0 ? MathF.Max(Keenness, Blow / legs.SearchRange) : 1;

    private bool IsLooking => look is { IsRunning: true };

    public static void AtAShot(Vector3 place) => At(place, Shot);
    public static void AtAFall(Vector3 place) => At(place, Blow);
    public static void AtABlow(Vector3 place) => At(place, Blow, isBlow: true);

    private static void At(Vector3 place, float earshot, bool isBlow = false)
    {
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
        {
            if (one is not { IsDead: false } || one.Object.Get<LooksRound>() is not { Enabled: true } other || !other.Hears(place, earshot)) continue;
            if (other.IsAbsorbed) other.Disturb(place, isBlow);
            else if (other.IsAtHisPost) other.TurnTo(place);
        }
    }

    private void Disturb(Vector3 place, bool isBlow)
    {
        if (!isBlow || hasHeardABlow) Disturbance ??= place;
        hasHeardABlow |= isBlow;
    }

    protected override void Started()
    {
        legs = Object.Need<EnemyMovementController>();
        signs = Object.Get<EnemySigns>();
        if (IsUpright) Object.Need<Creature>().Manner += ShowIt;
        untilHeLooksBehind = Works;
    }

    protected override void Frame()
    {
        if (IsAbsorbed) look?.Stop();
        signs?.LooksNext = IsLooking && !IsSeated && IsAtHisPost ? there : null;
        attention = Math.Clamp(attention + (IsLooking && IsAtHisPost ? 1 : -1) * Quickness * GameTime.Delta, 0, 1);
        if (!IsSeated) legs.searchMultiplayer = IsLooking && hasHeard && GameTime.Now > makesItOut ? Attentiveness : 1;
        if (IsAbsorbed || IsLooking || IsSeated || !IsAtHisPost || (untilHeLooksBehind -= GameTime.Delta) > 0) return;
        var post = legs.characterController.StartPosition;
        untilHeLooksBehind = Works + Longer * MathF.Abs(MathF.Sin(post.X + 2 * post.Z)); // not all at once
        there = Position + Vector3.Transform(Object.Forward, Euler.Of(Behind));
        Begin(LookBehind());
    }

    private void ShowIt(Pose pose)
    {
        if (attention == 0) return;
        if (!IsSeated) pose.Mix(pose, listening, attention);
        float turn = Math.Clamp(Euler.Between(Object.Yaw, Euler.Yaw(there - Position)), -WidestLook, WidestLook) * attention;
        pose[Bone.Chest] += new Bend(0, 0, -turn * 0.2f);
        pose[Bone.Neck] += new Bend(0, 0, -turn * 0.3f);
        pose[Bone.Head] += new Bend(0, 0, -turn * 0.5f);
    }

    /// <summary>Round corners, but not through walls.</summary>
    private bool Hears(Vector3 place, float earshot) => Vector3.Distance(Position, place) < earshot
        && NavQuery.Find(Position, place, way, legs.navAgent.Areas) && way.Length < earshot + Detour;

    public void TurnTo(Vector3 place)
    {
        there = place;
        if (IsLooking && hasHeard)
        {
            left = SecondsToLook;
            return;
        }
        makesItOut = GameTime.Now + SecondsToMakeOut;
        Begin(LookThere());
    }

    private void Begin(IEnumerator<Wait> action)
    {
        if (!IsLooking) ahead = Object.Forward;
        look?.Stop();
        look = StartRoutine(action);
    }

    /// <summary>There and back again.</summary>
    private IEnumerator<Wait> LookBehind()
    {
        hasHeard = false;
        for (int i = 0; i < 2; i++)
        {
            left = Warns;
            while (Turns(0)) yield return Wait.Frame;
            left = SecondsToTurn;
            while (Turns(Unhurried)) yield return Wait.Frame;
            there = Position + ahead;
        }
        FaceHisWork();
    }

    private IEnumerator<Wait> LookThere()
    {
        hasHeard = true;
        left = SecondsToLook;
        yield return Wait.Seconds(Vector3.Distance(Position, there) * SecondsAMetre); // not all at once
        if (IsAtHisPost) Wonder();
        while (Turns(Startled)) yield return Wait.Frame;
        hasHeard = false;
        there = Position + ahead;
        left = SecondsToTurn;
        while (Turns(Unhurried)) yield return Wait.Frame;
        FaceHisWork();
    }

    /// <returns>Whether there is time left for it.</returns>
    /// <param name="speed">In degrees a second.</param>
    private bool Turns(float speed)
    {
        if (!IsAtHisPost || (left -= GameTime.Delta) < 0) return false;
        float step = speed * GameTime.Delta;
        if (!IsSeated && !IsCaught) Object.Yaw += Math.Clamp(Euler.Between(Object.Yaw, Euler.Yaw(there - Position)), -step, step);
        return true;
    }

    /// <summary>What is left of the turn, or he would stand a little otherwise after each look.</summary>
    private void FaceHisWork()
    {
        if (IsAtHisPost && !IsSeated) Object.Yaw = Euler.Yaw(ahead);
    }

    private void Wonder()
    {
        Object.Get<EnemySigns>()?.Wonder();
        legs.enemyAudioController?.Mutter();
    }
}
