using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Playing;

/// <summary>He fights a boss as somebody who has learnt it: he leaves each warning a moment after it shows, and heals in between.</summary>
internal sealed partial class Newcomer
{
    /// <summary>Seconds from a warning to his first step.</summary>
    private const float Reflex = 0.3f;

    /// <summary>Whether the player stands where he is, whatever the boss shows.</summary>
    public bool IgnoresWarnings { get; init; }

    /// <summary>Until the boss is beaten, he is, or the Brew is used up.</summary>
    public void FightTheTollman()
    {
        if (TollmanObjective.Boss is not { } boss) return;
        var legs = boss.movementController!;
        var target = boss.Object.GetInChildren<ThrowInteractionObject>()!;
        var warned = Noticing(() => boss.animator.StateTag == "WindUp");
        EnemyCharacterController? Called() => Hunters.Where(other => other != boss).MinBy(Away);
        bool IsThreatened() => warned() && Away(boss) < legs.CloseAttackRange + legs.Lunge + 0.4f;
        Func<bool> Moment(float seconds) => Within(seconds, () => boss.IsDead || IsThreatened() || NeedsDressing);

        for (int rounds = 0; rounds < 2000 && !boss.IsDead && !Hero.IsDead; rounds++)
            if (IsThreatened()) BackAway(boss.Position, default, () => !IsThreatened());
            else if (NeedsDressing || SpareWeapon != null) PatchUp();
            else if (Called() is { } called && Away(called) < MathF.Min(4, Away(boss))) Hold(GameKeys.Attack, Moment(0.5f), 3, "striking the queue");
            else if (Called() is { } coming && (Away(coming) < 4 || !boss.vulnerability))
                Go(() => coming.Position + Euler.Direction(boss.Position, coming.Position) * 1.2f, Moment(0.15f), "the far side of the queue");
            else if (boss.vulnerability && warned()) game.Step();
            else if (boss.vulnerability) Hold(GameKeys.Attack, Moment(0.5f), 3, "striking");
            else if (Playthrough.Count(Resources_DevilsBrew) == 0) return;
            else if (Hero.interactionTarget == target.Object && Away(boss) < target.MaximumInteractionDistance)
            {
                game.Press(GameKeys.Interact);
                Keep(() => { }, Within(0.7f, () => boss.vulnerability || IsThreatened()), 2, "throwing");
            }
            else if (Away(boss) < 4) BackAway(boss.Position, default, Moment(0.5f)); // something nearer takes the key
            else Go(() => boss.Position, Moment(0.2f), "the Tollman");
    }

    /// <summary>He strikes while it rests, and runs round it from the moment that it takes aim until its last mark has gone.</summary>
    public void FightTheMarshal()
    {
        var boss = TurretBossCharacterController.Instance!;
        var signs = boss.Object.Need<MarshalSigns>();
        var warned = Noticing(() => signs.IsAiming || World.Find<AttackPointSettings>() != null);
        Vector3 Around() => boss.Position + Vector3.Transform(Euler.Direction(boss.Position, Hero.Position), Euler.Of(40)) * 5;
        Vector3 Escape() => World.Find<AttackPointSettings>() is { } mark && mark.shootAreaSettings[^1].IsActive
            ? Hero.Position + Vector3.UnitX * (Hero.Position.X > boss.Position.X ? 3 : -3) : Around();

        for (int rounds = 0; rounds < 2000 && !boss.IsDead && !Hero.IsDead; rounds++)
            if (CutScene.IsPlaying) game.Click("Skip");
            else if (NeedsDressing || SpareWeapon != null) PatchUp();
            else if (warned()) Go(Escape, () => !warned() || NeedsDressing, "safety");
            else if (Hero.enemyTarget == boss.Object) Hold(GameKeys.Attack, Within(2, () => boss.IsDead || warned() || NeedsDressing), 3, "striking");
            else if (Away(boss) > 15) Approach(() => boss.Position, () => Away(boss) <= 15);
            else Go(() => boss.Position, Within(0.5f, () => CutScene.IsPlaying || warned()), "the Marshal");
    }

