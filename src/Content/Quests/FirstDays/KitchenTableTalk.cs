/*
 * Writes the quest as a chain at home: a talk with Rick, two boxes to loot, and a second talk that
 * carries the hint to wear the shirt. The lines replaced further down follow what the hero has
 * done by then.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>The first evening: Rick explains the late shift, and asks a promise.</summary>
internal sealed class KitchenTableTalk() : GuidedStory(KitchenTable)
{
    protected override void Write()
    {
        StartsInFirstDays(order: 30);
        OnStart(new MessageQuestAction("TutorialHomeStarted"));

        In(SceneName.Home);
        var rick = Resident(Rick);
        Talk("ComeToRick", rick);
        var chest = Take("AuntsChest", FixedContainers.StartBoxName, Clothes_Postbag);
        var arms = Take("LootArmor", "Simple Box 1616514671720", Clothes_ReinforcedTshirt, Weapons_SmugglingPistol)
            .Sends("SearchTheLootBoxAtHome").ThenSends("TutorialArmorLooted");
        // The hint is wanted only while the shirt isn't in use.
        HintedInBag(Talk("Promise", rick), Clothes_ReinforcedTshirt, "Use", "Wear",
            () => !IsInUse(Clothes_ReinforcedTshirt));
        InPlaceOf("ComeToRick/1", "FromThePlane/1", IsFromThePlane);
        InPlaceOf("ComeToRick/3", "HasLooked/1", Has(chest));
        // Whoever has both boxes meets this condition and the one above it.
        InPlaceOf("ComeToRick/3", "HasAll/1", Has(chest, arms));
        InPlaceOf("Promise/1", "HasHisPistol/1", IsFromThePlane);
        InPlaceOf("Success/1", "HasTrousers/1", NightAtTheCounter.WearsTrousers);

        Reward(experience: 100);

        // Passed as a method, so the plane quest's state is read when asked for.
        static bool IsFromThePlane() => new JournalQuest("Tutorial_Plane").Successful.Holds;
    }
}
