/*
 * Gathers planks, thread and nails for a sewing table, then has the table set up at home.
 * Finishing the basket also brings a visitor.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A table for cloth, thread and bandages.</summary>
internal sealed class NeedleAndThread() : GuidedStory("Main_05_CraftSewingTable")
{
    protected override void Write()
    {
        StartsInCraftList(order: 180, level: 5);

        ForMaking(Collect("Planks", (Resources_WoodPlank, 8)).FoundIn((Resources_WoodPlank, SceneName.Home)), Furniture_SewingTable);
        In(SceneName.Home);
        // The visitor is called from OnDone, so he can't come before the basket step is finished.
        ForMaking(Fetch("Basket", Box("Basket", Containers.Suitcase, At(2.8f, -6.6f, turn: 120), (Resources_Thread, 2), (Resources_Nails, 6))
                .Holding(Clothes_SmugglersShorts)), Furniture_SewingTable)
            .OnDone(new CallQuestAction(static _ => Visitors.ComeHome(new(-27, -5), "Quest_Popup/Home/Trunks", Trade.Bather, Breed.Spitter)));
        Furnish(Furniture_SewingTable);

        Reward(experience: 150, gold: 5, (Resources_SweetPotatoFiber, 8));
        // The object bears this quest's Id, but the checker is given the id of the stakes quest.
        Furnish(SceneName.Home, _ => new SceneObject(Id).Add<StakesQuestChecker>(script => script.QuestID = HomeOfTheFirstDays.Stakes));
    }
}
