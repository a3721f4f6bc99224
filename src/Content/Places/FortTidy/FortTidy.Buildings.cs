/*
 * Puts up the fort, one method for each part, from the gate to the pier. Each takes the shared
 * site and adds its own buildings, people and quest places at map coordinates. Houses are drawn as
 * text, then furnished by column and row of that drawing, while lamps and some loose things inside
 * them are still placed by map coordinates, so a house that moves leaves those behind. Floodlight
 * serves nearly all the parts; Warder belongs to Prison.
 */
namespace Tavrel.Content.Places;

internal sealed partial class FortTidy
{
    /// <summary>Who comes up the road goes from sandbag to sandbag, or round by the course.</summary>
    private static void Gate(Site site)
    {
        // The pairs here are mirrored by side, -1 in the west and 1 in the east. The floodlights
        // turn to 160 and 200 degrees, so both pools fall inwards, towards the road.
        foreach (float side in (float[])[-1, 1])
        {
            site.Turret(new(side * 5, -33), 180, side < 0 ? "West gun" : "East gun", damage: 5, range: 7);
            Floodlight(site, side * 8, -31.6f, 180 + side * 20);
        }
        // Cover at z -37.2, -35.8 and -31.4, left, right and near the middle, for whoever comes up
        // the road under the guns.
        foreach (var (x, z, turn) in new[] { (-3.4f, -37.2f, 155f), (3.6f, -35.8f, 200), (-0.6f, -31.4f, 180) }) site.Put(Stock.Sandbags, x, z, turn);
        site.Put(Stock.RoadBarrier, 2, -33, 185);
        site.Put(Stock.NoticeBoard, 3.4f, -30.6f, 190).WithRemarks("Verb/Read", "OrderOfTheDay");
        foreach (float side in (float[])[-1, 1]) site.Put(sentryBox, side * 4.4f, -28.2f, 180 - side * 10);
        site.Put(nameBoard, -3.2f, -38.8f, 150);
        site.Take(-4.2f, -40, 2); // no rock before the name
        site.Mark(doormat, 0, -40);
        site.Glade("GraStartSpawnPoint", new(0, -30), 1.4f, turn: 0);
    }

    private static void Flag(Site site)
    {
        site.Put(flagpole, 0, 0, 150);
        foreach (var (x, z) in new[] { (-7f, -7f), (7, -7), (-7, 7), (7, 7) }) site.Put(fern, x, z).WithRemarks("Verb/Look", "PlasticFern");
        // The two face each other across the flag: with the pool 2.4 ahead, the light falls at x
        // -6 and 6.
        Floodlight(site, -8.4f, 3.6f, 90);
        Floodlight(site, 8.4f, -3.6f, 270);
        site.Glade("Parade ground", new(3, -3), 1);
    }

    /// <summary>Tents that nobody may sleep in, and a course that has been run in three minutes flat, for three years.</summary>
    private static void Exercises(Site site)
    {
        for (int i = 0; i < 4; i++)
        {
            float x = -30 + i * 4.4f;
            site.Put(Stock.Tent, x, -26);
            // Four tents share three bedrolls and three pails, so the remainder gives the last
            // tent the same as the first.
            site.Decorate(Stock.Bedrolls[i % 3], new(x - 0.5f, -28.3f), 90);
            site.Decorate(Stock.Pails[i % 3], new(x + 0.8f, -28.3f), 0, 0.8f);
        }
        site.Put(forInspection, -13.6f, -26.6f, 150);
        Floodlight(site, -21.2f, -23.4f, 205);
        site.Put(course, -8, -29.4f, 200);
        // One entry must have floats in all its number places, as the first has: the array takes
        // its type from it and the whole numbers of the rest convert.
        foreach (var (model, x, z, turn) in new[]
        {
            (Stock.Tyres, -12f, -31f, 0f), (Stock.Tyres, -15, -31, 90), (Stock.Sandbags, -19, -31, 90), (Stock.Scaffold, -23.6f, -31, 0),
                (Stock.Sandbags, -28, -31, 90),
            (target, 9, 29, 180), (target, 12, 29, 180), (target, 15, 29, 180), (Stock.Sandbags, 12, 25.6f, 0), (Stock.Bench, -7, 14, 90),
                (Stock.Bench, 7, 14, 270), (Stock.ArmyBoxes, 32, -27, 0), (Stock.ArmyBoxes, 32, -30, 0),
        }) site.Put(model, x, z, turn);
    }

