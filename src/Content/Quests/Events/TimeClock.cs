using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Cultists call the dead to work until they are stopped. Then somebody has to clock the dead out.</summary>
internal sealed class TimeClock() : QuestStory(RottenRocksChapel.Quest)
{
    protected override void Write()
    {
        ItemSet cards = (Resources_TimeCard, 3);
        TurnsUp(SceneName.Event_RottenRocks, LocationNameKey.RottenRocks, level: 12);
        Go("FindCultists", At(0, -2)).Until($"{Id}:FindCultists");
        Kill("KilledAll", At(0, 3), (Breed.Cultist, 3)).Sends($"{Id}:StartSpawn");
        Search("Cards", Box("Vestry", Containers.Sacks, At(-15, 6), cards));
        Offer("Heads", cards);
        Search("Collection", Box("Plate", Containers.MedicineCabinet, At(3.4f, 9), Resources_CompanyMedal, (Resources_SilverSpoon, 3))
            .LooksLike(ContainerShapes.Strongbox));

        Reward(experience: 300, gold: 5);
    }
}
