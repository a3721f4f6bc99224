using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Shows the letter that tells of a cache and, in the cave where it lies, puts the quest's boxes out afresh on each visit.</summary>
public sealed class TheCacheInACaveHelper : QuestScript
{
    /// <summary>The name of the boxes that it takes away.</summary>
    public const string Box = "Item_middle_box_7(Clone)";

    private const int LowestLevel = 5;

    public string quest = "";
    public SceneObject? letter, model;

    /// <summary>On an object that is switched off, and doesn't belong to the script's own.</summary>
    public SpawnerQuestObjects? spawner;

    protected override void Describe()
    {
        const string search = "FindChest";
        var cache = Journal(quest);
        AtStart.If(() => GameManager.Instance is not { LVL: >= LowestLevel }).DestroySelf().Stop();
        AtStart.If(cache.Absent).Show(letter, model);
        AtStart.If(cache.Successful).DestroySelf();
        AtStart.If(cache.Active).If(() => GameManager.GetActiveSceneName() == SceneName.Far_Caves)
            .SetNode(quest, search, QuestNodeState.Active).Do(() => StartRoutine(PutOut()));
    }

    /// <summary>The boxes of earlier visits go first, one a second.</summary>
    private IEnumerator<Wait> PutOut()
    {
        while (World.FindObject(Box) is { } box)
        {
            box.Get<ISaveable>()?.Remove();
            box.Destroy();
            yield return Wait.Seconds(1);
        }
        spawner.OrNone()?.Object.SetActive(true);
        Object.Destroy();
    }
}

/// <summary>Somebody who gives a quest, asks for an item, and dies once he has it.</summary>
public sealed class CacheQuestHelper : StageScript
{
    public const string MESSAGE_CACHE_QUESTS = "CacheQuests", PARAMETR_SPEAK_WITH_CACHE = "SpeakWithCache",
        PARAMETR_RETURN_TO_CACHE = "ReturnToCache";

    public string quest_0 = "";
    public SceneObject? NPC, Marker;

    protected override void Describe()
    {
        var quest = Journal(quest_0);
        AtStart.If(Staged.Successful).DestroySelf();
        StartingAt("Item").Show(NPC);
        StartingAt("Location", "Spawn", "Loot").Hide(NPC);

        On(MESSAGE_CACHE_QUESTS, PARAMETR_SPEAK_WITH_CACHE).If(quest.At("Item"))
            .Send($"{MESSAGE_CACHE_QUESTS}:{PARAMETR_RETURN_TO_CACHE}:1").Stop();
        On(MESSAGE_CACHE_QUESTS, PARAMETR_SPEAK_WITH_CACHE).Add(quest_0);
        On(QuestMessage).Hide(Marker);
        Dies(On(QuestMessage));
    }
}
