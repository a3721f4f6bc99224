namespace Tavrel.Game.Building;

/// <summary>A drawn roof tile. It has gutters on the sides that are the roof's edge.</summary>
public sealed class RoofShingleController : Component
{
    public RoofShingleItem? roofShingleItem;

    /// <summary>In the order of <see cref="Cell.Positions"/>.</summary>
    public SceneObject[] gutters = [];

    protected override void Started()
    {
        foreach (var side in Cell.Sides) gutters[(int)side].SetActive(roofShingleItem?.positions.Contains(side) == true);
    }
}
