namespace Tavrel.Content.Screens;

/// <summary>Red words in a red frame, put on paper by somebody in a hurry.</summary>
internal static class RubberStamp
{
    public static Area Put(Component sheet, string term, float size)
    {
        var stamp = sheet.Put<CustomGraphic>("Stamp", drawn => drawn.Draw = (painter, box) =>
        {
            painter.Frame(box, Palette.RedPencil.Fade(.8f), size / 7, Corner.Small);
            painter.Text(Translations.Format(term), box, TextStyle.Title with { Size = size }, Palette.RedPencil.Fade(.85f), Align.Center);
        });
        stamp.TakesPointer = false;
        stamp.Area.Angle = -8;
        return stamp.Area;
    }
}
