namespace Tavrel.Content.Quests;

/// <summary>A scene script whose rows are written where it is put up.</summary>
internal sealed class Cues : QuestScript
{
    private Action<Cues> write = null!;

    public new QuestScriptRow AtStart => base.AtStart;
    public new QuestScriptRow OnHeroEnter => base.OnHeroEnter;

    public static Cues Put(SceneObject on, Action<Cues> write) => on.Add<Cues>(cues => cues.write = write);

    public new QuestScriptRow On(string message, string parameter = "") => base.On(message, parameter);

    /// <summary>The same row at the start, and whenever a quest has moved on.</summary>
    public void Always(Action<QuestScriptRow> row)
    {
        row(AtStart);
        row(On(QuestMessages.StateChanged));
    }

    /// <summary>It is there exactly while the test holds.</summary>
    public void While(QuestTest test, SceneObject thing) => Always(row => row.Do(() => thing.OrNone()?.SetActive(test.Holds)));

    protected override void Describe() => write(this);
}

/// <summary>People of the first days who belong to a place, not to one quest.</summary>
internal static class Residents
{
    /// <param name="name">Of his object, for <c>Resident</c>.</param>
    /// <param name="message">Sent whenever he is spoken to.</param>
    public static SceneObject Answering(this SceneObject person, string name, string nameTerm, string message = "")
    {
        person.Name = name;
        person.Add<NPC_InteractionObject>(talk =>
        {
            talk.NameTerm = nameTerm;
            talk.MinimumInteractionDistance = 0.9f;
            talk.MaximumInteractionDistance = 2;
        });
        person.Add<SendMessageOnApplyInteraction>(reaction => reaction.sendMessages = [message]);
        return person;
    }
}
