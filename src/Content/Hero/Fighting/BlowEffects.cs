namespace Tavrel.Content.Hero;

/// <summary>
/// Gives the hero's attacks their weight: the trail of an edge, the line of a bullet, sparks, a catch in the swing and a jolt of the view.
/// </summary>
internal sealed class BlowEffects : Component
{
    /// <summary>How far a blow from above leans aside: seen along its way it would be a straight line.</summary>
    private const float Lean = 0.45f;

    /// <summary>Metres between two points of the arc.</summary>
    private const float TrailStep = 0.25f;

    /// <summary>An edge that moves less than so many metres stands still: the arc of a blow that is caught in somebody would shrink to those points.</summary>
    private const float StandsStill = 0.1f;

    /// <summary>
    /// A fist flies straight at whom it strikes, and would leave a line. Its arc begins so many degrees aside, and ends before him once the fist, from so
    /// near his chest, has come so far.
    /// </summary>
    private const float Aside = 85, Drawn = 0.25f, Outstretched = 0.6f;

    /// <summary>So many metres a blow knocks the view along, and a shot back, for what shakes it by 1.</summary>
    private const float Knock = 0.8f, Recoil = -0.5f;

    /// <summary>What shakes the view as much as this raises dust at the feet of whoever it hits.</summary>
    private const float Heavy = 0.3f;

    private static readonly ParticleStyle answer = ParticleStyle.Spark with { From = Paints.Neon, To = Paints.Sky, Life = 0.4f };

    /// <summary>How brightly a blow lights up those two, against a shot, and how many metres far: the room round them stays as it is.</summary>
    private const float Glint = 0.3f, GlintReach = 2.2f;

    /// <summary>From the middle of a body to its side.</summary>
    private const float HalfABody = 0.3f;

    /// <summary>A weapon that nothing gives way to is thrown back for so many seconds. What takes less than such a share of a blow doesn't.</summary>
    private const float BounceSeconds = 0.28f, Scratch = 0.2f;

    /// <summary>The least cosine between the way of a point and whom it strikes, for what goes into him, not across him.</summary>
    private const float Thrust = 0.6f;

    /// <summary>What already points ahead as it begins is thrust. Its streak begins at the hand, this share of the way to the point, which is soon inside whoever is struck.</summary>
    private const float FromTheHand = 0.4f;

    /// <summary>Where a blow on somebody below the ground ends.</summary>
    private const float OverGround = 0.25f;

    /// <summary>The least cosine between where he looks and whom he strikes.</summary>
    private const float Ahead = 0.35f;

    /// <summary>Any other blow drives him back on his heels.</summary>
    private const int Scuffs = 5;

    /// <summary>Times the pace at which a fallen enemy gets up, for each blow.</summary>
    private const float Hurry = 1.7f;

    private PlayerMainCharacterController hero = null!;
    private EdgeTrail trail = null!;
    private MuzzleLight glint = null!;
    private Vector3? lastTip;
    private bool isTrailing, hasBegun, isLeftFist;
    private float stopped, owed, bounced;
    private int dealt;
    private Vector3 swing = -Vector3.UnitY;

    private WeaponController? Weapon => hero.currentWeaponGO.OrNone()?.Get<WeaponController>();
    private Vector3 Breast => Position + new Vector3(0, 1.25f, 0);

    protected override void Started()
    {
        hero = Object.Need<PlayerMainCharacterController>();
        trail = Object.GetOrAdd<EdgeTrail>();
        glint = new SceneObject("Glint", Object).Add<MuzzleLight>(static light => light.Reach = GlintReach);
        Object.Need<Creature>().Manner += Bounce;
        hero.OnDamageDealtTotal += (_, damage, _, _) => dealt = damage;
        hero.OnDamageDealtActual += Landed;
        hero.OnMissed += Missed;
        hero.OnShot += Fired;
    }

    /// <summary>What the arm has lost while it stood still it makes up afterwards, so that the pace of a weapon stays as its card says.</summary>
    protected override void Frame()
    {
        float seconds = GameTime.Delta;
        if (seconds <= 0) return;
        bounced = MathF.Max(0, bounced - seconds);
        float change = stopped > 0 ? -MathF.Min(stopped, seconds) : MathF.Min(owed, seconds / 2);
        stopped = stopped - seconds;
        owed = owed - change;
        hero.animator.Speed = 1 + change / seconds;
    }

    /// <summary>The arc is followed from one frame to the next, so that it is whole however few there are.</summary>
    protected override void LateFrame()
    {
        var weapon = Weapon;
        if (!hero.animator.GetBool("Attacking") || weapon is { IsActive: false } or { Impact.Tracers: > 0 })
        {
            (isTrailing, hasBegun, lastTip) = (false, false, null);
            return;
        }
        var tip = weapon is { } held ? TipOf(held) - Breast : Fist();
        if (lastTip is { } last)
        {
            if (Vector3.Distance(last, tip) < StandsStill) return;
            if (isTrailing || hasBegun) Sweep(last, tip);
            swing = Vector3.Normalize(tip - last);
        }
        hasBegun = false;
        lastTip = tip;
    }

