/*
 * Declares the barman's quests: List calls Quest once for each, with a name and a lambda that
 * describes it through helpers inherited by way of BarTask. Inside a lambda the usual order is
 * what is lent, the scene, the steps, and last what stays behind in the bar. In sets the scene for
 * the places and residents named after it, while Leaves counts in the bar's own coordinates
 * whatever scene was set. The step name "Want" comes back in quest after quest, so a step's name
 * has to be distinct only within its own quest.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Quests.BarTraces;

namespace Tavrel.Content.Quests;

/// <summary>The barman cooks for somebody who never comes in.</summary>
internal sealed class BarmansTasks(string name) : BarTask(name, TypeCharacter.BarmenBar)
{
    protected override void List()
    {
        Quest("YoullLikeSoup", () =>
        {
            // The item lent has to be the one that the step below asks for, or the loan doesn't
            // help to finish it.
            Lends(Food_Soup);
            Consume("Want", Food_Soup).Within(180);
            // Bowls and basket share the bench in steps of 0.5: x is -1.9 here, then -2.4, -2.9
            // and -3.4 in later quests. The basket's radius of 0.26 and a bowl's 0.19 make 0.45,
            // which leaves 0.05 between them, so a wider thing needs another place.
            Leaves(Bowl, -1.9f, 4.4f, lift: Counter);
        });
        Quest("BoneCollector", () =>
        {
            // Where the first hour is the larger one, the span runs over midnight: 22 to 4 is six
            // hours.
            Fetch((Resources_AnimalBones, 5)).Between(22, 4);
            Leaves(Stockpot, 2.2f, 4.4f, lift: Counter);
        });
        Quest("TheWetLaw", () =>
        {
            In(SceneName.Second_Isle_Smugglers_bay);
            Use("Want", Takeable("Licence", Licence, At(-30.5f, 4, turn: 110))).Between(4, 8);
            // This lift is a number of its own, so a change to Counter moves the bowls but not the
            // licence.
            Leaves(Licence, 0, 6.8f, lift: 1.2f);
        });
        Quest("HotForTheLoft", () =>
        {
            Lends(Food_Soup);
            In(SceneName.Flooded_Village);
            Bring("Want", Resident(nameof(TypeCharacter.Medic)), Food_Soup).Within(360);
        });
        Quest("GrownNotFound", () =>
        {
            // Craft and Fetch each carry their own count. Change both together, or the player is
            // asked to make one number and bring another.
            Craft("Want", Food_SweetPotato, 3);
            Fetch((Food_SweetPotato, 3));
            Leaves(Basket, -2.4f, 4.5f, lift: Counter);
        });
        Quest("SaltAtDusk", () =>
        {
            In(SceneName.Second_Isle_Smugglers_bay);
            Stand("Want", At(-29, 1), seconds: 20).Between(18, 22);
        });
        Quest("ThenSalt", () => Fetch((Resources_Salt, 3)));
        Quest("BorrowedEggs", () =>
        {
            In(SceneName.AbandonedMinersVillage);
            Gather("Want", (Food_Eggs, 3));
            Fetch((Food_Eggs, 3));
        });
        Quest("SunnySideDown", () =>
        {
            Craft("Want", Food_FriedEggs, 2);
            Fetch((Food_FriedEggs, 2));
        });
        Quest("HotForRoss", () =>
        {
            Lends(Food_Soup);
            In(SceneName.Old_Ross_Cave);
            Bring("Want", Resident(nameof(TypeCharacter.OldRoss)), Food_Soup);
        });
        Quest("CatchOfTheDay", () =>
        {
            Craft("Want", Food_RawFish, 4);
            Fetch((Food_RawFish, 4));
        });
        Quest("MediumRare", () =>
        {
            Craft("Want", Food_MeatSteak);
            Fetch(Food_MeatSteak);
        });
        Quest("TheOtherBowl", () =>
        {
            In(SceneName.Second_Isle_Smugglers_bay);
            var bowl = Takeable("Bowl", Bowl, At(-30.5f, 4));
            // Same place and same hours as the licence in TheWetLaw; the step's name can be the
            // same too, because it belongs to another quest.
            Use("Want", bowl).Between(4, 8);
            Leaves(Bowl, -2.9f, 4.4f, lift: Counter);
        });
        Quest("BreadFirst", () =>
        {
            Craft("Want", Food_Cornbread, 2);
            Fetch((Food_Cornbread, 2));
        });
        Quest("TeaForNan", () =>
        {
            Lends(Food_TeaCup);
            In(SceneName.Second_Isle_Smugglers_bay);
            Bring("Want", Resident(nameof(TypeCharacter.Nan)), Food_TeaCup).Within(240);
        });
        Quest("ForMedicalUse", () =>
        {
            Craft("Want", Food_RumBottle);
            Fetch(Food_RumBottle);
        });
        Quest("CannedForCause", () => Fetch((Food_CannedFish, 4)));
        Quest("NobodyOrdered", () =>
        {
            Lends(Food_Noodles);
            Consume("Want", Food_Noodles).Within(120);
        });
        Quest("SmokeWithoutFire", () =>
        {
            Craft("Want", Food_SmokedSausage, 3);
            Fetch((Food_SmokedSausage, 3));
        });
        Quest("UnderTheHill", () =>
        {
            In(SceneName.Nameless_cave);
            Gather("Want", (Food_Mushrooms, 6));
            Fetch((Food_Mushrooms, 6));
        });
        Quest("SweetDispositions", () =>
        {
            Craft("Want", Food_Chocolate, 2);
            Fetch((Food_Chocolate, 2));
        });
        Quest("ForTheDoor", () =>
        {
            Lends(Food_Beer);
            Bring("Want", Resident(nameof(TypeCharacter.Butch)), Food_Beer);
        });
        Quest("ASilverSpoon", () =>
        {
            Fetch(Resources_SilverSpoon);
            Leaves(Bowl, -3.4f, 4.5f, lift: Counter);
        });
        Quest("HotPie", () =>
        {
            Craft("Want", Food_MeatPie);
            Fetch(Food_MeatPie);
        });
        Quest("TheUsual", () => Fetch((Food_WaterBottle, 4)));
        Quest("OneBowlDown", () =>
        {
            Lends(Food_Soup);
            In(SceneName.Second_Isle_Smugglers_bay);
            // A thing takes the soup here, not a resident: Bring accepts a Prop with a model, a
            // place and a verb of its own.
            Bring("Want", Prop("Rope", Bowl, At(-29.6f, 2.4f), "Verb/LowerTo"), Food_Soup).Between(18, 22);
            Leaves(Bowl, 0.9f, 4.4f, lift: Counter);
        });
    }
}
