using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Containers have burst on the beach. The drowned crew is still unloading, and the smugglers have seen it too.</summary>
internal sealed class LateDelivery() : QuestStory("Event_SeaGifts")
{
    protected override void Write()
    {
        TurnsUp(SceneName.Event_SeaGifts, LocationNameKey.ColdBeach_2, level: 10);
        Kill("Crew", At(-8, 3), Breed.Spitter, (Trade.Storeman, 2));
        Search("Orange", Box("Hardware", Containers.SupplyCrate, At(-11, 5), (Resources_IronPlate, 4), (Resources_Bolts, 6)));
        Defend("Smugglers", At(25, 0), Squad.Armed(Breed.Smuggler, 2));
        Search("Piano", Box("Case", Containers.WeaponCase, At(9, 9), Resources_PearlNecklace));

        Reward(experience: 250, gold: 5);
    }
}
