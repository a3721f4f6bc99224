using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Inventory;
using static Tavrel.Game.Characters.BaseMovementController;
using static Tavrel.Game.Characters.NpcEvents;

namespace Tavrel.Game.Characters;

/// <summary>A companion whom a quest brings: he follows, fights, falls and is helped up. His state is kept in a tag of that quest.</summary>
public sealed partial class FollowerCharacterController : CompanionCharacterController
{
    /// <summary>What no health means for him: gone for the quest, or down until he is helped up.</summary>
    public enum FollowerDeathState { Dead, Injured }

    /// <summary>Whether the follower follows and fights by himself, or only does what the quest says.</summary>
    public enum FollowerControlState { General, QuestControl }

    private NPC_FollowerInteractable? tmpFollowerInteractable;

    public FollowerDeathState DeathState = FollowerDeathState.Injured;
    public FollowerControlState FollowerState;
    public bool UseRagdollOnDeath = true, SavePosition;

    /// <summary>Whether the follower's window may be opened.</summary>
    public bool CanUseItems = true;

    /// <summary>Whoever doesn't is nobody's target, and waits out a fight in his <see cref="Refuge"/>.</summary>
    public bool Fights = true;

    /// <summary>Whoever doesn't fights at the hero's side, but they come for the hero.</summary>
    public bool DrawsEnemies = true;

    /// <summary>Where he is out of the way of the present fight, if one is on beside him.</summary>
    public Vector3? Refuge;

    /// <summary>The share of a blow that is held back, in percent.</summary>
    public int Armor;

    public SceneObject? ExclamationSignObject;
    public FollowerMovementController movementController = null!;

    /// <summary>The key of his template, from which he is made again in the next place.</summary>
    public string templateKey = "";

    /// <summary>The follower's name is the term "NPCs/" and this.</summary>
    public string localizationNameKey = "";

    /// <summary>The parameter of the messages to and from him, and the name of his tag.</summary>
    public string npcID = "";

    public event Action OnReanimate = delegate { }, OnReanimateCompleted = delegate { };

    /// <summary>The follower's health or weapon has changed, or whether he follows.</summary>
    public event Action Changed = delegate { };

    public Quest? quest { get; private set; }
    public bool isReanimating { get; private set; }
    public bool EnabledAsTarget { get; private set; }

    public override string Name => Translations.Find("NPCs/" + localizationNameKey) ?? localizationNameKey;

    /// <summary>Called right after he is made, before his start. A follower of the same id who is already there gives way to him.</summary>
    /// <param name="noQuestMessages">Terms: what he says once his quest is over.</param>
    /// <returns>False without a quest; nothing of him is read or stored then.</returns>
    public bool SetQuestReference(Quest? quest, string npcID, string npcLocalizationNameKey, int startHealth, FollowerDeathState deathState,
        bool useRagdollOnDeath, bool savePosition, IReadOnlyList<string>? noQuestMessages)
    {
        tmpFollowerInteractable = Object.GetInChildren<NPC_FollowerInteractable>();
        Health = StartHealth = startHealth;
        DeathState = deathState;
        UseRagdollOnDeath = useRagdollOnDeath;
        SavePosition = savePosition;
        if (!string.IsNullOrEmpty(npcID)) TakeID(npcID);
        SubscribeToMessages();
        if (!string.IsNullOrEmpty(npcLocalizationNameKey)) localizationNameKey = npcLocalizationNameKey;
        if (noQuestMessages is { Count: > 0 }) tmpFollowerInteractable?.noTasksDialogueItems = [.. noQuestMessages];

        this.quest = quest;
        if (quest == null) return false;
        if (quest.GetTag(this.npcID) is { Length: > 0 } record) Load(record);
        else Begin();
        return true;
    }

    public void EnableAsTarget()
    {
        EnabledAsTarget = true;
        if (LocationSettings.Instance?.AlliesBaseControllers is { } allies && !allies.Contains(this)) allies.Add(this);
    }

    public void DisableAsTarget()
    {
        EnabledAsTarget = false;
        LocationSettings.Instance?.AlliesBaseControllers.Remove(this);
    }

