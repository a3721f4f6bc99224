using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Hero;

/// <summary>The hero. There is one in a run, and he outlives all scenes.</summary>
public sealed partial class PlayerMainCharacterController : BaseCharacterController, IHeroBody
{
    private const float AtHisThroat = 6, StepsCloser = 2;
    private const string TookAllEvent = "TakeAllFromCarEvent";

    private static readonly InstanceHolder<PlayerMainCharacterController> only = new();

    public static PlayerMainCharacterController? Instance => only.Value;

    /// <summary>Whether the hero is in a place and the player sees it: no journey is under way.</summary>
    public static bool IsInPlace => LocationSettings.Instance != null && LocationLoader.Instance is not ({ IsWorked: true } or { IsShown: true });

    /// <summary>
    /// On the map, behind the loading screen or on a vehicle nothing harms the hero: he couldn't defend himself, nor fall down anywhere.
    /// </summary>
    private static bool IsOnTheWay => !IsInPlace || IsRiding;

    /// <summary>The hero hears the player's keys: the game runs, and no window takes them.</summary>
    public bool TakesOrders => IsInPlace && GameTime.Scale > 0 && InputManager.CanReceivePlayerInput(Object);

    /// <summary>Keys that are pressed in a window are meant for that.</summary>
    public bool ListensToKeys => TakesOrders && !Controls.IsInWindow;

    public bool IsSneaking => movementController.isSneaking;
    public EmptyBodies EmptyBodies { get; } = new();

    /// <summary>Whether an enemy hunts the hero; none does where there is no hero.</summary>
    public static bool HasHunters => Instance is { HuntingEnemiesCount: > 0 };

    /// <summary>How many living enemies are on the hunt.</summary>
    public int HuntingEnemiesCount
    {
        get
        {
            if (LocationSettings.Instance is not { } place) return 0;
            int count = 0;
            foreach (var enemy in place.EnemyBaseControllers)
                if (enemy != null && enemy.MovementController is { IsOnHunt: true } && !enemy.IsDead) count++;
            return count;
        }
    }

    /// <summary>Somebody who hunts him is so near, or strikes from so far, that he has eyes for nothing else.</summary>
    public bool IsPressed => Pursuer != null;

    /// <summary>What he stands on is about to blow up.</summary>
    public bool HasToRun => IsInPlace && BlastArea.Holds(Position);

    private BaseCharacterController? Pursuer
    {
        get
        {
            if (!IsInPlace || IsDead) return null;
            foreach (var enemy in LocationSettings.Instance!.EnemyBaseControllers)
                if (enemy != null && !enemy.IsDead && enemy is { MovementController: EnemyMovementController { IsOnHunt: true } legs, isPathToPlayerAvailable: true }
                    && Vector3.Distance(enemy.Position, Position) < MathF.Max(AtHisThroat, legs.CloseAttackRange + StepsCloser)) return enemy;
            return null;
        }
    }

    protected override void Created()
    {
        if (!only.Keep(this)) return;
        base.Created();

        animator.SetFloat("AttackSpeed", currentAttackSpeed);
        PlayerAudioSource = Object.Get<SoundSource>();
        AudioSettings.Instance?.SetMixerSound(PlayerAudioSource);
        playerAudioController = Object.Get<PlayerAudioController>();
        movementController = Object.Need<PlayerMovementController>();
        inventoryPlayer = Object.Need<Player>();
        iPlayer = Object.Need<InventoryPlayer>();
        iPlayer.Init();
        if (PlayerManager.instance is { } players) players.currentPlayer = inventoryPlayer;
        ConnectGear();

        Hint_Building_done = PlayerPrefsX.GetBool("Hint_Building", true);
        Hint_FirstCraft_AxePickaxe_done = PlayerPrefsX.GetBool("Hint_FirstCraft_AxePickaxe", true);
    }

    protected override void SwitchedOn()
    {
        EventManager.StartListening(TookAllEvent, TookAll);
        QuestBus.Listen(this, Kidnapping);
        QuestBus.Listen(this, HospitalAmbush);
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        EventManager.StopListening(TookAllEvent, TookAll);
        QuestBus.Leave(this);
    }

    protected override void Started()
    {
        base.Started();
        Scenes.SceneLoaded += OnNewSceneLoaded;
        BindEquipment();
        takeAllTutorialState = PlayerPrefsExtend.GetInt("Inventory_HintBox_TakeAll");
        AutoHintDone = PlayerPrefsX.GetBool("Hint_Auto");
        OnNewSceneLoaded(Scenes.Active);
    }

    protected override void Destroyed() => Scenes.SceneLoaded -= OnNewSceneLoaded;

    protected override void Frame()
    {
        NoteWords();
        if (!IsDead && !IsArriving)
        {
            if (!AutoFlag) FindClosestTargets(); // auto mode looks round by itself
            if (IsMovingToAttack && !AutoFlag) GoOnToAttack();
            else WatchWay();
        }
        seenViews.Keep();
        FollowWeaponObject();
        FollowDrawing();
        TurnToWindow();
        LookUpFromSearch();
    }

    public void OnNewSceneLoaded(Scene scene)
    {
        DropWork();
        EmptyBodies.Forget();
        Around.ForgetLast();
        interactionObject = null;
        ForgetPointer();
        ForgetWay();
        lastSent = null;
        movementController.OfferHint();
        if (!IsArriving)
        {
            movementController.Stop();
            movementController.SetIdle();
        }
        ResetAttackTriggers();
        Relax();
        animator.SetBool("Attacking", false);
        if (movementController.isSneaking) movementController.Sneak();
        ReapplyStats();
    }

    /// <summary>Forgets the enemy, and the blow that is owed for a released key: else the next weapon would swing without end.</summary>
    public void StopMovingToEnemy()
    {
        if (DelayedDisableAttackFlag) AttackFlag = false;
        IsMovingToAttack = DelayedDisableAttackFlag = false;
    }

    public void Suffer(int damage, string cause)
    {
        isSuffering = true;
        using (CountAsOne(cause)) HurtBy(cause, damage);
        isSuffering = false;
        Tell(cause);
    }

    private void GoOnToAttack()
    {
        if (Foe is { } foe && IsWorthTheWay(foe))
        {
            Attack(AttackFlag, true);
            return;
        }
        StopMovingToEnemy();
        movementController.Stop();
    }

    private void TookAll() => takeAllTutorialState = 1;
}
