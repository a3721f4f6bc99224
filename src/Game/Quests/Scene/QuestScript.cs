using Kestrin.General;
using Occasion = Tavrel.Game.Quests.QuestScriptRow.Occasion;

namespace Tavrel.Game.Quests;

/// <summary>
/// Ties a quest to the objects of a scene, by a table of rows. The rows of one occasion run in order, so later rows win.
/// Quests are named by their ids, and looked up anew each time.
/// </summary>
/// <example><code>
/// protected override void Describe()
/// {
///     AtStart.If(Journal(quest).Successful).DestroySelf().Stop();
///     AtStart.If(Journal(quest).At("DestroyStones")).Show(rock);
///     On(QuestMessage).Play("Scene").Wait(0.5f).Send("KarstKaveExplodeDialogue");
///     OnHeroEnter.Add(quest);
/// }
/// </code></example>
public abstract class QuestScript : Component, IQuestListener
{
    private List<QuestScriptRow>? rows;

    /// <summary>From when it hears messages: while it is enabled, or from its creation or its start until it is destroyed.</summary>
    protected enum Listening { WhileEnabled, FromCreation, FromStart }

    /// <summary>Made from its fields when first wanted, which is at its creation at the latest.</summary>
    public IReadOnlyList<QuestScriptRow> Rows
    {
        get
        {
            if (rows != null) return rows;
            rows = [];
            Describe();
            return rows;
        }
    }

    protected virtual Listening Listens => Listening.WhileEnabled;

    /// <summary>The message that the running row answers.</summary>
    protected QuestMessage? LastMessage { get; private set; }

    protected QuestScriptRow AtCreation => Add(new(this, Occasion.Created));

    /// <summary>The place has been restored or made by then. Without a journal these rows don't run.</summary>
    protected QuestScriptRow AtStart => Add(new(this, Occasion.Started));

    /// <summary>The hero enters the volume on its object.</summary>
    protected QuestScriptRow OnHeroEnter => Add(new(this, Occasion.HeroEntered));

    public void Heard(QuestMessage message)
    {
        LastMessage = message;
        foreach (var row in Rows)
            if (row.When == Occasion.Message && message.Matches(row.Message, row.Parameter) && !row.Run()) break;
    }

    protected static JournalQuest Journal(string questId) => new(questId);

    /// <param name="message">Empty: the row never runs.</param>
    /// <param name="parameter">Empty: any.</param>
    protected QuestScriptRow On(string message, string parameter = "") => Add(new(this, Occasion.Message, message, parameter));

    /// <summary>Writes the table.</summary>
    protected abstract void Describe();

    protected override void Created()
    {
        if (Listens == Listening.FromCreation) Listen();
        Run(Occasion.Created);
    }

    protected override void SwitchedOn()
    {
        if (Listens == Listening.WhileEnabled) Listen();
    }

    protected override void Started()
    {
        if (Listens == Listening.FromStart) Listen();
        if (QuestJournal.Instance != null) Run(Occasion.Started);
    }

    protected override void SwitchedOff()
    {
        if (Listens == Listening.WhileEnabled) QuestBus.Leave(this);
    }

    protected override void Destroyed() => QuestBus.Leave(this);

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Get<Player>() != null) Run(Occasion.HeroEntered);
    }

    private QuestScriptRow Add(QuestScriptRow row)
    {
        rows!.Add(row);
        return row;
    }

    private void Listen()
    {
        foreach (var row in Rows)
            if (row.Message.Length > 0) QuestBus.Listen(this, row.Message, row.Parameter);
    }

    private void Run(Occasion occasion)
    {
        foreach (var row in Rows)
            if (row.When == occasion && !row.Run()) break;
    }
}
