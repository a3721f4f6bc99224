/*
 * Furnishes parts of the bunker, a method to an area, by giving a Site models, lamps, guns and
 * named spots at fixed places, with x growing to the east and z to the north. Lobby calls Corridor
 * for the long wall, and Piles, Bulbs and WallLamp do what several places need. Sight runs the
 * opening film and has ReceiveLetter animate a letter on the lobby's chute, so the places and
 * times in these methods must agree.
 */
namespace Tavrel.Content.Places;

internal sealed partial class BunkerNine
{
    /// <summary>How far east the chute of the lobby ends.</summary>
    private const float Chute = 9.6f;

    /// <summary>Its face, in the lobby.</summary>
    private const float NorthWall = -40.1f;

    private static void Lobby(Site site)
    {
        site.Put(Stock.Desk, 6, -40.7f);
        site.Put(counterSign, 2.9f, -40.4f);
        // The film's letter slides down this chute. Its x is shared through Chute, but
        // ReceiveLetter has its z values written out, so they must be moved by hand.
        site.Put(chute, Chute, -40.7f);
        site.Lamp(Chute + 0.9f, 2.1f, -42.2f, tungsten * 1.2f, 5, 0.03f); // whoever has the stamp wants to see what he stamps
        site.Put(Stock.Seats[1], -8, -43.2f, 0);
        site.Put(Stock.Plant, -27.2f, -43.2f);
        site.Put(Stock.FilingCabinets, 15.4f, -40.5f);
        site.Put(Stock.FilingCabinets, -13, -40.5f);
        site.Decorate(stairs, new(11, -45.6f), 0);
        site.Mark(Stock.Arrows, 11, -42.4f, scale: 0.6f, lift: 0.06f);
        Corridor(site);
        site.Glade("HeroSpawnBunker", new(0, -42.2f), 0.8f, turn: 0);
    }

    /// <summary>Lamps with the dark between them, and at each end something to turn round at.</summary>
    private static void Corridor(Site site)
    {
        foreach (float x in (float[])[-18.4f, -6.4f, 4.4f, 19.4f]) WallLamp(site, x, NorthWall, 180);
        foreach (float x in (float[])[-4, 17]) site.Put(pipes, x, NorthWall);
        // The index goes straight into the array, which has three variants, so a fourth door needs
        // a fourth model. The same holds for the notices. The 0.05 brings them out from the wall
        // towards the lobby.
        foreach (var (index, x) in new[] { -19.9f, -9.2f, 13.2f }.Index()) site.Put(sealedDoors[index], x, NorthWall - 0.05f);
        foreach (float x in (float[])[-11.2f, 21]) site.Put(fuseBox, x, NorthWall - 0.05f);
        foreach (var (index, x) in new[] { -16.4f, 11.6f, 26.9f }.Index()) site.Put(notices[index], x, NorthWall - 0.05f);
        // Two models take turns, and turns of 0, 71, 142, 213 and 284 degrees keep them from
        // looking alike.
        foreach (var (index, at) in new Vector2[] { new(-21, -43), new(-15.4f, -42.8f), new(-3.4f, -43.1f), new(8, -43), new(19, -42.9f) }.Index())
            site.Decorate(Stock.Papers[index % 2], at, index * 71);

        site.Put(Stock.VendingMachine, -27.2f, -41, 90);
        site.Lamp(-26.2f, 1.4f, -41, new(0.8f, 2, 2.4f), 3.4f, 0.08f);
        site.Put(Stock.MailSacks, 27, -43, 300);
        Piles(site, (27.5f, -41.6f), (27.4f, -40.7f), (26.7f, -40.6f));
    }

    private static void WallLamp(Site site, float x, float z, float turn)
    {
        var lamp = WallFittings.All["Bulb"];
        site.Put(lamp.Model, x, z, turn);
        // Turns +Z by the angle of the lamp and goes 0.9 that way, so the light hangs before the
        // wall and not in it. At z -40.1 and 180 degrees it comes to z -41.
        var before = new Vector3(x, 0, z) + Vector3.Transform(Vector3.UnitZ, Euler.Of(turn)) * 0.9f;
        site.Lamp(before.X, 1.9f, before.Z, tungsten * 1.5f, 5.6f, 0.03f);
    }

    /// <summary>In the far corner of each hall lies what the counter has refused, beside a gun. The ways in are out of its reach.</summary>
    private static void RefusedClaims(Site site)
    {
        // The two guns mirror each other: equally far from x 0, and turned 30 degrees to either
        // side of 180.
        site.Sentry(new(-24.8f, -17.2f), 150, "Gun of the west hall", GunRange);
        site.Sentry(new(24.8f, -17.2f), 210, "Gun of the east hall", GunRange);
    }

