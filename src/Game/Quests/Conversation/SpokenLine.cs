using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>A text without its markers. A marker names the speaker ("&lt;Rick&gt;"), his face ("&lt;Grave&gt;") or a look ("&lt;QuestStart&gt;").</summary>
public readonly record struct SpokenLine(TypeCharacter Speaker, string Text, MessagePrefix Prefix = MessagePrefix.None, Expression Face = Expression.Own)
{
    /// <summary>A last sentence of no more letters is a dry word on what came before it.</summary>
    private const int FewLetters = 26;

    private const float LeastSeconds = 4, SecondsToNotice = 2, LettersInASecond = 18;

    private static readonly (string Marker, MessagePrefix Prefix)[] prefixes =
        [("<QuestStart>", MessagePrefix.Start), ("<QuestEnd>", MessagePrefix.End), ("<Ghost>", MessagePrefix.Ghost)];
    private static readonly (string Marker, TypeCharacter Speaker)[] speakers =
        [.. Enum.GetValues<TypeCharacter>().Select(speaker => ($"<{speaker}>", speaker))];
    private static readonly (string Marker, Expression Face)[] faces =
        [.. new[] { Expression.Grave, Expression.Glad, Expression.Worried, Expression.Angry, Expression.Drowsy }.Select(face => ($"<{face}>", face))];

    /// <summary>Whether the line is about somebody's death or the like. Such is never said in passing.</summary>
    public bool IsGrave => Face == Expression.Grave;

    /// <summary>For whoever looks there already.</summary>
    public float SecondsOfReading => Text.Length / LettersInASecond;

    /// <summary>As long as it takes to notice and read it.</summary>
    public float SecondsToRead => MathF.Max(LeastSeconds, SecondsToNotice + SecondsOfReading);

    public string NameTerm => TermOf(Speaker);

    /// <summary>The hero goes by the name that the player has typed.</summary>
    public static string? NameUnder(string term) => term == TermOf(TypeCharacter.Hero) && HeroName.Typed is { } typed ? typed : Translations.Find(term);

    private static string TermOf(TypeCharacter speaker) => $"NPCs/{speaker}NameColor";

    /// <summary>Of several markers of one kind, the last in the order of its enumeration holds.</summary>
    public static SpokenLine Read(string text)
    {
        var prefix = MessagePrefix.None;
        var speaker = TypeCharacter.None;
        foreach (var entry in prefixes)
            if (Takes(entry.Marker)) prefix = entry.Prefix;
        foreach (var entry in speakers)
            if (Takes(entry.Marker)) speaker = entry.Speaker;
        var face = FaceFor(text.Trim());
        foreach (var entry in faces)
            if (Takes(entry.Marker)) face = entry.Face;
        return new(speaker == TypeCharacter.None ? TypeCharacter.UNKnown : speaker, text.Trim(), prefix, face);

        bool Takes(string marker)
        {
            int before = text.Length;
            text = text.Replace(marker, "");
            return text.Length < before;
        }
    }

    private static Expression FaceFor(string words)
    {
        if (words.EndsWith('?')) return Expression.Asking;
        int last = words.LastIndexOfAny(['.', '?'], Math.Max(0, words.Length - 2));
        return last > 0 && words.Length - last - 2 <= FewLetters ? Expression.Dry : Expression.Own;
    }

    /// <summary>The body texts among the contents.</summary>
    public static List<SpokenLine> Of(IEnumerable<QuestContent> contents) => [.. contents.OfType<BodyContent>().Select(body => Read(body.Text))];
}
