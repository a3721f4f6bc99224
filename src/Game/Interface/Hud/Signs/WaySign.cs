using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interface;

/// <summary>Where a way out leads. It hangs over the nearest one while the hero is a few steps from it.</summary>
public sealed class WaySign : WorldSign
{
    private const float Padding = 12, IconSize = 18, Nearby = 11, OverTheWay = 2.2f, SecondsBetweenLooks = 0.4f;

    private string text = "", key = "";

    /// <summary>Before the words stands the key, if it works, or else a door.</summary>
    private float WidthOfTheIcon => key.Length > 0 ? Painter.KeyWidth(key) + 9 : IconSize + 8;

    /// <summary>Looks for the way. The sign itself is off while there is none.</summary>
    public static WaySign Put(SceneObject signs)
    {
        var sign = signs.Put<WaySign>("Way");
        sign.Area.Place(Side.Center, 0, 0, 200, 38);
        sign.Hide();
        signs.Add<Lookout>(lookout => lookout.Sign = sign);
        return sign;
    }

    protected override void Follow(SceneObject thing)
    {
        Show(ref key, PlayerMainCharacterController.Instance is { IsKeyForAWay: true } ? Controls.Actions.Shown(GameKeys.Interact).Cap() : "");
        Area.SizeDelta = new(MathF.Ceiling(Painter.Measure(text, TextStyle.Caption) + WidthOfTheIcon + 2 * Padding), 38);
        var place = Within(Seen(thing.Position + Vector3.UnitY * OverTheWay, Area));
        MoveTo(ClearOfMessages(Area, Within(ClearOfThePrompt(Status.Instance?.UsePrompt?.ClearOfTheHud(place, Area.SizeDelta) ?? place))));
    }

    /// <summary>Right over or under the label of what he would use, whichever is nearer: a click is for one of the two.</summary>
    private Vector2 ClearOfThePrompt(Vector2 place)
    {
        const float Apart = 8;
        if (Status.Instance?.UsePrompt is not { IsActive: true, IsHeldBack: false } prompt) return place;
        Vector2 other = prompt.Area.AnchoredPosition, reach = (prompt.Area.SizeDelta + Area.SizeDelta) / 2 + new Vector2(Apart), off = place - other;
        if (MathF.Abs(off.X) >= reach.X || MathF.Abs(off.Y) >= reach.Y) return place;
        return place with { Y = other.Y + (off.Y < 0 ? -reach.Y : reach.Y) };
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box);
        if (key.Length > 0)
        {
            painter.Hint(key, text, box.Left + Padding, box.MidY);
            return;
        }
        painter.Glyph("exit", box.Left + Padding + IconSize / 2, box.MidY, IconSize, Palette.Good);
        painter.Text(text, box.Left + Padding + IconSize + 8, Painter.Baseline(box.MidY, TextStyle.Caption), TextStyle.Caption, Palette.Bone);
    }

    private void Point(Passage? way)
    {
        if (way != null) Show(ref text, Translations.Format(way.LeadsTo));
        Hang(way != null && text.Length > 0 ? way.Object : null);
    }

    private sealed class Lookout : Component
    {
        private List<Passage> ways = [];

        public WaySign Sign = null!;

        protected override void Started()
        {
            ways = World.FindAll<Passage>(inactiveToo: true);
            Every(SecondsBetweenLooks, Look);
        }

        private void Look()
        {
            Passage? nearest = null;
            if (PlayerMainCharacterController.Instance is { IsDead: false, IsPressed: false } hero)
            {
                float least = Nearby * Nearby;
                foreach (var way in ways)
                {
                    if (way is not Component place || place == null || !way.IsOpen) continue;
                    float away = Vector3.DistanceSquared(place.Position, hero.Position);
                    if (away < least) (nearest, least) = (way, away);
                }
            }
            Sign.Point(nearest);
        }
    }
}
