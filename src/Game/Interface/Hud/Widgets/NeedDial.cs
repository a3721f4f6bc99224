namespace Tavrel.Game.Interface;

/// <summary>A need of the hero: a dial, and its whole percent beside it.</summary>
public sealed record NeedDial(Gauge Dial, Label Percent)
{
    private int shown = -1;

    public void Show(float left)
    {
        Dial.Value = left;
        if (shown != (int)left) Percent.Text = $"{shown = (int)left}%";
    }
}
