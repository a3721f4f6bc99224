namespace Tavrel.Game.Building;

/// <summary>The four corner marks on the ground around the selection.</summary>
public sealed class SelectItemController : Component
{
    private const float Margin = 0.12f;

    /// <summary>Clockwise, from the north-eastern one.</summary>
    public SceneObject[] corners = [];

    public void ChangeArea(Vector3 size)
    {
        for (int i = 0; i < corners.Length; i++)
            corners[i].LocalPosition = new((i < 2 ? 1 : -1) * (size.X / 2 + Margin), 0, (i is 0 or 3 ? 1 : -1) * (size.Z / 2 + Margin));
    }
}
