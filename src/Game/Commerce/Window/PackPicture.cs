/*
 * Draws a pack's picture through the CustomGraphic on the same object, which Show adds if it is
 * lacking. Show picks the icons and the wrapping once, and the drawing routine it leaves behind
 * keeps them. IsPrinted and the pack's own picture are read anew whenever it draws.
 */
namespace Tavrel.Game.Commerce;

/// <summary>The picture of a pack: what it becomes, or a tied parcel with the first of its contents standing in front of it.</summary>
public sealed class PackPicture : Component
{
    private const int MostItems = 3;

    /// <summary>On paper there is no lamp behind it.</summary>
    public bool IsPrinted;

    public void Show(PackData pack)
    {
        // Entries that share an icon count once, so five entries with one icon between them show a
        // single, larger one.
        string[] icons = [.. pack.pack.Select(entry => entry.Definition.icon).Distinct().Take(MostItems)];
        string wrapping;
        if (pack.group is Group.Christmas or Group.Offer) wrapping = "gift-box";
        else if (pack.pack.Count > 5) wrapping = "crate";
        else wrapping = "parcel";
        Object.GetOrAdd<CustomGraphic>().Draw = (painter, box) =>
        {
            float size = MathF.Min(box.Height, box.Width * .62f), small = size * (icons.Length == 1 ? .74f : .56f);
            if (!IsPrinted) painter.Spot(box);
            if (pack.picture != "")
            {
                float half = size * .44f;
                painter.ItemIcon(pack.picture, new(box.MidX - half, box.MidY - half, box.MidX + half, box.MidY + half));
                return;
            }
            painter.ItemIcon(wrapping, SKRect.Create(box.MidX - size * .42f, box.MidY - size * .5f, size * .84f, size * .84f));
            // Runs backwards so that the first icon is painted last and overlaps its neighbours.
            foreach (int index in Enumerable.Range(0, icons.Length).Reverse())
            {
                // Distance from the middle to the icon's centre, in icon widths: two stand at -.5
                // and .5 and just touch.
                float offset = (icons.Length, index) switch
                {
                    (1, _) => .3f,
                    (2, _) => index - .5f,
                    (_, 0) => 0,
                    (_, 1) => -.9f,
                    _ => .9f,
                };
                float lift = icons.Length == MostItems && index > 0 ? size * .1f : 0;
                painter.ItemIcon(icons[index], SKRect.Create(box.MidX + (offset - .5f) * small, box.MidY + size / 2 - small - lift, small, small));
            }
        };
    }
}
