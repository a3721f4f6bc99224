namespace Tavrel.Content.Places;

/// <summary>The Tollman and his queue, which he calls three times.</summary>
internal sealed partial class TheToll
{
    private static void Tollman(Site site)
    {
        Bestiary.Place(Bestiary.Key(Breed.Tollman), 0, 11, 180, "Tollman");
        site.Ground.Add<QueueCalls>();
        Vector2[] cars = [new(-11, -5), new(11, 4), new(10, -7)];
        site.Wave("TollQueue1", "TollQueue1", cars, (Trade.Clerk, 2));
        site.Wave("TollQueue2", "TollQueue2", cars, Trade.Clerk, Breed.Runner);
        site.Wave("TollQueue3", "TollQueue3", cars, Trade.Bather, Breed.Runner, Breed.Crawler);
        site.Arena(plan =>
        {
            plan.Trade = Trade.Clerk;
            plan.Staff(Breed.Walker, 3, 4, plan.Area(0, -3, 4));
        }, unlessActive: "Main_RiftGuardian");
    }

    private sealed class QueueCalls : QuestScript
    {
        protected override void Describe()
        {
            foreach (var (index, wave) in ((string[])["FirstWave", "SecondWave", "ThirdWave"]).Index())
                On("BossHP", wave).Say($"Toll/Call_{index + 1}").Send($"TollQueue{index + 1}");
        }
    }
}