    /// <summary>The living are drilled by a dead sergeant, and let him. One mark is free.</summary>
    private static void Parade(Site site)
    {
        // Four marks at x -6, -4.4, -2.8 and -1.2. The guards below use the same formula for the
        // first three; the fourth is the free one.
        for (int i = 0; i < 4; i++) site.Mark(standHere[i], -6 + i * 1.6f, -4.4f);
        TypeCharacter[] row = [TypeCharacter.OffDutyAGR, TypeCharacter.OffDutyAGR2, TypeCharacter.OffDutyAGR3];
        for (int i = 0; i < row.Length; i++)
        {
            var guard = site.Person(row[i], -6 + i * 1.6f, -4.8f, 180, Bearing.Holding);
            guard.Name = $"Guard on mark {i + 1}";
            OffDuty.Dress(guard, OffDuty.Shirt(guard.Part().Outfit, isAway: i == 2));
            // Made anew in each round of the loop, so each guard keeps his own line. Had the
            // lambda used i, all would read it after the loop, when it is 3.
            string says = $"FortTidy/OffDuty_{i + 1}";
            guard.Listens(news: () => says);
            if (i == 0) guard.Need<TakesCover>().Remark = "FortTidy/OffDuty";
        }
        var free = site.Glade("Fourth mark", new(-1.2f, -4.8f), 0.6f, turn: 180);
        // He stands at x -3.6, the middle of the four marks, and faces the row. The with
        // expression copies Cast.Guard, so other guards stay alive.
        var sergeant = site.Put(People.Model(OffDuty.Shirt(Cast.Guard with { Dead = true })), -3.6f, -7.6f, 0, Idles.CheckWatch).Object;
        sergeant.Name = "Sergeant";
        sergeant.WithRemarks("Verb/Look", "Sergeant");
        var parade = new JournalQuest(Quests.MasterOfDisguise.QuestId).At("Parade");
        // The glade and the condition go to him together. The quest is asked through a lambda, so
        // he can follow it as it changes, rather than going by its state when the fort was built.
        sergeant.Add<InspectsTheRow>(inspects => (inspects.Mark, inspects.IsOn) = (free, () => parade.Holds));
    }

    private static void Barracks(Site site)
    {
        // Cells stand on every second line and every second character, with the walls between
        // them. Put counts cells from 0 and takes fractions: -0.25 lies between the first cell and
        // its wall.
        var house = new House(site, Masonry.Concrete, -30, -4,
            "+-+-+w+-+w+-+",
            "|. . . . . .|",
            "+           +",
            "|. . . . . .d",
            "+           +",
            "w. . . . . .|",
            "+           +",
            "|. . . . . .|",
            "+           +",
            "|. . . . . .|",
            "+-+-+-+-+-+-+");
        house.Roof(Roofs.Felt with { Cover = Paints.Rgb(0x48767C), Words = "BUNK" });
        // Two rows of bunks at opposite walls, the second turned round and one bunk shorter.
        foreach (float column in (float[])[0, 1.1f, 2.2f, 3.3f]) house.Put(Stock.Bunk, column, 0.1f, 0);
        foreach (float column in (float[])[0, 1.1f, 2.2f]) house.Put(Stock.Bunk, column, 4.1f, 180);
        house.Put(Stock.LockerRow, 4.8f, -0.25f);
        site.Put(PropModels.Letter, -26.2f, -5, 30, lift: 0.62f).WithRemarks("Verb/Read", "LetterHome");
        house.Put(Stock.Table, 4, 2.6f);
        house.Put(Stock.Stove, -0.1f, 2.1f, 90);
        InTheBarracks(site);
        house.Put(Stock.Stool, 3.2f, 2.6f);
        house.Put(Stock.Stool, 4.2f, 3.2f);
        site.Lamp(-24, 2, -9, white, 8);
        Floodlight(site, -16.6f, -3.4f, 180);
        site.Put(Stock.Washing, -23, 1.4f, 170);
        site.Glade("GraBarracksSpawnPoint", new(-20.4f, -8), 1, turn: 90);
        site.Glade("GraDisguise", new(-21, 3.4f), 1.2f);
        // Hangs at the very spot of the GraDisguise glade; keep the two together.
        site.Decorate(QuestProps.ShortLine, new(-21, 3.4f), 180);
    }

