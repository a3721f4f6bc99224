namespace Tavrel.Content.Places;

/// <summary>The people of Low Lull have heard what the hero does. Each speaks of every deed once, the latest first.</summary>
internal static class Neighbours
{
    private const string ToldKey = "ToldInLowLull";

    /// <summary>Quests that they speak of, the latest first. Their words are Neighbour/who/quest.</summary>
    public static readonly string[] Deeds =
    [
        "Main_adv_BreakingTheBlockade2", "Main_adv_SkeletonsInTheCloset", "Side_Kyle_2", "Main_adv_BreakingTheBlockade",
        "Main_adv_OffensiveReconnaissance", "Main_adv_WhoObservesTheObservers", "Main_adv_NewHope", "Side_FindOldRoss", "BadSignal",
        "Main_RepairBridge", "Main_RiftGuardian", "Main_RepairReactor", "Main_SearchForRebelsAbandonedStation", "Main_LarsonObsessiveIdea",
        "Main_DogRaid",
    ];

    /// <summary>A neighbour can be talked to, and has news of the hero.</summary>
    public static SceneObject IsNeighbour(this SceneObject person) => person.Listens(news: () => News(person.Part().Who));

    /// <returns>The term of what he has to say and hasn't said yet.</returns>
    private static string? News(TypeCharacter who)
    {
        string[] told = PlayerPrefsX.GetStringArray(ToldKey);
        string? news = Deeds.Where(QuestUtilities.IsQuestSuccessful).Select(deed => $"Neighbour/{who}/{deed}")
            .FirstOrDefault(term => Translations.Find(term) != null && !told.Contains(term));
        if (news != null) PlayerPrefsX.SetStringArray(ToldKey, [.. told, news]);
        return news;
    }
}
