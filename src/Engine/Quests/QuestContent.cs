namespace Tavrel.Engine.Quests;

/// <summary>Where a content is shown. <see cref="Dialogue"/> holds what has been said so far.</summary>
public enum QuestContentCategory { Dialogue, Journal, HUD }

/// <summary>Something that a window shows of a quest.</summary>
public abstract class QuestContent : QuestPart;

/// <param name="text">A term, or a text as it stands.</param>
public abstract class TextContent(string text) : QuestContent
{
    public string Term { get; set; } = text;

    /// <summary>The term that takes its place, for as long as there is one.</summary>
    public Func<string?>? Instead { get; init; }

    /// <summary>It is said now, as it reads at this moment.</summary>
    public Action? Said { get; init; }

    /// <summary>What follows the text as the quest stands now, such as a count.</summary>
    public Func<Quest, string>? Suffix { get; init; }

    /// <summary>Translated, with its tags unresolved.</summary>
    public string RawText => Translations.Format(Instead?.Invoke() ?? Term) + (Quest == null ? "" : Suffix?.Invoke(Quest));

    /// <summary>Translated, with the quest's tags and counters filled in.</summary>
    public string Text => Quest?.FillTags(RawText) ?? RawText;
}

public sealed class HeadingContent(string text) : TextContent(text);

public sealed class BodyContent(string text) : TextContent(text);

/// <summary>A picture with a count; its text is the caption.</summary>
public class IconContent(string? picture, int count = 1, string caption = "") : TextContent(caption)
{
    /// <summary>The name of a picture of the interface.</summary>
    public virtual string? Picture { get; set; } = picture;
    public virtual int Count { get; set; } = count;
}

/// <summary>An answer that the player can give; its text is the caption.</summary>
public sealed class ButtonContent(string caption, string? picture, params QuestAction[] actions) : IconContent(picture, 1, caption)
{
    public List<QuestAction> Actions { get; private set; } = [.. actions];

    public override IEnumerable<QuestPart> Inner => Actions;

    public void Press() => QuestAction.ExecuteAll(Actions);

    protected override void Copied() => Actions = CopyOf(Actions);
}

/// <summary>What a quest or a node does on entering one state, and what it shows while in it.</summary>
public sealed class QuestStateInfo
{
    public List<QuestAction> Actions { get; private init; } = [];
    public List<QuestContent> Dialogue { get; private init; } = [];
    public List<QuestContent> Journal { get; private init; } = [];
    public List<QuestContent> HUD { get; private init; } = [];

    public List<QuestContent> this[QuestContentCategory category] =>
        category switch { QuestContentCategory.Dialogue => Dialogue, QuestContentCategory.Journal => Journal, _ => HUD };

    internal IEnumerable<QuestPart> Parts => [.. Actions, .. Dialogue, .. Journal, .. HUD];

    internal static QuestStateInfo?[] Copy(QuestStateInfo?[] states, Quest quest, QuestNode? node) =>
        Array.ConvertAll(states, state => state == null ? null : new QuestStateInfo
        {
            Actions = QuestPart.Copy(state.Actions, quest, node),
            Dialogue = QuestPart.Copy(state.Dialogue, quest, node),
            Journal = QuestPart.Copy(state.Journal, quest, node),
            HUD = QuestPart.Copy(state.HUD, quest, node),
        });
}