    private Vector3 Fist()
    {
        var body = Object.Need<Creature>();
        Vector3 chest = body.Joint(Bone.Chest), fist = body.Joint(isLeftFist ? Bone.HandL : Bone.HandR);
        float share = Math.Clamp((Vector3.Dot(fist - chest, Object.Forward) - Drawn) / (Outstretched - Drawn), 0, 1);
        var (aside, ahead) = MathF.SinCos(Aside * (1 - share) * Euler.Degree);
        var way = Object.Forward * ahead + Object.Right * (isLeftFist ? -aside : aside);
        return chest with { Y = fist.Y } + way * (Outstretched + 0.15f) - Breast;
    }

    private void Sweep(Vector3 from, Vector3 to)
    {
        if (trail.Points.Count == 0 && Vector3.Dot(Vector3.Normalize(from), Object.Forward) > Thrust) from *= FromTheHand;
        float fall = MathF.Abs(Vector3.Normalize(to - from).Y), turn = Vector3.Dot(Vector3.Normalize(from), Vector3.Normalize(to));
        var bulge = Object.Forward * (turn < 0 ? -0.6f * turn : 0); // a wide blow passes before him, not through him
        int steps = (int)(Vector3.Distance(from, to) / TrailStep) + 1;
        for (int step = trail.Points.Count == 0 ? 0 : 1; step <= steps; step++)
        {
            float share = step / (float)steps;
            var way = Vector3.Normalize(Vector3.Lerp(from, to, share) + bulge * (4 * share * (1 - share)));
            var at = way * float.Lerp(from.Length(), to.Length(), share);
            trail.Add(Breast + at + Object.Right * (fall * Lean * MathF.Max(at.Y, 0)), Breast, GameTime.Now - GameTime.Delta * (1 - share));
        }
    }

    // Events of his clips.
    private void BeginTrail()
    {
        isTrailing = hasBegun = true;
        bool isLeft = hero.animator.StateName is "Fists 1" or "Fists 3";
        if (isLeft != isLeftFist) (isLeftFist, lastTip) = (isLeft, null);
        trail.Points.Clear();
        var impact = Weapon?.Impact ?? Impact.Fists;
        trail.Colour = impact.Edge;
        (trail.Width, trail.Seconds) = (impact.Width, impact.Lasts);
    }
    private void EndTrail() => isTrailing = false;

    private void Landed(BaseCharacterController target, int taken, InventoryItemBase? item, bool isSneak)
    {
        var impact = Weapon?.Impact ?? Impact.Fists;
        bool isCounter = target is EnemyCharacterController { movementController.isHunting: true } && target.animator.StateTag == "Open";
        float weight = isSneak || isCounter || target.IsDead ? 1.7f : 1;
        if (isSneak) FloatingTextController.CreateFloatingText(Translations.Format("Fight/Unseen"), target.Object);
        if (isCounter) AnswerMiss(target);
        else if (impact.Tracers == 0 && target is { IsDead: false, animator: { StateTag: "WindUp" } or { StateName: EnemyStates.Rear } }) Interrupt(target);
        if (impact.Tracers == 0) LooksRound.AtABlow(target.Position);
        var way = Euler.Direction(Position, target.Position);
        var place = SideOf(target, way);
        if (taken < dealt * Scratch && !target.IsDead)
        {
            BounceOff(place);
            return;
        }
        BlowMarks.Show(target, place, way, Vector3.Dot(swing, way) > Thrust ? way : swing, impact, weight);
        (glint.Object.Position, glint.Strength) = (place, Glint * weight);
        glint.Flash();
        if (impact.Shocks) Shocked.Touch(target.Object);
        if (impact.Shake >= Heavy) ParticleQueue.EmitRing(ParticleStyle.Scuff, target.Position, 0.35f, 12, 2.4f * weight);
        else if (impact.Tracers == 0) ParticleQueue.Emit(ParticleStyle.Scuff, target.Position + way * HalfABody, Scuffs, way * (2 * weight));
        if (target.IsDead) KillingBlow.Show(target, place, way, impact, EndsTheFight(target, taken));
        if (impact.Tracers > 0) return;
        stopped = impact.Stop * weight;
        target.Object.Get<BodyLanguage>()?.Catch(stopped, swing);
        CameraController.Instance?.DoShake(impact.Shake * weight);
        CameraOperator.Instance?.Knock(way * (impact.Shake * weight * Knock));
    }

    /// <summary>Whoever is there but can't be struck just then, such as one who has dug himself in, turns the weapon.</summary>
    private void Missed()
    {
        foreach (var one in World.FindAll<EnemyCharacterController>())
        {
            if (one.IsDead || one.Object.Tag == BaseCharacterController.HostileTag || hero.GapTo(one) > hero.currentWeaponRange) continue;
            var way = Euler.Direction(Position, one.Position);
            if (Vector3.Dot(way, Object.Forward) < Ahead) continue;
            BounceOff(SideOf(one, way));
            return;
        }
    }

