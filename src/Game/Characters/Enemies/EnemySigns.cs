using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>
/// What the player has to know of an enemy at a glance: that it suspects nothing, has noticed him, is about to strike, or has struck the air.
/// </summary>
public sealed class EnemySigns : Component
{
    private const float AlarmSeconds = 1.3f, WonderSeconds = 1.8f, PopSeconds = 0.22f, UnawareWithin = 7.5f, SightShownWithin = 5, BesideTheHero = 3.5f, SecondsAside = 0.25f;

    /// <summary>So many degrees beside what it sees, or is about to, the mark over one who suspects nothing begins to go.</summary>
    private const float AlmostSeen = 30;

    /// <summary>Whoever has turned so far, in degrees, sees what he wanted to see.</summary>
    private const float AsGoodAsThere = 8;

    private const float BurstsWithin = 5;
    private const int LastBlows = 2;

    private static readonly Vector3 Open = new(0.7f, 0.88f, 1), Wary = new(1, 0.42f, 0.25f);

    /// <summary>How much light there is along the edges of whoever raises a blow. Red is only the ground that it will hit.</summary>
    private const float Rim = 0.26f;

    /// <summary>The same for whoever is braced, from the first moment on: no blow will make him lose this one.</summary>
    private const float BracedRim = 0.85f;

    /// <summary>Of two attacks, the one that lands so much later is a faint outline until the other has landed.</summary>
    private const float Later = 0.25f, FaintsASecond = 7, Faintest = 0.75f;

    /// <summary>Of the lane of a shot, what is shown at the muzzle meanwhile: several long ones would be a tangle.</summary>
    private const float LaneOfOthers = 0.2f;

    /// <summary>The hero stands on a floor above the enemy's if he is so much higher, and too high for its blows from there on.</summary>
    private const float HighestGrass = 0.12f, HighestFloor = 1.6f;

    private EnemyMovementController legs = null!;
    private Creature body = null!;
    private IRunsALane? lane;
    private CallAttack? call;
    private GroundInView? inView, comesIntoView;
    private double wondered = double.NegativeInfinity;
    private float hunted, aside, faint, side = 1;

    /// <summary>Whether a hero who walks low is near, and it hasn't noticed him.</summary>
    public bool IsStalked { get; private set; }

    /// <summary>Jumps up over its head when the hunt begins.</summary>
    public SceneObject alarm = null!;

    /// <summary>Whether the ground shows where its attack will land.</summary>
    public bool IsWarning { get; private set; }

    /// <summary>
    /// Over its head while an attack is coming, where no crowd hides it. Whoever hunts the hero alone has it only if another blow is to follow: the ground says the rest.
    /// </summary>
    public SceneObject? raised;

    /// <summary>The upper end of that mark, shown or not.</summary>
    public Vector3 Crown => raised.OrNone() is { } mark ? TopOf(mark) : Position + Vector3.UnitY;

    /// <summary>A second one beside it, while another blow is to follow at once.</summary>
    public SceneObject? twice;

    /// <summary>Over its head while it raises a bell that will heal others: a blow now, and they get nothing.</summary>
    public SceneObject? heals;

    /// <summary>At its feet while it is bent over a blow that has missed: it closes in on a thin line, and reaches it when that time is over.</summary>
    public AttackMark? open;

    /// <summary>Jumps up over its head when it has heard something, but suspects nothing.</summary>
    public SceneObject? wonders;

    /// <summary>Over its head while a blow from hiding would count for more.</summary>
    public SceneObject? unaware;

    /// <summary>On the ground meanwhile: where it would see him, though he walks low. Beside and behind that he can come as near as he likes.</summary>
    public SceneObject? sight;

    /// <summary>On the ground while it turns to look somewhere else: where it would see him then.</summary>
    public SceneObject? nextSight;

    /// <summary>The place that it is about to look at.</summary>
    public Vector3? LooksNext { get; set; }

    /// <summary>On the ground while a clip tagged "WindUp" runs.</summary>
    public AttackMark? blow;

    /// <summary>On the ground while a clip tagged "Slam" runs.</summary>
    public AttackMark? slam;

    /// <summary>Round one who bursts when he falls, from the last blow but one on: the last is better dealt from outside, and one who holds the key deals it at once.</summary>
    public AttackMark? burst;

    /// <summary>The upper end of a mark over its head. It stands upright in the picture, not in the world.</summary>
    public static Vector3 TopOf(SceneObject mark)
    {
        const float Height = 0.62f;
        return mark.Position + (Camera.Main?.Object.Up ?? Vector3.UnitY) * (Height * mark.Scale.Y);
    }