    /// <summary>The glasses are polished. Nothing has come to fill them with.</summary>
    private static void Bar(Site site)
    {
        var house = new House(site, Masonry.Parlour, -28, 22,
            "+-+w+-+w+-+",
            "|. . . . .|",
            "+         +",
            "|. . . . .|",
            "+         +",
            "w. . . . .|",
            "+         +",
            "|. . . . .d",
            "+         +",
            "|. . . . .|",
            "+-+-+-+-+-+");
        house.Roof(Roofs.Tiles);
        foreach (float column in (float[])[0.6f, 1.6f, 2.6f]) house.Put(Stock.Counter, column, 0.7f);
        house.Put(Stock.Shelf, 1, -0.25f).WithRemarks("Verb/Look", "Glasses");
        var barman = site.Person(TypeCharacter.BarmanAGR, -22.6f, 21.6f, 180, Bearing.Holding);
        barman.Name = "Barman";
        barman.Listens(news: static () => "FortTidy/Barman");
        barman.Need<TakesCover>().Remark = "FortTidy/Closed";
        house.Put(Stock.Piano, 4, -0.2f);
        foreach (float column in (float[])[0.4f, 1.1f, 1.8f, 2.5f]) house.Put(Stock.Stool, column, 1.35f);
        house.Put(Stock.Rug, 4, 1.8f);
        foreach (var (column, row) in new[] { (0.4f, 3.4f), (2.4f, 3) }) house.Put(Stock.PicnicTable, column, row, column * 30);
        InTheBar(site);
        site.Lamp(-23, 2, 18, new(4.4f, 2.8f, 1), 9);
        site.Lay(Stock.Bulbs, 4, new(-17.4f, 11), new(-17.4f, 23));
        // Asked once, while the bar is being built: beer that arrives later brings no music until
        // it is built again.
        if (IsBeerServed) site.Hum("gramophone", -20, 1, 20, far: 30);
        site.Glade("GraBar", new(-20, 16), 1, turn: 90);
    }

    private static void Tower(Site site)
    {
        site.Put(tower, 0, 29);
        site.Put(Stock.Dish, 8, 29, 160);
        // Five buckets, scaled from 0.7 at x -2.4 up to 1.5 at -5.4.
        for (int i = 0; i < 5; i++) site.Decorate(fireBucket, new(-2.4f - i * 0.75f, 26), 180, 0.7f + i * 0.2f); // by size, as everything
        Floodlight(site, -7.6f, 27, 160);
        site.Glade("GraTowerSpawnPoint", new(0, 24), 1.4f);
    }

    private static void Prison(Site site)
    {
        var house = new House(site, Masonry.Concrete, 16, 24,
            "+-+-+w+-+w+-+",
            "|t t t t t t|",
            "+           +",
            "wt t t t t t|",
            "+           +",
            "|t t t t t t|",
            "+           +",
            "|t t t t t t|",
            "+           +",
            "|t t t t t t|",
            "+           +",
            "|t t t t t t|",
            "+d+-+-+-+-+-+");
        house.Roof(Roofs.Felt with { Words = "JAIL" });
        // Index counts from 0, so the cells are named 1 to 3 from west to east.
        foreach (var (number, x) in ((float[])[18, 21, 24]).Index()) site.Put(Stock.Cell, x, 22, 180).Name = $"Prison cell {number + 1}";
        house.Put(Stock.OfficeDesk, 5, 3.2f, 270);
        house.Put(Stock.FilingCabinets, 4.4f, 5.2f, 0);
        house.Put(Stock.Rug, 1.4f, 3.6f);
        house.Put(Stock.Table, 1.4f, 3.6f);
        house.Put(Stock.Stool, 0.7f, 3.5f);
        house.Put(Stock.Stool, 2.1f, 3.8f);
        house.Put(Stock.LockerRow, -0.25f, 2.3f, 90);
        house.Put(Stock.Bench, 5.2f, 1, 270);
        site.Put(QuestProps.KeyBoard, 27.6f, 17, 270);
        InThePrison(site);
        site.Lamp(22, 2, 18, white, 9);
        Floodlight(site, 14, 19, 250);
        site.Glade("GraPrison", new(21, 18), 1.4f);
        Warder();
    }

