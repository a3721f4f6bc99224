/*
 * Builds the hospital's lift and the cellar it goes to, which lies further east on the same site.
 * Lift places the closed lift upstairs, lets Unclaimed furnish the cellar, then calls Button once
 * for each direction and Plans for the maps. Button prepares a floor way and an open cabin, both
 * switched off, and hands them to a LiftButton. Pressing that switches the pair on after a moment
 * and off again later, so the way is active only while the cabin is shown.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>The lift has said "going up" for three years. It goes down to a floor that isn't on its panel, if somebody asks.</summary>
internal sealed partial class PortLullGeneral
{
    /// <summary>Where the lift stands on the ground floor, and below.</summary>
    private static readonly Vector2 above = new(-1, 21.6f), below = new(39, 31.6f);

    private static void Sight(Site site) => FirstSight.Show(site, SceneName.Hospital, seconds: 11, film => film
        .Look(0, new(above.X, 0, above.Y - 1), seconds: 2.6f).Cue(1, () => Acting.Sound("button")).Caption(2, "PortLullGeneral/Sight_1")
        .Look(5.4f, new(22, 0, 12), seconds: 2).Caption(6.2f, "PortLullGeneral/Sight_2"));

    private static void Lift(Site site)
    {
        site.Put(lift, above.X, above.Y).WithRemarks("Verb/Look", "GoingUp");
        site.Put(Stock.Plant, -5.2f, 21.2f);
        site.Put(Stock.Wheelchair, 4.4f, 20.4f, 250);
        site.Lamp(-1, 2, 20, new(3.6f, 2.6f, 1), 6);
        site.Glade("Lift", new(-1, 19), 1);
        site.Glade("LostFifthRebelPoint", new(-4, 18), 0.8f);
        Unclaimed(site);
        // Each way leads from its first point to its second, so coming back up needs another
        // button with the ends swapped.
        Button(site, above, below, "LiftDown", floor: 2);
        Button(site, below, above, "LiftUp", floor: 0);
        Plans(site);
    }

    /// <summary>Slippers whose owners have walked home without them.</summary>
    private static void Unclaimed(Site site)
    {
        var cellar = new House(site, Clinic.Parts, 34, 32, "+-+-+-+-+-+", "|. . . . .|", "+         +", "|. . . . .|", "+         +",
            "|. . . . .|", "+-+-+-+-+-+");
        site.Walkable(cellar.Floor);
        site.Land.Darken((Region.Box(42, 33, 28, 30) - cellar.Floor).Cached);
        site.Put(lift, below.X, below.Y).WithRemarks("Verb/Look", "GoingUpAtLast");
        foreach (float x in (float[])[34.9f, 43.1f]) site.Put(slippers, x, 28.6f, x < 39 ? 90 : 270).WithRemarks("Verb/Look", "Slippers");
        site.Safe(43, 26.9f, "General safe", turn: 300, tier: 4);
        site.Container(Containers.Suitcase, 35.4f, 31, "Unclaimed suitcase of the General", 160)
            .Holding((Resources_SilverSpoon, 4), (Resources_Cloth, 6));
        site.Lamp(39, 2, 29, warm * 0.8f, 9);
    }

    /// <summary>Pressing it opens the way for as long as the doors stay open.</summary>
    private static void Button(Site site, Vector2 from, Vector2 to, string name, int floor)
    {
        // Steps out from the doors, towards lower z. Going down, the way starts at (-1, 20.2) and
        // its two far points are (39, 28.52) and (39, 24.6), both further out than the start of
        // the way back, at (39, 30.2).
        var front = new Vector2(0, -1.4f);
        var way = site.FloorWay(from + front, new(3.2f, 2.4f), to + front * 2.2f, to + front * 5, FloorPicture.Lift, floor);
        way.Object.SetActive(false);
        var cabin = site.Point("Open " + name, from);
        cabin.LocalRotation = Euler.Of(180);
        cabin.Part("Cabin", openLift);
        // The lamp goes into the cabin so that it is switched on and off with it.
        site.Lamp(from.X, 1.2f, from.Y - 1.2f, warm * 2, 5).Object.Into(cabin);
        cabin.SetActive(false);
        // Stays outside the cabin, or it would vanish with it and could not be pressed while the
        // lift is shut.
        var button = site.Point(name, from + new Vector2(1.9f, -0.5f));
        button.Shows(liftButton);
        button.ToTry("Verb/Press", name);
        button.Add<LiftButton>(press => (press.Way, press.Cabin) = (way.Object, cabin));
    }

    /// <summary>The maps show the ground floor with the control room beside it, or what lies below, by the last of these that he has walked into.</summary>
    private static void Plans(Site site)
    {
        var plans = new SceneObject("Floor plans", site.Ground);
        foreach (var (floor, x, z) in new[] { (0, above.X, 18.4f), (1, below.X, 29) })
            site.OnEntering<DeterminantFloorBehaviour>(new(x, z), 1.2f, stairs => stairs.floorNumber = floor)
                .Object.SetParent(plans, keepPlace: true);
        // Listed in the order of the floor numbers above: the first rectangle holds (-1, 18.4),
        // floor 0, and the second (39, 29), floor 1. Change both together.
        plans.Add<GroundMarkersControllerBehaviour>(shown => shown.groundMarkers =
            [Plan(-30, -36, 30, 35), Plan(33, 25, 45, 33)]);

        HospitalGroundLocationMarkerBehaviour Plan(float west, float south, float east, float north) =>
            plans.Add<HospitalGroundLocationMarkerBehaviour>(plan => plan.part = new(west, south, east, north));
    }

    private sealed class LiftButton : EventOnApplyInteraction
    {
        private const float SecondsUntilDoorsOpen = 0.7f, SecondsUntilTheyClose = 9;

        public SceneObject Way = null!, Cabin = null!;

        public override void OnApply()
        {
            // A press while the cabin is shown is ignored, so it doesn't lengthen the nine
            // seconds.
            if (Cabin.IsActive) return;
            SoundSource.PlayAt(Audio.Clip("lever"), Position);
            After(SecondsUntilDoorsOpen, () => Show(true));
            // Both delays count from the press: open at 0.7 seconds, shut at 9.7, hence the sum.
            After(SecondsUntilDoorsOpen + SecondsUntilTheyClose, () => Show(false));
        }

        private void Show(bool isOpen)
        {
            Way.SetActive(isOpen);
            Cabin.SetActive(isOpen);
            SoundSource.PlayAt(Audio.Clip(isOpen ? "handbell" : "lever"), Position);
            if (isOpen) Status.Instance?.AddQuestMessage("PortLullGeneral/LiftIsOpen");
        }
    }
}