    /// <summary>It has heard something.</summary>
    public void Wonder() => wondered = GameTime.Now;

    protected override void Created()
    {
        legs = Object.Need<EnemyMovementController>();
        body = Object.Need<Creature>();
    }

    protected override void Started()
    {
        lane = Object.Get<IRunsALane>();
        call = Object.Get<CallAttack>();
    }

    protected override void LateFrame()
    {
        bool isTalk = QuestWindows.IsTalk;
        StepAside(isTalk);
        if (isTalk || CutScene.IsPlaying)
        {
            Rest();
            return;
        }
        if (IsStalked && legs is { isHunting: true, HasTakenDamage: false }) SayThatItKnows();
        hunted = legs.isHunting ? hunted + GameTime.Delta : 0;
        ShowAlarm();
        bool isDead = legs.characterController.IsDead; // perhaps in the middle of a blow
        JumpUp(wonders, isDead || hunted > 0 ? 0 : (float)(GameTime.Now - wondered), WonderSeconds);
        ShowWhatItSees(isDead);
        string action = isDead ? "" : legs.animator.StateTag;
        bool strikes = legs.IsRaised, slams = action == "Slam";
        float tension = MathF.Min(legs.animator.Progress, 1), turn = legs.TurnLeft;
        faint = strikes || slams || turn > 0 ? FaintFor(GameTime.Delta) : -1;
        if (strikes || slams) LieOnHisFloor();
        float shown = legs.Shoots ? float.Lerp(1, LaneOfOthers, MathF.Max(0, faint) / Faintest) : 1;
        blow?.Show(strikes, tension, MathF.Max(strikes && !legs.HasAimed && legs.Shoots ? Faintest : 0, faint), left: shown);
        if (lane != null) slam?.Size = slam.Size with { Z = lane.Length };
        if (lane is { ToRun: > 0 }) slam?.Show(true, 1, MathF.Max(0, faint), lane.ToRun / lane.Length);
        else slam?.Show(slams, tension, MathF.Max(0, faint));
        IsWarning = strikes || slams;
        bool isInACrowd = PlayerMainCharacterController.Instance is { HuntingEnemiesCount: > 1 };
        raised?.SetActive(IsWarning && faint < Faintest / 2 && (isInACrowd || legs.HasAnotherBlow));
        if (IsWarning) alarm.SetActive(false); // the two would stand in each other
        twice?.SetActive((strikes || slams) && legs.HasAnotherBlow);
        burst?.Show(!isDead && IsAboutToBurst(), 1, Throb());
        open?.Show(turn > 0, turn, MathF.Max(0, faint)); // a blow that is coming matters more
        heals?.SetActive(!isDead && call is { IsAboutToHeal: true });
        FaceThePlayer();
        if (raised is { IsActiveSelf: true }) FloatingTextController.Instance?.MakeWayFor(raised);
        float rim = strikes && legs.IsBraced ? BracedRim : Rim * (0.3f + 0.7f * tension);
        if (strikes || slams) body.Flash = MathF.Max(body.Flash, rim * (1 - faint));
        body.Paint = turn > 0 ? Open : Vector3.One;
        Enabled = !isDead || aside > 0; // whoever dies as he comes back is still to be seen
    }

    private bool IsAboutToBurst() =>
        legs.distanceToPlayer is > 0 and < BurstsWithin && PlayerMainCharacterController.Instance is { } hero
            && legs.characterController is EnemyCharacterController one && one.FallsTo((int)hero.Strength * LastBlows);

    private static float Throb()
    {
        const float ASecond = 2.5f, Depth = 0.5f;
        return Depth * (0.5f - 0.5f * MathF.Cos((float)(GameTime.Now * ASecond % 1) * MathF.Tau));
    }

    /// <summary>Boards on which the hero stands would hide marks on the ground below them.</summary>
    private void LieOnHisFloor()
    {
        float above = PlayerMainCharacterController.Instance is { } hero ? hero.Position.Y - Position.Y : 0;
        if (above is < HighestGrass or > HighestFloor) above = 0;
        blow?.LieAbove(above);
        slam?.LieAbove(above);
        burst?.LieAbove(above);
    }

