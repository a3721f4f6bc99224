using Tavrel.Game.Raids;

namespace Tavrel.Game.Quests;

/// <summary>The daily tasks, as far as the quest button counts them.</summary>
public interface IDailyTasks
{
    int ActiveCount { get; }
}

/// <summary>The number on the quest button. It glows when the number has grown, until the journal is opened.</summary>
public sealed class ActiveQuestsCounter : Component, IQuestListener
{
    public const string DailyTaskStateChangedMessage = "DailyTaskStateChangedMessage";

    public Label? textCounter;
    public SceneObject? imageBack, imageGlow;
    public TypeCounter typeCounter;
    public bool flagGlow;

    private QuestJournal? questJournal;

    /// <summary>The count shown last; -1 before the first.</summary>
    private int countQuestsSav = -1;

    public enum TypeCounter { All, Quests, DailyTasks }

    public void RefreshCounter()
    {
        if (questJournal == null) return;
        int count = 0;
        if (typeCounter is TypeCounter.All or TypeCounter.Quests) count += questJournal.ActiveQuests.Count() + (QuestOld.Instance?.NumberQuests ?? 0);
        if (typeCounter is TypeCounter.All or TypeCounter.DailyTasks) count += World.Find<IDailyTasks>()?.ActiveCount ?? 0;

        imageBack?.SetActive(count > 0);
        if (textCounter != null) textCounter.Text = count.ToString();
        if (countQuestsSav >= 0 && countQuestsSav < count) flagGlow = true;
        countQuestsSav = count;
        imageGlow?.SetActive(flagGlow);
    }

    /// <summary>The journal has been opened.</summary>
    public void GlowStop()
    {
        flagGlow = false;
        imageGlow?.SetActive(false);
    }

    public void Heard(QuestMessage message) => RefreshCounter();

    protected override void Started()
    {
        questJournal = QuestJournal.Instance;
        RefreshCounter();
    }

    protected override void SwitchedOn()
    {
        QuestBus.Listen(this, QuestMessages.StateChanged);
        QuestBus.Listen(this, QuestMessages.Deleted);
        QuestBus.Listen(this, DailyTaskStateChangedMessage);
        QuestBus.Listen(this, QuestOld.CountChanged);
        RefreshCounter();
    }

    protected override void SwitchedOff() => QuestBus.Leave(this);
}
