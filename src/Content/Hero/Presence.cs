using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Hero;

/// <summary>
/// The hero is only seen in places, not on the map or behind a menu. While he makes light, a lamp hangs on his chest, and while anybody speaks,
/// or stands right before him, his hands are empty, or he holds the radio by which he hears them.
/// </summary>
internal sealed class Presence : Component
{
    private static readonly Model lampModel = new(() => new MeshKit().Paint(Red).Box(default, new(0.12f, 0.16f, 0.09f), 0.02f)
        .Paint(Charcoal).Box(new(0, 0.09f, 0), new(0.05f, 0.03f, 0.05f)).Tube(new(0, 0, 0.03f), new(0, 0, 0.07f), 0.05f, 0.064f, 8)
        .Shine(LampLight, 0.35f).Tube(new(0, 0, 0.05f), new(0, 0, 0.078f), 0.045f, 0.045f, 8), loose: true);

    private static readonly Model radioModel = new(() => new MeshKit().Paint(Charcoal).Box(default, new(0.09f, 0.2f, 0.06f), 0.01f)
        .Paint(Mustard).Box(new(0, 0.03f, 0.032f), new(0.06f, 0.05f, 0.01f)).Paint(Iron).Tube(new(0.03f, 0.1f, 0), new(0.03f, 0.3f, 0), 0.009f, 0.006f, 4), loose: true);

    private const float SecondsToPutAway = 0.3f, AmongPeople = 4;

    /// <summary>Somebody so near before him would have the point of a spear in his face.</summary>
    private const float InReachOfAPole = 1.8f;

    /// <summary>By which the beam of his lamp falls. Whoever walks low keeps it on the ground before his feet, and so it shows him to nobody.</summary>
    private const float BeamFalls = 13, BeamFallsLow = 44, DegreesASecond = 120;

    private readonly List<Demeanour> people = [];

    private PlayerMainCharacterController hero = null!;
    private Creature creature = null!;
    private Momentum momentum = null!;
    private LongWork work = null!;
    private CarriesRick burden = null!;
    private SceneObject lamp = null!, radio = null!;
    private float putAway, listening, beam = BeamFalls;

    protected override void Created()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        creature = Object.Need<Creature>();
        lamp = new SceneObject("Lamp", Object);
        lamp.Add<BoneAttachment>(mount => { mount.Bone = Bone.Chest; mount.Place = new(0.05f, 1.13f, 0.155f); });
        lamp.Add<Prop>(prop => { prop.Model = lampModel; prop.CastsShadow = false; });
    }

    protected override void Started()
    {
        momentum = Object.Need<Momentum>();
        work = Object.Need<LongWork>();
        burden = Object.Need<CarriesRick>();
        var grip = creature.Model?.Grip.Translation ?? default;
        radio = new SceneObject("Radio", Object);
        radio.Add<BoneAttachment>(mount => { mount.Bone = Bone.HandL; mount.Place = grip with { X = -grip.X }; });
        radio.Add<Prop>(prop => { prop.Model = radioModel; prop.CastsShadow = false; });
        creature.Manner += HoldRadio;
    }

    protected override void LateFrame()
    {
        bool isThere = creature.Enabled = LocationSettings.Instance != null;
        hero.currentBodyController.OrNone()?.Object.SetActive(isThere);

        // A talk slows the game nearly to a halt, and would hold him in the middle of his last step.
        hero.animator.UsesRealTime = QuestWindows.IsAnyVisible && hero.movementController.State switch
        {
            BaseMovementController.CharacterState.Idle => true,
            BaseMovementController.CharacterState.Interacting => hero.animator.IsInTransition || hero.animator.StateName == WorkStates.PickUp,
            _ => false,
        };
        lamp.SetActive(isThere && hero.flashlight is { Enabled: true });
        hero.flashlight?.Object.SetActive(isThere && !hero.IsDead);
        beam += Math.Clamp((hero.IsSneaking ? BeamFallsLow : BeamFalls) - beam, -DegreesASecond * GameTime.Delta, DegreesASecond * GameTime.Delta);
        hero.flashlight?.Object.LocalAngles = new(beam, momentum.Lag, 0);
        bool isOnTheRadio = isThere && QuestAlertUI.Instance is { IsByRadio: true } && TalkStance.Partner == null && !hero.IsDead;
        radio.SetActive(isOnTheRadio);
        listening = Math.Clamp(listening + (isOnTheRadio ? 1 : -1) * GameTime.RealDelta / SecondsToPutAway, 0, 1);
        PutWeaponAway(work.IsOn || burden.IsHolding || QuestWindows.IsTalk || CutScene.IsPlaying && IsAmongPeople()
            || hero.movementController.State == BaseMovementController.CharacterState.Idle && !FightWatch.IsOn && IsSomebodyBeforeHim());
    }

    /// <summary>Whether the hero's hand is empty, or soon will be.</summary>
    public bool HasPutAwayHisWeapon => putAway > 0;

    private bool IsAmongPeople()
    {
        World.FindAll(people);
        foreach (var one in people) if (Vector3.Distance(one.Position, Position) < AmongPeople) return true;
        return false;
    }

    private bool IsSomebodyBeforeHim()
    {
        World.FindAll(people);
        foreach (var one in people)
            if (one.Position - Position is var way && way.Length() < InReachOfAPole && Vector3.Dot(way, Object.Forward) > 0) return true;
        return false;
    }

    private void HoldRadio(Pose pose)
    {
        Postures.Blink(pose, GameTime.SceneryNow);
        if (listening <= 0) return;
        pose[Bone.ArmL] = pose[Bone.ArmL] * (1 - listening) + new Bend(42, 14, -20) * listening;
        pose[Bone.ElbowL] = pose[Bone.ElbowL] * (1 - listening) + new Bend(122) * listening;
    }

    /// <summary>A pole at arm's length would go through whoever speaks, or through a grave.</summary>
    private void PutWeaponAway(bool isAway)
    {
        float wanted = isAway ? 1 : 0;
        if (putAway == wanted && !isAway) return;
        putAway += Math.Clamp(wanted - putAway, -GameTime.RealDelta / SecondsToPutAway, GameTime.RealDelta / SecondsToPutAway);
        if (hero.currentWeaponGO.OrNone() is not { } weapon) return;
        foreach (var part in weapon.GetAllInChildren<Prop>()) part.Fade = putAway;
    }
}