    /// <summary>For a hero who walks low.</summary>
    private void ShowWhatItSees(bool isDead)
    {
        bool isCalm = !isDead && !legs.isHunting && PlayerMovementController.Instance is { isSneaking: true };
        IsStalked = isCalm && legs.distanceToPlayer < UnawareWithin;
        unaware?.SetActive(IsStalked && wonders is not { IsActiveSelf: true });
        if (unaware is { IsActiveSelf: true }) ShowHowSafe(unaware);
        if (sight == null) return;
        sight.SetActive(isCalm && legs.IsNearToNoticing(PlayerMainCharacterController.Instance!, SightShownWithin));
        if (sight.IsActiveSelf) (inView ??= new(legs, sight)).Show(PlayerMainCharacterController.Instance!, Object.Yaw);
        nextSight?.SetActive(sight.IsActiveSelf && IsTurning && !IsANearerOneTurning());
        if (nextSight is { IsActiveSelf: true }) (comesIntoView ??= new(legs, nextSight)).Show(PlayerMainCharacterController.Instance!, NextYaw);
    }

    private bool IsTurning => MathF.Abs(Euler.Between(Object.Yaw, NextYaw)) > AsGoodAsThere;

    /// <summary>What several will see next would be a tangle of lines.</summary>
    private bool IsANearerOneTurning()
    {
        foreach (var one in LocationSettings.Instance?.EnemyBaseControllers ?? [])
            if (one is EnemyCharacterController { movementController: { } other } && other.distanceToPlayer < legs.distanceToPlayer
                && one.Object.Get<EnemySigns>() is { sight.IsActiveSelf: true, IsTurning: true }) return true;
        return false;
    }

    private float NextYaw => LooksNext is { } place ? Euler.Yaw(place - Position) : Object.Yaw;

    /// <summary>The mark shrinks and reddens as the hero comes near to the edge of what it sees.</summary>
    private void ShowHowSafe(SceneObject mark)
    {
        const float Full = 1.5f, Least = 0.8f;
        float way = Euler.Yaw(PlayerMainCharacterController.Instance!.Position - Position);
        float beside = MathF.Min(MathF.Abs(Euler.Between(Object.Yaw, way)), MathF.Abs(Euler.Between(NextYaw, way))) - EnemyMovementController.HalfOfView;
        float safe = Math.Clamp(beside / AlmostSeen, 0, 1);
        mark.LocalScale = new(float.Lerp(Least, Full, safe));
        mark.Need<Prop>().Paint = Vector3.Lerp(Wary, Vector3.One, safe);
    }

    /// <summary>A blow won't come as a surprise any more.</summary>
    private void SayThatItKnows() => FloatingTextController.CreateFloatingText(Translations.Format("Fight/SawYou"), Object);

    /// <summary>Begins as faint as it has to be, and then changes little by little.</summary>
    private float FaintFor(float seconds)
    {
        float wanted = IsAnotherFirst() ? Faintest : 0;
        return faint < 0 ? wanted : Math.Clamp(wanted, faint - FaintsASecond * seconds, faint + FaintsASecond * seconds);
    }

    /// <summary>
    /// Whether the hero has to get away from somebody else before he has to get away from this one, or needn't get away from this one at all.
    /// </summary>
    private bool IsAnotherFirst()
    {
        float landsIn = legs.LandsIn;
        if (LocationSettings.Instance is not { } place || PlayerMainCharacterController.Instance is not { } hero) return false;
        bool isForHim = legs.animator.StateTag == "Slam" || legs.Threatens(hero);
        foreach (var one in place.EnemyBaseControllers)
            if (one is EnemyCharacterController { movementController: { } other } && other != legs
                && (!isForHim || other.LandsIn < landsIn - Later) && other.Threatens(hero)) return true;
        return false;
    }

    /// <summary>From above, and near the edges of the picture, they would be foreshortened to lumps. None covers the hero: it moves beside him.</summary>
    private void FaceThePlayer()
    {
        if (Camera.Main is not { } camera) return;
        var hero = PlayerMainCharacterController.Instance;
        foreach (var sign in (ReadOnlySpan<SceneObject?>)[alarm, wonders, raised, unaware, heals])
        {
            if (sign is not { IsActiveSelf: true }) continue;
            sign.Rotation = camera.Object.Rotation;
            sign.LocalPosition = new(0, sign.LocalPosition.Y, 0);
            if (hero != null) sign.Position += camera.Object.Right * AsideFrom(hero.Position, sign, camera.Object);
        }
    }

    /// <summary>How far to the right it has to go, so that the hero is seen: none while it is above his head or below his feet.</summary>
    private float AsideFrom(Vector3 hero, SceneObject sign, SceneObject camera)
    {
        const float HalfOfHim = 0.62f, UpToHisHead = 1.9f, Soft = 0.4f;
        var way = sign.Position - hero;
        float across = Vector3.Dot(way, camera.Right), above = Vector3.Dot(way, camera.Up), height = Vector3.Dot(TopOf(sign) - sign.Position, camera.Up);
        float covers = Math.Clamp(MathF.Min(UpToHisHead - above, above + height) / Soft, 0, 1);
        if (covers == 0 || MathF.Abs(across) > HalfOfHim / 2) side = across < 0 ? -1 : 1;
        return side * MathF.Max(HalfOfHim - side * across, 0) * covers;
    }

