using Kestrin.Holdfast;
using Tavrel.Inventory;

namespace Tavrel.Game.Building;

/// <summary>
/// Furniture that lets hunger or thirst come more slowly: the first piece by 5 in 100, each further one by 1 more. That lasts while the hero
/// is away from home.
/// </summary>
public sealed class FurnitureStatAffector : Component
{
    public StatDefinition? _stat;
    public float BaseReduction = 5, AdditionReduction = 1;

    protected override void Started() => Apply(Others + 1);
    protected override void SwitchedOn() => Apply(Others + 1);

    protected override void SwitchedOff()
    {
        if (BuildingAssistant.Instance is { IsActive: true }) Apply(Others); // else the scene ends
    }

    private int Others => World.FindAll<FurnitureStatAffector>().Count(other => !ReferenceEquals(other, this) && other._stat == _stat);

    private void Apply(int count) => InventoryMain.Instance?.areaAffector.OrNone()?.GetAllInChildren<AreaStatAffector>()
        .Find(affector => affector.stat == _stat)?.SetHungerStayReduction(count == 0 ? 0 : (BaseReduction + AdditionReduction * (count - 1)) / 100);
}
