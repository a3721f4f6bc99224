namespace Tavrel.Game.Quests;

/// <summary>A letter gives way to the man who wrote it, and his bag.</summary>
public sealed class UnderTheStoneQuestHelper : QuestScript
{
    public string quest = "";
    public SceneObject? skeleton, bag, letter;

    protected override void Describe()
    {
        AtStart.Fix(quest);
        AtStart.If(Journal(quest).Successful).DestroySelf().Stop();
        AtStart.If(Journal(quest).Active).Hide(letter).Show(bag, skeleton);
    }
}
