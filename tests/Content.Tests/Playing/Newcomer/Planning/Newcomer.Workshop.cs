using static Kestrin.Holdfast.ItemName;
using Cell = Tavrel.Game.Building.Cell;

namespace Tavrel.Content.Tests.Playing;

/// <summary>The work of a <see cref="Bill"/>: in the book, at benches and at desks, which he puts up and upgrades.</summary>
internal sealed partial class Newcomer
{
    /// <summary>He doesn't stand by a bench for longer than this, unless a quest waits for the result.</summary>
    private const float SecondsOfPatience = 45;

    /// <summary>Of these he can't have too many, so a whole stack may be left in the bench.</summary>
    private static readonly ItemName[] bulk =
    [
        Resources_WoodPlank, Resources_HardwoodPlank, Resources_SandstoneBrick, Resources_IronBar, Resources_CopperBar, Resources_Leather,
        Resources_Cloth, Food_CookedMeat, Resources_Clay, Resources_IronPlate, Resources_SteelBar, Resources_SteelPlate, Resources_BallisticCloth,
    ];

    /// <summary>The house has planks for two desks, if its doors are to stay free.</summary>
    private static readonly ItemName[] upgraded = [Furniture_WeaponsMeleeDeskTier2, Furniture_ArmorsDeskTier2];

    /// <summary>So he does without these.</summary>
    private static readonly HashSet<ItemName> needPlanks = [.. Table.ReadAll("pieces.tsv")
        .Where(row => int.TryParse(row["base"], out int floor) && floor > 1).Select(row => Enum.Parse<ItemName>(row["item"]))];

    private static BuildingAssistant Builder => BuildingAssistant.Instance!;

    /// <summary>He keeps blueprint points for the quests that have yet to teach him a bench.</summary>
    private static int PointsForQuests =>
        Math.Min(2, QuestBook.Stories.Count(story => story.Start == QuestStart.CraftList && story.Running?.State != QuestState.Successful));

    private static Bench FirstTier(Bench bench) => Bill.Below(bench) is { } lower ? FirstTier(lower) : bench;

    /// <summary>The benches at work that this bill needs, or whose results it counts on.</summary>
    private IEnumerable<Bench> LoadsOf(Bill bill) => loads.Keys.Where(bench =>
        bill.Taken.GetValueOrDefault(loads[bench].Makes.item) > 0 || bill.Jobs.Exists(job => job.Bench != null && FirstTier(job.Bench) == bench));

    /// <summary>Works through it now, however long he has to wait.</summary>
    /// <returns>Whether all its jobs are done.</returns>
    private bool Carry(Bill bill) => Minding(bill, () => LoadsOf(bill).ToList().TrueForAll(Unload) && bill.Jobs.TrueForAll(job => Do(job, true)));

    /// <summary>Does or begins those of its jobs for which he has the parts and a free bench.</summary>
    /// <returns>Whether there was any.</returns>
    private bool Advance(Bill bill) => Minding(bill, () => bill.Jobs.Count(job => Feasible(job) is { } part && Do(part, waits: false)) > 0);

    private Job? Feasible(Job job)
    {
        if (job.Bench is { } bench && loads.ContainsKey(FirstTier(bench))) return null;
        if (job.Recipe is not { } recipe)
            return !Bill.Stands(job.Bench!) && (Bill.Below(job.Bench!) is { } lower
                ? Bill.Stands(lower) && HomeStock.Has([.. Bill.UpgradeCost(job.Bench!)])
                : HomeStock.Count((uint)job.Bench!.Item) > 0 && HomeStock.Count((uint)Resources_Wood) >= 2) ? job : null;
        if (job.Bench != null && !Bill.Stands(job.Bench) || !WaysToMake((ItemName)recipe.resultItem!.ID).Any()) return null;
        if (job.Bench == null && CraftingWindowStandard.BookOffer(recipe).Action == CraftAction.Learn
            && State.points - recipe.accessPoints < PointsForQuests) return null;
        int runs = Enumerable.Range(1, job.Runs).LastOrDefault(runs => HomeStock.Has(recipe.requiredItems, (uint)runs));
        return runs > 0 ? job with { Runs = runs } : null;
    }

    /// <summary>Meanwhile he throws away nothing that the bill takes or makes.</summary>
    private bool Minding(Bill bill, Func<bool> work)
    {
        var before = errands;
        errands = new(before);
        foreach (var item in bill.Taken.Keys) errands[item] = Owned(item) + 1 + bill.Jobs.Sum(job => Output(job, item));
        try
        {
            return work();
        }
        finally
        {
            errands = before;
        }

        static int Output(Job job, ItemName item) => job.Recipe?.resultItem!.ID == (uint)item ? job.Runs * (int)job.Recipe.resultItems[0].amount : 0;
    }

