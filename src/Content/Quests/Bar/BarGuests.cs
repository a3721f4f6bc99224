namespace Tavrel.Content.Quests;

/// <summary>The four in the bar who want one thing after another.</summary>
internal static class BarGuests
{
    /// <summary>The guest tells what he wants next, from his table. With nothing to tell he makes small talk.</summary>
    public static SceneObject Wants<TScript, TTasks>(this SceneObject person) where TScript : BarQuestHelper, new() where TTasks : BarTask
    {
        string who = $"{person.Part().Who}";
        person.Talks(who, questID: "").MakesSmallTalk();
        return person.Add<TScript>(script =>
        {
            script.quests = Ids<TTasks>();
            script.dishes = Ids<BarmansTasks>();
            script.Again = $"Quest/Bar_{who}/Again";
            script.exclamationNote = person.Note();
            person.Add<SendMessageOnApplyInteraction>(talk => talk.sendMessages = [$"{BarQuestHelper.MESSAGE_BAR_QUESTS}:{script.Parameter}"]);
        }).Object;
    }

    private static string[] Ids<T>() where T : BarTask => [.. QuestTable.All.OfType<T>().Select(task => task.Id)];
}
