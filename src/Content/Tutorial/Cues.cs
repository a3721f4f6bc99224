namespace Tavrel.Content.Tutorial;

/// <summary>A scene script whose rows are written where it is put up.</summary>
internal sealed class Cues : QuestScript
{
    private Action<Cues> write = null!;

    public new QuestScriptRow AtStart => base.AtStart;
    public new QuestScriptRow OnHeroEnter => base.OnHeroEnter;

    public static Cues Put(SceneObject on, Action<Cues> write) => on.Add<Cues>(cues => cues.write = write);

    public new QuestScriptRow On(string message, string parameter = "") => base.On(message, parameter);

    /// <summary>Runs the row at the start, and whenever a quest has moved on.</summary>
    public void Always(Action<QuestScriptRow> row)
    {
        row(AtStart);
        row(On(QuestMessages.StateChanged));
    }

    /// <summary>Shows the thing exactly while the test holds.</summary>
    public void While(QuestTest test, SceneObject thing) => Always(row => row.Do(() => thing.OrNone()?.SetActive(test.Holds)));

    protected override void Describe() => write(this);
}
