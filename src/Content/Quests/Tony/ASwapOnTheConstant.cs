using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Two swaps get the Institute's recipe for fuel. The Director keeps his tea things in the Company's safe.</summary>
internal sealed class ASwapOnTheConstant() : TonysQuest(QuestId, level: 10, after: SomethingToTieUpTo.QuestId)
{
    public const string QuestId = TonyPickaxeController.SwapQuest;

    private static readonly ItemSet coconuts = (Food_Coconut, 4);

    private static CraftingBlueprint? Recipe => ItemManager.database.Crafting(BlueprintCategory.Found)!.Making((uint)Resources_Biofuels);

    protected override void Tell(QuestThing tony)
    {
        Talk("Meet", tony).Gives(Resources_Magnet, coconuts);

        // A ship that has sailed meanwhile comes back with its hatch barred, so the quest opens it on each visit.
        var hatch = Cue(SceneName.Cargo_Ship, "ShowLabEnter");
        var wayIn = Cue(SceneName.Cargo_Ship_Inside, "ChangeWay:2");
        Go("Board", SceneName.Cargo_Ship);
        Bring("DealComplete1", Person(Assistant, At("Hatchway")), Resources_Magnet);

        Go("Descend", SceneName.Cargo_Ship_Inside).With(hatch, wayIn);
        var director = Person(Vale, At("Director"));
        Talk("Offer", director).With(hatch, wayIn);
        var notebook = Takeable("Notebook", TonysProps.Notebook, At("FarEnd"));
        Use("Fetch", notebook).With(hatch, wayIn);
        Defend("Staff", At(4, 6), (Breed.Spitter, 1), (Trade.Clerk, 2)).With(hatch, wayIn, director);
        Bring(TonyPickaxeController.LastDealNode, Resident(ShipLaboratory.Safe), coconuts).With(hatch, wayIn, director).ThenSends("ChangeWay:3");

        Go(TonyPickaxeController.LessonNode, SceneName.ColdBeach).OnDone(new LearnBlueprintQuestAction(() => Recipe));
        Either(() => Answer("Truth", tony), () => Answer("Silence", tony));

        Reward(experience: 700, gold: 5, (Food_Coconut, 3), (Resources_Resin, 2));
    }
}
