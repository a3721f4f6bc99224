/*
 * Declares the second quest of Tony's line: a fight and a search on ColdBeach, the pier and a book
 * at Home, then Tony again. Tell runs inside TonysQuest.Write, which puts the call before these
 * steps and the request for the next quest after them.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The pier at home gets its first stage, and gives up the passenger book of the mail boat.</summary>
internal sealed class SomethingToTieUpTo() : TonysQuest(QuestId, level: 9, after: HoleNumberOne.QuestId)
{
    public const string QuestId = "TonyPickaxeQuest_ReliableWharf";

    protected override void Tell(QuestThing tony)
    {
        Talk("Meet", tony);
        var net = Scenery(TonysProps.VolleyballNet, At(20, 4.4f, turn: 90));
        net.Stays = true;
        Kill("Match", At(20, 3), (Trade.Bather, 3)).With(net);
        Search("Piles", Box("Spares", Containers.SupplyCrate, At(22, 0.6f), (Resources_PierPile, 2), (Resources_Rope, 10)));

        In(SceneName.Home);
        // Tests the state of the pier, not the act of building, so a pier that is repaired already
        // passes.
        Step("Repair", new Objective.Assemble(MechanismTrigger.Pier + 1, Mechanism_PierTier1),
            new TestQuestCondition(_ => MechanismTrigger.PierRepaired > 0));
        var book = Prop("Book", TonysProps.PassengerBook, At(15.6f, -2.3f), "Verb/Read");
        book.Vanishes = true;
        Use("Read", book);
        Talk("Return", tony);

        Reward(experience: 550, gold: 5, (Resources_Resin, 12));
    }
}
