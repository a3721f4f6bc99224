using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>Kills the hero or the enemy on its object when told to.</summary>
public sealed class Kill : Component
{
    public bool kill;

    protected override void Frame()
    {
        if (kill) Object.Get<BaseCharacterController>()?.TakeDamage(1000, DamageType.None);
        kill = false;
    }
}
