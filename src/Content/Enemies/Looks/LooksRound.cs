namespace Tavrel.Content.Enemies;

/// <summary>
/// Whoever suspects nothing turns round at a shot, looks there for a while, and wonders. The experienced do so at a blow or a fall beside them, too. Whoever
/// sits turns only his head. What they notice then, and from how far, is as ever.
/// </summary>
internal sealed class LooksRound : Component
{
    /// <summary>Metres from which a noise is heard.</summary>
    private const float Shot = 16, Blow = 8;

    private const float SecondsAMetre = 0.07f, SecondsToLook = 5, SecondsToTurn = 0.8f, TurnSpeed = 6, Detour = 3;

    /// <summary>How quickly he leaves off what he does, and goes back to it.</summary>
    private const float Quickness = 4;

    /// <summary>Degrees by which a head turns on a seated body.</summary>
    private const float WidestLook = 80;

    private static readonly Pose listening = new() { Chest = 4, Neck = 4, Head = (-4, 10, 0) };

    private readonly NavPath way = new();
    private EnemyMovementController legs = null!;
    private Routine? look;
    private Vector3 ahead, noise;
    private float attention, left;

    public bool IsExperienced;

    /// <summary>Others only turn: how they stand is in their clips.</summary>
    public bool IsUpright;

    /// <summary>The others have somebody else's orders, or want nothing.</summary>
    private bool IsAtHisPost => legs is { Enabled: true, isHunting: false, NoticesNobody: false, ReturnToSpawnPosition: true, searchMultiplayer: > 0 }
        && legs.State == BaseMovementController.CharacterState.Idle && Object.Tag == BaseCharacterController.HostileTag;

    private bool IsSeated => legs.searchMultiplayer < 1;

    public static void AtAShot(Vector3 place) => At(place, Shot, static _ => true);
    public static void AtABlow(Vector3 place) => At(place, Blow, static one => one.IsExperienced);

    private static void At(Vector3 place, float earshot, Func<LooksRound, bool> minds)
    {
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is { IsDead: false } && one.Object.Get<LooksRound>() is { IsAtHisPost: true } other && minds(other) && other.Hears(place, earshot))
                other.TurnTo(place);
    }

    protected override void Started()
    {
        legs = Object.Need<EnemyMovementController>();
        if (IsUpright) Object.Need<Creature>().Manner += Listen;
    }

    protected override void Frame()
    {
        bool isListening = look is { IsRunning: true } && IsAtHisPost;
        attention = Math.Clamp(attention + (isListening ? 1 : -1) * Quickness * GameTime.Delta, 0, 1);
    }

    private void Listen(Pose pose)
    {
        if (attention == 0) return;
        if (!IsSeated)
        {
            pose.Mix(pose, listening, attention);
            return;
        }
        float turn = Math.Clamp(Euler.Between(Object.Yaw, Euler.Yaw(noise - Position)), -WidestLook, WidestLook) * attention;
        pose[Bone.Chest] += new Bend(0, 0, -turn * 0.2f);
        pose[Bone.Neck] += new Bend(0, 0, -turn * 0.3f);
        pose[Bone.Head] += new Bend(0, 0, -turn * 0.5f);
    }

    /// <summary>Round corners, but not through walls.</summary>
    private bool Hears(Vector3 place, float earshot) => Vector3.Distance(Position, place) < earshot
        && NavQuery.Find(Position, place, way, legs.navAgent.Areas) && way.Length < earshot + Detour;

    private void TurnTo(Vector3 place)
    {
        (noise, left) = (place, SecondsToLook + SecondsToTurn);
        if (look is { IsRunning: true }) return;
        ahead = Object.Forward;
        look = StartRoutine(Look());
    }

    private IEnumerator<Wait> Look()
    {
        yield return Wait.Seconds(Vector3.Distance(Position, noise) * SecondsAMetre); // not all at once
        if (IsAtHisPost) Wonder();
        for (; left > 0 && IsAtHisPost; left -= GameTime.Delta)
        {
            if (!IsSeated) legs.TurnTowards(left > SecondsToTurn ? noise : Position + ahead, TurnSpeed);
            yield return Wait.Frame;
        }
    }

    private void Wonder()
    {
        Object.Get<EnemySigns>()?.Wonder();
        legs.enemyAudioController?.Mutter();
    }
}
