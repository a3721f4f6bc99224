namespace Tavrel.Game.Core;

public static class ToggleGroupExtensions
{
    public static int Count(this ToggleGroup group) => group.Toggles.Count;

    /// <summary>In the order in which they joined the group.</summary>
    public static Toggle Get(this ToggleGroup group, int index) => group.Toggles[index];
}
