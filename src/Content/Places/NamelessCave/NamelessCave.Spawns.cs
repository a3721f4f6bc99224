/*
 * Plans what grows, lies about and walks in the cave. Five areas are laid around the room centres
 * first, and the growth and the staff are then shared out among them, so both move along if a
 * centre does.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>Rats where the camera doesn't look, crawlers where it does.</summary>
internal sealed partial class NamelessCave
{
    protected override void Plan(SpawnPlan plan)
    {
        // The camp lies three metres south of the tent's centre, which keeps it off the birthday
        // table.
        SpawnPoint cross = plan.Area(middle.X, middle.Y, 4), goods = plan.Area(store.X, store.Y, 3.5f),
            desk = plan.Area(screens.X, screens.Y - 1, 3.5f),
            wall = plan.Area(bareWall.X, bareWall.Y, 3.5f), camp = plan.Area(tent.X, tent.Y - 3, 2.5f);

        plan.Grow(Mushrooms, 2, 3, camp, wall, goods);
        plan.Grow(CopperOre, 1, 3, wall, desk);
        plan.Grow(Coal, 1, 2, goods, cross);
        plan.Grow(Gatherables.Camera, 1, 2, desk, goods);

        // Written as plain places and turns: unlike the areas, these must be moved by hand when a
        // room moves.
        plan.Shelves((-26.6f, -3, 100), (25.6f, -7, 230), (16.6f, 17, 120), (25.4f, 22, 230), (-21.6f, 24, 140), (5, 4, 240), (-4.6f, -16.6f, 90));
        plan.Leave((SupplyCrate, 1, 2), (ToolChest, 1, 1), (MedicineCabinet, 1, 1));

        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Rat, 2, 3, camp);
        plan.Staff(Breed.Crawler, 1, 2, cross);
        plan.Staff(Breed.Walker, 1, 2, cross);
        plan.Staff(Breed.Headcrab, 2, 2, goods);
        plan.Staff(Breed.Spitter, 1, 2, wall);
        plan.Staff(Breed.Robot, 1, 1, desk);
        plan.Staff(Breed.Preacher, 1, 1, desk);
    }
}
