/*
 * Lays out the cellar and seats the meeting. Build draws the room from a plan and takes the
 * walkable ground and the darkness outside from its floor; then Table places the people, Corners
 * fills the walls, and the two ways out are added. Table asks the journal whether the pickets are
 * home and puts either people or helmets on their chairs. The names it gives the seated decide
 * whom Voters finds later, so names and query must change together.
 */
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Ross's Cellar: the strike office below the church of Low Lull, one room with a long table. Here they only argue.</summary>
internal sealed partial class RosssCellar : Place
{
    public override InnerLocationConfiguration Entry { get; } = new() { name = "Ross's Cellar", sceneToLoad = SceneName.Old_Ross_Cave };

    private static readonly Vector3 stoveRed = new(5, 1.9f, 0.8f), lamp = new(3.8f, 2.6f, 1.4f);

    /// <summary>His chin on his chest.</summary>
    private static readonly Pose dozing = new() { Chest = 16, Neck = 14, Head = 26 };

    /// <summary>Those at the table who are awake, Ross first.</summary>
    public static IEnumerable<SceneObject> Voters =>
        World.FindAll<Creature>().Select(body => body.Object).Where(body => body.Name is Voter or "OldRoss").OrderBy(body => body.Name == Voter);

    /// <summary>
    /// Table writes this name on three strikers and Voters looks for it. It has to be a constant,
    /// because Voters uses it in a pattern. False sorts before true, so Ross, whose name differs,
    /// comes first.
    /// </summary>
    private const string Voter = "Striker at the table";

    /// <summary>Whoever comes from the meeting and goes on to the map takes these steps, and needn't go back over the roofs.</summary>
    private const float ToTheBoat = 7;

    public override int MinLevel => 24;
    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override Postcard Postcard => new(-1, 1.4f, Turn: 12, Distance: 0.8f);

    protected override Site Build()
    {
        var site = new Site(TerrainPalette.Buried, size: 64);
        site.Light(indoors: new(0.13f, 0.085f, 0.07f));
        // A cell is two characters wide in the plan and 2 units in the room, counted from x = -8
        // and z = 5. The gaps in the last row are cells 4 and 7, with their middles at x = 1 and x
        // = 7; steps, exits and lamps repeat these two numbers.
        var room = new House(site, Masonry.Brick, -8, 5,
            "+-+-+-+-+-+-+-+-+",
            "|. . . . . . . .|",
            "+               +",
            "|. . . . . . . .|",
            "+               +",
            "|. . . . . . . .|",
            "+               +",
            "|. . . . . . . .|",
            "+               +",
            "|. . . . . . . .|",
            "+-+-+-+-+ +-+-+ +");
        // The south wall is at z = -5. The two strips run from -4.4 to -7.4, so they overlap the
        // room and reach past the exits at -6.9; without them nobody could get there.
        site.Walkable(room.Floor + Region.Box(1, -5.9f, 2, 3) + Region.Box(ToTheBoat, -5.9f, 2, 3));
        // Goes by the floor alone, not by the walkable ground, so the strips with the steps count
        // as outside and are darkened too.
        site.Land.Darken(!room.Floor.Cached);
        Table(site);
        Corners(site);
        foreach (float x in (float[])[1, ToTheBoat]) site.Put(ladder, x, -6.1f, 0);

        // Four units north of the exit at the same x, so whoever arrives doesn't stand in the way
        // out.
        site.Arrive(Scene, new(1, -2.9f), new(0, 0));
        site.Exit(SceneName.Flooded_Village, new(1, -6.9f), new(2, 1));
        site.Exit(SceneName.MapScene, new(ToTheBoat, -6.9f), new(2, 1));
        site.Put(Lettering.Signpost("DRY LAND/BOATS"), ToTheBoat - 1.8f, -4.5f, 150);
        foreach (float x in (float[])[1, ToTheBoat]) site.Lamp(x, 2, -5.6f, new(1.6f, 2, 2.6f), 5);
        return site;
    }

