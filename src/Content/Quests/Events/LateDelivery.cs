using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Containers have burst on the beach. The drowned crew is still unloading, and the smugglers have seen it too.</summary>
internal sealed class LateDelivery() : QuestStory("Event_SeaGifts")
{
    /// <summary>The hero is at the cargo, which two of the smugglers take for theirs.</summary>
    private const string Opened = "SeaGiftsOpened";

    protected override void Write()
    {
        TurnsUp(SceneName.Event_SeaGifts, LocationNameKey.ColdBeach_2, level: 10);
        Kill("Crew", At(-8, 3), Breed.Spitter, (Trade.Storeman, 2));
        Search("Orange", Box("Hardware", Containers.SupplyCrate, At(-11, 5), (Resources_IronPlate, 4), (Resources_Bolts, 6))).ThenSends(Opened);
        Defend("Smugglers", At(24, 2), Squad.Armed(Breed.Smuggler, 1));
        Search("Piano", Box("Case", Containers.WeaponCase, At(9, 9), Resources_PearlNecklace));

        Reward(experience: 250, gold: 5);
        Furnish(SceneName.Event_SeaGifts, site =>
        {
            var tier = Bestiary.TierFor(GameManager.Instance?.Tier ?? Tier.T1);
            site.Release(Opened, Bots.Place(Breed.Smuggler, tier, 26.4f, 1, 270, "Owner of the cargo"),
                Bots.Place(Breed.Smuggler, tier, 25, -2.4f, 270, "Owner's partner"));
        });
    }
}
