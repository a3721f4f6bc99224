/*
 * Describes the lab as a place and builds its scene. Atlas reads Outer to hang the lab's entry
 * behind that of Singing_Caves, and Renewal to list it among the places generated once. Build lays
 * out cave, light and ground first, then fills the three rooms through Works, Garden and Study,
 * adds the furnishings, and finally sets the arrival and the exit.
 */
namespace Tavrel.Content.Places;

/// <summary>The Alchemist's Lab: copper, herbs and green flame behind the smooth wall. Nobody fights here.</summary>
internal sealed partial class AlchemistsLab : Place
{
    public override InnerLocationConfiguration Entry { get; } = new() { name = "Alchemist's Lab", sceneToLoad = SceneName.Alchimist };

    /// <summary>
    /// Three overlapping circles form the hall, the garden and the study; the garden's centre is
    /// 11.7 from the hall's, less than their radii of 13.5 together. Only the circles are made
    /// ragged: the passage is added afterwards and keeps its straight edges.
    /// </summary>
    private static readonly Region rooms =
        (Region.Circle(0, 2, 8) + Region.Circle(-11, -2, 5.5f) + Region.Circle(10, 5, 5)).Ragged(0.4f) + Region.Line(4, new(2, 0), new(2, -14));

    public override SceneName? Outer => SceneName.Singing_Caves;
    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override Postcard Postcard => new(-1.4f, 7, Turn: 15, Distance: 0.9f);

    protected override Site Build()
    {
        var site = new Site(rock, size: 72);
        site.Light(indoors: new(0.13f, 0.115f, 0.09f));
        site.Cavern(rooms, flora);
        // The paving runs on to z = -18, past the passage's end at -14, so it doesn't stop short
        // of the exit.
        site.Paint(GroundCover.Paving, Region.Circle(0, 2, 6.6f).Ragged(0.5f) + Region.Line(2.4f, new(2, 0), new(2, -18)));
        site.Paint(GroundCover.Moss, Region.Circle(-11, -2, 4.6f).Ragged());
        Works(site);
        Garden(site);
        Study(site);
        Furnish(site);

        // He arrives at z = -5.9, about seven from the exit at -13, and so doesn't stand in it on
        // entering.
        site.Arrive(Scene, new(1.8f, -5.9f), new(0, 2));
        site.Exit(SceneName.Singing_Caves, new(2, -13), new(5, 2));
        site.Put(Stock.Arrows, 2, -10.4f, scale: 0.8f);
        site.Lantern(3.6f, -8.4f, reach: 6);
        return site;
    }

    private static void Works(Site site)
    {
        // The remarks, the vapour and the breath all hang on the object that Put returns, so they
        // move and turn with the still.
        var apparatus = site.Put(still, -2, 7, 170);
        apparatus.WithRemarks("Verb/Look", "Still", 2, reach: 2.4f);
        apparatus.Emits(vapour, 4, new(0, 2.9f, 0), always: true);
        site.Lamp(-1.6f, 0.5f, 5.2f, new(0.7f, 3.2f, 0.9f), 3.6f, 0.15f);
        site.Lamp(-1, 3.2f, 4, new(3.4f, 2.2f, 1.3f), 8);
        Snore(apparatus);
        site.Hum("bubbling", -2, 1, 7);
        foreach (var (x, z) in new[] { (-6f, 4.6f), (-5, -3) }) site.Put(kettle, x, z).Emits(vapour, 3, Vector3.UnitY, always: true);
        site.Put(Stock.LabBench, 3.4f, 8, 200);
        site.Put(Stock.Table, 5, -1.4f, 60);
        // The lantern shares the table's position and is lifted by 0.84 to stand on top of it.
        site.Lantern(5, -1.4f, lift: 0.84f, reach: 5.5f);
        site.Note(13, 4.4f, 6.4f);
        site.Glade("Alchemist", new(0.6f, 4), 1.5f, turn: 150);
    }

    private static void Garden(Site site)
    {
        // The beds lie in a row at z = 0.6, -1.8 and -4.2, one of each of the first three models.
        for (int i = 0; i < 3; i++) site.Put(Stock.VegetableBeds[i], -13, 0.6f - i * 2.4f, 0);
        site.Put(Stock.BlueBarrel, -9.4f, -5.6f).WithRemarks("Verb/LookInto", "RainButt");
        site.Sunbeam(-12, -2, new(2.8f, 3.2f, 2.2f), reach: 7);
        site.Note(21, -10, -0.6f);
    }

    /// <summary>
    /// The furniture is set around (10, 5), the centre of the study's circle of radius 5 in rooms;
    /// moving that circle means moving these positions as well.
    /// </summary>
    private static void Study(Site site)
    {
        site.Put(Stock.Rug, 10, 5, 160);
        site.Put(Stock.Armchair, 9, 7.4f, 160);
        site.Put(Stock.Bookcase, 11, 8.8f, 195).WithRemarks("Verb/Read", "AlchemistsBooks");
        site.Put(Stock.Bed, 13, 4.6f, 90);
        site.Seat(10, 1.8f, 330);
        site.Lantern(10.4f, 7.4f, reach: 6.5f);
        site.Note(10, 8.4f, 5);
    }
}