    /// <summary>Nobody reads them while he listens.</summary>
    private void Rest()
    {
        IsWarning = false;
        foreach (var sign in (ReadOnlySpan<SceneObject?>)[alarm, wonders, raised, unaware, sight, nextSight, heals]) sign?.SetActive(false);
        open?.Show(false, 0);
        blow?.Show(false, 0);
        slam?.Show(false, 0);
        burst?.Show(false, 0);
        body.Paint = Vector3.One;
    }

    /// <summary>Whoever was bent over a miss as somebody began to speak is out of the picture until the last word, unless it is he who speaks.</summary>
    private void StepAside(bool isTalk)
    {
        bool isOut = isTalk && !legs.characterController.IsDead && legs.isHunting && legs.animator.StateTag == "Open"
            && (TalkStance.Partner as Component)?.Object != Object;
        if (aside == 0 && (!isOut || body.Fade > 0)) return;
        aside = Math.Clamp(aside + (isOut ? 1 : -1) * GameTime.RealDelta / SecondsAside, 0, 1);
        body.Fade = aside;
    }

    /// <summary>Of those who join others beside the hero, only whoever is about to strike him has a mark.</summary>
    private void ShowAlarm()
    {
        bool joinsOthers = legs.distanceToPlayer < BesideTheHero && PlayerMainCharacterController.Instance is { HuntingEnemiesCount: > 1 };
        JumpUp(alarm, joinsOthers ? 0 : hunted, AlarmSeconds);
    }

    private static void JumpUp(SceneObject? sign, float shown, float seconds)
    {
        sign?.SetActive(shown > 0 && shown < seconds);
        if (sign is not { IsActiveSelf: true }) return;
        float pop = MathF.Min(MathF.Min(shown, seconds - shown) / PopSeconds, 1);
        sign.LocalScale = new(pop + 0.6f * MathF.Sin(pop * MathF.PI));
    }
}

/// <summary>Where an attack will land: a line at its full reach, and what grows up to that line until it comes.</summary>
public sealed record AttackMark(SceneObject Grows, SceneObject? Limit = null)
{
    /// <summary>So much of that the line at its full reach loses: it is all that is seen of a faint mark.</summary>
    private const float OfTheRim = 0.75f;

    private Prop[]? parts;

    /// <summary>From which part on they are not what grows.</summary>
    private int lines;

    /// <summary>How much is seen through each part while it is not faint.</summary>
    private float[] usual = [];
    private float faint, above;

    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>Of its size, what it grows from.</summary>
    public float AtFirst { get; init; } = 0.45f;

    /// <summary>The share of the wind-up after which its place is certain.</summary>
    public float From { get; init; }

    /// <param name="faint">From 0 to 1: how much less of it is seen than usual.</param>
    /// <param name="left">The share of its length that is shown, such as what still lies before whoever runs down it.</param>
    public void Show(bool isShown, float tension, float faint = 0, float left = 1)
    {
        isShown &= tension >= From;
        Grows.SetActive(isShown);
        Limit?.SetActive(isShown);
        if (!isShown) return;
        var size = Size with { Z = Size.Z * left };
        Grows.LocalScale = size * float.Lerp(AtFirst, 1, (tension - From) / (1 - From));
        Limit?.LocalScale = size;
        if (faint != this.faint) Pale(faint);
    }

    /// <param name="height">Metres over the ground of whoever strikes.</param>
    public void LieAbove(float height)
    {
        if (height == above) return;
        var rise = (height - above) * Vector3.UnitY;
        above = height;
        Grows.LocalPosition += rise;
        Limit?.LocalPosition += rise;
    }

    private void Pale(float faint)
    {
        if (parts == null)
        {
            var filling = Grows.GetAllInChildren<Prop>();
            parts = [.. filling, .. Limit?.GetAllInChildren<Prop>() ?? []];
            lines = filling.Count;
        }
        if (this.faint == 0) usual = Array.ConvertAll(parts, static part => part.Fade);
        this.faint = faint;
        for (int i = 0; i < parts.Length; i++) parts[i].Fade = 1 - (1 - usual[i]) * (1 - faint * (i >= lines && parts[i].Model is { IsRim: true } ? OfTheRim : 1));
    }
}
