using Tavrel.Game.Core;

namespace Tavrel.Game.Raids;

/// <summary>Turns fractions of wear into whole points, with one running sum for each kind of tool. It ends with its scene.</summary>
public sealed class AxeDamageDistributorBehaviour : Component
{
    private readonly Dictionary<RequiredInstrument, float> weaponDamage = [];

    public static AxeDamageDistributorBehaviour Instance =>
        World.Find<AxeDamageDistributorBehaviour>() ?? new SceneObject("AxeDamageDistributor").Add<AxeDamageDistributorBehaviour>();

    public int SaveDamageAndReturnInt(RequiredInstrument instrument, float damage)
    {
        float sum = weaponDamage.GetValueOrDefault(instrument) + damage;
        weaponDamage[instrument] = sum - (int)sum;
        return (int)sum;
    }
}
