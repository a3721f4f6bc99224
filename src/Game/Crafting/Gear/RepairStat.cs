using Kestrin.Holdfast;

namespace Tavrel.Inventory;

/// <summary>One stat of an item: its icon, its name and its value.</summary>
public sealed class RepairStat : Component
{
    public Picture statIcon = null!;
    public Label statName = null!, statValue = null!;

    /// <param name="text">In place of the stat's own value.</param>
    public void Show(StatDecorator currentStat, string? text)
    {
        statIcon.Image = currentStat.stat?.icon;
        statName.Term = currentStat.stat?.statNameKeyLocalize;
        statValue.Text = text ?? currentStat.value;
    }
}
