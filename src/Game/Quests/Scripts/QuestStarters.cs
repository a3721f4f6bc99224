using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Starts a quest when the hero walks in.</summary>
public sealed class SimpleQuestStart : QuestScript
{
    public string quest_0 = "";

    protected override void Describe() => OnHeroEnter.Add(quest_0);
}

public sealed class StartQuestOnTrigger : QuestScript
{
    public List<string> questsStart = [];
    public SceneObject? exclamation;

    protected override void Describe()
    {
        foreach (string quest in questsStart.Where(quest => quest.Length > 0)) OnHeroEnter.Add(quest);
        OnHeroEnter.Destroy(exclamation);
    }
}

public sealed class MessagesQuestActivator : QuestScript
{
    public string QuestMessage = "", firstOptionalQuest = "";

    protected override void Describe() => On(QuestMessage).Add(firstOptionalQuest);
}

/// <summary>Deletes an active quest when the quest that it depends on is not in the journal.</summary>
public sealed class OnSpitQuestDestroyer : QuestScript
{
    public string firstQuestt = "", QuestID = "";

    protected override void Describe() => AtStart.Wait(5.5f).If(Journal(QuestID).Absent & Journal(firstQuestt).Active).Delete(firstQuestt);
}

/// <summary>Starts the next quest of a side line, for which Nameless Cave begins anew and then stays as it is for two days.</summary>
public sealed class StartSideQuests : QuestScript
{
    private const int SecondsKept = 172800;

    public string quest_0 = "", quest_1 = "", quest_2 = "";

    protected override void Describe()
    {
        Follow(quest_0, quest_1, "StrayedOutStarted");
        Follow(quest_1, quest_2, "NamelessAndSecureStarted");
    }

    private void Follow(string done, string next, string logLine) =>
        AtStart.Wait(5).If(Journal(done).Successful & Journal(next).Absent).Add(next).Do(() =>
        {
            LocationSaver.ClearSave(SceneName.Nameless_cave);
            PlayerPrefsExtend.SetDate($"LocationUpdateTime_{SceneName.Nameless_cave}", GameManager.CurrentDate + SecondsKept);
            Log.Detail(logLine);
        });
}
