namespace Tavrel.Game.Commerce;

/// <summary>The picture of a pack: a tied parcel with the first of its contents standing in front of it.</summary>
public sealed class PackPicture : Component
{
    private const int MostItems = 3;

    public void Show(PackData pack)
    {
        string[] icons = [.. pack.pack.Select(entry => entry.Definition.icon).Distinct().Take(MostItems)];
        string wrapping = pack.group is Group.Christmas or Group.Offer ? "gift-box" : pack.pack.Count > 5 ? "crate" : "parcel";
        Object.GetOrAdd<CustomGraphic>().Draw = (painter, box) =>
        {
            float size = MathF.Min(box.Height, box.Width * .62f), small = size * (icons.Length == 1 ? .74f : .56f);
            painter.Spot(box);
            painter.ItemIcon(wrapping, SKRect.Create(box.MidX - size * .42f, box.MidY - size * .5f, size * .84f, size * .84f));
            foreach (int index in Enumerable.Range(0, icons.Length).Reverse())
            {
                float offset = icons.Length == 1 ? .3f : icons.Length == 2 ? index - .5f : index switch { 0 => 0, 1 => -.9f, _ => .9f };
                float lift = icons.Length == MostItems && index > 0 ? size * .1f : 0;
                painter.ItemIcon(icons[index], SKRect.Create(box.MidX + (offset - .5f) * small, box.MidY + size / 2 - small - lift, small, small));
            }
        };
    }
}
