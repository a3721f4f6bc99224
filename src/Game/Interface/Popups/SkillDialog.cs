using Kestrin.General.UI;

namespace Tavrel.Inventory;

/// <summary>A word about a skill, in a window that its one button closes.</summary>
public sealed class SkillDialog : Component
{
    public Button? agreeButton;

    public UIWindow? window
    {
        get => field ??= Object.Get<UIWindow>();
        set;
    }

    protected override void Created() => agreeButton?.Clicked += () => window?.Hide();
}
