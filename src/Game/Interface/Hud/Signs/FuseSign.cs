/*
 * Counts down over a charge: Show hangs the sign on it, Follow turns the time left into words and
 * a width and keeps the sign in place, and Paint draws them.
 */
using Tavrel.Game.Hero;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Interface;

/// <summary>Over a lit charge: the seconds that are left, and what to do for as long as the hero stands where it will hurt.</summary>
public sealed class FuseSign : WorldSign
{
    private const float Padding = 14, Line = 46, MetresAbove = 2.4f;

    private BlastArea? blast;
    private string text = "";
    private int seconds;
    private bool isInIt;

    public string Text => text;

    public void Show(BlastArea lit)
    {
        // Must be set before the sign hangs, since Follow reads it without a null check.
        blast = lit;
        Hang(lit.Object);
    }

    protected override void Follow(SceneObject thing)
    {
        bool isNear = PlayerMainCharacterController.Instance is { } hero && BlastArea.Holds(hero.Position);
        // Rounded up: 2.1 seconds left read as 3, and 0 comes only when no time is left.
        var now = ((int)MathF.Ceiling(blast!.SecondsLeft), isNear);
        // Words are measured anew only when this pair changes; the move below happens regardless.
        if (now != (seconds, isInIt))
        {
            (seconds, isInIt) = now;
            Show(ref text, isInIt ? Translations.Fill(Translations.Format("Hud/Fuse"), ("seconds", $"{seconds}")) : $"{seconds}");
            Area.SizeDelta = new(MathF.Ceiling(Painter.Measure(text, TextStyle.Heading)) + 2 * Padding, Line);
        }
        MoveTo(Within(Seen(thing.Position + Vector3.UnitY * MetresAbove, Area)));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box);
        painter.Text(text, box, TextStyle.Heading, isInIt ? Palette.AmberLit : Palette.Bone, Align.Center);
    }
}