    /// <summary>What one sees and hears says that this was of no use.</summary>
    public void BounceOff(Vector3 place)
    {
        place.Y = MathF.Max(place.Y, Position.Y + OverGround);
        BlowMarks.ShowDull(place, Euler.Direction(Position, place));
        if (Weapon is { Impact.Tracers: > 0 }) return;
        bounced = BounceSeconds;
        CameraController.Instance?.DoShake(Impact.Fists.Shake);
    }

    /// <summary>The arm is thrown back at once, and comes down again slowly.</summary>
    private void Bounce(Pose pose)
    {
        if (bounced <= 0) return;
        float thrown = MathF.Min(1, (BounceSeconds - bounced) * 30) * bounced / BounceSeconds;
        pose[Bone.ArmR] += new Bend(48, 14, 0) * thrown;
        pose[Bone.Chest] += new Bend(-16, 0, -18) * thrown;
        pose[Bone.Head] += new Bend(-8) * thrown;
    }

    /// <summary>Nobody is left who hunts him. What falls to a single blow was no fight.</summary>
    private bool EndsTheFight(BaseCharacterController target, int taken) =>
        target is EnemyCharacterController { IsDead: true } && taken < target.StartHealth && hero.HuntingEnemiesCount == 0;

    /// <summary>
    /// It struck the air, and this is the hero's answer: that is heard and seen. It counts no more than another blow, but the first one costs
    /// his enemy its footing, and each further one makes it get up the sooner.
    /// </summary>
    private static void AnswerMiss(BaseCharacterController target)
    {
        SoundSource.PlayAt(Audio.Clip("postmark"), target.Position);
        ParticleQueue.Emit(answer, MiddleOf(target), 14);
        var arms = target.animator;
        if (target.IsDead || !arms.HasParameter(EnemyStates.Stumbles)) return;
        if (arms.StateName == "Stumble") arms.SetFloat(EnemyStates.GetsUp, arms.GetFloat(EnemyStates.GetsUp) * Hurry);
        if (!arms.StateName.StartsWith("Miss")) return;
        arms.SetFloat(EnemyStates.GetsUp, 1);
        arms.SetTrigger(EnemyStates.Stumbles);
        FloatingTextController.CreateFloatingText(Translations.Format("Fight/Stumbles"), target.Object);
    }

    /// <summary>
    /// Whoever spits, throws or rings loses it under a blow. But he is braced for the next one, or a held key would keep him from it for good.
    /// </summary>
    private static void Interrupt(BaseCharacterController target)
    {
        if (!target.animator.HasParameter(EnemyStates.Loses) || target is not EnemyCharacterController { movementController: { } legs }) return;
        bool isBell = target.animator.StateName == EnemyStates.Rear;
        if (legs.IsBraced && !isBell)
        {
            FloatingTextController.CreateFloatingText(Translations.Format("Fight/Braced"), target.Object);
            return;
        }
        legs.HasLostABlow = !isBell;
        target.animator.SetTrigger(EnemyStates.Loses);
        target.Object.Get<BodyLanguage>()?.StandsFirm = false;
        FloatingTextController.CreateFloatingText(Translations.Format("Fight/Loses"), target.Object);
    }

    private void Fired(BaseCharacterController? target)
    {
        if (Weapon is not { } gun) return;
        if (gun.Impact.Flashes && !hero.HasFallenShort) LooksRound.AtAShot(Position); // a bolt is hardly heard
        CameraController.Instance?.DoShake(gun.Impact.Shake);
        CameraOperator.Instance?.Knock(Object.Forward * (gun.Impact.Shake * Recoil));
        var end = target != null ? MiddleOf(target) : TipOf(gun) + Object.Forward * PlayerMainCharacterController.ShootingRange;
        Shots.Show(gun, Position, end, target?.Object);
    }

    private static Vector3 TipOf(WeaponController weapon)
    {
        weapon.Object.GetInParent<BoneAttachment>()?.Settle();
        return weapon.Tip!.Position;
    }

    /// <summary>Where a blow meets a body: on the hero's side of it, and of a beast the head, if that comes first.</summary>
    private Vector3 SideOf(BaseCharacterController target, Vector3 way)
    {
        var middle = MiddleOf(target);
        if (target.Object.GetInChildren<Creature>()?.Joint(Bone.Head) is { } head && Vector3.Dot(middle - head, way) > HalfABody) middle = head;
        return middle - way * HalfABody;
    }

    private static Vector3 MiddleOf(BaseCharacterController target) =>
        target.Object.GetInChildren<Creature>() is { } body
            ? Vector3.Lerp(body.Joint(Bone.Chest), body.Joint(Bone.Neck), 0.5f) : target.Position + Vector3.UnitY;
}
