/*
 * Says what grows, lies about and works in the pit, and who comes later. Plan marks out areas
 * around the points of the rooms and hands them to the ore and to the staff. Relief, called at the
 * end of Build, sets up the late shift around the same points, under the name that IsRelieved
 * carries.
 */
using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>The whole shift is at work. The cage and Kyle's gallery are quiet.</summary>
internal sealed partial class NumberFour
{
    /// <summary>From this message on the late shift takes over whenever hardly anybody is left at work.</summary>
    public const string IsRelieved = $"{nameof(AdditionalSpawn)}:QuestName:{LateShift}";

    /// <summary>
    /// Its value is its own name, so IsRelieved reads AdditionalSpawn:QuestName:LateShift. Renaming
    /// the constant changes that message as well.
    /// </summary>
    private const string LateShift = nameof(LateShift);

    protected override void Plan(SpawnPlan plan)
    {
        // Tables and stamp lie 2 south of their rooms' middle, because the hatch and the hammer
        // stand on the north side.
        SpawnPoint middle = plan.Area(0, 1, 4), tables = plan.Area(canteen.X, canteen.Y - 2, 3.5f), stamp = plan.Area(mill.X, mill.Y - 2, 3.5f),
            face = plan.Area(seam.X, seam.Y, 4), benches = plan.Area(workshop.X, workshop.Y + 1, 3.5f), beam = plan.Area(kyles.X, kyles.Y, 3.5f);

        plan.Grow(Coal, 2, 3, face, stamp, beam);
        plan.Grow(IronOre, 1, 3, face, beam);
        plan.Grow(TitaniumOre, 2, 3, face);
        plan.Grow(TitaniumOre, 0, 1, beam, stamp);
        plan.Grow(Scrap, 1, 2, benches, middle);

        plan.Shelves((-5.4f, -2.4f, 110), (6.8f, -0.6f, 240), (-20, 14.4f, 200), (6.6f, 21.6f, 230), (28.2f, 20.2f, 210),
            (21.6f, -15.6f, 160), (-30.6f, -5, 120), (-3, -21.6f, 110));
        plan.Leave((ToolChest, 1, 2), (SupplyCrate, 2, 2), (FoodCrate, 1, 1), (SealedChest, 0, 1));

        plan.Trade = Trade.Miner;
        plan.Staff(Breed.Walker, 2, 3, middle);
        plan.Staff(Breed.Walker, 2, 2, tables);
        plan.Staff(Breed.Cook, 1, 1, tables);
        plan.Staff(Breed.Walker, 2, 2, stamp);
        plan.Staff(Breed.Preacher, 1, 1, stamp);
        plan.Staff(Breed.Bruiser, 1, 1, face);
        plan.Staff(Breed.Headcrab, 1, 2, face);
        plan.Staff(Breed.Crawler, 1, 2, benches);
        plan.Staff(Breed.Rat, 1, 2, plan.Area(0, -14, 1.5f));
    }

    /// <summary>About a third of these come, and go to work.</summary>
    private static void Relief(Site site)
    {
        site.Refill(SceneName.Abandoned_mine);
        // These are the centres Plan uses for tables, stamp, face and benches; whoever shifts one
        // there should shift it here.
        site.Wave(LateShift, "WholeLateShift", [canteen - 2 * Vector2.UnitY, mill - 2 * Vector2.UnitY, seam, workshop + Vector2.UnitY],
            (Trade.Miner, 10), (Breed.Preacher, 3), (Breed.Bruiser, 3)).hunting = false;
    }
}
