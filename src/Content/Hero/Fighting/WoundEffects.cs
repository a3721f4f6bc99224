using static Tavrel.Game.Characters.BaseMovementController;

namespace Tavrel.Content.Hero;

/// <summary>Shows how the hero fares: he lights up at a wound, in the colours of his clothes, drips when he is nearly done for, and broken gear flies apart.</summary>
internal sealed class WoundEffects : Component
{
    /// <summary>Below this share of his health he bleeds.</summary>
    private const float Critical = 0.3f;
    private const float SecondsBetweenDrops = 0.85f, FlushSeconds = 0.35f, SecondsToFindASpare = 0.1f;

    /// <summary>So long a blow shows in his body. It takes no swing out of his hands.</summary>
    private const float ReelSeconds = 0.6f;

    /// <summary>How far a scratch throws him, and a blow that takes a third of his health; and the metres by which an ordinary one moves his body.</summary>
    private const float Scratch = 0.8f, Hard = 1.35f, HalfAStep = 0.24f;

    /// <summary>So long he staggers beside a blast, and how much farther than under a blow.</summary>
    private const float StaggerSeconds = 0.9f, Stagger = 1.5f;

    private static readonly Pose reeling = new() { Hips = -4, Chest = (-15, 6, 14), Neck = -4, Head = (-9, 0, 16) };

    /// <summary>Where his legs have nothing else to do, one goes back to catch him.</summary>
    private static readonly Pose steppingBack = new() { LegL = (22, 4), KneeL = 10, LegR = (-26, 8), KneeR = 24, FootR = 18 };

    /// <summary>Whichever way he is thrown: his knees give, and a hand that has nothing to do flies up.</summary>
    private static readonly Pose shaken = new() { LegL = 8, KneeL = 14, FootL = 5, LegR = 5, KneeR = 13, FootR = 7 },
        startled = new() { ArmL = (16, 34), ElbowL = 20, ArmR = (6, 14), ElbowR = 8 };

    private static readonly Vector3 flushed = new(1.35f, 0.86f, 0.8f);
    private static readonly ParticleStyle drop = ParticleStyle.Stain with { SizeFrom = 0.05f, SizeTo = 0.11f, Life = 8 };
    private static readonly ParticleStyle shard = ParticleStyle.Splinter with { From = Paints.Steel, SizeFrom = 0.07f, Life = 1.3f };

    private PlayerMainCharacterController hero = null!;
    private Creature body = null!;
    private float flush, force, sinceBlow = ReelSeconds, sinceBlast = StaggerSeconds;
    private Vector3 blast;

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        body = Object.Need<Creature>();
        body.Manner += Reel;
        hero.OnWounded += Wounded;
        hero.OnGearBroken += Broken;
        hero.OnWeaponWornOut += weapon => Status.Instance?.AddMessage(Translations.Fill(Translations.Format("Fight/WornOut"), ("item", weapon.nameLocalize)));
        Every(SecondsBetweenDrops, Bleed);
    }

    /// <summary>Something has blown up beside him: he staggers where he stands, whatever he does, and is black with soot.</summary>
    public void FeelBlast(Vector3 from)
    {
        (sinceBlast, blast) = (0, from);
        Scorched.Blacken(body);
        CameraController.Instance?.DoShake(0.5f);
    }

    protected override void Frame()
    {
        if (sinceBlast < StaggerSeconds) sinceBlast += GameTime.Delta;
        if (sinceBlow < ReelSeconds) sinceBlow += GameTime.Delta;
        if (flush <= 0) return;
        flush = MathF.Max(0, flush - GameTime.Delta / FlushSeconds);
        body.Paint = Vector3.Lerp(Vector3.One, flushed, flush);
    }

    private void Wounded(int damage, DamageType kind)
    {
        flush = 1;
        body.Flash = 0.5f;
        if (hero.Health < 1)
        {
            hero.PlayerAudioSource?.Stop(); // one mouth: the last wound made him cry out already
            Play("hero-death");
        }
        if (kind == DamageType.ToxicGas) ParticleQueue.Emit(ParticleStyle.Poison, body.Joint(Bone.Head), 2);
        if (hero.IsSickened) return;
        CameraController.Instance?.DoShake(MathF.Min(0.14f + damage * 0.012f, 0.5f));
        if (kind is DamageType.Hit or DamageType.Shoot) // a beam draws no blood
        {
            ParticleQueue.Emit(ParticleStyle.Blood, body.Joint(Bone.Neck), Math.Min(4 + damage / 2, 12));
            ParticleQueue.Emit(hero.Health < 1 ? ParticleStyle.Stain : drop, Position, 2);
        }
        sinceBlow = 0; // who struck him is told after this, and asking for a joint sets his pose for the whole frame
        force = float.Lerp(Scratch, Hard, Math.Clamp(3f * damage / (GameManager.Instance?.GetMaxHP() ?? hero.StartHealth), 0, 1));
    }

    private void Reel(Pose pose)
    {
        if (sinceBlast < StaggerSeconds) Throw(Euler.Direction(blast, Position), Stagger * BodyLanguage.Thrown(sinceBlast / StaggerSeconds));
        else if (sinceBlow < ReelSeconds)
            Throw(hero.LastWoundFrom is { } from ? Euler.Direction(from, Position) : -Object.Forward, force * BodyLanguage.Thrown(sinceBlow / ReelSeconds));

        void Throw(Vector3 way, float thrown)
        {
            float ahead = Vector3.Dot(way, Object.Forward), aside = Vector3.Dot(way, Object.Right);
            BodyLanguage.Throw(pose, reeling, ahead, aside, thrown);
            BodyLanguage.Shift(pose, ahead, aside, HalfAStep * thrown);
            pose.Add(shaken, thrown);
            if (hero.movementController.State == CharacterState.Idle) pose.Add(steppingBack, -ahead * thrown);
            if (hero.movementController.State is CharacterState.Idle or CharacterState.Moving) pose.Add(startled, thrown);
        }
    }

    private void Bleed()
    {
        if (hero.IsDead || !PlayerMainCharacterController.IsInPlace || GameManager.Instance is not { } game
            || game.HP > game.GetMaxHP() * Critical) return;
        ParticleQueue.Emit(drop, Position);
        ParticleQueue.Emit(ParticleStyle.Blood, body.Joint(Bone.Chest), 2);
    }

    private void Broken(InventoryItemBase item)
    {
        ParticleQueue.Emit(shard, body.Joint(item.weaponType == WeaponType.None ? Bone.Chest : Bone.HandR), 14);
        Play("item-breaks");
        string words = Translations.Fill(Translations.Format("Fight/Broken"), ("item", item.nameLocalize));
        if (item.weaponType == WeaponType.None) Status.Instance?.AddMessage(words);
        else After(SecondsToFindASpare, () =>
        {
            if (hero.WeaponTurns.Spare == null) Status.Instance?.AddMessage(words); // otherwise the sign with the key says it
        });
    }

    private void Play(string sound) => hero.PlayerAudioSource?.PlayOnce(Audio.Clip(sound));
}
