using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Old Drift: the first tin gallery, which the miners still prop up. The canary has left.</summary>
internal sealed class OldDrift() : LesserCave("Old Drift", SceneName.Cave1, SceneName.LevelRocksEasy, DifficultyLevels.D1)
{
    private static readonly Model canaryCage = Stock.Tall(() =>
    {
        var kit = new MeshKit(2140).Paint(PlankDark).Column(0, 0, 0, 0.9f, 0.3f).Paint(Brass).Column(0, 0.9f, 0, 0.06f, 0.45f, 10);
        return kit.Around(10, i =>
        {
            if (i > 0) kit.Column(0, 0.9f, 0.42f, 0.7f, 0.018f, 4);
            kit.Rod(new(0, 1.6f, 0.42f), new(0, 1.95f, 0), 0.018f);
        }).Shine(Flame, 0.4f).Blade(new(0, 0.98f, 0.3f), new(0.1f, 0.98f, 0.3f), new(0.1f, 1, 0.7f));
    }, 0.7f, 1.9f, 0.7f);

    protected override Vector2 Mouth => new(-19, 28.4f);
    protected override bool IsAlwaysOpen => true;
    protected override Vector3 Rock => Rgb(0x907C5C);
    protected override Vector3 Gloom => new(0.1f, 0.085f, 0.06f);
    protected override float Hall => 8;
    protected override Vector2 BackRoom => new(-24, 0);

    protected override void Furnish(Site site)
    {
        site.Put(canaryCage, 0, 3.4f, 150).WithRemarks("Verb/Look", "CanaryCage");
        site.Track(new(5, 0), new(-26, 0));
        site.Put(Stock.Cart, -24, 0, 90);
        site.Put(Stock.SpoilHeaps[0], -3.6f, 5, 30, 0.7f);
        site.Put(Stock.PropStack, 4, 5, 120);
        site.Put(Stock.TinOre, -27, 2.6f);
        foreach (float x in (float[])[-9, -13, -17]) site.Put(Stock.MineProps[0], x, 0, 90);
        foreach (var (x, z) in new[] { (1.2f, 3f), (-11, 1.3f), (-22, 2), (4.6f, -7) }) site.Lantern(x, z, reach: 8);
        site.NowAndThen("pick-stone", -24, 2, seconds: 3, far: 36);
        site.Glade("SurvivorCache", new(-24, -3), 1.5f);
    }

    protected override void Staff(SpawnPlan plan, SpawnPoint hall, SpawnPoint back)
    {
        plan.Grow(Gatherables.IronOre, 3, 4, back);
        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Walker, 2, 2, back);
        plan.Staff(Breed.Rat, 1, 3, hall);
        plan.Staff(Breed.Headcrab, 1, 2, hall);
    }
}
