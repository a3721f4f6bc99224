namespace Tavrel.Content.Places;

/// <summary>The Tollman and his queue, which he calls three times.</summary>
internal sealed partial class TheToll
{
    /// <summary>Percent of their health that the years of standing have cost them.</summary>
    private const int Weariness = 50;

    /// <summary>Whoever is called finds the hero anywhere in the hall.</summary>
    private const int Sight = 20;

    private static readonly (string Call, Trade[] Waiting)[] queue =
    [
        ("FirstWave", [Trade.Patient, Trade.Patient]),
        ("SecondWave", [Trade.Woodcutter, Trade.Patient, Trade.Patient]),
        ("ThirdWave", [Trade.Clerk, Trade.Patient, Trade.Patient]),
    ];

    private static readonly Clip[] impatience = [Idles.Sway, Idles.Scratch, Idles.NodOff];

    private static void Tollman(Site site)
    {
        if (QuestJournal.Instance?.FindQuest(TheTollQuest.QuestId)?.State == QuestState.Successful) return;
        Bestiary.Place(Bestiary.Key(Breed.Tollman), 0, 11, 180, "Tollman");
        for (int part = 0, ahead = 0; part < queue.Length; ahead += queue[part++].Waiting.Length) Queue(site, part, ahead);
        site.Arena(plan =>
        {
            plan.Trade = Trade.Clerk;
            plan.Staff(Breed.Walker, 3, 4, plan.Area(0, -3, 4));
        }, unlessActive: TheTollQuest.QuestId);
    }

    /// <summary>
    /// Figures stand in line until they are called, and are enemies from then on. They come once, however often the fight is begun.
    /// </summary>
    private static void Queue(Site site, int part, int ahead)
    {
        var (call, waiting) = queue[part];
        string wave = $"TollQueue{part + 1}";
        Vector2[] spots = [.. waiting.Select((_, i) => new Vector2(-9.6f + (ahead + i) % 2 * 0.3f, 7.4f - (ahead + i) * 1.5f))];
        var figures = site.Point("Queue " + call, default);
        foreach (var (i, (trade, spot)) in waiting.Zip(spots).Index())
            Staff.Posed(trade, new(spot.X, 0, spot.Y), 0, impatience[i], Tier.T3, look: ahead + i).SetParent(figures, keepPlace: true);

        var spawner = site.Wave(wave + "Called", wave, spots, [.. waiting.Select(trade => (Squad)trade)]);
        spawner.areInSight = true;
        spawner.RemovePartOfHealth = Weariness;
        foreach (var point in spawner.SpawnPoints) point.Add<AdditionalInfoForSpawnPoint>(info => info.EnemyAgrRange = Sight);
        spawner.generateLoot = false; // a body with loot would take the key that throws the Brew
        Cues.Put(site.Ground, cues =>
        {
            cues.AtStart.If(() => LocationManager.HasAdditionalData(call)).Hide(figures);
            cues.On("BossHP", call).If(() => !LocationManager.HasAdditionalData(call)).Do(() => LocationManager.SetAdditionalData(call, "Called"))
                .Say($"Toll/Call_{part + 1}").Send(wave).Wait(0.7f).Hide(figures);
        });
    }
}
