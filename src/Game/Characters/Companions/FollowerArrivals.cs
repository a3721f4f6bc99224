using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Characters;

/// <summary>
/// Stands in every place, so that no follower of an active quest is ever lost. Those who were following arrive with the hero; those who were left
/// here, waiting or lying down, are still here.
/// </summary>
public sealed class FollowerArrivals : Component
{
    private const float SearchRadius = 4;

    protected override void Started() => StartRoutine(BringThem());

    private static void Bring(Quest quest, string npcID, FollowerWhereabouts was)
    {
        if (World.FindAll<FollowerCharacterController>(inactiveToo: true).Exists(there => there.npcID == npcID)) return;
        bool hasPlace = NavQuery.Nearest(was.position, SearchRadius, out var place);
        if (Catalogue.Template(was.template)?.Copy(hasPlace ? place : default).Get<FollowerCharacterController>() is not { } follower) return;
        if (was.isFollowing || !hasPlace) follower.JoinHero();
        follower.SetQuestReference(quest, npcID, was.nameKey, follower.StartHealth, follower.DeathState, was.useRagdoll, false, was.noQuestMessages);
        follower.SavePosition = was.savePosition;
    }

    /// <summary>The quests have their turn first: they may bring him themselves, to a point of their own.</summary>
    private IEnumerator<Wait> BringThem()
    {
        yield return Wait.Until(static () => LocationManager.Instance is not { isInitializationCompleted: false });
        yield return Wait.Frame;
        yield return Wait.Frame;
        NpcUI.ReturnLeftOver();
        if (PlayerMainCharacterController.Instance == null || QuestJournal.Instance is not { } journal) yield break;
        foreach (var quest in journal.ActiveQuests.ToArray())
            foreach (string tag in quest.Tags.Keys.Where(tag => tag.StartsWith(FollowerWhereabouts.TagPrefix, StringComparison.Ordinal)).ToArray())
            {
                string npcID = tag[FollowerWhereabouts.TagPrefix.Length..];
                if (FollowerWhereabouts.Of(quest, npcID) is { } was && (was.isFollowing || was.scene == Object.Scene.Name)) Bring(quest, npcID, was);
            }
    }
}
