using System.Globalization;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>The row of a stimulant. Whoever counts it down tells it the time.</summary>
public sealed class TinctureItem : BoosterRow
{
    private (int Number, bool IsMinutes) shown = (-1, false);

    public void Show(Booster booster, float strength, float totalSeconds)
    {
        string bonus = "+ " + strength.ToString(CultureInfo.InvariantCulture) + (booster.kind == BoosterKind.EnergyRecovery ? "" : "%");
        Fill(booster.strengthStat?.icon ?? "ui-plus", "Hud/Booster_" + booster.kind, bonus);
        TinctureTimer(totalSeconds);
    }

    /// <summary>Seconds in the last minute; before that, the minute that has begun counts whole.</summary>
    public void TinctureTimer(float totalSeconds)
    {
        int seconds = (int)MathF.Round(totalSeconds);
        var now = seconds < 60 ? (seconds, false) : (seconds / 60 + 1, true);
        if (now == shown) return;
        shown = now;
        timer = Amount(shown.Number, shown.IsMinutes ? "min" : "sec");
    }
}
