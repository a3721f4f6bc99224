using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>One stat of an item: its icon and its value.</summary>
public sealed class RepairStat : Component
{
    public Picture statIcon = null!;
    public Label statValue = null!;

    /// <param name="text">In place of the stat's own value.</param>
    public void Show(StatDecorator currentStat, string? text)
    {
        statIcon.Image = currentStat.stat?.icon;
        statValue.Text = text ?? currentStat.value;
    }
}
