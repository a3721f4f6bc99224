namespace Tavrel.Game.Quests;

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
    /// <summary>The hero's level at which the board opens.</summary>
    public const int LevelNamed = 10;

    public PageView scrollSnap = null!;

    public void Add(Announcement offer)
    {
        var panel = scrollSnap.Add(Catalogue.Template(AnnouncementPanel.TemplatePrefix + offer.type)!).Need<AnnouncementPanel>();
        panel.HeaderText.Term = offer.headerLocKey;
        panel.DescriptionText.Term = offer.descriptionLocKey;
        panel.DescriptionText.SetValue("level", LevelNamed);
        panel.GiverNameText.Term = offer.giverNameLocKey;
        panel.questID = offer.questId;
    }
}
