/*
 * Follows a ferry load from the request to its delivery. CarryLoad handles one stage a call: it
 * searches the next place for the hidden box, or, when there is nothing to search for, goes home
 * to Johnny.
 */
namespace Tavrel.Content.Tests.Playing;

/// <summary>He fetches Johnny's loads.</summary>
internal sealed partial class Newcomer
{
    /// <summary>Johnny asks, and he says yes.</summary>
    public void HailTheFerry()
    {
        if (!TravelTo("Home")) return;
        Settle();
        UseOn(World.Find<JohnnyFork2WayObject>()!, () => QuestUtilities.IsQuestActive(JohnnyFork2WayObject.FerryQuest));
        Settle();
    }

    private void CarryLoad(LoadObjective load, Func<bool> isOver)
    {
        if (!load.IsSearch)
        {
            if (TravelTo("Home")) UseOn(World.Find<JohnnyFork2WayObject>()!, () => isOver() || Popup != null);
            return;
        }
        if (load.NextPlace is not { } place || !TravelTo(GameManager.Scenes[place])) return;
        Linger(5, () => isOver() || load.Hiding != null);
        if (isOver()) return;
        // Without a hiding place after 5 seconds he calls Renew and leaves the search to the next
        // try.
        if (load.Hiding is not { } box)
        {
            Renew();
            return;
        }
        // The box may be an enemy's loot, and then its owner has to die before it is opened.
        var owner = Enemies.FirstOrDefault(enemy => enemy.LootContainer?.Get<BoxTrigger>() == box);
        if (owner != null) Slay(() => owner.IsDead ? [] : [owner], () => owner.IsDead);
        UseOn(box.Object.Need<ContainerObject>(), () => IsBagOpen);
        if (IsBagOpen) Loot(load.Goods!);
        Linger(2, isOver);
    }
}
