/*
 * Turns a quest's contents into objects in one column: Add walks them in order and picks a method
 * by their kind, while AddPlace, AddTime and AddTalk draw on the quest itself. Each call appends,
 * so Clear has to come before another quest is laid out. IsOnPaper is read as each text is made,
 * so it must be set first; a later change recolours nothing that is already there.
 */
namespace Tavrel.Game.Quests;

/// <summary>Lays the contents of a quest out in the column on its object. Pictures that follow each other share a row.</summary>
public sealed class QuestContentList : Component
{
    private const float IconSize = 76;

    /// <summary>Whether the list lies on paper, and is written in ink.</summary>
    public bool IsOnPaper;

    public void Clear() => Object.DestroyChildren();

    public void Add(IEnumerable<QuestContent> contents)
    {
        Grid? icons = null;
        foreach (var content in contents)
        {
            // It reads as (not an icon) or a button, so all but a plain picture ends the row:
            // picture, picture, text, picture gives two rows. A row is only made when a picture
            // comes, so none is empty.
            if (content is not IconContent or ButtonContent) icons = null;
            switch (content)
            {
                case HeadingContent heading: AddHeading(heading.Text); break;
                case BodyContent body:
                    AddBody(SpokenLine.Read(body.Text).Text);
                    break;
                case ButtonContent button: AddButton(button); break;
                case IconContent icon: AddIcon(icons ??= AddIconRow(), icon); break;
            }
        }
    }

    public void AddBody(string text) => AddText("Body", text, TextStyle.Body, IsOnPaper ? Palette.Print : Palette.Dust);

    public void AddHeading(string text)
    {
        this.Put<Surface>("Rule", rule => rule.Kind = SurfaceKind.Rule).Area.Preferred = new(-1, 12);
        AddText("Heading", text, TextStyle.Overline, IsOnPaper ? Palette.Print.Fade(.6f) : Palette.Ash);
    }

    public void AddPlace(Quest quest)
    {
        // The place ahead is only asked for when there is no place name, and without either no
        // line is added.
        if ((QuestUtilities.GetPlaceName(quest) ?? QuestUtilities.GetPlaceAhead(QuestUtilities.OpenSteps(quest))) is { } place)
            AddText("Place", Translations.Fill(Translations.Format("Journal/Where"), ("place", place)), TextStyle.Strong,
                IsOnPaper ? Palette.RedPencil : Palette.AmberLit);
    }

    /// <summary>What the clock beside its name goes by, and what comes of being late, if that ends today.</summary>
    public void AddTime(Quest quest)
    {
        const double Day = 24 * 3600;
        // Without a controller, or with no time left, nothing is added. The day itself is
        // excluded: 86399 seconds get the text, 86400 do not.
        if (MiniQuestsController.Instance?.GetTimeLeft(quest.Id) is not (> 0 and < Day)) return;
        AddBody($"{Translations.Format("Journal/TimeLeft")} {Translations.Fill(Translations.Format("Map/IfLate"), ("outcome", LapsedTasks.OutcomeOf(quest.Id)))}");
    }

    /// <summary>All that has been said in the quest so far.</summary>
    public void AddTalk(Quest quest)
    {
        // Without a spoken line it ends here, before a heading that would stand over nothing.
        if (SpokenLine.Of(quest.GetContents(QuestContentCategory.Dialogue)) is not { Count: > 0 } lines) return;
        AddHeading(Translations.Format("Journal/WhatWasSaid"));
        foreach (var line in lines) AlertTextTemplate.Add(Object, line, isActive: true, IsOnPaper);
    }

    private void AddText(string name, string text, TextStyle style, SKColor color) => this.Put<Label>(name, label =>
    {
        label.Text = text;
        label.Style = style;
        label.Color = color;
        label.Wraps = true;
        label.Alignment = Side.TopLeft;
    });

    private void AddButton(ButtonContent content) => this.Put<Button>("Button", button =>
    {
        button.Text = content.Text;
        button.Icon = content.Picture;
        button.Clicked = content.Press;
    });

    private Grid AddIconRow() => this.Put<Grid>("Icons", grid => grid.CellSize = new(IconSize));

    private static void AddIcon(Grid row, IconContent icon)
    {
        var slot = row.Put<Slot>("Icon", slot => { slot.Item = new(icon.Picture ?? "", icon.Text, Count: icon.Count); slot.TakesFocus = false; });
        if (icon.Text.Length > 0) slot.Object.Add<Tooltip>(tip => tip.Text = icon.Text);
    }
}
