/*
 * Put makes the marker, sizes its parts, ties the button to its pin and place, and adds the hidden
 * ring that the place receives as its CurrentLocationMarker. Afterwards Frame decides whether the
 * postmark shows, from the DryGround on the place's object, and Paint draws the result. The stamp
 * or slip is baked as a picture, while the price and name are written over it as text.
 */
using Tavrel.Game.Round;

namespace Tavrel.Content.Round;

/// <summary>A place on the sheet. A stamp is postmarked while the hero's last visit there can still be seen.</summary>
internal sealed class StampPin : MapPin
{
    private static readonly TextStyle name = TextStyle.Written with { Size = 36 }, price = TextStyle.Written with { Size = 27 };

    private Pin pin = null!;
    private BaseLocation place = null!;
    private bool isPostmarked;

    /// <summary>On the stamp, if it isn't the one that the table names.</summary>
    public string? Drawing { get; set; }

    public static LocationMarker Put(SceneObject layer, Pin pin, BaseLocation place)
    {
        var marker = MapScene.Marker<StampPin>(layer, pin.Id + "Marker", place, pin.IsPassing);
        marker.Object.Area().SizeDelta = new(Stamp.Width, Stamp.Height);
        marker.Object.Child("Task")!.Area().Place(Side.TopRight, 18, 18, 48, 48);
        marker.Timer.timer.Object.Parent!.Area().AnchoredPosition -= new Vector2(0, 18); // her writing is larger than print
        var stamp = (StampPin)marker.button;
        // Frame and Paint use both fields without a null check, so they are set as soon as the
        // marker exists.
        stamp.pin = pin;
        stamp.place = place;

        var here = marker.Put<CustomGraphic>("Here", static drawn =>
        {
            drawn.TakesPointer = false;
            // The ring and the bag go beyond the stamp, so the same margin of 44 is given here and
            // to Baked.
            drawn.Reach = 44;
            drawn.Draw = static (painter, box) =>
                painter.Baked("round-here", box, 44, static (canvas, area, _) => Middle(canvas, area, Stamp.DrawHere));
        });
        here.Area.Fill();
        here.Object.SetActive(false);
        place.CurrentLocationMarker = here.Object;
        return marker;
    }

    protected override void Frame()
    {
        base.Frame();
        // A passing place, the home and a place without DryGround are never postmarked.
        if (!Show(ref isPostmarked, !pin.IsPassing && place.Object.Get<DryGround>() is { IsDry: true, IsAlways: false })) return;
        // Only a mark that is on makes a sound, and only while the map is spread; taking one off
        // is silent.
        if (isPostmarked && CurrentLocation.Instance is { IsSpread: true }) ItemSounds.Play("postmark");
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        if (IsSelected || IsHovered) painter.Box(SKRect.Inflate(box, 6, 6), IsSelected ? Palette.Amber : Palette.Bone.Fade(.8f), 7);
        int danger = (int)place.GetConfiguration.difficulty;
        // The tip-off's sketch follows its Icon and overrides the others; next comes Drawing, and
        // last the table's own column.
        string drawing = place.Object.Name == PassingPlace.TipOff.Name ? "tip-" + Icon : Drawing ?? pin.Row["drawing"];
        // Everything that changes the picture has to be in this key: the static lambdas see
        // nothing else, and Baked can't tell two looks apart without it.
        painter.Baked((drawing, danger, isPostmarked, pin.IsPassing), box, 16, static (canvas, area, look) => Middle(canvas, area, canvas =>
        {
            if (look.IsPassing)
            {
                Stamp.DrawSlip(canvas, look.drawing);
                return;
            }
            Stamp.Draw(canvas, look.drawing, look.danger);
            if (look.isPostmarked) Stamp.DrawPostmark(canvas);
        }));
        if (!pin.IsPassing) painter.Text(prices[danger], box.Left + 15, box.Top + 32, price, Sketches.Ink);
        painter.Printed(Text, box.MidX, box.Bottom + 36, name, rim: .2f);
    }

    /// <summary>
    /// Indexed by difficulty, so the order matters and there must be an entry for each of 0 to 6.
    /// Difficulty 0 reads "½".
    /// </summary>
    private static readonly string[] prices = ["½", "1", "2", "3", "4", "5", "6"];

    /// <summary>
    /// Stamp draws around the origin, so it goes to the middle: an area from (0, 0) to (104, 118)
    /// moves it to (52, 59).
    /// </summary>
    private static void Middle(SKCanvas canvas, SKRect area, Action<SKCanvas> draw)
    {
        canvas.Save();
        canvas.Translate(area.MidX, area.MidY);
        draw(canvas);
        canvas.Restore();
    }
}