    /// <summary>He steps out of the eleven steps, strikes into each miss, and reads the Volunteer a letter when he needs a moment himself.</summary>
    public void FightTheVolunteer()
    {
        var middle = new Vector3(16.5f, 0, 32);
        if (World.Find<Mutant_Bunker01_Fight>() is not { } fight || Mutant_Bunker01_Fight.bossDead) return;
        if (fight.bossController == null) UseOn(fight.Object.Need<DoorObject>(), () => fight.bossController != null);
        if (fight.bossController is not VolunteerController boss) return;
        Go(() => middle - Vector3.UnitZ * 4, () => Hero.Position.Z > 27, "the Volunteer's room");
        var warned = Noticing(() => boss.animator.StateTag is "WindUp" or "Slam" or "Special");
        bool IsCharging() => boss.animator.StateName is "Count" or "Run";
        float reach = boss.movementController!.CloseAttackRange + boss.movementController.Lunge + 0.4f;
        bool IsThreatened() => warned() && (IsCharging() ? OffLine() < 2 : Away(boss) < reach);
        float OffLine() => MathF.Abs(Vector3.Dot(Hero.Position - boss.Position, boss.Object.Right));

        for (int rounds = 0; rounds < 4000 && !boss.IsDead && !Hero.IsDead; rounds++)
            if (IsThreatened() && IsCharging())
            {
                var side = boss.Object.Right * (Vector3.Dot(middle - boss.Position, boss.Object.Right) > 0 ? 1 : -1);
                Keep(() => game.Steer(Hero.Position + side * 2), Within(1.5f, () => !IsThreatened()), 3, "stepping out of the way");
                game.Halt();
            }
            else if (IsThreatened()) BackAway(boss.Position, middle, () => !IsThreatened());
            else if (NeedsDressing || SpareWeapon != null) PatchUp();
            else if (warned()) game.Step();
            else if (Away(boss) > 2.2f) Go(() => boss.Position, Within(0.4f, () => Away(boss) < 2 || warned()), "the Volunteer");
            else Hold(GameKeys.Attack, Within(1, () => boss.IsDead || warned() || NeedsDressing), 3, "striking");
    }

    public void FightTheDancer()
    {
        var boss = World.Find<HalloweenDancerCharacterController>()!;
        var warned = Noticing(() => boss.animator.StateName == "Rear");
        float reach = boss.Object.Need<EnemySigns>().slam!.Size.X;
        for (int rounds = 0; rounds < 2000 && !boss.IsDead && !Hero.IsDead; rounds++)
            if (warned() && Away(boss) < reach + 0.3f) BackAway(boss.Position, Hero.Position, () => Away(boss) >= reach + 0.3f);
            else if (NeedsDressing) PatchUp();
            else if (warned()) game.Step();
            else if (Away(boss) > 5) Go(() => boss.Position, () => Away(boss) <= 5, "the Dancer");
            else Hold(GameKeys.Attack, Within(2, () => boss.IsDead || warned() || NeedsDressing), 3, "striking");
    }

    /// <summary>Whoever steps back from warnings also dresses his wounds early enough to step back meanwhile.</summary>
    private bool NeedsDressing => State.HP < (IgnoresWarnings ? 50 : 60) && !IsMending
        && (InventoryManager.GetCurrentSkillbarItem() is { } pocketed ? Helps(pocketed, "Health") : SpareDressing != null);

    private void FaceTheTollman(QuestStory story, Func<bool> isOver)
    {
        GatherUp("Lost property");
        if (!Obtain([(Resources_DevilsBrew, Playthrough.Count(Resources_DevilsBrew) > 0 ? 1 : 4)], story) || !TravelTo($"{TheToll.Id}")) return;
        if (!IsHunted) Tend();
        FightTheTollman();
        if (TollmanObjective.Boss == null) Linger(2, isOver);
        else if (!Hero.IsDead) Go(() => World.Find<LocationExit>()!.Position, () => Away(World.Find<LocationExit>()!) < 4, "the way back");
    }

    private void FaceTheMarshal(Func<bool> isOver)
    {
        GatherUp("Crash cabinet");
        FightTheMarshal();
        if (!Hero.IsDead) Linger(2, isOver);
    }

    /// <summary>Takes back what he left at the last try, and what lies in the crate of that name.</summary>
    public void GatherUp(string crate)
    {
        foreach (var box in (InteractionObject?[])[Remains, Named(crate)])
        {
            if (box is not { CanInteract: true } || Hero.IsDead) continue;
            UseOn(box, () => IsBagOpen);
            if (IsBagOpen) Loot(Resources_DevilsBrew);
            if (!IsHunted) Tend();
        }

        static ContainerObject? Named(string name) =>
            World.FindAll<ContainerObject>().Find(box => box.Object.Get<LocationSavingObject>()?.UniqueName == name);
    }

    /// <returns>Whether the warning has stood long enough for him to act on it. It has to be asked in every frame.</returns>
    private Func<bool> Noticing(Func<bool> isShown)
    {
        double since = double.MaxValue;
        return () =>
        {
            since = isShown() ? Math.Min(since, GameTime.Now) : double.MaxValue;
            return !IgnoresWarnings && GameTime.Now - since >= Reflex;
        };
    }

    private void PatchUp()
    {
        if (SpareWeapon != null || SpareDressing != null) Refit();
        else game.Press(GameKeys.Pocket);
    }

    /// <param name="middle">He bends his way towards it, so that he isn't driven into a corner.</param>
    private void BackAway(Vector3 from, Vector3 middle, Func<bool> isSafe)
    {
        var away = Euler.Direction(from, Hero.Position);
        var way = ((float[])[0, 40, -40, 80, -80]).Select(turn => Vector3.Transform(away, Euler.Of(turn)))
            .MaxBy(way => (NavQuery.IsClear(Hero.Position, Hero.Position + way * 2.5f, out _) ? 10 : 0) + Vector3.Dot(way, away)
                + Vector3.Dot(way, middle - Hero.Position) * 0.1f);
        Keep(() => game.Steer(Hero.Position + way * 2), Within(1.5f, isSafe), 3, "stepping back");
        game.Halt();
    }
}
