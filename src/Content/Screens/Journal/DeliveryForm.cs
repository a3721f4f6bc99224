namespace Tavrel.Content.Screens;

/// <summary>
/// A task as a form of the post: the place where it is to be done as a taped photo, its sender as the stamp, and a postmark for each step
/// that is done. Where little is written, the way there is pasted below it, cut out of the map.
/// </summary>
internal sealed class DeliveryForm : Component
{
    public const float Margin = 52, HeadHeight = 232;

    private const float StampWidth = 104, StampHeight = 124, Postmark = 38;
    private const float BesideTheStamp = -Margin - StampWidth - 24;
    private const int MostPostmarks = 11;

    /// <summary>Without a stamp there is more room for it.</summary>
    private static readonly Vector2 photoSize = new(340, 140), largePhoto = new(420, 170);

    /// <summary>The cutting stays this far from the words, and from the foot of the sheet. On less room than the least there is none.</summary>
    private const float BelowTheWords = 28, AboveTheFoot = 36, LeastCutting = 150, LargestCutting = 330, CuttingRim = 8;

    private QuestTasksTab tab = null!;
    private SceneObject sheet = null!;
    private Picture photo = null!, sender = null!;
    private CustomGraphic postmarks = null!, cutting = null!;
    private Vector2? spot;
    private Quest? shown;
    private string? place;
    private int done, steps;
    private bool isDrawn;

    /// <summary>Whose face is still being drawn.</summary>
    private TypeCharacter? awaited;

    /// <returns>The sheet, with the title on it.</returns>
    public static Surface Put(Area page, QuestTasksTab tab)
    {
        var sheet = page.Put<Surface>("Form", surface => { surface.Kind = SurfaceKind.Letter; surface.TakesPointer = false; });
        sheet.Text("Kind", TextStyle.Overline, Palette.RedPencil, "Journal/Form").Area.At(Margin, 34, 400, 22);
        tab.title = sheet.Text("Title", TextStyle.Display with { Size = 36 }, Palette.Print, wraps: true);
        tab.title.Smallest = 22;
        tab.title.Area.At(Margin, 58, 412, 96);
        page.Object.Add<DeliveryForm>(form =>
        {
            (form.tab, form.sheet) = (tab, sheet.Object);
            form.postmarks = sheet.Put<CustomGraphic>("Postmarks", drawn => { drawn.Draw = form.DrawPostmarks; drawn.TakesPointer = false; });
            form.postmarks.Area.At(Margin, 170, 460, Postmark);
            form.photo = Mounted("Photo", 3, BesideTheStamp, -38, photoSize.X, photoSize.Y, 9, tilt: -2.5f);
            var pasted = sheet.Put<Picture>("Cutting", white => { white.Color = Palette.Bone; white.Corner = 3; white.TakesPointer = false; });
            pasted.Area.Place(Side.Bottom, 0, AboveTheFoot, 0, 0).Angle = -0.6f;
            form.cutting = pasted.Put<CustomGraphic>("Map", drawn => { drawn.Draw = form.DrawCutting; drawn.TakesPointer = false; });
            form.cutting.Area.Fill(CuttingRim, CuttingRim, CuttingRim, CuttingRim);
            form.sender = Mounted("Stamp", 0, -Margin + 8, -30, StampWidth, StampHeight, 7, tilt: 2);
        });
        return sheet;

        Picture Mounted(string name, float corner, float x, float y, float width, float height, float rim, float tilt)
        {
            var card = sheet.Put<Picture>(name, white => { white.Color = Palette.Bone; white.Corner = corner; white.TakesPointer = false; });
            card.Area.Place(Side.TopRight, x, y, width, height).Angle = tilt;
            if (name == "Stamp") card.Put<Picture>("Ground", red => { red.Color = Palette.RedPencil.Fade(.75f); red.TakesPointer = false; })
                .Area.Fill(rim, rim, rim, rim);
            var picture = card.Put<Picture>("Picture", picture => picture.TakesPointer = false);
            picture.Area.Fill(rim, rim, rim, rim);
            return picture;
        }
    }

    /// <summary>
    /// Draws those who have sent the tasks under way and who has the next chapter, and prints the map that is cut up, on other cores: to be called
    /// while a place is loaded.
    /// </summary>
    public static void DrawAhead()
    {
        MapSheet.PrintAhead();
        foreach (var sender in (QuestJournal.Instance?.ActiveQuests ?? []).Select(SenderOf).Append(StoryAhead.Beginning.Who))
            if (sender is { } who && Speakers.HasFace(who)) Speakers.Expect(who);
    }

