/*
 * Lays out the cave and puts everything in it. The room centres come first; the ways join them,
 * the rooms are widened around both, and Build carves the cavern from the result. Then one method
 * for each stretch furnishes it, mostly by offsets from its centre, and Watched adds the cameras.
 * The opening film, the arrival and the exit come last.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Places;

/// <summary>
/// Nameless Cave: the surveyor ran out of names, and the Observers put up cameras. One cable joins all six. The way in is in the south.
/// </summary>
internal sealed partial class NamelessCave : Place
{
    public override StaticMapLocationConfiguration Entry { get; } = new()
    {
        name = "Nameless Cave", nameKey = LocationNameKey.NamelessCave, sceneToLoad = SceneName.Nameless_cave, difficulty = DifficultyLevels.D4,
        updateDelay = 48 * 3600, _iconsItems = [Resources_Lens, Food_Mushrooms, Resources_CopperOre, Resources_Wiring],
    };

    /// <summary>
    /// These must stay above ways and rooms, which read them as they are initialised; further down
    /// they would still be zero, and the rooms would all fall on one spot.
    /// </summary>
    private static readonly Vector2 mouth = new(0, -28), first = new(0, -14), middle = new(0, 8), tent = new(-22, 0), store = new(22, -4),
        screens = new(21, 20),
        bareWall = new(-18, 21);

    /// <summary>
    /// The narrower last way closes a ring from the first room by the tent and the bare wall to the
    /// middle. The store and the screens are dead ends.
    /// </summary>
    private static readonly Region ways = Region.Way(3, new(0, -40), mouth, first, middle) + Region.Way(3, first, new(-9, -6), tent)
        + Region.Way(3, new(0, -8), new(10, -8), store) + Region.Way(3, middle, new(12, 12), screens) + Region.Way(3, middle, new(-10, 13), bareWall)
        + Region.Way(2.4f, tent, new(-24, 11), bareWall);

    /// <summary>
    /// Only the circles are made ragged. The ways are added afterwards, so that no rough edge can
    /// pinch a passage shut.
    /// </summary>
    private static readonly Region rooms = (Region.Circle(mouth.X, mouth.Y, 5.5f) + Region.Circle(first.X, first.Y, 5) + Region.Circle(middle.X,
        middle.Y, 7.5f)
        + Region.Circle(tent.X, tent.Y, 7.5f) + Region.Circle(store.X, store.Y, 6.5f) + Region.Circle(screens.X, screens.Y, 7)
        + Region.Circle(bareWall.X, bareWall.Y, 6.5f)).Ragged(0.7f) + ways.Grown(0.8f);

    public override int MinLevel => 24;
    public override TypeScene Renewal => TypeScene.afterPastTime;
    /// <summary>
    /// Looks at the birthday table, which stands at (-22, 0.6).
    /// </summary>
    public override Postcard Postcard => new(-21.4f, 1, Turn: 12, Distance: 1);

    protected override Site Build()
    {
        var site = new Site(rock, size: 112);
        site.Light(indoors: new(0.16f, 0.1f, 0.11f));
        // The box is centred on zero and ends at z = -34. It cuts off the way that comes in from
        // -40, and the exit at -32.6 lies just inside.
        site.Cavern(rooms & Region.Box(0, 0, 80, 68), flora);
        // Passages are grown by 0.8 and the earth is drawn in by 0.6, which leaves 1.4 m of bare
        // rock along either side.
        site.Paint(GroundCover.Earth, ways.Grown(-0.6f));

        Mouth(site);
        Watched(site);
        Birthday(site);
        Store(site);
        Screens(site);
        site.Names(("Tent", tent.X, tent.Y), ("Screens", screens.X, screens.Y), ("BareWall", bareWall.X, bareWall.Y));

        Surveyor(site);
        // The first look goes to the first camera, the second, at four seconds, to the one in the
        // party hat. Both points are written out, so they have to follow if those masts move.
        FirstSight.Show(site, Scene, seconds: 10, film => film.Look(0, new(-1.4f, 0, -12), seconds: 2.2f, distance: 0.95f)
            .Caption(1.7f, "NamelessCave/Sight_1").Look(4, new(-18.4f, 0, 2.8f), seconds: 2).Caption(5.5f, "NamelessCave/Sight_2")
            .Caption(7.7f, "NamelessCave/Sight_3"));
        // Seven metres in from the exit, so nobody arrives standing in it.
        site.Arrive(Scene, new(0, -25.6f), new(0, -16));
        site.NeedsRadar();
        site.Exit(SceneName.MapScene, new(0, -32.6f), new(6, 1.6f));
        return site;
    }

    private static void Mouth(Site site)
    {
        // Where daylight falls in, something green has moved in, and the surveyor had his table.
        site.Sunbeam(-2.6f, -29.6f, new(3.4f, 3.3f, 2.6f), reach: 7.5f);
        site.Paint(GroundCover.Moss, Region.Circle(-2.8f, -29.4f, 2).Ragged(0.6f));
        // The turn is made from the place, so that no two plants stand alike: x = -3.6 gives -324
        // degrees.
        foreach (var (plants, x, z) in new[] { (Stock.Ferns, -3.6f, -30.4f), (Stock.Ferns, -1.9f, -29.9f), (Stock.Foxgloves, -3, -29.2f),
            (Stock.Ferns, -4.3f, -29), (Stock.Flowers, -2.2f, -28.6f) }) site.Decorate(plants[0], new(x, z), x * 90);
        site.Put(Stock.Table, -4.2f, -26.8f, 110);
        // Same spot as the table, lifted to lie on top of it.
        site.Decorate(Stock.Papers[1], new(-4.2f, -26.8f), 40, lift: 0.8f);
        site.Put(Stock.Telescope, -3, -27.4f, 40);

        // The cable that joins all the cameras begins here.
        site.Put(Stock.Genset, 3.6f, -28.6f, 150);
        site.Hum("engine", 3.6f, 1, -28.6f, far: 9).Volume = 0.2f;
        // Ends at (-2.8, -11.5), the very point where Watched begins its own stretch, so the two
        // read as one cable. Change the offset in both or a gap opens.
        site.Lay(liveCable, 2, new(3, -27.6f), new(1.7f, -24), new(1.7f, -18), Masts[0].At + new Vector2(0, -0.5f));
        site.Put(Stock.Arrows, 0, -30, scale: 0.8f);
        site.Put(names, 3.6f, -24.6f, 150).WithRemarks("Verb/Read", "CaveNames");
        site.Lantern(-3.6f, -25, reach: 6);
        site.Glade("EscapeNamelessPoint", new(-1.6f, -24.6f), 1.2f);
    }

    /// <summary>The camera in the hat has seen nothing for a year. Beneath it the rats dance.</summary>
    private static void Birthday(Site site)
    {
        site.Put(Stock.Tent, tent.X - 3.4f, tent.Y + 3.6f, 140);
        site.Lamp(tent.X - 3, 1.2f, tent.Y + 2, new(4.6f, 3, 1.4f), 7, 0.03f);
        site.Put(party, tent.X, tent.Y + 0.6f, 170).WithRemarks("Verb/Look", "PartyHats");
        // A chair on either side, turned -90 and 90 by the same sum.
        foreach (float x in (float[])[-1.5f, 1.5f]) site.Put(OldStation.FoldingChair, tent.X + x, tent.Y + 1, x * 60);
        site.Lay(Stock.Bunting, 4, tent + new Vector2(-3, 5.4f), tent + new Vector2(4, 5));
        site.Put(Stock.Bedrolls[0], tent.X - 5, tent.Y - 1, 100);
        // That is straight ahead of the hatted camera, under 3 m from its mast: it would have them
        // in view if it could see.
        RatsDance(site, tent + new Vector2(3.2f, 2.2f));
        site.Glade("Lost assistant", tent + new Vector2(2.4f, -2.4f), 1.4f);
    }

    /// <summary>The surveyor tried a name at each turning, and changed his mind at the next.</summary>
    private static void Surveyor(Site site)
    {
        foreach (var (x, z, turn) in new[] { (3.4f, -8.6f, 20f), (10.6f, -9.8f, 70), (-6.6f, -9.4f, 130), (8.4f, 12.4f, 50), (-11.4f, 15, 160),
            (-24.4f, 10, 10) })
            site.Put(Stock.SurveyPole, x, z, turn);
        site.Put(turning, 3.6f, -5.2f, 150);
        site.Put(Stock.Crate, 6.8f, 5.6f, 40);
        site.Put(OldStation.FoldingChair, -4.8f, 3.8f, 40);
        site.Put(OldStation.FoldingChair, 4.4f, 14.2f, 200);
        site.Put(Stock.CableDrum, -13.6f, 23, 20);
        site.Put(Stock.Bedrolls[0], -22, 24.2f, 70);
        // The lamp shares its place with the caps, so the light seems to come from them.
        foreach (var (x, z) in new[] { (8.6f, -6.2f), (-13, -2.2f), (-21.4f, 18), (14.8f, 13.6f), (4.6f, 1.6f) })
        {
            site.Put(Stock.GlowCaps[0], x, z);
            site.Lamp(x, 0.8f, z, new(1.3f, 2.6f, 2.4f), 5.5f);
        }
    }

    private static void Store(Site site)
    {
        // Nothing here stands more than 4.8 m from the centre of a room of 6.5, which leaves the
        // ragged wall its share.
        site.Put(Stock.RockShelves[0], store.X, store.Y + 4.8f, 180);
        site.Put(Stock.Crate, store.X + 3.4f, store.Y + 3.2f, 30);
        site.Put(Stock.CableDrum, store.X + 4.4f, store.Y - 1, 70);
        site.Put(Stock.Pallets, store.X - 2.6f, store.Y - 3.6f, 20);
        site.Lantern(store.X + 1.8f, store.Y + 3.6f, reach: 6);
    }

    /// <summary>One of them shows an empty chair. It is the one before it, and still warm.</summary>
    private static void Screens(Site site)
    {
        site.Put(Stock.ControlDesk, screens.X, screens.Y + 4, 180);
        // Turned in towards the chair between them: the left one stands at 165.6 degrees, the
        // right one at 194.4.
        foreach (float x in (float[])[-2.4f, 2.4f]) site.Put(screen, screens.X + x, screens.Y + 4.6f, 180 + x * 6);
        site.Put(OldStation.FoldingChair, screens.X, screens.Y + 2.4f, 0);
        site.Lamp(screens.X, 1.7f, screens.Y + 3, new(0.9f, 2.6f, 2.4f), 7, 0.06f);
        site.BestFind(Containers.WeaponCase, screens.X - 4.8f, screens.Y + 1.8f, 130, "Watchman", Weapons_StunBaton, Food_CoffeeFlask, tier: 4);
        site.Glade("Screens", screens + new Vector2(0, -1), 1.5f);
        // The bare wall has no method of its own, so its glade is laid here.
        site.Glade("Bare wall", bareWall + new Vector2(-2.4f, 1.6f), 1.2f);
    }
}
