namespace Tavrel.Content.Places;

/// <summary>The Tollman and his queue, which he calls three times.</summary>
internal sealed partial class TheToll
{
    private static void Tollman(Site site)
    {
        if (QuestJournal.Instance?.FindQuest(TheTollQuest.QuestId)?.State == QuestState.Successful) return;
        Bestiary.Place(Bestiary.Key(Breed.Tollman), 0, 11, 180, "Tollman");

        // Each part of the queue comes once, however often the fight is begun again.
        Cues.Put(site.Ground, cues =>
        {
            foreach (var (index, wave) in ((string[])["FirstWave", "SecondWave", "ThirdWave"]).Index())
                cues.On("BossHP", wave).If(() => !LocationManager.HasAdditionalData(wave)).Do(() => LocationManager.SetAdditionalData(wave, "Called"))
                    .Say($"Toll/Call_{index + 1}").Send($"TollQueue{index + 1}");
        });
        Vector2[] cars = [new(-11, -5), new(11, 4), new(10, -7)];
        site.Wave("TollQueue1", "TollQueue1", cars, (Trade.Clerk, 2));
        site.Wave("TollQueue2", "TollQueue2", cars, Trade.Clerk, Trade.Patient);
        site.Wave("TollQueue3", "TollQueue3", cars, (Trade.Patient, 2), Breed.Runner);
        site.Arena(plan =>
        {
            plan.Trade = Trade.Clerk;
            plan.Staff(Breed.Walker, 3, 4, plan.Area(0, -3, 4));
        }, unlessActive: TheTollQuest.QuestId);
    }
}
