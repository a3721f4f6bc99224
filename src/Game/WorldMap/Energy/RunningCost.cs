using Tavrel.Game.Core;
using Tavrel.Game.WorldMap;

namespace GlobalMap;

/// <summary>Charging energy for a run, which costs nothing while energy is free.</summary>
internal static class RunningCost
{
    public static string Text(int energy) => FreeEnergyController.IsEnergyFree() ? "0" : "-" + energy;

    /// <summary>The price that comes back when energy is no longer free, in a sentence.</summary>
    public static string Later(int energy) => FreeEnergyController.IsEnergyFree()
        ? Translations.Fill(Translations.Format("Map/RunLater"), ("energy", energy)) : "";

    /// <summary>Offers a refill when he can't.</summary>
    public static bool CanPay(int energy)
    {
        if (FreeEnergyController.IsEnergyFree() || GameManager.Instance!.EnergyInt >= energy) return true;
        MapStatus.Instance?.energyPopup?.ShowWindow();
        return false;
    }

    public static void Pay(int energy)
    {
        if (!FreeEnergyController.IsEnergyFree()) GameManager.Instance!.Energy -= energy;
    }
}
