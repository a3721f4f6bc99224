using Kestrin.General;
using Kestrin.Holdfast;

namespace Tavrel.Game.Items;

/// <summary>The affectors beside it reach the hero wherever he is, as hunger and thirst do.</summary>
public sealed class ReachesEverywhere : Component
{
    private Player? reached;

    protected override void SwitchedOff() => reached = null;

    protected override void Frame()
    {
        if (PlayerManager.instance?.currentPlayer is not { IsActive: true } hero || hero == reached || hero.Object.Get<Collider>() is not { } body)
            return;
        reached = hero;
        foreach (var affector in Object.GetAll<AreaStatAffector>()) affector.Enter(body);
    }
}
