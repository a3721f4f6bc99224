namespace Tavrel.Content.Loot;

/// <summary>How a kind of container looks and sounds. It faces +Z.</summary>
/// <param name="Size">The room that it takes; nobody walks through it.</param>
/// <param name="Lid">Built around its hinge.</param>
/// <param name="Goods">What is seen in it until it is empty.</param>
internal sealed record ContainerShape(Vector3 Size, Model Body, Model Lid, Model Goods, Vector3 Hinge)
{
    /// <summary>Degrees by which the open lid is turned, and how far it is moved.</summary>
    public Vector3 OpenTurn { get; init; } = new(-112, 0, 0);
    public Vector3 OpenShift { get; init; }

    public string SearchSound { get; init; } = "drawer";
    public string OpenSound { get; init; } = "chest-open";
    public string CloseSound { get; init; } = "chest-close";
}
