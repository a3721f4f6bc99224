namespace Tavrel.Content.Quests;

/// <summary>
/// Many small quests in one class, told in a line or two each. The class stands for any one of them, by its name, and the game makes an
/// instance for every line of <see cref="List"/>. Words that all have in common stand under Quest/prefix/ and need no copy.
/// </summary>
/// <example><code>
/// internal sealed class JoesBets(string name) : QuestTable("Joe_", name)
/// {
///     protected override void List()
///     {
///         Quest("FiveBottles", () => Gather("Want", (Trash_Bottle, 5)).During("Rain"));
///         Quest("NotARat", () => Go("Want", At("Cellar")).Sparing(Breed.Rat));
///     }
/// }
/// </code></example>
internal abstract class QuestTable(string prefix, string name) : QuestStory(prefix + name)
{
    private static readonly Lazy<QuestTable[]> all = new(() => [.. ContentTypes.Of<QuestTable>().SelectMany(Lines)]);

    private readonly List<string> names = [];
    private Action? own;

    /// <summary>Those of one table stand together, in its order.</summary>
    public static IReadOnlyList<QuestTable> All => all.Value;

    /// <summary>The id of the quest before it in the table, or null.</summary>
    protected string? Previous => names.IndexOf(name) is > 0 and var place ? prefix + names[place - 1] : null;

    protected override string SharedWords => prefix.TrimEnd('_');

    /// <summary>Names all quests of the table, in their order, and tells each.</summary>
    protected abstract void List();

    protected void Quest(string called, Action tell)
    {
        names.Add(called);
        if (called == name) own = tell;
    }

    protected sealed override void Write()
    {
        if (own == null) List();
        Begin();
        own!();
        End();
    }

    /// <summary>How all of them start, and where they play if they don't say.</summary>
    protected abstract void Begin();

    /// <summary>What comes last in all of them.</summary>
    protected virtual void End() { }

    private static IEnumerable<QuestTable> Lines(Type table)
    {
        QuestTable Line(string name) => (QuestTable)Activator.CreateInstance(table, name)!;

        var index = Line("");
        index.List();
        return index.names.Select(Line);
    }
}
