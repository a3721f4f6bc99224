namespace Tavrel.Game.Quests;

/// <summary>A beach bag that has leaked, and the red footprints of its owner. He comes back for the bag.</summary>
public sealed class RedGredanideQuestHelper : QuestScript
{
    public string quest = "";
    public SceneObject? bag, steps;

    protected override Listening Listens => Listening.FromStart;

    protected override void Describe()
    {
        AtStart.If(Journal(quest).Active).Hide(bag).Show(steps);
        AtStart.If(Journal(quest).Successful).DestroySelf();
        On("StartQuest", "RedGrenadine").Show(steps);
    }
}
