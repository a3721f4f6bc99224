namespace Tavrel.Inventory;

/// <summary>The picture of three alike, which grows over the machine until it is clicked away.</summary>
public sealed class JackpotUI : Component
{
    private const float speed = 8, Smallest = 0.2f;

    public Picture icon = null!;
    public Label amount = null!;

    public void SetIcon(string picture, int gold)
    {
        icon.Image = picture;
        amount.Text = $"+{gold}";
        Object.SetActive(true);
    }

    protected override void SwitchedOn() => icon.Area.Scale = Smallest;

    protected override void Frame()
    {
        if (icon.Area.Scale < 1) icon.Area.Scale = MathF.Min(1, icon.Area.Scale + speed * GameTime.RealDelta);
    }
}