    private static void Sight(Site site) => FirstSight.Show(site, SceneName.Military_bunker, seconds: 10, film =>
    {
        film.Look(0, new(10.3f, 1.05f, -40.6f), seconds: 1.5f, distance: 0.3f).Caption(1.2f, "BunkerNine/Sight_1")
            .Caption(2.5f, "BunkerNine/Sight_2")
            .Look(4.8f, new(3.6f, 0.9f, -41.9f), seconds: 2.6f, distance: 0.56f).Caption(5.6f, "BunkerNine/Sight_3"); // he stands by the door and listens
        // These sounds belong to times in ReceiveLetter: the letter falls from 1.6 to 2.2, and the
        // stamp is down at 3.
        film.Cue(1.8f, () => Acting.Sound("letterbox")).Cue(3, () => Acting.Sound("button"));
        // Six steps, from 5 to 8.75, which all fit into the ten seconds.
        for (int step = 0; step < 6; step++) film.Cue(5 + step * 0.75f, () => Acting.Sound("step-metal"));
        ReceiveLetter(film);
    });

    /// <summary>It slides down the chute of the lobby. Whoever has the stamp reaches through a hatch in the wall, and nobody sees more of him.</summary>
    private static void ReceiveLetter(CutSceneBuilder film)
    {
        const float UpToTheHatch = 0.2f, AtTheLip = 0.7f, DownTheSlide = 38;
        // The points follow the chute as it stands in the lobby. The lip is 0.03 above the slide's
        // own 1.14, and the pile is just over the heap's top letter, which ends at about 0.9.
        Vector3 hatch = new(10.9f, 1.1f, -40.1f), mouth = new(Chute, 1.57f, -40.3f), lip = new(Chute, 1.17f, -40.8f), pile = new(Chute, 0.91f, -41);
        // The level way from hatch to heap, (-1.3, 0, -0.9), about 1.58 long. Heights are added
        // apart from it.
        var reach = (pile - hatch) with { Y = 0 };
        var flap = Shown("Hatch", hatchway);
        flap.Position = hatch + new Vector3(-0.25f, 0.14f, -0.08f);
        flap.Yaw = 180;
        var letter = Shown("Letter", envelope);
        var mark = Shown("Mark", received);
        var hand = Shown("Hand", stampingHand);
        var sleeve = Shown("Sleeve", stampingSleeve);
        letter.Yaw = mark.Yaw = 180;
        hand.Yaw = sleeve.Yaw = Euler.Yaw(reach);
        // Every pose is worked out from time alone and nothing is kept from the call before, so a
        // skipped frame leaves no trace.
        film.Scene.Moves += time =>
        {
            // stretched loses what taken gains, so arm and letter go back together. At 4.3 both
            // are half way.
            float dropped = Part(time, 1.6f, 2.2f), taken = Part(time, 3.9f, 4.7f), stretched = Part(time, 2.3f, 2.8f) - taken;
            // A short dab: 1 at 3 seconds and 0 from 0.15 before or after. At 2.94 it is 0.6.
            float pressed = 1 - MathF.Min(1, MathF.Abs(time - 3) / 0.15f);
            letter.SetActive(dropped > 0 && taken < 1);
            mark.SetActive(time > 3 && taken < 1);
            hand.SetActive(stretched > 0.15f);
            // The first 0.7 of the fall follows the slide and the rest drops from the lip, so 0.35
            // is half way down the slide.
            var fallen = dropped < AtTheLip ? Vector3.Lerp(mouth, lip, dropped / AtTheLip) : Vector3.Lerp(lip, pile, (dropped - AtTheLip) / (1 - AtTheLip));
            letter.Position = fallen - reach * taken + Vector3.UnitY * (UpToTheHatch * taken);
            // This sets all three angles, so the half turn has to be given again.
            letter.LocalAngles = new(dropped < 1 ? DownTheSlide : 0, 180, 0);
            mark.Position = letter.Position + Vector3.UnitY * 0.035f;
            // The hand hovers 0.22 up except while it presses. That gap closes as taken grows,
            // while hand and letter rise by the same 0.2 to the hatch.
            hand.Position = hatch - reach * (1 - stretched) + Vector3.UnitY * (0.22f * (1 - pressed) * (1 - taken) + UpToTheHatch * taken);
            // The share of the sleeve that is out of the hatch. Its start stays at the hatch and
            // only its length changes, so its end keeps up with the cuff. At half stretch it is
            // (1.12 - 0.79) / 1.12, about 0.29; below about 0.29 of the stretch it is negative and
            // the sleeve is hidden.
            float shown = (SleeveLength - reach.Length() * (1 - stretched)) / SleeveLength;
            sleeve.SetActive(shown > 0);
            sleeve.Position = hatch with { Y = hand.Position.Y };
            // The lower limit keeps the scale above zero while the sleeve is hidden.
            sleeve.LocalScale = new(1, 1, MathF.Max(shown, 0.01f));
        };

        SceneObject Shown(string name, Model model)
        {
            var thing = new SceneObject(name, film.Root);
            thing.Add<Prop>(prop => prop.Model = model);
            return thing;
        }

        // How much of a span has passed, held at 0 before it and at 1 after it. From and to must
        // differ. 1.9 between 1.6 and 2.2 gives 0.5.
        static float Part(float time, float from, float to) => Math.Clamp((time - from) / (to - from), 0, 1);
    }

