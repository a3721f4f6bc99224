using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Raids;

namespace Tavrel.Inventory;

/// <summary>
/// A bench with slots: it makes what its grid spells, again and again, while the items last and the results have room.
/// The time that passed while the hero was away is caught up when he next opens it.
/// </summary>
public partial class CraftingLayout : CraftingLayoutTrigger
{
    public const string GeneratorKey = "GeneratorTime";

    private static readonly PerRun<Callbacks<Action<string>>> started = new(() => new()), finished = new(() => new());

    private Routine? countdown;

    /// <summary>The stored start of its craft has yet to be caught up.</summary>
    private bool isLoad = true;

    /// <summary>The bench burns what is laid into it and gives nothing; the date until which that lasts is stored.</summary>
    public bool generator;

    /// <summary>With the bench's unique name.</summary>
    public static event Action<string> OnCraftStarted
    {
        add => started.Value.Add(value);
        remove => started.Value.Remove(value);
    }

    public static event Action<string> OnCraftFinished
    {
        add => finished.Value.Add(value);
        remove => finished.Value.Remove(value);
    }

    public bool isCrafting { get; private set; }

    /// <summary>Seconds of the running craft, in all and left.</summary>
    public float timeDuration { get; private set; }
    public float counter { get; private set; }
    public CraftingBlueprint? currentBlueprint { get; private set; }

    /// <summary>For a generator, until all its fuel is gone.</summary>
    public float timeLeft => counter + timeDuration * (Burns - 1);
    public float progress => isCrafting && timeDuration > 0 ? Math.Clamp(1 - timeLeft / (timeDuration * Burns), 0, 1) : 0;

    public override CraftingWindowLayout? craftingWindow => InventoryManager.instance?.craftingLayout;

    /// <summary>A craft is between taking and giving; the grid is not to be read.</summary>
    internal bool isMovingItems { get; private set; }

    private uint Burns => generator ? Math.Max(1, craftingItemsCollection[0].item?.currentStackSize ?? 0) : 1;

    private long StoredStart
    {
        get => oSL?.LoadCraftingProgress() ?? 0;
        set => oSL?.SaveCraftingProgress(value);
    }

    public override bool OnTriggerUsed(Player? player)
    {
        if (craftingWindow is { } shared)
        {
            shared.window.Hide(); // it may still show another bench
            shared.bench = this;
        }
        RenewVideos();
        return base.OnTriggerUsed(player);
    }

    /// <summary>Starts, changes or stops the craft by the blueprint that the window has read from the grid.</summary>
    public void SetBlueprint()
    {
        if (!isInWindow) return;
        var chosen = craftingWindow!.currentBlueprint;
        if (chosen != currentBlueprint || chosen is null || isCrafting && !CanCraft(chosen))
        {
            Stop();
            if (!isLoad || chosen is null) StoredStart = 0;
        }
        currentBlueprint = chosen;
        if (chosen != null) QuestBus.Send(this, $"CreateItem:{chosen.resultItem?.ID}");
        if (!isCrafting && !isLoad && chosen?.resultItem is { } made && CanCraft(chosen))
            GameAnaliticsManager.Instance?.StartCrafting(Name, (int)made.ID, $"{(ItemName)made.ID}", "create");
        if (!isCrafting && CanCraft(chosen)) Begin(isLoad ? StoredStart : 0);
        if (!isCrafting) StoredStart = 0;
        isLoad = false;
        Publish();
        if (currentBlueprint != null && FittingLayout(currentBlueprint) is null) craftingWindow.RepaintLayout(); // catching up has used it all
    }

    public int CountCostSpeedUp() => CraftingTime.SpeedUpPrice(timeDuration, counter);

    public void SpeedUpButton()
    {
        if (!isInWindow || !isCrafting || generator || !CraftingTime.TryPay(CountCostSpeedUp(), "Speed up crafting", window!.Hide)) return;
        if (currentBlueprint?.resultItem is { } made)
            GameAnaliticsManager.Instance?.SpeedUpCrafting(Name, (int)made.ID, $"{(ItemName)made.ID}", CountCostSpeedUp(), "create");
        Complete();
    }

    /// <summary>Tells the listeners whether it looks busy: all slots filled, and room for more results.</summary>
    public bool CheckIsSimpleCrafting()
    {
        bool isBusy = craftingItemsCollection.GetEmptySlotsCount() == 0
            && (craftingRewardItemsCollection?[0].item is not { } made || made.currentStackSize != made.maxStackSize);
        Tell(isBusy ? started : finished);
        return isBusy;
    }

    protected override void Started()
    {
        base.Started();
        StartCraftingEffect();
        if (uniqueName is "FishingSpider 1000" or "Watermill 1000")
            Object.SetActive(PlayerPrefsExtend.GetInt(uniqueName.Replace(" 1000", "1Repaired")) > 0);
        CheckIsSimpleCrafting();
    }

    protected override void SwitchedOn()
    {
        EventManager.StartListening("ChangeNameCraftingLayout", StartCraftingEffect);
        EventManager.StartListening("ReclamaCraftRevarded", SpeedUp);
    }

    protected override void SwitchedOff()
    {
        base.SwitchedOff();
        EventManager.StopListening("ChangeNameCraftingLayout", StartCraftingEffect);
        EventManager.StopListening("ReclamaCraftRevarded", SpeedUp);
        Suspend();
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused) return;
        Suspend();
        CheckIsSimpleCrafting();
        SetBlueprint();
    }

    /// <summary>The countdown has missed time; the stored start stands in for it.</summary>
    private void Suspend()
    {
        countdown?.Stop();
        isCrafting = false;
        isLoad = true;
        currentBlueprint = null;
    }

    private void Stop()
    {
        countdown?.Stop();
        isCrafting = false;
        timeDuration = counter = 0;
        CheckIsSimpleCrafting();
    }

    /// <param name="since">When it began, if it did so earlier; what fits into the time since is made at once.</param>
    private void Begin(long since)
    {
        long now = GameManager.CurrentDate;
        double elapsed = since > 0 ? Math.Max(0, now - since) : 0;
        for (timeDuration = Duration(); timeDuration <= elapsed; timeDuration = Duration())
        {
            elapsed -= timeDuration;
            Craft();
            if (CanCraft(currentBlueprint)) continue;
            Stop();
            return;
        }
        counter = (float)(timeDuration - elapsed);
        isCrafting = true;
        StoredStart = now - (long)elapsed;
        countdown = StartRoutine(CountDown());
        Tell(started);
        if (isInWindow) craftingWindow!.ClearHints();
    }

    private IEnumerator<Wait> CountDown()
    {
        do
        {
            yield return Wait.Frame;
            counter -= GameTime.Delta;
        } while (counter >= 0);
        countdown = null;
        Complete();
    }

    private void Complete()
    {
        Craft();
        Stop();
        StoredStart = 0;
        if (CanCraft(currentBlueprint)) Begin(0);
        Publish();
        if (isInWindow) craftingWindow!.RepaintSlots();
    }

    /// <summary>Stores the bench's items together with the start of its work, then tells the effect and the generator.</summary>
    private void Publish()
    {
        oSL?.Save(anyway: true);
        if (generator) PlayerPrefsExtend.SetDate(GeneratorKey, isCrafting ? GameManager.CurrentDate + (long)timeLeft : 0);
        if (generator) EventsReturnStolenController.Instance?.CheckGeneratorOn();
        SaveStateForCraftingEffect();
    }

    private void Tell(PerRun<Callbacks<Action<string>>> listeners) => listeners.Value.Call(listener => listener(uniqueName), "A bench");
}
