/*
 * Puts announcements on a page view: Add picks the sheet's template by type, sets its texts by
 * their terms and leaves the quest's id on it.
 */
namespace Tavrel.Game.Quests;

/// <summary>
/// The names are part of the template keys: Beige2 gives "UI/Callboard/AnnouncementPanel_Beige2".
/// Renaming one here without its template breaks Add.
/// </summary>
public enum AnnouncementType { None, Beige, Beige2, Red, Dark_grey, Light_gray, White }

/// <summary>One sheet on the notice board.</summary>
public sealed class AnnouncementPanel : Component
{
    public const string TemplatePrefix = "UI/Callboard/AnnouncementPanel_";

    public Label HeaderText = null!, DescriptionText = null!, GiverNameText = null!;
    public string questID = "";
}

/// <summary>Fills the pages of the notice board, one announcement each.</summary>
public sealed class CallboardDynamicContent : Component
{
    private const int LevelNamed = 10;

    public PageView scrollSnap = null!;

    public AnnouncementPanel Add(AnnouncementType type, string headerLocKey, string descriptionLocKey, string giverNameLocKey, string questId)
    {
        var panel = scrollSnap.Add(Catalogue.Template(AnnouncementPanel.TemplatePrefix + type)!).Need<AnnouncementPanel>();
        panel.HeaderText.Term = headerLocKey;
        panel.DescriptionText.Term = descriptionLocKey;
        panel.DescriptionText.SetValue("level", LevelNamed);
        panel.GiverNameText.Term = giverNameLocKey;
        panel.questID = questId;
        return panel;
    }

    public void Remove(int index)
    {
        // Only 0 to Count - 1 removes a page; any other index, as on an empty board, does nothing.
        if (index >= 0 && index < scrollSnap.Count) scrollSnap.Remove(index);
    }
}
