/*
 * Keeps a companion's state in two tags of his quest: his own record under npcID, and under the
 * whereabouts prefix what is needed to make him again elsewhere. Save writes both from the live
 * object. Load goes through Restore, which puts the record back and lets Resume replay the last
 * command for a living follower. isLoading spans that work and silences Save, since methods used
 * there save by themselves.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using static Tavrel.Game.Characters.NpcEvents;

namespace Tavrel.Game.Characters;

/// <summary>The record of a companion. It is written anew after every command, blow and change.</summary>
public sealed partial class FollowerCharacterController
{
    private bool isLoading, isDespawned;

    public override void Save()
    {
        if (isLoading) return;
        Changed();
        if (quest == null) return;
        quest.SetTag(npcID, CreateSaveState(GetLootItems()));
        // Without a template key he couldn't be made again, so no whereabouts are kept.
        bool isGone = isDespawned || templateKey.Length == 0;
        if (isGone) quest.DeleteTag(FollowerWhereabouts.TagPrefix + npcID);
        else quest.SetTag(FollowerWhereabouts.TagPrefix + npcID, JsonHelper.WriteRecord(Whereabouts()));
    }

    public override void Remove()
    {
        base.Remove();
        // Needs the quest, and so comes before it is let go. Once quest is null, a later Save only
        // raises Changed and can't put the deleted tags back.
        HandOnWeapon();
        quest?.DeleteTag(npcID);
        quest?.DeleteTag(FollowerWhereabouts.TagPrefix + npcID);
        quest = null;
    }

    public override string CreateSaveState(List<SaveItem> lootItems)
    {
        var latest = latestCommandMessage;
        // Patrol points are stored only if patrolling was the latest command; otherwise they are
        // written empty, and Resume wouldn't ask for them.
        var patrol = latest?.Name == SET_NPC_PATROLL ? latest : null;
        return JsonHelper.WriteRecord(new NPC_follower_questSO
        {
            position = SavePosition ? Position : default, lootItems = lootItems, health = Health, startHealth = StartHealth, isDied = isDied,
            weaponID = inventoryWeapon?.ID ?? 0, weaponDurability = inventoryWeapon?.durability ?? 0,
            weaponInstalledMods = [.. inventoryWeapon?.InstalledWeaponModifications ?? []], itemEquipNum = itemEquipNum,
            followerState = FollowerState, deathState = DeathState, enabledAsTarget = EnabledAsTarget, canInteract = isCanInteract,
            MessageText = latest?.Name ?? "", MessageParameter = latest?.Parameter ?? "",
            PatrolMessagePoints = patrol is null ? [] : PatrolNames(patrol), PatrolMessageStartPoint = patrol is null ? 0 : PatrolStart(patrol),
            MoveToMessagePoint = latest?.Name == SET_NPC_MOVE_TO_POINT ? latest.Text() : "",
            patrolCurrentPoint = movementController.patrolMoveToPoint, exclamationSignVisible = ExclamationSignObject?.IsActiveSelf ?? false,
        });
    }

    /// <summary>With a record that can't be read he begins anew.</summary>
    public override void Load(string? dataJson)
    {
        // An empty record removes him; only one that has text but can't be read lets him begin
        // anew.
        if (string.IsNullOrEmpty(dataJson)) Object.Destroy();
        else if (FollowerTags.Read<NPC_follower_questSO>(dataJson) is { } record) Restore(record);
        else Begin();
    }

    private void Restore(NPC_follower_questSO record)
    {
        var was = quest is null ? null : FollowerWhereabouts.Of(quest, npcID);
        isLoading = true;
        FollowerState = record.followerState;
        DeathState = record.deathState;
        // With whereabouts at hand, the position counts only in the scene they name; without them
        // there is nothing to compare, and it is used as it is.
        if (SavePosition && (was is null || was.scene == Object.Scene.Name)) movementController.TeleportTo(record.position);
        boxTrigger?.FillItems(record.lootItems);
        if (record.itemEquipNum >= 0) EquipItem((uint)record.itemEquipNum);
        StartHealth = record.startHealth;
        SetHealth(record.health);
        if (record.weaponID != 0)
            EquipWeaponItem(ItemPieces.Restore((int)record.weaponID, 1, record.weaponDurability, 0, record.weaponInstalledMods));
        TargetableFromMessage = record.enabledAsTarget && FollowerState == FollowerControlState.QuestControl;
        SetInteractable(record.canInteract);
        patrolStartingPoint = record.patrolCurrentPoint;
        ExclamationSignObject?.SetActive(record.exclamationSignVisible);
        if (Health > 0) Resume(record, was);
        // Cleared after Resume, where starting or stopping to follow would save a half-restored
        // state, but before Die, whose own Save has to get through.
        isLoading = false;

        if (Health < 1) Die();
        else Report(NPC_ALIVE);
    }

    /// <summary>Takes up the last command again. Whether he follows may have been changed in his window since.</summary>
    private void Resume(NPC_follower_questSO record, FollowerWhereabouts? was)
    {
        object?[] values = record.MessageText switch
        {
            SET_NPC_PATROLL => [record.PatrolMessagePoints, record.PatrolMessageStartPoint],
            SET_NPC_MOVE_TO_POINT => [record.MoveToMessagePoint],
            _ => [],
        };
        if (record.MessageText.Length > 0) Heard(new(this, record.MessageText, record.MessageParameter, values));
        // The whereabouts overrule the replayed command in both directions. Stopping also takes
        // him off the targets, which is why enabledAsTarget is applied after this.
        if (was is { isFollowing: true }) StartFollowMainCharacter();
        else if (was is not null && IsFollowingMainCharacter) StopFollowMainCharacter();
        if (record.enabledAsTarget) EnableAsTarget();
    }

    /// <summary>
    /// isFollowing is also true while he gets up under General control: Die has ended the following
    /// and StandUp resumes it only at the end of the clip, so a record written in between would
    /// otherwise leave him behind.
    /// </summary>
    private FollowerWhereabouts Whereabouts() => new()
    {
        template = templateKey, nameKey = localizationNameKey, scene = Object.Scene.Name, position = Position,
        isFollowing = IsFollowingMainCharacter || isReanimating && FollowerState == FollowerControlState.General,
        useRagdoll = UseRagdollOnDeath, savePosition = SavePosition, noQuestMessages = tmpFollowerInteractable?.noTasksDialogueItems ?? [],
    };
}