    /// <summary>Whoever has spoken first, but for the hero.</summary>
    private static TypeCharacter? SenderOf(Quest quest)
    {
        var speakers = SpokenLine.Of(quest.GetContents(QuestContentCategory.Dialogue)).ConvertAll(static line => line.Speaker);
        return speakers.Count == 0 ? null : speakers.FirstOrDefault(static speaker => speaker != TypeCharacter.Hero, TypeCharacter.Hero);
    }

    /// <summary>Steps may be done while the journal is shut.</summary>
    protected override void SwitchedOn() => isDrawn = false;

    protected override void LateFrame()
    {
        if (awaited is { } who && Speakers.IsDrawn(who)) StampWith(who);
        PasteCutting();
        var quest = tab.Selected;
        bool isWritten = quest != null || tab.IsAhead;
        if (isDrawn && quest == shown && sheet.IsActiveSelf == isWritten) return;
        (shown, isDrawn) = (quest, true);
        sheet.SetActive(isWritten);
        if (quest == null)
        {
            var (begins, with) = tab.IsAhead ? StoryAhead.Beginning : default;
            Mount(begins is { } scene ? GameManager.Scenes[scene] : null, with);
            (done, steps) = (0, 0);
            postmarks.Redraw();
            return;
        }

        var all = quest.Nodes.FindAll(node => node.Kind == QuestNodeKind.Step);
        place = all.Where(static node => node.State == QuestNodeState.Active)
            .Select(static node => node.Place ?? Course.NextPlaceOf(node)).LastOrDefault(static place => place != null);
        Mount(place, SenderOf(quest));
        (done, steps) = (all.Sum(Done), all.Sum(Parts));
        postmarks.Redraw();
    }

    /// <summary>Each errand that a step waits for counts by itself.</summary>
    private static int Parts(QuestNode step) => step.Objective is Objective.Finish errands ? errands.Quests.Length : 1;

    private static int Done(QuestNode step)
    {
        if (step.State == QuestNodeState.True) return Parts(step);
        return step.Objective is Objective.Finish errands ? errands.Quests.Count(QuestUtilities.IsQuestSuccessful) : 0;
    }

    private void Mount(string? scene, TypeCharacter? from)
    {
        string picture = "place-" + scene;
        bool hasPhoto = scene != null && InterfaceAssets.Pictures.Has(picture);
        if (hasPhoto) photo.Image = picture;
        photo.Object.Parent!.SetActive(hasPhoto);
        spot = Atlas.Pin(scene)?.Points[0];
        PasteCutting();
        cutting.Redraw();
        if (from is { } unknown && !Speakers.HasFace(unknown)) from = null;
        sender.Object.Parent!.SetActive(from != null);
        var card = photo.Object.Parent!.Area();
        card.AnchoredPosition = new(from != null ? BesideTheStamp : -Margin + 8, -34);
        card.SizeDelta = from != null ? photoSize : largePhoto;
        if (from is { } who) StampWith(who);
        else awaited = null;
    }

    /// <summary>The page never waits for a face: the stamp is blank until it has been drawn.</summary>
    private void StampWith(TypeCharacter who)
    {
        bool isReady = Speakers.IsDrawn(who);
        sender.Object.SetActive(isReady);
        if (isReady) sender.Image = Speakers.PictureOf(who);
        awaited = isReady ? null : who;
    }

    /// <summary>As high as the words leave room for it.</summary>
    private void PasteCutting()
    {
        float room = tab.details.Viewport.Height - tab.details.Content.Height - BelowTheWords;
        var pasted = cutting.Object.Parent!;
        pasted.SetActive(spot != null && MapSheet.IsPrinted && room >= LeastCutting);
        if (pasted.IsActiveSelf) pasted.Area().SizeDelta = new(sheet.Area().Width - 2 * Margin, MathF.Min(room, LargestCutting));
    }

    private void DrawCutting(Painter painter, SKRect box)
    {
        if (spot is { } place) MapSheet.DrawPart(painter, box, place);
    }

    private void DrawPostmarks(Painter painter, SKRect box)
    {
        int count = Math.Min(steps, MostPostmarks);
        int stamped = done == steps ? count : Math.Min(count - 1, (done * count + steps - 1) / steps); // the last one is for the last step
        for (int i = 0; i < count; i++)
        {
            float x = box.Left + Postmark / 2 + i * (Postmark + 4), radius = Postmark / 2 - 3;
            bool isDone = i < stamped;
            var ink = Palette.RedPencil.Fade(isDone ? .85f : .22f);
            painter.Frame(SKRect.Create(x - radius, box.MidY - radius, 2 * radius, 2 * radius), ink, isDone ? 2.5f : 1.5f, radius);
            if (isDone) painter.Glyph("check", x, box.MidY, 20, ink);
        }
    }
}
