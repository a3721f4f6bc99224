namespace Tavrel.Content.Tests.Playing;

/// <summary>What the quests are told.</summary>
internal sealed partial class Playthrough
{
    /// <summary>The list grows with each message of these names, written out in full.</summary>
    public List<string> Overhear(params string[] messages)
    {
        var ear = new Ear();
        foreach (string message in messages) QuestBus.Listen(ear, message);
        return ear.Texts;
    }

    private sealed class Ear : IQuestListener
    {
        public List<string> Texts { get; } = [];

        public void Heard(QuestMessage message) => Texts.Add(message.ToString());
    }
}