    public override int TakeDamage(int damage, DamageType tDamage, bool playSound = true, bool isPlayerHit = false, float headshotChance = 0)
    {
        if (IsDead) return 0;
        damage = AfterArmor(Armor, damage, tDamage);
        Health = Math.Max(0, Health - damage);
        base.TakeDamage(damage, tDamage, playSound, isPlayerHit, headshotChance);
        ShowBlow(damage, tDamage, isPlayerHit);
        if (Health == 0) Die();
        else if (playSound) enemyAudioController?.PlayTakeDamage();
        Save();
        return damage;
    }

    public override void Die()
    {
        if (IsDead && isDied) return;
        isReanimating = false;
        StopFollowMainCharacter();
        Relax();
        SetHealth(0);
        movementController.ChangeState(CharacterState.Dead);
        if (UseRagdollOnDeath) Collapse(forGood: false);
        if (DeathState == FollowerDeathState.Dead) questTrigger?.SetActive(false);
        OpenLoot();
        base.Die();
        isDied = true;
        Save();
        ReportDeath();
        Status.Instance?.AddQuestMessage("NPC_Popup/NpcEscort/Npc_died");
    }

    public void Reanimate()
    {
        if (!IsDead || isReanimating) return;
        isReanimating = true;
        isDied = false;
        Health = StartHealth;
        questTrigger?.SetActive(true);
        if (UseRagdollOnDeath && ragdollDie != null)
        {
            ragdollDie.DisableRagdoll();
            animator.SetTrigger("Reanimate");
        }
        else StandUp(shouldFollow: false);
        OnReanimate();
        Report(NPC_REANIMATED);
        Save();
    }

    /// <summary>The end of the clip in which he gets up.</summary>
    public void ReanimateCompleted()
    {
        if (isReanimating) StandUp(shouldFollow: true);
    }

    public override void ActivateHowLootContainer()
    {
        base.ActivateHowLootContainer();
        Collapse(forGood: false);
    }

    protected override void Created()
    {
        base.Created();
        movementController = Object.Need<FollowerMovementController>();
        Health = StartHealth;
    }

    protected override void Started()
    {
        base.Started();
        if (iSO is { NeedFirstInit: false }) Log.Error("Ошибка инициализации");
        if (EnabledAsTarget) EnableAsTarget();
        StartRoutine(StationaryCalculateDistanceToPlayer());
        Save();
    }

    protected override void Destroyed()
    {
        QuestBus.Leave(this);
        LocationSettings.Instance?.AlliesBaseControllers.Remove(this);
    }

    /// <summary>From then on he hears what is said to that name, and nothing else.</summary>
    public void TakeID(string id)
    {
        foreach (var other in World.FindAll<FollowerCharacterController>(inactiveToo: true))
            if (other != this && other.npcID == id) other.GiveWay();
        npcID = id;
        questTrigger?.Get<NpcTrigger>()?.uniqueName = id;
        foreach (var wire in Object.GetAll<QuestMessageEvent>()) wire.parameterText = id;
    }

    private void GiveWay()
    {
        quest = null;
        QuestBus.Leave(this);
        Object.Destroy();
    }

    private void Begin()
    {
        if (shouldEquipWeapon) EquipWeaponItem(invetoryIDweapon);
        TakeUpWeapon();
        if (StartHealth < 1) Die();
        else Report(NPC_ALIVE);
    }

    private void StandUp(bool shouldFollow)
    {
        movementController.ChangeState(CharacterState.Idle);
        isReanimating = false;
        animator.SetTrigger(FollowerMovementController.InstantSwitch);
        canSwitchAttack = canMove = true;
        if (FollowerState != FollowerControlState.QuestControl && shouldFollow) StartFollowMainCharacter();
        else if (FollowerState == FollowerControlState.QuestControl && TargetableFromMessage) EnableAsTarget();
        Save();
        OnReanimateCompleted();
        Report(NPC_REANIMATE_COMPLETED);
    }

    private void Report(string message) => QuestBus.Send(this, message, npcID);

    private void ReportDeath() => Report(DeathState == FollowerDeathState.Injured ? NPC_INJURED : NPC_DIED);
}
