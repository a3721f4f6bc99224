/*
 * Gives a freshly entered place one random errand and takes it away again when the hero moves on.
 * OnSceneLoaded launches CheckStartLocationQuest on about half of the loads; the routine waits
 * until the place is ready and the hero undisturbed, then draws from the list that fits the scene.
 * DeactiveteLocationQuests stops that routine, deletes the errands from the journal and lets the
 * events tied to a place end too.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Errands that come up in a fresh place and end when the hero moves on.</summary>
public sealed partial class MiniQuestsController
{
    /// <summary>The quests with a condition that the scripts of this place allow.</summary>
    public readonly List<Quest> locationQuestsCompletedConditionForStart = [];

    public bool wasGaveLocationQuest;

    private Routine? checkLocationQuest;

    private static IEnumerable<Quest> AllLocationQuests =>
        QuestSchedule.Current.Location.Concat(QuestSchedule.Current.SingingCave).Concat(QuestSchedule.Current.Bunker);

    private static bool HasLocationQuests => AllLocationQuests.Any();

    /// <summary>The quests of places that the journal holds.</summary>
    public List<Quest> GetLocationQuests() => [.. AllLocationQuests.Select(GetActualQuest).OfType<Quest>().Distinct()];

    public void DeactiveteLocationQuests()
    {
        // Stopped before the journal is cleared, or a routine still waiting could start an errand
        // after the deletion.
        checkLocationQuest?.Stop();
        checkLocationQuest = null;
        // The list is built before the loop, so deleting doesn't disturb it; without a journal it
        // is empty and the body never runs.
        foreach (var quest in GetLocationQuests()) questJournal!.DeleteQuest(quest.Id);
        DeactiveEventWhenMovingOnMap();
    }

    private bool EndsOnTheMap(Quest quest) => GetLocationQuests().Contains(quest)
        || scenesNameEventList.Exists(known => known.clearWhenMoveOnMap && known.questID == quest.Id);

    public IEnumerator<Wait> CheckStartLocationQuest(float delay)
    {
        yield return Wait.Seconds(delay);
        while (LocationManager.Instance is not { isInitializationCompleted: true } || IsQuestsUIActive() || !QuestPace.IsCalm) yield return Wait.Seconds(0.5f);

        var scene = GameManager.GetActiveSceneName();
        if (scene <= 0 || !LocationManager.Instance.isNew) yield break;
        if (GetLocationQuests().Exists(quest => quest.State == QuestState.Active) || IsActiveEventOnLocation(scene)) yield break;
        if (MapCanvasController.Instance is { IsJammed: true } || LocationQuestsOf(scene) is not { } source) yield break;

        // A quest without a condition always qualifies, one with a condition only if its id has
        // been allowed: of three quests, one of them conditional and not allowed, two remain for
        // the draw.
        var candidates = source.FindAll(quest => !QuestSchedule.Current.LocationWithCondition.Contains(quest)
            || locationQuestsCompletedConditionForStart.Exists(allowed => allowed.Id == quest.Id));
        if (candidates.Count > 0)
        {
            StartLocationQuest(Chance.Of(candidates));
            wasGaveLocationQuest = true;
        }
        locationQuestsCompletedConditionForStart.Clear();
    }

    public void StartSelectedLocationQuestEditor(int index) => StartLocationQuest(QuestSchedule.Current.Location[index]);

    /// <summary>
    /// Null, for a scene that has no errands, ends the routine before the draw.
    /// </summary>
    private static List<Quest>? LocationQuestsOf(SceneName scene)
    {
        if (GlobalSettingsLocations.Instance?.GetTypeSceneName(scene) == TypeScene.afterMoving) return QuestSchedule.Current.Location;
        if (scene == SceneName.Military_bunker) return QuestSchedule.Current.Bunker;
        if (scene == SceneName.Singing_Caves) return QuestSchedule.Current.SingingCave;
        return null;
    }

    /// <summary>The definition is tagged before it is copied, so that the running quest knows the tier of its own place.</summary>
    private void StartLocationQuest(Quest definition)
    {
        definition.SetTag(TierTag, ((Tier)(LocationManager.Instance?.GetTierDiffucult() ?? 1)).ToString());
        // The journal's copy from an earlier visit goes first, so that the errand starts afresh.
        questJournal?.DeleteQuest(definition.Id);
        questJournal?.StartQuest(definition);
    }
}
