using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>One alert that waits: the contents of a quest, or a plain text.</summary>
public sealed record AlertMessage(string questID, List<QuestContent> contents, string message = "")
{
    /// <summary>For so long, words on the end of a step or task are news.</summary>
    private const float SecondsOfNews = 20;

    /// <summary>The place in which it has to be said; none if it can be said anywhere.</summary>
    public string? Place { get; init; }

    /// <summary>Said to whoever has no time to listen.</summary>
    public bool IsInPassing { get; init; }

    /// <summary>The player has seen the name of the task in the journal or knows what it goes on from, and nobody has told him of it.</summary>
    public bool IsListed { get; init; }

    /// <summary>The task follows from what he has just done. The story puts it off for no longer than a breath.</summary>
    public bool GoesOn { get; init; }

    /// <summary>Since when somebody has had this to say.</summary>
    public double Since { get; } = GameTime.RealNow;

    public bool IsOldNews => GameTime.RealNow - Since > SecondsOfNews;

    /// <summary>The quest for whose sake it is said, if that is in the journal.</summary>
    public Quest? Quest => QuestJournal.Instance?.FindQuest(questID);

    /// <summary>As they read now. A plain text has none.</summary>
    public List<SpokenLine> Lines => SpokenLine.Of(contents);

    /// <summary>With these words somebody tells of the task. Where nobody does, the first words are those of a step, and the player has followed it for a while.</summary>
    public bool IsOpening => Lines is [var first, ..] && Quest is { } about
        && about.GetContents(QuestContentCategory.Dialogue).OfType<BodyContent>().FirstOrDefault() is { Node: null or { Id: "Start" } }
        && SpokenLine.Of(about.GetContents(QuestContentCategory.Dialogue)) is [var opening, ..] && first == opening;

    /// <summary>The hero thinks of something to make at home. He is told as he comes in, and needn't stop for it.</summary>
    public bool IsOwnIdea => QuestSchedule.Current.Crafts.Exists(errand => errand.Id == questID);

    /// <summary>It is said at the end of its task, which asks for nothing more.</summary>
    public bool IsClosing => Quest is { State: QuestState.Successful };

    /// <summary>The hero says it to himself.</summary>
    public bool IsThought => IsThoughtIn(Lines);

    /// <summary>Whoever says it stands beside the hero.</summary>
    public bool IsAtHand => Lines is [{ Speaker: not (TypeCharacter.Hero or TypeCharacter.UNKnown) and var speaker }, ..]
        && ConversationView.HowHeIsHeard(speaker) == null;

    public static bool IsThoughtIn(List<SpokenLine> lines) => lines.Count > 0 && lines.TrueForAll(static line => line.Speaker == TypeCharacter.Hero);
}
