using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>A slam from below: it sinks, follows the hero under the ground, stops where he is, and comes up there a moment later.</summary>
public sealed class FromBelowAttack : SlamAttack
{
    /// <summary>The shares of its clip between which it swims. Before them it sinks; after them it lies still, so that the hero can step aside.</summary>
    private const float SwimsFrom = 0.2f;

    /// <summary>From then on there is nothing left of it to aim at.</summary>
    private const float GoneFrom = 0.08f;

    /// <inheritdoc cref="SwimsFrom"/>
    public const float SwimsTo = 0.5f;

    /// <summary>Its ring is no more than a ripple over it until it lies still, and then spreads in such a share of the clip to all that it will strike.</summary>
    private const float Ripple = 0.7f, Spreading = 0.08f;

    /// <summary>It begins to rise.</summary>
    private const float RisesFrom = 0.94f;

    private const float UnderHim = 0.3f;

    /// <summary>
    /// Once half of its health is gone it goes under so much sooner again, and swims so much faster. And where it comes up past the hero, it is under
    /// again at once, and comes a second time before it rests.
    /// </summary>
    private const float Soon = 0.4f, Fast = 1.4f;

    /// <summary>It makes for where the hero will be in so many seconds, if he only runs on.</summary>
    private const float Lead = 0.45f;

    /// <summary>A shot that costs it such a share of its health does the same.</summary>
    private const float Badly = 0.16f;

    /// <summary>
    /// Each such part of its health that it loses makes it rush at the hero so much faster, and go under as soon as it is there: so no weapon is done with
    /// it before it has dived. After a dive it bites first, so that nobody has only its dives to step out of.
    /// </summary>
    private const int Parts = 6;

    /// <inheritdoc cref="Parts"/>
    private const float Rush = 2.8f;

    /// <summary>The tag of whoever is down there: nobody can aim at him, and nothing burns.</summary>
    public const string Below = "Below";

    /// <summary>How fast it ends the rest after a dive: whoever has cost it such a part meanwhile has no time for a second shot.</summary>
    public const string GoesUnder = "GoesUnder";

    private const float AtOnce = 3;

    /// <summary>The clip in which no more than its back comes up, past the hero.</summary>
    public const string Past = "Past";

    private static readonly ParticleStyle wake = ParticleStyle.Dust with { SizeFrom = 0.12f, SizeTo = 0.4f, Spread = 0.7f };

    /// <summary>Metres a second under the ground.</summary>
    public float Pace = 7;

    /// <summary>From its middle to the edge of what it strikes.</summary>
    public float Reach;

    private bool isInEarnest, isDriven, isOutOfSight, hasBitten = true;

    /// <summary>It has only shown its back since it sank.</summary>
    private bool isStillDown;
    private int partsLost;

    /// <summary>Seconds from one dive to the next, unless it is driven to it.</summary>
    public float Rest { get; private set; }

    /// <summary>The earth that flies up where it sinks, and the hole that it leaves there.</summary>
    public ParticleEmitter? Digs;

    /// <summary>The sound of its sinking.</summary>
    public SoundClip? sound;

    public override void Hurt(int damage, DamageType kind)
    {
        if (kind == DamageType.Shoot && damage >= Badly * characterController.StartHealth) BeInEarnest();
        int lost = Parts * (characterController.StartHealth - characterController.Health) / characterController.StartHealth;
        if (lost > partsLost)
        {
            BeDriven(true);
            characterController.animator.SetFloat(GoesUnder, AtOnce);
        }
        partsLost = Math.Max(partsLost, lost);
    }

    public override bool CanPerformAttack() => base.CanPerformAttack() && (!isDriven || hasBitten && characterController.movementController?.canSwitchAttack == true);

    /// <summary>Once it is driven to its dive, it waits for nobody's blow.</summary>
    public override void HoldBack(float seconds)
    {
        if (!isDriven) base.HoldBack(seconds);
    }

    public override void PerformAttack()
    {
        base.PerformAttack();
        characterController.animator.SetBool("Twice", isInEarnest);
        isStillDown = false;
        GoUnder();
    }

    /// <summary>Clip event: it has come up past the hero.</summary>
    public void StrikesAgain()
    {
        AreaVisualizer?.Object.SetActive(true);
        AreaVisualizer?.Fade = 1;
        isStillDown = true;
        GoUnder();
    }

    private void GoUnder()
    {
        hasBitten = false;
        BeDriven(false);
        characterController.animator.SetFloat(GoesUnder, 1);
        Digs?.Play();
        SoundSource.PlayAt(sound, Position);
    }

    protected override void Started() => Rest = SkillCooldown;

    protected override void Frame()
    {
        base.Frame();
        float moment = isPerforming && characterController.animator is { StateTag: "Slam", Progress: var progress } ? progress : 0;
        Hide(moment > (isStillDown ? 0 : SwimsFrom) && moment < RisesFrom);
        if (characterController.IsDead) return;
        if (characterController.Health < characterController.StartHealth / 2) BeInEarnest();
        hasBitten |= characterController.movementController is { canSwitchAttack: false, performingSpecialAttack: false };
        if (isPerforming) AreaVisualizer?.Object.LocalScale = new(float.Lerp(Ripple, Reach, Math.Clamp((moment - SwimsTo) / Spreading, 0, 1)));
        if (isPerforming && characterController.animator.StateTag == "Open" && characterController.navAgent.Enabled)
            characterController.MovementController.Stop(); // a body that stands, and makes room for the hero
        bool isPassing = isPerforming && characterController.animator.StateName == Past;
        Object.Tag = moment > (isStillDown ? 0 : GoneFrom) || isPassing ? Below : BaseCharacterController.HostileTag;
        if (moment <= SwimsFrom || PlayerMainCharacterController.Instance is not { } hero) return;
        if (moment < SwimsTo) SwimTo(hero.Position + hero.navAgent.Velocity * Lead);
        else characterController.animator.SetBool("Dodged", !area.affectedCharacters.Contains(hero));
    }

    /// <summary>Its ripple and its ring are all that is seen of it down there, and they lie over it.</summary>
    private void Hide(bool value)
    {
        if (isOutOfSight == value) return;
        isOutOfSight = value;
        Object.Get<Creature>()?.Fade = value ? 1 : 0;
    }

    private void BeInEarnest()
    {
        if (isInEarnest) return;
        isInEarnest = true;
        Rest *= Soon;
        SkillCooldown *= Soon;
        Pace *= Fast;
    }

    private void BeDriven(bool value)
    {
        if (isDriven == value) return;
        isDriven = value;
        SkillCooldown = value ? 0 : Rest;
        var legs = characterController.MovementController;
        legs.SetPace(value ? legs.MovingSpeedMultiplayer * Rush : legs.MovingSpeedMultiplayer / Rush);
    }

    private void SwimTo(Vector3 place)
    {
        var way = (place - Position) with { Y = 0 };
        if (way.Length() < UnderHim) return; // and throws up no more earth, which would hide him
        ParticleQueue.Emit(wake, Position, 1, Vector3.UnitY * 0.5f);
        characterController.navObstacle?.Enabled = false;
        characterController.navAgent.Enabled = true;
        characterController.navAgent.Move(Vector3.Normalize(way) * MathF.Min(Pace * GameTime.Delta, way.Length()));
        Object.Yaw = Euler.Yaw(way);
    }
}