    private static void Herbs(Site site, House house)
    {
        HerbRoom(site, house);
        foreach (var (number, (x, z)) in new[] { (-29.4f, 5f), (-26.9f, 5), (-24.4f, 5), (-29.4f, -1), (-26.9f, -1), (-24.4f, -1) }.Index())
            site.GlassCase(new(x, z), $"Bunker herbs {number + 1}", Gatherables.Herbs);
        site.Put(Stock.LabBench, -29, -3.1f, 0);
        site.Lamp(-26, 2.2f, 2.4f, new(1.6f, 3, 1.8f), 9);

        // Whoever has the number may come in. Beams see to it that he counts before he leaves, and no quest leads here.
        var beams = site.LaserGate(new(-17, 2), 0, width: 3.8f).Object;
        // The gate starts switched off, so the way in is open. The trigger among the cases gets
        // this same object.
        beams.SetActive(false);
        site.OnEntering<LazerTrigger>(new(-23.4f, 2), 1.6f, trigger => trigger.lazer = beams);
        site.Lamp(-17, 2.1f, 2, tungsten, 5);
    }

    /// <summary>A chute drops an envelope. By evening it is in a cabinet.</summary>
    private static void StampingDesk(Site site)
    {
        site.Put(Stock.PostCounter, 26.4f, 2.2f);
        site.Put(Stock.OfficeDesk, 30.6f, 1, 270);
        site.Put(Stock.MailSacks, 21.4f, -4.6f, 160);
        site.Put(Stock.FilingCabinets, 30, 5.5f);
        site.Put(chute, 27.6f, 5.35f);
        site.Mark(waitHere, 26.4f, -0.4f, lift: 0.06f);
        site.Lay(Stock.YellowLine, 2, new(23.4f, 0.4f), new(29.4f, 0.4f));
        Piles(site, (21, 4.9f), (21.8f, 5.3f), (31.4f, -2.4f), (31.3f, -3.4f), (31.4f, -5.2f), (24.6f, -5.3f), (25.4f, -5.3f), (28.6f, 2.4f));
        Bulbs(site, (26, 0), (17, 0));
        site.Glade("Stamping desk", new(25, -1), 1);
        site.Glade("EmployeeBunker", new(23, -4), 0.8f);
    }

    private static void AgatasCorner(Site site)
    {
        site.Put(Stock.Bedrolls[2], -25, 21.6f, 80);
        site.Put(Stock.Candles, -23, 22.4f);
        site.Put(Stock.FilingCabinets, -20, 23.5f);
        site.Put(Stock.Books[0], -22.4f, 18);
        site.Put(Stock.OfficeDesk, -27, 18, 90);
        Piles(site, (-27.4f, 22.8f), (-26.6f, 23.3f), (-17.4f, 23.2f), (-17.3f, 22.3f), (-17.4f, 17.4f), (-24.4f, 17.2f), (-19.8f, 18.4f));
        HiddenPlans.Case(site, SceneName.Military_bunker, -26.6f, 15, 60);
        Bulbs(site, (-22, 20), (-12, 14));
        site.Glade("BlasterBlueprint_Bunker", new(-25, 15.6f), 0.8f);
        site.Glade("AgataBunker", new(-22, 20), 1.4f);
    }

    private static void Piles(Site site, params (float X, float Z)[] spots)
    {
        // The variants repeat in the order of the spots, so a spot put in between changes those
        // after it. The remainder is taken before the sum: i = 2 gives 46 % 30 = 16 and a turn of
        // 196, and no turn leaves 180 to 209.
        foreach (var (i, (x, z)) in spots.Index()) site.Put(piles[i % piles.Length], x, z, 180 + i * 23 % 30);
    }

    private static void Bulbs(Site site, params (float X, float Z)[] spots)
    {
        foreach (var (x, z) in spots) site.Lamp(x, 2.1f, z, tungsten, 8, 0.03f);
    }
}
