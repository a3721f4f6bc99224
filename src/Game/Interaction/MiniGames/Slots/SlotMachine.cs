using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Inventory;

/// <summary>One symbol of one reel.</summary>
/// <param name="item">What it pays.</param>
/// <param name="chance">Its weight in the draw.</param>
/// <param name="id">From 1, in its reel.</param>
/// <param name="chanel">Its reel, from 0.</param>
public sealed record RewardSlot(ItemName item = Resources_Gold, int number = 0, float chance = 0, int id = 0, int chanel = 0)
{
    public string icon => ItemManager.database[item].icon;
    public bool IsMoney => item is Resources_Gold or Resources_Credit or Resources_Cap;
}

/// <summary>
/// What the machine draws and pays. A symbol is drawn and noted when its spin is paid, and pays when the reel stops, or else as soon as anybody
/// asks: when the window closes, or when the hero comes back after the game has ended in the middle of it.
/// </summary>
public static class SlotMachine
{
    public const int Reels = 3, JACKPOT_1 = 100, JACKPOT_2 = 500;
    public const string SpinCounter = "SpinCounter";

    /// <summary>Quests hear what a spin costs, and how each reel stops: <see cref="Won"/> with 0 if it pays gold, else <see cref="Lost"/>.</summary>
    public const string Staked = "SlotMachineStake", Stopped = "SlotMachineStops", Won = "Won", Lost = "Lost";

    private const string ReelKey = "SlotMachineReel_";

    /// <summary>For each reel its symbols by their key. The first three follow once more after the last.</summary>
    public static IReadOnlyList<IReadOnlyDictionary<int, RewardSlot>> rewards { get; } =
    [
        Strip(0, (Resources_Gold, 1, 15), (Resources_Credit, 15, 14), (Resources_Cap, 5, 14), (Trash_PoliceBadge, 1, 0.5f),
            (Resources_Gold, 2, 14), (Resources_Cap, 5, 14), (Resources_Gold, 3, 14), (Resources_GoldCup, 1, 0.5f)),
        Strip(1, (Resources_Gold, 1, 14), (Resources_Credit, 5, 14), (Resources_Cap, 10, 14), (Resources_GoldCup, 1, 0.5f),
            (Resources_Gold, 2, 15), (Resources_Cap, 2, 14), (Resources_Gold, 3, 14), (Trash_PoliceBadge, 1, 0.5f)),
        Strip(2, (Resources_Gold, 1, 14), (Resources_Credit, 10, 14), (Resources_Cap, 5, 14), (Trash_PoliceBadge, 1, 0.5f),
            (Resources_Gold, 2, 14), (Resources_Cap, 3, 15), (Resources_Gold, 3, 14), (Resources_GoldCup, 1, 0.5f)),
    ];

    private static GameManager Game => GameManager.Instance!;

    /// <summary>The symbol of this reel with that id, or one that pays nothing.</summary>
    public static RewardSlot CurrentSlot(int id, int reel) => rewards[reel].Values.LastOrDefault(slot => slot.id == id) ?? new();

    /// <summary>Draws the symbol on which the reel will stop.</summary>
    public static RewardSlot Draw(int reel)
    {
        var drawn = Store.Choose([.. rewards[reel].Where(entry => entry.Key == entry.Value.id).Select(entry => entry.Value)], slot => slot.chance);
        Note(reel, -drawn.id);
        return drawn;
    }

    /// <summary>The reel has stopped: its symbol pays, and the spin counts.</summary>
    public static RewardSlot Pay(int reel)
    {
        var slot = CurrentSlot(Math.Abs(Noted(reel)), reel);
        Note(reel, slot.id);
        switch (slot.item)
        {
            case Resources_Credit: Game.Credit += slot.number; break;
            case Resources_Cap: Game.Cap += slot.number; break;
            case Resources_Gold: Game.EarnGold(slot.number); break;
        }
        int spins = PlayerPrefsExtend.GetInt(SpinCounter);
        if (spins < SpinRewardsUI.points[^1]) PlayerPrefsExtend.SetInt(SpinCounter, spins + 1);
        if (slot.item == Resources_Gold) QuestBus.Send(null, Stopped, Won, 0);
        else QuestBus.Send(null, Stopped, Lost);
        return slot;
    }

    /// <summary>How many reels stand on that symbol.</summary>
    public static int Count(ItemName symbol) =>
        Enumerable.Range(0, Reels).Count(reel => Noted(reel) is > 0 and var id && CurrentSlot(id, reel).item == symbol);

    /// <summary>Pays for three badges or three cups, and forgets the symbols then.</summary>
    /// <returns>The gold; 0 without a jackpot.</returns>
    public static int PayJackpot()
    {
        int jackpot = 0;
        if (Count(Trash_PoliceBadge) == Reels) jackpot = JACKPOT_1;
        else if (Count(Resources_GoldCup) == Reels) jackpot = JACKPOT_2;
        if (jackpot == 0) return 0;
        Game.EarnGold(jackpot);
        Forget();
        return jackpot;
    }

    /// <summary>Pays for the reels that were still running, says so, and begins anew.</summary>
    public static void Settle()
    {
        bool wasRunning = false;
        for (int reel = 0; reel < Reels; reel++)
            if (Noted(reel) < 0)
            {
                wasRunning = true;
                if (Pay(reel) is { IsMoney: true } won) Tell(won.item, won.number);
            }
        if (wasRunning && PayJackpot() is > 0 and var jackpot) Tell(Resources_Gold, jackpot);
        Forget();
        if (wasRunning) PlayerPrefsExtend.Save();

        static void Tell(ItemName item, int number) => Status.Instance?.AddItemInfo(ItemManager.database[item], (uint)number);
    }

    private static void Forget()
    {
        for (int reel = 0; reel < Reels; reel++) PlayerPrefsExtend.DeleteKey(ReelKey + reel);
    }

    /// <summary>The id of the symbol on which it stands; below 0 while it runs towards it.</summary>
    private static int Noted(int reel) => PlayerPrefsExtend.GetInt(ReelKey + reel);
    private static void Note(int reel, int id) => PlayerPrefsExtend.SetInt(ReelKey + reel, id);

    private static Dictionary<int, RewardSlot> Strip(int reel, params (ItemName Item, int Number, float Chance)[] symbols)
    {
        RewardSlot[] slots = [.. symbols.Select((symbol, i) => new RewardSlot(symbol.Item, symbol.Number, symbol.Chance, i + 1, reel))];
        return slots.Concat(slots.Take(3)).Index().ToDictionary(slot => slot.Index + 1, slot => slot.Item);
    }
}
