using Kestrin.Holdfast;
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Characters;

/// <summary>A character whose body can be searched. It carries its loot from the start, and dissolves when the last of it is taken.</summary>
public abstract partial class LootCharacterController : BaseCharacterController
{
    private const float DeathPush = 200, SecondsOfPhysics = 5;

    /// <summary>Its kind, in names and in the messages of quests.</summary>
    public string LocalizationNameKey = "";

    /// <summary>The child that holds its loot; off while it lives.</summary>
    public SceneObject? LootContainer;
    public BoxTrigger? boxTrigger;
    public RagdollDie? ragdollDie;

    /// <summary>How a body without a ragdoll lies when it is found dead.</summary>
    public StateMachine? deathAnimator;
    public MapMarker? mapMarker;
    public DissolveEnemyHelper? dissolveEnemyHelper;
    public BodyLanguage? bodyLanguage;

    public string KindName => Translations.Find("NPCs/" + LocalizationNameKey) ?? LocalizationNameKey;

    /// <summary>The scaling from outside is not for those who are hunted.</summary>
    public override void SetStartHealth() => SetHealth(StartHealth);

    /// <summary>Straight to the corpse, for one who is found dead.</summary>
    public virtual void ActivateHowLootContainer()
    {
        MovementController.OrNone()?.Die();
        Enabled = false;
        BecomeCorpse();
        if (ragdollDie == null && deathAnimator != null) animator.Controller = deathAnimator;
        foreach (var needless in (ReadOnlySpan<Component?>)[GetResourceController, mapMarker]) needless?.Destroy();
        MovementController.OrNone()?.Enabled = false;
    }

    protected override void Created()
    {
        base.Created();
        ragdollDie = Object.Get<RagdollDie>();
        mapMarker = Object.Get<MapMarker>();
        iSO = Object.Get<LocationSavingObject>();
        dissolveEnemyHelper = Object.Get<DissolveEnemyHelper>();
        bodyLanguage = Object.Get<BodyLanguage>();
        boxTrigger = LootContainer?.Get<BoxTrigger>();
        boxTrigger?.saveableObject = this;
        LootContainer?.Get<MonsterLootObject>()?.iSO = iSO;
    }

    /// <summary>Blood, a flash, a stagger and the number.</summary>
    protected void ShowBlow(int damage, bool isPlayerHit)
    {
        var hero = PlayerMainCharacterController.Instance;
        bodyLanguage?.Struck(damage, isPlayerHit && hero != null ? Euler.Direction(hero.Position, Position) : default);
        FloatingTextController.CreateFloatingText($"{-damage}", Object);
    }

    /// <summary>Nobody's target any more and in nobody's way: it falls, and can be searched.</summary>
    protected void BecomeCorpse()
    {
        Object.Tag = SceneObject.Untagged;
        GetResourceController?.SetOff();
        mapMarker.OrNone()?.hide();
        navAgent.OrNone()?.Enabled = false;
        navObstacle?.Enabled = false;
        LootContainer?.Get<MonsterLootObject>()?.EnableLoot();
        if (ragdollDie == null) return;
        ragdollDie.EnableRagdoll(DeathPush, 0, 0, 0);
        ragdollDie.DeleteRagdollPhysic(SecondsOfPhysics);
        if (LootContainer != null) ragdollDie.StartRoutine(KeepLootAtBody(LootContainer, ragdollDie));
    }

    /// <summary>One searches a body where it lies, or as near to it as one can stand.</summary>
    private IEnumerator<Wait> KeepLootAtBody(SceneObject loot, RagdollDie body)
    {
        do
        {
            yield return Wait.Seconds(0.1f);
            if (NavQuery.Nearest(body.Middle, 1.5f, out var place) && NavQuery.IsClear(Position, place, out _)) loot.Position = place;
        }
        while (body.IsFalling);
    }
}
