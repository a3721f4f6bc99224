using Tavrel.Game.Core;
using Tavrel.Game.WorldMap;

namespace GlobalMap;

/// <summary>Charging energy for a run, which costs nothing while energy is free.</summary>
internal static class RunningCost
{
    /// <summary>What a run takes from this hero, who may have learnt to spare his breath.</summary>
    public static int For(int energy)
    {
        if (OpenMap.Instance?.Perk_MapFastTravelCostReduction is not { } perk) return energy;
        int spared = Math.Max(0, (int)MathF.Ceiling((100 - perk.currentValue) * energy / 100));
        if (spared > energy)
            Log.Error($"После применения перка на уменьшения енергии при беге, количество только увеличилось. было {energy}, стало {spared}");
        return spared;
    }

    public static string Text(int energy) => energy == 0 || FreeEnergyController.IsEnergyFree() ? "0" : "-" + energy;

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
