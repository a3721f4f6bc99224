using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Places;

/// <summary>Lost Shoe: the runners' den, with a bus stop and four hundred left shoes.</summary>
internal sealed class LostShoe() : LesserCave("Lost Shoe", SceneName.Small_Cave_2_T2, SceneName.LevelJungleMedium, DifficultyLevels.D2)
{
    private static readonly Model shoes = Stock.Low(() =>
    {
        var kit = new MeshKit(2142).Paint(Leather * 0.6f).Lathe(9, (0, 1.8f), (1.3f, 0.1f));
        Vector3[] colours = [Leather, Charcoal, Red, Linen, Leather * 1.4f, Teal];
        for (int i = 0; i < 130; i++)
        {
            float away = 2.5f * MathF.Sqrt(i / 130f), height = MathF.Max(0, 1.36f - away * 0.74f);
            using (kit.At(new(away * MathF.Sin(i * 2.4f), height, away * MathF.Cos(i * 2.4f)), new(kit.Dice(-20, 20), kit.Dice(0, 360), 0)))
                kit.Paint(colours[i % 6], 0.1f).Cuboid(0, 0, 0, 0.16f, 0.1f, 0.42f).Cuboid(0, 0.1f, -0.12f, 0.16f, 0.12f, 0.17f);
        }
        return kit;
    }, 2.8f, 1.2f, 2.8f);

    private static readonly Model turnstile = Stock.Low(() =>
    {
        var kit = new MeshKit(2143).Paint(Iron).Column(0, 0, 0, 1.1f, 0.12f);
        return kit.Around(4, _ => kit.Paint(Steel).Rod(new(0, 0.95f, 0), new(0, 0.95f, 0.7f), 0.04f));
    }, 0.4f, 1.1f, 0.4f);

    protected override Vector2 Mouth => new(-15, 31);
    protected override Vector3 Rock => Rgb(0xA07C80);
    protected override Vector3 Gloom => new(0.12f, 0.08f, 0.09f);
    protected override float Hall => 10;
    protected override Vector2 BackRoom => new(-19, -10);

    protected override void Furnish(Site site)
    {
        var heap = site.Put(shoes, 0, 3);
        heap.WithRemarks("Verb/Look", "Shoes", 2);
        heap.Need<SimpleInteractionObject>().MaximumInteractionDistance = 2.6f;
        site.Put(Stock.BusStop, -5, 6.4f, 145);
        site.Put(turnstile, 5.4f, -6.6f, 30);
        site.StreetLamp(3.4f, 6);
        site.Lamp(0, 3, 1, new(4, 2.4f, 2.6f), 10);
        site.Lantern(-19, -8, reach: 7);
    }

    protected override void Staff(SpawnPlan plan, SpawnPoint hall, SpawnPoint back)
    {
        plan.Leave(Containers.Suitcase, 1, 1);
        plan.Trade = Trade.Clerk;
        plan.Staff(Breed.Runner, 2, 3, hall);
        plan.Staff(Breed.Walker, 1, 2, back);
        plan.Staff(Breed.Crawler, 1, 1, back);
    }
}
