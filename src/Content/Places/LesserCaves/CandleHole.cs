using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Candle Hole: the cultists rehearse here, in a spiral of candles before a choir stand.</summary>
internal sealed class CandleHole() : LesserCave("Candle Hole", SceneName.Small_Cave_5_T2, SceneName.LevelRocksMedium, DifficultyLevels.D3)
{
    private static readonly Model choirStand = Stock.Low(() =>
    {
        var kit = new MeshKit(2144);
        return kit.Repeat(3, 0.6f, (z, step) => kit.Paint(PlankDark, 0.08f).Cuboid(0, 0, -z, 4.4f, 0.35f * (step + 1), 0.6f)
            .Repeat(5, 0.85f, (x, _) => kit.Shine(Paper, 0.2f).Cuboid(x, 0.35f * (step + 1), -z, 0.3f, 0.02f, 0.36f)));
    }, 4.4f, 1.1f, 1.8f);

    protected override Vector2 Mouth => new(7, 35);
    protected override Vector3 Rock => Rgb(0x7C7054);
    protected override Vector3 Gloom => new(0.08f, 0.07f, 0.04f);
    protected override float Hall => 9.5f;
    protected override Vector2 BackRoom => new(20, 4);

    protected override void Furnish(Site site)
    {
        site.Put(choirStand, -3.6f, 6, 150).WithRemarks("Verb/Read", "HymnSheet");
        for (float turn = 2; turn < 15; turn += 2.6f / turn)
            site.Decorate(Stock.Candles, new Vector2(MathF.Sin(turn), MathF.Cos(turn)) * turn * 0.32f, turn * 90);
        foreach (var (x, z) in new[] { (-2f, 2f), (3, -2), (20, 5) }) site.Lamp(x, 1.4f, z, new(4.6f, 3.2f, 0.9f), 8, 0.2f);
        site.Put(Stock.Bench, 3.6f, 6.4f, 210);
        site.Put(Stock.Bench, -6.4f, -3.6f, 60);
        site.Put(Stock.Candles, 20, 5);
        site.Note(20, -0.4f, 6.6f);
        site.Glade("Choir", default, 4.5f);
    }

    protected override void Staff(SpawnPlan plan, SpawnPoint hall, SpawnPoint back)
    {
        plan.Staff(Breed.Cultist, 3, 3, hall);
        plan.Staff(Breed.Preacher, 1, 1, back);
        plan.Staff(Breed.Rat, 1, 2, back);
    }
}
