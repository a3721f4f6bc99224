using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Characters;

/// <summary>What enemies and animals share: they stay dead, and dissolve when the last of their loot is taken.</summary>
public abstract partial class CreatureCharacterController : LootCharacterController, ISpeaker
{
    /// <summary>The creature's kind, in names and in the messages of quests.</summary>
    public string LocalizationNameKey = "";

    /// <summary>Whose lines are his, if he is one of many and has no name of his own.</summary>
    public TypeCharacter? SpeaksAs;

    /// <summary>How a body without a ragdoll lies when it is found dead.</summary>
    public StateMachine? deathAnimator;
    public MapMarker? mapMarker;
    public DissolveEnemyHelper? dissolveEnemyHelper;

    public virtual string KindName => Translations.Find("NPCs/" + LocalizationNameKey) ?? LocalizationNameKey;

    public bool IsKnownAs(TypeCharacter who) => !IsDead && HasBeen(who);
    public bool HasBeen(TypeCharacter who) => who == SpeaksAs || who.ToString() == LocalizationNameKey;

    /// <summary>Remote health scaling doesn't apply to enemies and animals.</summary>
    public override void SetStartHealth() => SetHealth(StartHealth);

    public override void Die()
    {
        base.Die();
        QuestOld.Instance?.RaiderQuestKillFinish(LocalizationNameKey);
    }

    public override void ActivateHowLootContainer()
    {
        MovementController.OrNone()?.Die();
        Enabled = false;
        ragdollDie?.isFound = true;
        BecomeCorpse();
        if (ragdollDie == null && deathAnimator != null) animator.Controller = deathAnimator;
        foreach (var needless in (ReadOnlySpan<Component?>)[GetResourceController, mapMarker]) needless?.Destroy();
        MovementController.OrNone()?.Enabled = false;
    }

    protected override void Created()
    {
        base.Created();
        mapMarker = Object.Get<MapMarker>();
        dissolveEnemyHelper = Object.Get<DissolveEnemyHelper>();
    }

    /// <summary>The creature falls, is no longer a target and no longer in anybody's way, and can be searched.</summary>
    protected void BecomeCorpse()
    {
        Object.Tag = SceneObject.Untagged;
        GetResourceController?.SetOff();
        mapMarker.OrNone()?.hide();
        OpenLoot();
        Collapse(forGood: true);
    }
}
