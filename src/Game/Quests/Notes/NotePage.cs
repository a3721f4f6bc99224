namespace Tavrel.Game.Quests;

/// <param name="group">The note that the page belongs to, from 0.</param>
public sealed record NotePageData(int group, string keyChapterName, string keyDescription, string keyLocationName, int photo);

/// <summary>One sheet of a note.</summary>
public sealed class NotePage : Component
{
    public const string Template = "UI/Quests/NotePage";

    private const float ContinuationTop = 72;

    public Label chapterNumber = null!, chapterName = null!, locationName = null!, description = null!;
    public Picture locationPhoto = null!;

    /// <summary>Holds the title, the place and the photo.</summary>
    public SceneObject head = null!;

    public void PageInfo(NotePageData data, int number, string photo)
    {
        chapterNumber.Text = $"{Translations.Format("Journal/Chapter")} {number}";
        chapterName.Term = data.keyChapterName;
        locationName.Term = data.keyLocationName;
        description.Term = data.keyDescription;
        locationPhoto.Image = photo;
    }

    /// <summary>A page after the first holds only its text.</summary>
    public void PageRewrite()
    {
        head.SetActive(false);
        description.Area.OffsetMax = description.Area.OffsetMax with { Y = -ContinuationTop };
    }
}
