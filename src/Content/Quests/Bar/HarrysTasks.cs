using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Quests.BarTraces;

namespace Tavrel.Content.Quests;

/// <summary>Harry bets on how one does a thing. He owns 51 cards and counts 52.</summary>
internal sealed class HarrysTasks(string name) : BarTask(name, TypeCharacter.HarrySteelRat)
{
    protected override void List()
    {
        Quest("WhereICanSee", () => Stand("Want", At("Card table"), seconds: 20));
        Quest("TheNewDeck", () =>
        {
            Together(
                () => Lift("Spades", SceneName.Second_Isle_Smugglers_bay, 6.6f, 12).Sneaking(),
                () => Lift("Hearts", SceneName.Flooded_Village, 3, 2.4f).Between(20, 4),
                () => Lift("Diamonds", SceneName.Second_Isle_Behind_the_bridge, 12, 12.4f).Unseen(),
                () => Lift("Clubs", SceneName.AbandonedMinersVillage, -29.4f, -25.4f).Between(6, 14));
            Leaves(Aces, -6, -3, lift: 0.8f);
        });
        Quest("Cadavrocide", () =>
        {
            Lends(Weapons_Crutch);
            Anywhere();
            Hunt("Want", 5).Using(Weapons_Crutch);
            Fetch(Weapons_Crutch);
            Leaves(Crutch, 5.2f, 3.3f);
        });
        Quest("NoHeadTurned", () =>
        {
            In(SceneName.AbandonedMinersVillage);
            Cross("Want", At(0, -30), At("Pit gate")).Unseen();
        });
        Quest("WhoShutsTheDoor", () =>
        {
            In(SceneName.Home);
            Stand("Want", At(-4, 5.5f), seconds: 30).Between(23, 5);
        });
    }

    /// <summary>One ace, under a glass.</summary>
    private Step Lift(string ace, SceneName scene, float x, float z)
    {
        In(scene);
        var glass = Prop(ace + "Glass", AceUnderGlass, At(x, z), "Verb/Take");
        glass.Vanishes = true;
        return Use(ace, glass);
    }
}
