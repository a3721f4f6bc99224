using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>The Alchemist's Lab: copper, herbs and green flame behind the smooth wall. Nobody fights here.</summary>
internal sealed class AlchemistsLab : Place
{
    public override InnerLocationConfiguration Entry { get; } = new() { name = "Alchemist's Lab", sceneToLoad = SceneName.Alchimist };

    private static readonly TerrainPalette rock = TerrainPalette.All(Rgb(0x6C5C50)) with
        { Rock = Rgb(0x8C7460), Paving = Rgb(0x9C8468), Moss = Rgb(0x4E7844), PavingStyle = PavingStyle.Cobbles };

    private static readonly Region rooms =
        (Region.Circle(0, 2, 8) + Region.Circle(-11, -2, 5.5f) + Region.Circle(10, 5, 5)).Ragged(0.4f) + Region.Line(4, new(2, 0), new(2, -14));

    private static readonly Model still = Stock.Tall(() =>
    {
        var kit = new MeshKit(2030).Paint(Brick * 0.8f, 0.08f).Lathe(10, (0, 1.15f), (0.6f, 1.1f)).Shine(Slime).Mark(new(0, 0.3f, 1.12f), 0.6f, 0.34f)
            .Paint(Copper, 0.04f).Lathe(12, (0.6f, 0.85f), (1.1f, 1.2f), (1.7f, 1.05f), (2.1f, 0.4f), (2.5f, 0.55f), (2.9f, 0.18f))
            .Rod(new(0, 2.85f, 0), new(-1.9f, 2.3f, 0), 0.09f, 6).Paint(Brass).Lathe(12, (1.08f, 1.22f), (1.2f, 1.22f));
        for (int i = 0; i < 40; i++) kit.Paint(Copper * 1.1f).Rod(Coil(i), Coil(i + 1), 0.07f);
        return kit.Shine(Slime, 0.6f).Blob(new(-1.9f, 0.3f, 0.4f), new(0.6f), 0);

        static Vector3 Coil(int i) => new(-1.9f + 0.42f * MathF.Sin(i * 0.785f), 2.3f - i * 0.04f, 0.42f * MathF.Cos(i * 0.785f));
    }, 2.3f, 2.4f, 2.3f);

    private static readonly Model kettle = Stock.Low(() => new MeshKit(2031).Paint(Iron).Legs(0.3f, 0.3f, 0.4f)
        .Paint(Copper).Lathe(9, (0.3f, 0.3f), (0.6f, 0.52f), (0.95f, 0.44f)).Shine(Slime, 0.8f).Column(0, 0.95f, 0, 0.01f, 0.38f, 9), 1, 1, 1);

    private static readonly ParticleStyle vapour = ParticleStyle.Poison with { SizeTo = 0.5f, Glows = true, Alpha = 0.14f };

    public override SceneName? Outer => SceneName.Singing_Caves;
    public override TypeScene Renewal => TypeScene.onceGenerate;
    public override Postcard Postcard => new(-1, 5, Turn: 15, Distance: 0.85f);

    protected override Site Build()
    {
        var site = new Site(rock, size: 72);
        site.Light(indoors: new(0.13f, 0.115f, 0.09f));
        site.Cavern(rooms, new());
        site.Paint(GroundCover.Paving, Region.Circle(0, 2, 6.6f) + Region.Line(2.4f, new(2, 0), new(2, -14)));
        site.Paint(GroundCover.Moss, Region.Circle(-11, -2, 4.6f).Ragged());
        Works(site);
        Garden(site);
        Study(site);

        site.Arrive(Scene, new(2, -7), new(0, 2));
        site.Exit(SceneName.Singing_Caves, new(2, -13), new(5, 2));
        site.Put(Stock.Arrows, 2, -10.4f, scale: 0.8f);
        site.Lantern(3.6f, -8.4f, reach: 6);
        return site;
    }

    private static void Works(Site site)
    {
        var apparatus = site.Put(still, -2, 7, 170);
        apparatus.WithRemarks("Verb/Look", "Still", 2);
        apparatus.Need<SimpleInteractionObject>().MaximumInteractionDistance = 2.4f;
        apparatus.Emits(vapour, 4, new(0, 2.9f, 0), always: true);
        site.Lamp(-1.6f, 1, 5, new(1.4f, 4.4f, 1.2f), 7, 0.15f);
        site.Hum("bubbling", -2, 1, 7);
        foreach (var (x, z) in new[] { (-6f, 4.6f), (-5, -3) }) site.Put(kettle, x, z).Emits(vapour, 3, Vector3.UnitY, always: true);
        site.Put(Stock.LabBench, 3.4f, 8, 200);
        site.Put(Stock.Table, 5, -1.4f, 60);
        site.Lantern(5, -1.4f, lift: 0.84f, reach: 8);
        site.Note(13, 4.4f, 6.4f);
        site.Glade("Alchemist", new(0.6f, 4), 1.5f, turn: 150);
    }

    private static void Garden(Site site)
    {
        for (int i = 0; i < 3; i++) site.Put(Stock.VegetableBeds[i], -13, 0.6f - i * 2.4f, 0);
        site.Put(Stock.SmokePole, -10, 2.2f, 170);
        site.Put(Stock.BlueBarrel, -9.4f, -5.6f);
        site.Lamp(-11.6f, 2.6f, -2, new(3.2f, 3.6f, 2.2f), 7.5f);
        site.Note(21, -10, -0.6f);
    }

    private static void Study(Site site)
    {
        site.Put(Stock.Rug, 10, 5, 160);
        site.Put(Stock.Armchair, 9, 7.4f, 160);
        site.Put(Stock.Bookcase, 11, 8.8f, 195);
        site.Put(Stock.Bed, 13, 4.6f, 90);
        site.Seat(10, 1.8f, 330);
        site.Lantern(10.4f, 7.4f, reach: 6.5f);
        site.Note(10, 8.4f, 5);
    }
}
