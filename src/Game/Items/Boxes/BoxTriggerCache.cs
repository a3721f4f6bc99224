namespace Kestrin.Holdfast;

/// <summary>All boxes that are switched on, so that quests and crafting reach into those that are shut.</summary>
public sealed class BoxTriggerCache
{
    private static readonly PerRun<BoxTriggerCache> instance = new(() => new());

    private readonly List<BoxTrigger> boxes = [];

    public static BoxTriggerCache Instance => instance.Value;

    public int Count => boxes.Count;
    public IReadOnlyList<BoxTrigger> GetAll() => boxes;

    public void Register(BoxTrigger? box)
    {
        if (box != null && !boxes.Contains(box)) boxes.Add(box);
    }

    public void Unregister(BoxTrigger box) => boxes.Remove(box);

    /// <summary>The box of that name; of two, the one that came later.</summary>
    public BoxTrigger? FindByUniqueName(string? name) => string.IsNullOrEmpty(name) ? null : boxes.FindLast(box => box.uniqueName == name);
}
