namespace Tavrel.Content.Quests;

/// <summary>
/// A quest from the notice board at Home. Its words have two more terms: Notice, which hangs there, and Giver, who has signed it.
/// </summary>
internal abstract class NoticeStory(string id) : QuestStory(id)
{
    /// <param name="level">The hero's, from which it may hang there. The board opens at <see cref="CallboardDynamicContent.LevelNamed"/>.</param>
    /// <param name="after">The id of a quest that must be done first, such as the one that opens its place on the map.</param>
    protected void HangsOnBoard(AnnouncementType sheet, int level = CallboardDynamicContent.LevelNamed, string? after = null)
    {
        var notice = new Announcement(Id, sheet, Term("Title"), Term("Notice"), Term("Giver"))
        {
            heroLVL = level, startAfterQuestSuccessful = after, runOnce = true,
        };
        StartsOnBoard(notice);
        Definition.IsAbandonable = true;
    }

    /// <summary>Leave these in the sack beside the board.</summary>
    protected Step HandIn(string node, params ItemSet[] items)
    {
        In(SceneName.Home);
        return Bring(node, Prop("Sack", Stock.MailSacks, At(-7.8f, -1.9f, turn: 160), "Verb/Use"), items);
    }
}
