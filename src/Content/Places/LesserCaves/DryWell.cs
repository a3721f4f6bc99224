using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Dry Well: one coin of daylight, a bucket on a rope, and those who went down for water.</summary>
internal sealed class DryWell() : LesserCave("Dry Well", SceneName.Small_Cave_4_T1, SceneName.LevelRocksEasy, DifficultyLevels.D1)
{
    private static readonly Model bucket = new(() => new MeshKit(2141).Paint(Tin).Lathe(9, (0.7f, 0.24f), (1.2f, 0.34f))
        .Paint(Charcoal).Column(0, 1.2f, 0, 0.01f, 0.3f, 9).Paint(Iron).Rod(new(-0.33f, 1.2f, 0), new(0, 1.6f, 0), 0.02f)
        .Rod(new(0.33f, 1.2f, 0), new(0, 1.6f, 0), 0.02f).Paint(Sacking).Column(0, 1.6f, 0, 12, 0.035f, 4));

    protected override Vector2 Mouth => new(1.6f, -31);
    protected override Vector3 Rock => Rgb(0x88867C);
    protected override Vector3 Gloom => new(0.06f, 0.065f, 0.08f);
    protected override float Hall => 9;
    protected override Vector2 BackRoom => new(14, 14);

    protected override void Furnish(Site site)
    {
        site.Paint(GroundCover.Paving, Region.Circle(0, 1, 2.2f));
        site.Put(bucket, 0, 1).WithRemarks("Verb/LookInto", "Bucket");
        site.Lamp(0, 2.6f, 1, new(9, 9, 7.4f), 5.5f);
        site.Lantern(13, 15, reach: 6);
        for (int i = 0; i < 12; i++) site.Decorate(Stock.Bones, new Vector2(MathF.Sin(i * 2.4f), MathF.Cos(i * 2.4f)) * (2.6f + i * 0.3f), i * 70);
    }

    protected override void Staff(SpawnPlan plan, SpawnPoint hall, SpawnPoint back)
    {
        plan.Grow(Gatherables.Bottle, 3, 5, hall);
        plan.Staff(Breed.Crawler, 3, 4, hall);
        plan.Staff(Breed.Rat, 1, 2, back);
        plan.Staff(Breed.Spitter, 1, 1, back);
    }
}
