/*
 * Runs a boss whose openness to weapons depends on how many toxic clouds are working on him.
 * Entering a cloud raises toxicCloudCount, and a timer for each cloud lowers it again through
 * OnDevilsBrewEffectEnd. Apart from that, a routine switches isRotting on and off, which only
 * makes his own blows stronger. Health lost is reported to the quests at three marks. Save and the
 * hero's leaving store the time, and Load turns the time since then into regained health.
 */
using System.Globalization;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>A boss whom weapons only scratch, except for some seconds after a cloud of Devil's Brew has touched him.</summary>
public sealed class IslandKadavrBossController : EnemyCharacterController
{
    public const string LeaveKey = "IslandBossLocationLeaveTimestamp";
    public const float SecondsOfRotting = 10;

    private const string CloudTag = "DevilsBrewToxicCloud";
    private const float SecondsOfACloud = 5, SecondsOfRest = 7, SlowedTo = 0.45f, ExtraReach = 1.75f, Force = 500;

    /// <summary>
    /// Must stay in falling order, since marksPassed walks through it once from the front.
    /// </summary>
    private static readonly (float Part, string Message)[] marks =
        [(0.75f, "BossHP:FirstWave"), (0.5f, "BossHP:SecondWave"), (0.25f, "BossHP:ThirdWave")];

    /// <summary>
    /// Index of the next mark to report. It only grows, so health regained and lost again doesn't
    /// repeat a message.
    /// </summary>
    private int marksPassed;

    public int DevilsBrewDamage = 60, RottingBonusDamage = 20;
    public SceneObject? DevilsBrewEffect;

    /// <summary>Without it he never rots.</summary>
    public ParticleEmitter? RottingParticles;

    /// <summary>Percent of his full health, for each minute that the hero is away.</summary>
    public float HealthRecoveryRatePerMinute = 0.5f;

    public int toxicCloudCount { get; private set; }
    public bool vulnerability => toxicCloudCount > 0;
    public bool isRotting { get; private set; }

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (IsDead) return 0;
        // Outside a cloud every blow is passed on as 1, whatever its size.
        int taken = base.TakeDamage(vulnerability ? damage : 1, tDamage, playSound);
        // One blow reports one mark at most. A fall from 80% to 40% sends the first message, and
        // the second goes out with the next blow.
        if (marksPassed < marks.Length && Health <= marks[marksPassed].Part * StartHealth) QuestBus.Send(this, marks[marksPassed++].Message);
        return taken;
    }

    public override void Hit()
    {
        bool lands = Strike() != null;
        enemyAudioController?.PlayAtack(lands);
    }

    /// <summary>
    /// Wounds exactly as Hit does, but also pushes the hero along the line from the boss to him.
    /// </summary>
    public override void ForceHit()
    {
        var struck = Strike();
        enemyAudioController?.PlaySpecialAtack(struck != null);
        struck?.ApplyForce(Euler.Direction(Position, struck.Position), Force);
    }

    public override void Die()
    {
        base.Die();
        DevilsBrewEffect?.SetActive(false);
        RottingParticles?.Stop();
        EndThrowing();
    }

    public override void Load(string? jsonData)
    {
        base.Load(jsonData);
        if (Health <= 0) EndThrowing();
        else if (DateTime.TryParse(LocationManager.GetAdditionalData(LeaveKey), CultureInfo.InvariantCulture,
            DateTimeStyles.RoundtripKind, out var left))
        {
            // Dividing by 6000 turns percent per minute into a share per second (100 times 60). At
            // 0.5 with a full health of 1200, ten minutes away give 0.5 / 6000 * 1200 * 600 = 60,
            // which is 5%.
            double regained = HealthRecoveryRatePerMinute / 6000.0 * StartHealth * (TrustedClock.UtcNow - left).TotalSeconds;
            // The lower bound keeps a stored time that lies in the future from costing him health.
            // Math.Max keeps the upper bound from falling below the lower one, for which
            // Math.Clamp would throw.
            SetHealth((int)Math.Clamp(Math.Round(regained + Health), Health, Math.Max(Health, StartHealth)));
            // Stores the new health with a new time, so that the same absence isn't counted twice.
            Save();
        }
    }

    /// <summary>The time goes with each record, so that it is there after a crash too.</summary>
    public override void Save()
    {
        NoteTime();
        base.Save();
    }

    public void OnDevilsBrewEffectEnd()
    {
        // Clouds overlap, so only the end of the last one restores his pace. With clouds entered
        // at 0 and 2 seconds he stays vulnerable until second 7.
        toxicCloudCount = Math.Max(0, toxicCloudCount - 1);
        if (vulnerability || IsDead) return;
        MovementController.SetPace(1);
        DevilsBrewEffect?.SetActive(false);
    }

    protected override void Started()
    {
        base.Started();
        if (RottingParticles != null && !IsDead) StartRoutine(RottingModeRoutine());
    }

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        // Removed again in SwitchedOff. Otherwise the exit would go on calling a boss who is
        // switched off.
        LocationExit.PlayerLeftTheLocation += NoteTime;
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        LocationExit.PlayerLeftTheLocation -= NoteTime;
    }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != CloudTag || IsDead) return;
        // Counted before the damage is dealt below, so that the cloud's own damage already finds
        // him vulnerable and isn't cut to 1.
        toxicCloudCount++;
        MovementController.SetPace(SlowedTo);
        DevilsBrewEffect?.SetActive(true);
        // The cloud works for a fixed time from the moment of entry. Walking out of it ends
        // nothing.
        After(SecondsOfACloud, OnDevilsBrewEffectEnd);
        TakeDamage(DevilsBrewDamage, DamageType.None, playSound: false);
    }

    private IEnumerator<Wait> RottingModeRoutine()
    {
        while (true)
        {
            // The wait is chosen by the state he is in now, so he begins with 7 seconds of rest,
            // then rots for 10, and so on.
            yield return Wait.Seconds(isRotting ? SecondsOfRotting : SecondsOfRest);
            // Looked at after the wait, because he may have died during it and the particles must
            // not start again.
            if (IsDead) yield break;
            isRotting = !isRotting;
            if (isRotting) RottingParticles!.Play();
        }
    }

    /// <returns>The hero, if he was in reach.</returns>
    private PlayerMainCharacterController? Strike()
    {
        // A dead boss can still get here from a late clip event, so he is turned away along with a
        // missing or dead hero.
        if (IsDead || PlayerMainCharacterController.Instance is not { IsDead: false } hero) return null;
        if (Vector3.Distance(Position, hero.Position) > movementController!.CloseAttackRange + ExtraReach) return null;
        weaponController?.OnHit(true);
        Wound(hero, HitDamage + (isRotting ? RottingBonusDamage : 0), DamageType.Hit);
        return hero;
    }

    private void NoteTime()
    {
        // Once he is dead no time is written, and Load doesn't heal a boss without health.
        if (Health > 0) LocationManager.SetAdditionalData(LeaveKey, TrustedClock.UtcNow.ToString("o", CultureInfo.InvariantCulture));
    }

    private void EndThrowing() => Object.GetInChildren<ThrowInteractionObject>()?.CanInteract = false;
}
