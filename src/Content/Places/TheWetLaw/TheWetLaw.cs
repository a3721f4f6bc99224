/*
 * Builds the bar as a Site: a dark palette and dim light, water to the south, one walled room, and
 * a bridge from its door. Build shapes the ground first and then hands the site to Bench, Court,
 * Guests, Corners and Door, each of which furnishes one area. Door reads the height of the land to
 * float its boats, so it has to come after the water. Positions are x and z in metres from the
 * middle of the room, with the door to the south, at negative z.
 */
namespace Tavrel.Content.Places;

/// <summary>
/// The Wet Law: the smugglers' bar under a turned hull, furnished from a sunk courthouse. Nobody fights here. The judge's bench is the
/// counter, and the boats lie at the door, in the south.
/// </summary>
internal sealed partial class TheWetLaw : Place
{
    public override InnerLocationConfiguration Entry { get; } = new() { name = "The Wet Law", sceneToLoad = SceneName.Smugglers_Cove_cave };

    /// <summary>
    /// Centre, then size: the water runs from z -20.5 to -7.5, and so begins half a metre outside
    /// the door wall at -7.
    /// </summary>
    private static readonly Region dock = Region.Box(0, -14, 44, 13);

    private static readonly Vector3 amber = new(4.2f, 2.5f, 1);

    public override int MinLevel => 24;
    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override Postcard Postcard => new(0.6f, 4, Turn: 12, Distance: 0.9f);

    protected override Site Build()
    {
        var site = new Site(bilge, size: 80);
        site.Light(indoors: new(0.15f, 0.1f, 0.075f));
        site.Water(dock, new Flora { Bank = [] }, beach: 0.2f, isStill: false);
        // One character is one metre, counted from the corner at x -11, z 7. The d is character 11
        // of row 14, which puts the door at x 0, z -7, where the bridge begins. Move it and the
        // bridge, the arrival and the exit must move too.
        var room = new House(site, Masonry.Parlour, -11, 7,
            "+-+-+-+-+-+-+-+-+-+-+-+",
            "|. . . . . . . . . . .|",
            "+                     +",
            "|. . . . . . . . . . .|",
            "+                     +",
            "|. . . . . . . . . . .|",
            "+                     +",
            "|. . . . . . . . . . .|",
            "+                     +",
            "|. . . . . . . . . . .|",
            "+                     +",
            "|. . . . . . . . . . .|",
            "+                     +",
            "|. . . . . . . . . . .|",
            "+-+-+-+-+-+d+-+-+-+-+-+");
        site.Walkable(room.Floor);
        // The ! applies to the cached union, so what goes dark is the ground that is neither floor
        // nor water.
        site.Land.Darken(!(room.Floor + dock).Cached);
        site.Bridge(new(0, -7), new(0, -15));

        Bench(site);
        Court(site);
        Guests(site);
        Corners(site);
        Door(site);
        // "Dock" is the prisoner's pen that Court puts at -7, 1, and not the region of water
        // called dock.
        site.Names(("Counter", 0, 5), ("Dock", -7, 1), ("CardTable", -6, -3), ("Workshop", 8, -4));

        site.Arrive(Scene, new(0, -8), new(0, 0));
        site.Exit(SceneName.Second_Isle_Smugglers_bay, new(0, -14), new(2.4f, 1.8f));
        return site;
    }

    /// <summary>One orders from below. The barman has never been overruled.</summary>
    private static void Bench(Site site)
    {
        site.Put(judgesBench, 0, 4.4f);
        site.Put(shelves[0], -3.6f, 6.4f).WithRemarks("Verb/Read", "LastCase");
        site.Put(shelves[1], 3.4f, 6.4f);
        var barman = site.Person(TypeCharacter.BarmenBar, 0.4f, 5.6f, 180).Wants<BarmenQuestHelper, BarmansTasks>();
        // The barman stands behind the bench, at z 5.6 against 4.4, so the point for dealing with
        // him is set on the public side, at 3.2, by the stools.
        barman.Need<NPC_InteractionObject>().ObjectPoint = site.Point("Before the barman", new(0, 3.2f));
        site.Put(Lettering.Signpost("DRINKS/VERDICTS"), -3.6f, 3.6f, 170).Sells(TypeShop.Bar, keeper: TypeCharacter.BarmenBar);
        foreach (float x in (float[])[-2.4f, -0.8f, 0.8f, 2.4f]) site.Put(Stock.Stool, x, 3);
        site.Lamp(0, 2.3f, 3.6f, amber * 1.3f, 9, 0.04f);
    }