    /// <summary>A helmet keeps the chair of whoever is still on picket. Once the hero has brought them up, they sit there themselves.</summary>
    private static void Table(Site site)
    {
        site.Put(longTable, 0, 0, 180);
        // Read once while the room is built. If the quest moves on later, chairs and helmets stay
        // as they are until Build runs again.
        bool isPicketHome = new JournalQuest(StillOnStrike.QuestId).Past(StillOnStrike.Ladder).Holds;
        for (int seat = 0; seat < 4; seat++)
        {
            // Gives -1.95, -0.65, 0.65 and 1.95. Seats 0 and 2 are skipped below because the
            // sleeper and a voter sit there, placed by the same numbers written out, so they must
            // move along with this formula.
            float x = seat * 1.3f - 1.95f;
            site.Put(Stock.Chair, x, 1.35f, 180);
            if (seat % 2 == 0) continue;
            if (isPicketHome) ComesHome(site, x, seat == 1 ? TypeCharacter.RebelNewHope : TypeCharacter.SecondLostRebel);
            else site.Decorate(helmet, new(x, 1.4f), 160, lift: 0.5f);
        }
        foreach (float x in (float[])[-1.4f, 1.8f]) site.Put(Stock.Stool, x, -1.3f);
        // The one stool left free, for the hero. MeetingChair looks for a SitObject on its own
        // object, so seat and script belong on the same stool.
        var free = site.Put(Stock.Stool, 0.2f, -1.5f, turn: 0);
        free.ToSitOn("Thing/MeetingChair");
        free.Add<MeetingChair>();
        // The 0f in the first row lets the whole array take float turns, though the other rows
        // write whole numbers. The places match two stools and chair 2.
        foreach (var (x, z, turn, who) in new[] { (-1.4f, -1.3f, 0f, TypeCharacter.RebelNewHope), (1.8f, -1.3f, 0, TypeCharacter.SecondLostRebel),
            (0.65f, 1.35f, 180, TypeCharacter.LostRebel) })
            site.Person(who, x, z, turn, Bearing.Seated).Name = Voter;
        var sleeper = site.Person(TypeCharacter.WoundedRebel, -1.95f, 1.35f, 180, Bearing.Seated).Need<Creature>();
        // Any name but Voter keeps him out of Voters, though he sits at the table like the rest.
        sleeper.Object.Name = "Abstention";
        // The with expression changes a copy, so others who wear this role's outfit stay awake.
        sleeper.Model = People.Model(Role.Of(TypeCharacter.WoundedRebel).Outfit with { IsAsleep = true });
        // Added to whatever already shapes his pose, so he stays seated while his head sinks.
        sleeper.Manner += pose => pose.Add(dozing);
        site.Person(TypeCharacter.OldRoss, -3.4f, 0.2f, 110).MakesSmallTalk(patience: 0.3f)
            .Listens($"{RossQuestHelper.MESSAGE_ROSS_QUESTS}:{RossQuestHelper.PARAMETR_SPEAK_WITH_ROSS}");
        site.Lamp(0, 2, 0, lamp, 7, 0.03f);
        site.Glade("Strikers' meeting", new(3.4f, -1.6f), 1);
    }

    /// <summary>In the clothes of one who sits there already, as all strikers are.</summary>
    private static void ComesHome(Site site, float x, TypeCharacter like)
    {
        var one = site.Person(like, x, 1.35f, 180, Bearing.Seated);
        // Again not Voter: the pickets who come home sit at the table but aren't found by Voters.
        one.Name = "Picket at the table";
        // Clothes come from the role, while skin and hair are replaced so that he doesn't look
        // like the twin of the striker across the table. Only the one in seat 1 gets a beard.
        one.Need<Creature>().Model = People.Model(Role.Of(like).Outfit with { Skin = Rgb(0x8A5A3C), Hair = Rgb(0xB9B4AA), Beard = like == TypeCharacter.RebelNewHope });
    }

    private static void Corners(Site site)
    {
        site.Put(Stock.Stove, -6.9f, 4.1f);
        site.Put(urn, -5.2f, 4.2f).WithRemarks("Verb/Look", "TeaUrn");
        // Stands about a unit in front of the stove, on the side of the room, so the glow falls on
        // the floor and not inside the iron.
        site.Lamp(-6.4f, 1, 3, stoveRed, 6, 0.2f);
        site.Put(agenda, 0, 4.4f).WithRemarks("Verb/Read", "Agenda");
        site.Put(Stock.Bed, 6.8f, 3.6f);
        site.Put(Stock.FilingCabinets, 4, 4.5f);
        site.Put(helmets, 7.2f, -1.4f, 270);
        site.Put(Stock.Sacks, -6.8f, -3.6f, 60);
        site.Put(Stock.Books[0], -7, 0.6f, 90);
        // Lifted a little, so the rug doesn't share the height of the floor.
        site.Mark(carpet, 0, -3, 180, 1.1f, lift: 0.06f);
        site.Lamp(6, 1.8f, 2, lamp * 0.7f, 5);
        site.Glade("AgataRossCave", new(5.2f, 2.6f), 0.9f);
    }
}
