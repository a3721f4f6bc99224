namespace Tavrel.Content.Tests.Crafting;

/// <summary>A hero at home with an empty bag, empty boxes, and whichever bench the test puts beside him.</summary>
public abstract class InTheWorkshop : IDisposable
{
    private protected readonly Playthrough game;

    protected InTheWorkshop(bool onDisk = false)
    {
        game = new(onDisk: onDisk);
        Belongings.LoseAll();
        foreach (var item in HomeStock.InBoxes.ToArray()) HomeStock.TakeFromBoxes(item.ID, item.currentStackSize);
        InventoryNoticeMessage.Shown += notice => Said.Add(notice.text);
    }

    protected static GameManager State => GameManager.Instance!;
    protected static CraftingWindowStandard Book => Playthrough.Book;
    protected static CraftingWindowLayout Slots => InventoryManager.instance!.craftingLayout!;
    protected static BoxTrigger StartBox => BoxTriggerCache.Instance.FindByUniqueName(HomeStock.StartBoxName)!;
    protected List<string> Said { get; } = [];

    public void Dispose() => game.Dispose();

    protected static void Give(params (ItemName Name, int Count)[] things)
    {
        foreach (var (name, count) in things) Playthrough.Give(name, count);
    }

    protected static int Count(ItemName name) => Playthrough.Count(name);

    protected static void FillBag()
    {
        while (InventoryManager.GetCountEmptySlotsInventory() > 0) InventoryManager.AddItem(ItemPieces.Of(ItemName.Resources_Paint, 20));
    }

    /// <summary>As long as there is a box, something in a full bag makes room for what he makes.</summary>
    protected static void FillBagWithoutBoxes()
    {
        foreach (var box in HomeStock.Boxes.ToArray()) box.Object.Destroy();
        FillBag();
    }

    protected static void GrowTo(int level)
    {
        while (State.LVL < level) State.SaveLVL(State.LVL + 1);
    }

    /// <summary>As the builder puts it up: under the same name it finds its records again.</summary>
    protected SceneObject Stand(ItemName item)
    {
        var root = new SceneObject(item.ToString()) { Position = PlayerManager.instance!.currentPlayer!.Position + Vector3.UnitX };
        root.SetActive(false);
        Benches.Of(item).Fit(root);
        string name = $"Bench {(int)item}";
        root.Get<ICraftingStation>()?.uniqueName = name;
        root.Get<ICraftingTable>()?.uniqueName = name;
        root.Need<ObjectSaverLoader>().LoadBuiltObject(name);
        root.SetActive(true);
        game.Wait(.15f);
        return root;
    }

    protected SceneObject Open(SceneObject bench)
    {
        bench.Need<BenchObject>().ApplyInteraction();
        game.Wait(.1f);
        Assert.True(bench.Need<ITriggerWindowContainer>().window!.isVisible);
        game.Wait((float)PageTurns.SecondsToNotice);
        return bench;
    }

    /// <summary>He quits, and comes back so many seconds later.</summary>
    protected void StayAway(float seconds)
    {
        GameManager.HideInventoryWindows();
        game.Date.Pass(seconds);
        game.Restart();
    }
}