    private static void Court(Site site)
    {
        site.Put(pen, -7, 1, 100).WithRemarks("Verb/Read", "TheDock");
        site.Put(pen, 7, 1, 260).WithRemarks("Verb/Read", "WitnessBox");
        site.Decorate(juryBox, new(9.6f, 0), 270);
        // Even numbers take the back step, at x 9.9 and lift 0.75, odd ones the front, at 9.2 and
        // 0.45. The whole division gull / 2 gives both of a pair the same z. Gull 11 comes to x
        // 9.2, z 1.5 and a turn of 255 + 13 = 268.
        for (int gull = 0; gull < 12; gull++)
            site.Decorate(Jury(gull), new(9.9f - gull % 2 * 0.7f, -1.6f + gull / 2 * 0.62f), 255 + gull * 23 % 30, lift: 0.75f - gull % 2 * 0.3f);
        // Box and gulls go in through Decorate, and this one region covers the ground under them:
        // x 8.4 to 10.4, z -2.2 to 2.2.
        site.Bar(Region.Box(9.4f, 0, 2, 4.4f));
    }

    private static void Guests(Site site)
    {
        site.Put(cardTable, -6, -3).WithRemarks("Verb/Look", "HarrysGame", 4);
        site.Person(TypeCharacter.HarrySteelRat, -7.6f, -2.1f, 120).Wants<HarryQuestHelper, HarrysTasks>();
        site.Put(Stock.Stool, -4.6f, -3.6f);
        site.Put(Stock.Stool, -6.4f, -4.6f);
        site.Lamp(-6, 2, -3, amber, 6, 0.03f);
        site.Glade("Card table", new(-4.8f, -2), 0.5f);

        site.Put(Stock.Workbench, 9.2f, -4.4f, 270);
        site.Person(TypeCharacter.SullenJim, 7.6f, -4, 90).Wants<JimQuestHelper, JimsTasks>();
        site.Put(Stock.Pallets, 8.6f, -6);
        site.Glade("Jim's corner", new(6.2f, -3), 0.5f);
        site.Lamp(8, 1.8f, -3.6f, new(3.6f, 3, 2), 5.5f);

        site.Person(TypeCharacter.JeanBrightside, -8.6f, 4, 150).Wants<JeanQuestHelper, JeansTasks>();
        site.Put(Stock.Telescope, -7.4f, 5, 270);
        site.Glade("Jean's wall", new(-7.6f, 2.6f), 0.5f);
        // Index pairs each z with the picture of the same number, so a fourth z would need a
        // fourth picture.
        foreach (var (i, z) in ((float[])[5.6f, 4.2f, 2.8f]).Index()) site.Decorate(pictures[i], new(-10.8f, z), 90, lift: 1);
        site.Lamp(-9, 2, 4.6f, new(4, 3.2f, 2.6f), 5.5f);

        Table(site, new(3.4f, -2.4f), TypeCharacter.Smuggler, TypeCharacter.SmugglerGotShot);
        Table(site, new(-3.4f, 0.6f), TypeCharacter.CaptiveSmuggler);
        site.Person(TypeCharacter.DrunkJoe, 4.4f, 3, 290).Chats();
        site.Person(TypeCharacter.Butch, 1.8f, -5.8f, 200).Chats();
    }

    /// <summary>Those who have nothing to ask of anybody sit on its benches.</summary>
    private static void Table(Site site, Vector2 at, params TypeCharacter[] guests)
    {
        // Half the distance between the two seats: a table at x 3.4 seats its guests at 4.08 and
        // 2.72, face to face. A third guest would get the second one's seat. In here the name
        // hides the method Bench.
        const float Bench = 0.68f;
        site.Put(Stock.PicnicTable, at.X, at.Y, 90);
        foreach (var (side, who) in guests.Index()) site.Person(who, at.X + (side == 0 ? Bench : -Bench), at.Y, side == 0 ? 270 : 90, Bearing.Seated);
    }

    private static void Corners(Site site)
    {
        site.SlotMachine(9.4f, 6, 190);
        site.Put(Stock.Piano, -9.8f, -1, 90);
        site.Put(Stock.Barrel, -10.2f, -5.8f);
        site.Put(Stock.Barrel, -9.2f, -6.2f);
        site.Put(Stock.Rug, 0, 0, 90);
        site.Hum("Background/bg_hearth", -9, 1, 0, far: 14);
    }

    private static void Door(Site site)
    {
        site.Put(scales, 3.6f, -6.4f, 160).WithRemarks("Verb/Look", "Scales");
        // The lift takes away the height of the ground at that spot, so each hull lies 0.05 under
        // the water level whatever the bed does: over a bed 0.8 deep the lift is 0.75.
        foreach (var (x, z, turn) in new[] { (-2.4f, -10f, 8f), (2.6f, -10.6f, 176), (-2.6f, -14, 12) })
            site.Decorate(Stock.Boat, new(x, z), turn, 0.9f, lift: Terrain.WaterLevel - site.Land.Height(x, z) - 0.05f);
        site.Put(Stock.Lantern, -1.4f, -7.8f);
        site.Put(Stock.Arrows, 0, -11.6f, scale: 0.7f, lift: 0.12f);
        site.Lamp(0, 2, -11, new(1.6f, 2, 2.8f), 8);
    }
}
