/*
 * Declares Harry's quests, most of which ask for an ordinary act done under a condition: unseen,
 * sneaking, at certain hours, with a given weapon or in given clothes. List hands each name and
 * its lambda to Quest; a helper such as Stand, Hunt or Cross returns a step, and the condition is
 * chained onto it. The quests about a card under a glass go through Lift, which sets the scene,
 * places the glass and returns the step, so those lambdas need no In call of their own.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Quests.BarTraces;

namespace Tavrel.Content.Quests;

/// <summary>Harry bets on how one does a thing. He owns 51 cards and counts 52.</summary>
internal sealed class HarrysTasks(string name) : BarTask(name, TypeCharacter.HarrySteelRat)
{
    protected override void List()
    {
        // Without an In call the place is looked up in the scene a quest begins with, which is
        // where the card table stands.
        Quest("WhereICanSee", () => Stand("Want", At("Card table"), seconds: 20));
        Quest("TheNewDeck", () =>
        {
            // Four lambdas, not four steps: each Lift sets a scene of its own before it places its
            // glass. Each ace also has its own condition, so a change to one leaves the others as
            // they are.
            Together(
                () => Lift("Spades", SceneName.Second_Isle_Smugglers_bay, 6.6f, 12).Sneaking(),
                () => Lift("Hearts", SceneName.Flooded_Village, 3, 2.4f).Between(20, 4),
                () => Lift("Diamonds", SceneName.Second_Isle_Behind_the_bridge, 12, 12.4f).Unseen(),
                () => Lift("Clubs", SceneName.AbandonedMinersVillage, -29.4f, -25.4f).Between(6, 14));
            // One model holds all four aces, so this comes once, after the group, and not once for
            // each ace.
            Leaves(Aces, -6, -3, lift: 0.8f);
        });
        Quest("Cadavrocide", () =>
        {
            // The crutch is named three times, as loan, as weapon and as the thing to bring back.
            // All three must agree, or the player hunts with something that wasn't lent or is
            // asked for something else at the end.
            Lends(Weapons_Crutch);
            Anywhere();
            Hunt("Want", 5).Using(Weapons_Crutch);
            Fetch(Weapons_Crutch);
            Leaves(Crutch, 5.2f, 3.3f);
        });
        Quest("NoHeadTurned", () =>
        {
            In(SceneName.AbandonedMinersVillage);
            // At takes either coordinates or the name of a place, and both kinds can be mixed in
            // one step, as the start and the end are here.
            Cross("Want", At(0, -30), At("Pit gate")).Unseen();
        });
        Quest("WhoShutsTheDoor", () =>
        {
            In(SceneName.Home);
            Stand("Want", At(-4, 5.5f), seconds: 30).Between(23, 5);
        });
        Quest("WithAPaddle", () =>
        {
            Lends(Weapons_Paddle);
            Anywhere();
            Hunt("Want", 4).Using(Weapons_Paddle);
            Fetch(Weapons_Paddle);
        });
        Quest("AHatOnTheGreen", () =>
        {
            Lends(Clothes_Cowboyhat);
            In(SceneName.AbandonedMinersVillage);
            // The hat is lent but not fetched afterwards, unlike the weapons in the hunting
            // quests.
            Stand("Want", At("Washing green"), seconds: 20).Wearing(Clothes_Cowboyhat);
        });
        Quest("DrinkToJoe", () =>
        {
            Lends(Food_Beer);
            Bring("Want", Resident(nameof(TypeCharacter.DrunkJoe)), Food_Beer);
        });
        Quest("SweepStakes", () =>
        {
            Lends(Weapons_Broom);
            Anywhere();
            Hunt("Want", 3).Using(Weapons_Broom);
            Fetch(Weapons_Broom);
        });
        Quest("TheDeadMansHand", () =>
        {
            In(SceneName.AbandonedMinersVillage);
            Stand("Want", At(-26, -22), seconds: 30);
        });
        Quest("OneForPierre", () =>
        {
            Lends(Resources_Mirror);
            In(SceneName.Flooded_Village);
            Bring("Want", Resident(nameof(TypeCharacter.Pierre)), Resources_Mirror);
        });
        Quest("Barefaced", () => Lift("Jack", SceneName.GRA_Outposts, 5, -5).Between(8, 18));
        Quest("ADozenAtNight", () =>
        {
            Anywhere();
            // The span runs over midnight, from 20 to 5, and so covers nine hours.
            Hunt("Want", 6).Between(20, 5);
        });
        Quest("EarlyBird", () =>
        {
            In(SceneName.Second_Isle_Behind_the_bridge);
            Stand("Want", At("ObserversPlato"), seconds: 20).Between(5, 8);
        });
        Quest("SixOfClubs", () =>
        {
            Lends(Weapons_BatWithChains);
            Anywhere();
            Hunt("Want", 4).Using(Weapons_BatWithChains);
            Fetch(Weapons_BatWithChains);
        });
        Quest("SoberSecond", () =>
        {
            Lends(Food_CoffeeFlask);
            Bring("Want", Resident(nameof(TypeCharacter.DrunkJoe)), Food_CoffeeFlask);
        });
        Quest("KingInTheCorner", () => Lift("King", SceneName.Abandoned_mine, 2.4f, -20).Sneaking());
        Quest("RainStops", () =>
        {
            In(SceneName.AbandonedMinersVillage);
            Stand("Want", At("Pit gate"), seconds: 15).During("Rain");
        });
        // The added condition is no second way to win. While it waits, it listens for stakes and
        // pays the same gold back, so the player can spin until three reels in a row have lost.
        // After two losses and a win, the count starts over.
        Quest("ShortOdds", () => Lose("Want", reels: 3).Or(new StakesArePaidCondition()));
        Quest("TellNoTales", () =>
        {
            Lends(Resources_Notes);
            In(SceneName.Flooded_Village);
            Bring("Want", Resident(nameof(TypeCharacter.RebelRid)), Resources_Notes);
        });
        Quest("FiveToNine", () =>
        {
            In(SceneName.Second_Isle_Ghost_town);
            Stand("Want", At("Clock Square"), seconds: 20).Between(8, 10);
        });
        Quest("MarkedCard", () => Lift("Joker", SceneName.Town_of_Masters, 9.4f, -9).Between(4, 9));
        Quest("LateBread", () =>
        {
            In(SceneName.Second_Isle_Ghost_town);
            Stand("Want", At("Bakery"), seconds: 20).Between(23, 5);
        });
        Quest("WhoPaidForThat", () =>
        {
            Lends(Food_Beer);
            In(SceneName.Town_of_Masters);
            Bring("Want", Resident(nameof(TypeCharacter.Lisa)), Food_Beer);
        });
        Quest("AllIn", () =>
        {
            In(SceneName.Second_Isle_Ghost_town);
            Stand("Want", At("Head Post Office"), seconds: 25).Between(11, 15);
        });
        Quest("QueenOfTheFountain", () => Lift("Queen", SceneName.GhostTownHospital, -15.4f, -7).Sneaking());
        Quest("TheFiftySecond", () =>
        {
            Stand("Want", At("Card table"), seconds: 18);
            // Set 0.4 farther along z than the row from TheNewDeck. A card is 0.2 deep, so the two
            // rows don't overlap even though both lie at a lift of 0.8.
            Leaves(Aces, -6.3f, -3.4f, lift: 0.8f);
        });
    }

    /// <summary>One ace, under a glass.</summary>
    private Step Lift(string ace, SceneName scene, float x, float z)
    {
        // Comes before At, so that x and z are placed in this scene and not in the one set before.
        In(scene);
        // The suffix keeps thing and step apart: for "Spades" the step is "Spades" and the glass
        // is "SpadesGlass". It also gives the four glasses of TheNewDeck different names.
        var glass = Takeable(ace + "Glass", AceUnderGlass, At(x, z));
        // Returned unconditioned, so that each caller can add its own Sneaking, Unseen or Between.
        return Use(ace, glass);
    }
}