    private bool GetReadyToWork()
    {
        if (IsHunted) Brawl();
        Settle();
        if (game.Here != "Home") return false;
        if (Bag.GetEmptySlotsCount() < 3) Stow(room: 4);
        return Bag.GetEmptySlotsCount() > 0;
    }

    private bool Do(Job job, bool waits)
    {
        if (!GetReadyToWork()) return false;
        if (job.Recipe is not { } recipe) return Install(job.Bench!);
        if (!HomeStock.Has(recipe.requiredItems, (uint)job.Runs)) return false;

        var item = (ItemName)recipe.resultItem!.ID;
        bool leaves = !waits && job.Runs * recipe.craftingTimeDuration > SecondsOfPatience && (job.Bench?.IsDesk == true || bulk.Contains(item));
        Diary.Note($"{(leaves ? "sets going" : "makes")} {job.Runs} x {item}");
        if (job.Bench is { IsDesk: false }) return RunBench(job.Bench, recipe, job.Runs, leaves);
        if (job.Bench != null)
            return Enumerable.Range(0, leaves ? 1 : job.Runs).All(_ => StartDesk(job.Bench, recipe) && (leaves || Unload(job.Bench)));
        int wanted = Have() + job.Runs;
        for (int tries = 0; tries < 4 && Have() < wanted && HomeStock.Has(recipe.requiredItems) && GetReadyToWork(); tries++)
            MakeByHand(item, wanted - Have());
        return Have() >= wanted;

        // Medicine may join what is in his pocket.
        int Have() => Owned(item) + (InventoryManager.GetCurrentSkillbarItem() is { } pocket && pocket.ID == (uint)item ? (int)pocket.currentStackSize : 0);
    }

    private bool Install(Bench bench)
    {
        if (Bill.Below(bench) is not { } lower) return PutUp(bench.Item);
        LayFloors(bench);
        Diary.Note($"upgrades to {bench.Item}");
        if (!OpenBench(lower, () => Book.window.isVisible)) return false;
        game.Click("Upgrade");
        game.Click("UpgradeNow");
        game.Wait(1.5f);
        CloseBook();
        return Bill.Stands(bench);
    }

    /// <summary>What he would put up at home on the way to the wood would need wood as well.</summary>
    private bool fetchesWood;

    private void FetchWood()
    {
        var before = errands;
        fetchesWood = true;
        try
        {
            for (int tries = 0; tries < 3 && Owned(Resources_Wood) < WoodForTerrace; tries++)
                Fulfil(() => NewBill().With((Resources_Wood, WoodForTerrace)));
        }
        finally
        {
            (errands, fetchesWood) = (before, false);
        }
    }

    /// <summary>In the yard, with room to walk around it, on a new floor if it needs one. A desk that he will upgrade goes on planks.</summary>
    private bool PutUp(ItemName piece)
    {
        if (fetchesWood) return false;
        Diary.Note($"puts up {piece}");
        FetchWood();
        if (!TravelTo("Home")) return false;
        Withdraw(piece);
        var model = Builder.BuildingDataModel;
        var blueprint = Blueprint(piece);
        var house = model.GetBuiltFurniture().Select(built => Builder.WorldPosition(built.CellItem)).First();
        int Around(Cell cell) =>
            (from i in (int[])[-1, 0, 1] from j in (int[])[-1, 0, 1] select model.Covering(cell.mapI + i, cell.mapJ + j).Count()).Sum();
        var yard = Builder.grid.Where(cell => Around(cell) == 0).OrderBy(cell => Vector3.Distance(Builder.WorldPosition(cell), house));

        Cell? spot = null;
        if (upgraded.Contains(piece) && UpgradeDialog.NextLevel((int)piece) is { } higher)
            spot = Builder.grid.Find(cell => Fits(blueprint, cell) && Fits(higher, cell) && !Builder.BarsWay(higher, cell));
        spot ??= yard.FirstOrDefault(cell => Fits(blueprint, cell) && !Builder.BarsWay(blueprint, cell));
        spot ??= LayFloorFor(yard);
        Settle();
        if (Count(piece) > 0) game.Build(piece, spot);
        return QuestBuildings.CountByResult(piece) > 0;
    }
}
