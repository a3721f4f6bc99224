/*
 * Runs the lines of a crafting desk. Assembling takes the parts from the home's stock and hands
 * the blueprint to the current line, a routine counts the lines down frame by frame, and a
 * finished line holds its results until they are picked up. LineOffer derives the offered action
 * from the state of the current line. The universal table shares the assemble button but makes its
 * thing at once, without a line. InitAssemblyLines loads the lines and starts the routine;
 * ClearAssemblyLines stops it and drops them.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Crafting;
using Tavrel.Game.Items;

namespace Tavrel.Inventory;

/// <summary>A desk with lines: each makes one thing, also while the hero is away. It doesn't ask whether he has learned the blueprint.</summary>
public sealed partial class CraftingWindowStandard
{
    private Routine? countdown;

    /// <summary>Empty in the other faces.</summary>
    public InventoryAssemblyLine[] assemblyLines { get; private set; } = [];
    /// <summary>
    /// Can be -1 after LeaveBusyLine, when no line is free or done. currentLine is then null, and
    /// LineOffer answers with a notice where the desk could otherwise begin.
    /// </summary>
    public int currentAssemblyLine { get; private set; }
    public InventoryAssemblyLine? currentLine => assemblyLines.ElementAtOrDefault(currentAssemblyLine);

    public (CraftAction Action, string Term) DeskOffer(CraftingBlueprint? blueprint)
    {
        if (blueprint is null) return default;
        if (Game.LVL < blueprint.accessLevel) return (CraftAction.NeedLevel, "");
        // A level 3 desk turns down tier 4. A result without a rarity passes, since comparing with
        // null gives false.
        if ((int)table!.level < blueprint.resultItem?.rarity?.ID) return (CraftAction.Notice, "Inventory/CraftingUpgradeNeeded_Name");
        return (CraftAction.Assemble, "");
    }

    public void SelectAssemblyLines(int num)
    {
        // A busy line may be chosen, to speed it up or empty it; a disabled or missing one is
        // ignored.
        if (assemblyLines.ElementAtOrDefault(num) is not { Disabled: false }) return;
        currentAssemblyLine = num;
        NotifyRepaint();
    }

    /// <summary>
    /// What he chooses next is shown on a free line. Where there is none, he first takes what is done; and while all are at work, he can compare
    /// without a line.
    /// </summary>
    private void LeaveBusyLine()
    {
        if (currentLine is not { Busy: true }) return;
        int free = Array.FindIndex(assemblyLines, static line => line is { Busy: false, Disabled: false });
        currentAssemblyLine = free >= 0 ? free : Array.FindIndex(assemblyLines, static line => line is { Busy: true, counter: <= 0 });
    }

    public void OnAssemblyButtonClicked()
    {
        if (offer.Action != CraftAction.Assemble || !CanAssembly()) return;
        if (table!.tableType == TableType.UniversalAssembly)
        {
            if (!AssembleAtOnce(currentBlueprint!)) return;
        }
        else
        {
            // Room in the bag isn't asked for here, only at pick-up. LineOffer gives Assemble only
            // for a free, enabled line, which is why currentLine can't be null.
            HomeStock.Take(currentBlueprint!.requiredItems);
            currentLine!.SaveAssemblyProgress(currentBlueprint, table.category.ID);
            ItemSounds.Play("hammer-nail");
        }
        lastMade = currentBlueprint;
        var made = (ItemName)(currentBlueprint!.resultItem?.ID ?? 0);
        GameAnaliticsManager.Instance?.StartCrafting(table.category.name, (int)made, $"{made}", "create");
        LinesChanged();
    }

    public void OnSpeedUpButtonClicked()
    {
        // TryPay stands last, so a line that is empty or already done costs nothing.
        if (currentLine is not { counter: > 0 } line || !CraftingTime.TryPay(line.CountCostSpeedUp(), "Speed up crafting", window.Hide)) return;
        if (line.results is [var (made, _), ..])
            GameAnaliticsManager.Instance?.SpeedUpCrafting(table!.category.name, (int)made.ID, $"{(ItemName)made.ID}", line.CountCostSpeedUp(),
                "create");
        line.Finish();
        ItemSounds.Play("coins");
        LinesChanged();
    }

    public void OnPickUpButtonClicked()
    {
        if (currentLine is not { Busy: true, counter: <= 0, results: [var (made, _), ..] results } line) return;
        if (!HasRoomFor(results))
        {
            // The line keeps its results, so he can try again.
            Refuse(made, results);
            return;
        }
        // The pattern above has already caught the results, so the line can be emptied before they
        // are given.
        line.SaveAssemblyProgress(null, -1);
        Give(results);
        Announce(made);
        ItemSounds.Play("item-crafted");
        LinesChanged();
    }

    protected override void Paused(bool isPaused)
    {
        if (isPaused) return;
        foreach (var line in assemblyLines) line.Init();
        NotifyRepaint();
    }

    /// <summary>
    /// The order matters: a busy line is settled before the blueprint is looked at, and what falls
    /// through to the last case is a disabled line.
    /// </summary>
    private (CraftAction, string) LineOffer() => currentLine switch
    {
        { Busy: true, counter: > 0 } => (CraftAction.SpeedUp, ""),
        { Busy: true } => (CraftAction.PickUp, ""),
        { Disabled: false } => DeskOffer(currentBlueprint),
        null when DeskOffer(currentBlueprint) is var other => other.Action == CraftAction.Assemble ? (CraftAction.Notice, "Crafting/AtWork") : other,
        _ => (CraftAction.Notice, "Inventory/CraftingUpgradeNeeded_Name"),
    };

    /// <summary>Tier I is made in the book. A gun desk makes the modifications too.</summary>
    private IEnumerable<BlueprintEntry> TableEntries(CraftingTableTrigger desk) =>
        from blueprint in GetBlueprints(desk.category)
        where blueprint.resultItem is { rarity.ID: > 1 } item && desk.IsFor(item) && IsFound(blueprint)
        select new BlueprintEntry(blueprint);

    /// <summary>
    /// Call ClearAssemblyLines before calling this again: a second routine beside the first would
    /// count the same lines down twice per frame.
    /// </summary>
    private void InitAssemblyLines(CraftingTableTrigger desk)
    {
        assemblyLines = desk.ReadLines();
        currentAssemblyLine = 0;
        countdown = StartRoutine(CountDown());
    }

    private void ClearAssemblyLines()
    {
        countdown?.Stop();
        assemblyLines = [];
    }

    private IEnumerator<Wait> CountDown()
    {
        while (true)
        {
            yield return Wait.Frame;
            foreach (var line in assemblyLines)
            {
                if (!line.CountDown(GameTime.Delta)) continue;
                // If two lines finish in the same frame, the first is shown, as currentLine is no
                // longer null for the second.
                if (currentLine is null) currentAssemblyLine = line.num; // what is done comes first
                LinesChanged();
            }
        }
    }

    private void LinesChanged()
    {
        table.OrNone()?.Object.Get<CraftingEffect>()?.Refresh();
        NotifyRepaint();
    }
}
