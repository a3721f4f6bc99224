using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Content.Hero;

/// <summary>
/// A swing ends as soon as its force is spent, unless the player holds the key for more: what is left of its clip is only seen. His hands are
/// busy for as long all the same, so the next swing keeps the pace of his weapon. A step away from a raised blow ends his own at once.
/// </summary>
internal sealed class Recovery : Component
{
    /// <summary>A flag of his state machine: the next swing has to wait.</summary>
    public const string Flag = "Recovering";

    /// <summary>An event of clips that end a swing by themselves, and what it is called in those that leave it to this.</summary>
    public const string Completed = "AttackCompleted", Ended = "SwingEnded";

    /// <summary>On the run a gun takes him longer: else nobody would ever get near a hero who has one. After a step aside any other weapon is ready in time.</summary>
    private const float PaceOfLoadingOnTheRun = 0.5f;

    /// <summary>A key that comes earlier than this doesn't keep him from walking on. He strikes when he is ready, if it is still held.</summary>
    private const float Soon = 0.2f;

    /// <summary>After a shot that has fallen short he only takes the kick, and loads nothing.</summary>
    private const float SecondsOfAKick = 0.3f;

    private PlayerMainCharacterController hero = null!;

    /// <summary>The clip whose force is spent while the key is held, and how far it had come by then.</summary>
    private (string State, float Progress)? spent;

    private InventoryItemBase? weapon;
    private float left;

    /// <summary>Until the weapon that he last struck or shot with can do it again, while he stands.</summary>
    public float SecondsLeft
    {
        get
        {
            if (left > 0) return left;
            if (hero.HasFallenShort) return 0;
            return hero.animator.StateTag == FightStates.AttackTag ? MathF.Max(0, 1 - hero.animator.Progress) * Style.Seconds / hero.currentAttackSpeed : 0;
        }
    }

    private bool WantsMore => hero.movementController.State == CharacterState.Interacting
        ? hero.InteractionFlag && hero.interactionObject.OrNone() is { CanInteract: true } : hero.AttackFlag && !hero.IsDrawDue;

    protected override void Started() => hero = Object.Need<PlayerMainCharacterController>();

    protected override void Frame()
    {
        if (hero.StepsOutOfABlow)
        {
            AskForTime();
            if (hero.movementController.IsSwinging) BreakOff();
        }
        if (spent is { } swing)
        {
            if (hero.animator.StateName != swing.State || hero.animator.Progress < swing.Progress) spent = null; // something else came between
            else if (!WantsMore || hero.HasFallenShort && hero.enemyTarget != null) LetGo();
            else if (hero.WalksBetweenStrokes) BreakOff();
        }
        if (left <= 0) return;
        bool loadsOnTheRun = hero.movementController.State == CharacterState.Moving && hero.currentWeaponType == UIWeaponDurabilityController.WeaponType.Range;
        left -= loadsOnTheRun ? GameTime.Delta * PaceOfLoadingOnTheRun : GameTime.Delta;
        bool hasToWait = left > 0 && hero.currentInventoryWeapon == weapon;
        hero.animator.SetBool(Flag, hasToWait);
        hero.HasToWait = hasToWait;
        if (hasToWait && left > Soon && hero.movementController is { IsSwinging: true, IsSteered: true }) BreakOff();
    }

    private void LetGo()
    {
        var body = hero.animator;
        spent = null;
        weapon = hero.currentInventoryWeapon;
        left = (1 - body.Progress) * body.Length * body.Speed;
        if (hero.HasFallenShort) left = MathF.Min(left, SecondsOfAKick);
        hero.HasToWait = left > 0;
        body.SetBool(Flag, left > 0);
        Object.Call(Completed);
    }

    private void AskForTime()
    {
        foreach (var one in LocationSettings.Instance!.EnemyBaseControllers)
            if (one is EnemyCharacterController { movementController: { } foe } && foe.Threatens(hero)) foe.LetHimStep();
    }

    /// <summary>A blow that hasn't landed costs him no time. A key that is still held goes on when he stands again.</summary>
    private void BreakOff()
    {
        bool isOnItsWay = hero.movementController.IsBlowOnItsWay;
        hero.LeaveOff();
        if (!isOnItsWay)
        {
            LetGo();
            return;
        }
        spent = null;
        Object.Call(Completed);
    }

    // ---- Events of his clips ----

    private void SwingSpent()
    {
        spent = (hero.animator.StateName, hero.animator.Progress);
        if (!WantsMore) LetGo();
    }

    private void SwingEnded()
    {
        if (spent == null) return;
        spent = null;
        Object.Call(Completed);
    }
}
