using Tavrel.Game.Core;

namespace Tavrel.Game.Crafting;

/// <summary>How the time of a craft is written, and what it costs to skip it.</summary>
public static class CraftingTime
{
    /// <summary>"1 h 02 m 05 s", "2 m 05 s", "7 s".</summary>
    public static string InWords(float seconds)
    {
        int whole = (int)seconds;
        string hour = Unit("Hour", "h"), minute = Unit("Minute", "m"), second = Unit("Second", "s");
        return whole switch
        {
            >= 3600 => $"{whole / 3600} {hour} {whole / 60 % 60:00} {minute} {whole % 60:00} {second}",
            >= 60 => $"{whole / 60} {minute} {whole % 60:00} {second}",
            _ => $"{whole} {second}",
        };

        static string Unit(string name, string otherwise) => Translations.Find("Inventory/Char/" + name) ?? otherwise;
    }

    /// <summary>"1:02:05", "2:05", "7", and nothing in the last second.</summary>
    public static string OnClock(float seconds) => (int)seconds switch
    {
        >= 3600 and var whole => $"{whole / 3600}:{whole / 60 % 60:00}:{whole % 60:00}",
        >= 60 and var whole => $"{whole / 60}:{whole % 60:00}",
        >= 1 and var whole => $"{whole}",
        _ => "",
    };

    /// <summary>Whether so many seconds are worth offering to skip for gold.</summary>
    public static bool IsWorthGold(float left) => left > 45;

    /// <summary>In gold: one for each half minute that is left of a short craft, and steps from 14 to 20 for a long one.</summary>
    public static int SpeedUpPrice(float duration, float left) => duration <= 420 ? (int)MathF.Ceiling(2 * left / 60)
        : left switch { <= 480 => 14, <= 600 => 15, <= 1200 => 16, <= 1800 => 17, <= 2400 => 18, <= 3000 => 19, _ => 20 };

    /// <summary>Takes the gold; when he hasn't enough, the window makes way for the store.</summary>
    public static bool TryPay(float price, string source, Action closeWindow)
    {
        if (GameManager.Instance is not { } game) return false;
        if (game.gold >= price)
        {
            game.SpendGold(price);
            return true;
        }
        closeWindow();
        game.OpenStore(source, "coins");
        return false;
    }
}