    /// <summary>He counts the keys at one end and the cells at the other, and sees little else.</summary>
    private static void Warder()
    {
        const float Notices = 4.2f;
        var warder = Bestiary.Place(Bestiary.Key(Breed.Guard, Tier.T4), 25.4f, 14, 90, "Warder");
        // His round is 8 long and he notices only 4.2, so from either end the other is out of his
        // range.
        warder.Need<EnemyMovementController>().SearchRange = Notices;
        // He starts 1 short of the first end, the one nearer the key board.
        warder.Add<WalksHisRound>(round => round.Ends = [new(26.4f, 14), new(18.4f, 13.4f)]);
    }

    /// <summary>The last door is shut. Behind it are forty barrels of beer, and a form.</summary>
    private static void Garage(Site site)
    {
        var house = new House(site, Masonry.Steel, 18, -6,
            "+-+-+w+-+-+-+-+",
            "|. . . . .|t t|",
            "+         +   +",
            "d. . . . .|t t|",
            "+         +   +",
            "|. . . . .|t t|",
            "+         +   +",
            "|. . . . .|t t|",
            "+-+d+-+d+-+D+-+");
        house.Roof(Roofs.Tin with { IsPitched = false, Words = "GARAGE" });
        site.Put(Stock.Lorry, 22, -9.6f, 90);
        house.Put(Stock.Workbench, 3.6f, -0.2f);
        house.Put(Stock.Tyres, 4.2f, 1);
        // The drawing's inner wall has no gap, so the room with the beer is entered only from
        // outside.
        Doors.Plain(house.Doorways[0], "Beer store");
        foreach (var (i, (x, z)) in new[] { (28.6f, -7f), (29.5f, -7), (30.5f, -7), (28.6f, -8.2f), (29.5f, -8.2f), (30.5f, -8.2f) }.Index())
            site.Put(beer, x, z, i * 50);
        HiddenPlans.Case(site, SceneName.GRA_Outposts, 31.2f, -12.6f, 270);
        InTheGarage(site);
        site.Lamp(23, 2, -10, white, 8);
        Floodlight(site, 16.4f, -16, 120);
        site.Glade("GraGarage", new(21, -17), 1.4f);
    }

    /// <summary>At its end lies what was too good to be issued, with a gun before it that has nothing else to do.</summary>
    private static void Pier(Site site)
    {
        site.Bridge(new(36, 4), new(50, 4));
        site.Put(Stock.Bollard, 36, 1.6f);
        site.Put(Stock.Bollard, 36, 6.4f);
        site.Put(Stock.ArmyBoxes, 33.4f, 7.6f, 250);
        site.Put(Stock.Crate, 33, -3, 10);
        Floodlight(site, 34.6f, 9, 200);
        site.Surf(42, 4);
        // Faces 270, back along the pier, so it covers those who walk out from the shore.
        site.Sentry(new(44.6f, 4), 270, "Gun on the pier");
        site.Glade("GraPierSpawnPoint", new(33, 4), 1.2f, turn: 270);
    }

    /// <summary>A white pool before it. Between two of them the night is dark.</summary>
    private static void Floodlight(Site site, float x, float z, float turn)
    {
        site.Put(Stock.Floodlight, x, z, turn);
        // Sine for X and cosine for Z, since 0 degrees looks along Z: a turn of 0 gives (0, 2.4),
        // one of 90 gives (2.4, 0).
        var ahead = new Vector2(MathF.Sin(turn * Euler.Degree), MathF.Cos(turn * Euler.Degree)) * 2.4f;
        site.LitAtNight(site.Lamp(x + ahead.X, 3, z + ahead.Y, white * 0.4f, 7.5f), isInGroup: true);
    }
}
