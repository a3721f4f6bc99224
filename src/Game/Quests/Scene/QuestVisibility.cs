using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>Hides or destroys its object unless the quest is active.</summary>
public sealed class HideObjectWithInactiveQuest : QuestScript
{
    public string QuestID = "";
    public bool flagSetInactive = true, flagDestroy;

    protected override void Describe() =>
        AtStart.If(!Journal(QuestID).Active).Hide(flagSetInactive ? Object : null).Destroy(flagDestroy ? Object : null);
}

/// <summary>An object is only there while one of these nodes is active; without any, while the quest is.</summary>
public sealed class HideObjectWithInactiveQuestNode : QuestScript
{
    public SceneObject? _object;
    public string QuestID = "";
    public string[] nodesArray = [];
    public bool flagSetInactive = true, flagDestroy;

    protected override void Describe()
    {
        var quest = Journal(QuestID);
        AtStart.If(nodesArray.Length == 0 ? quest.Active : quest.Active & quest.At(nodesArray)).Show(_object).Stop();
        AtStart.Hide(flagSetInactive ? _object : null).Destroy(flagDestroy ? _object : null);
    }
}

/// <summary>Shows somebody whose quest is active. Nothing hides him again.</summary>
public sealed class QuestNpcController : QuestScript
{
    public string quest = "";
    public SceneObject? Npc;

    protected override void Describe() => AtStart.If(Journal(quest).Active).Show(Npc);
}

/// <summary>A template that a script picks by the hero's level.</summary>
/// <param name="Prefab">Its key in the catalogue.</param>
public sealed record SpawnPrefab(string Prefab, Tier tier, int HeroLVL);
