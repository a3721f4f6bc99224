using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

/// <summary>The look of a sheet.</summary>
public enum AnnouncementType { None, Beige, Beige2, Red, Dark_grey, Light_gray, White }

/// <summary>A quest that may hang on the notice board, its words, and when it does.</summary>
public sealed record Announcement(string questId, AnnouncementType type, string headerLocKey, string descriptionLocKey, string giverNameLocKey)
{
    /// <summary>Never again once the journal has held its quest.</summary>
    public bool runOnce { get; init; }
    public int heroLVL { get; init; }

    /// <summary>The id of a quest that must be successful first.</summary>
    public string? startAfterQuestSuccessful { get; init; }

    /// <summary>The id of a quest whose presence in the journal, in any state, takes this down.</summary>
    public string? stopAfterQuestStart { get; init; }

    /// <summary>No event is scheduled in these while its quest is active.</summary>
    public SceneName[] scenesStoppingEventsList { get; init; } = [];
}
