namespace Tavrel.Engine.Interface;

/// <summary>
/// On or off. Without another <see cref="Button.Kind"/> it looks like a switch; as a tab or a row it is one of several to choose from.
/// </summary>
public sealed class Toggle : Button
{
    private ToggleGroup? group;

    public Toggle() => Kind = ButtonKind.Switch;

    /// <summary>Hears every change, also those made by code.</summary>
    public Action<bool>? Changed { get; set; }

    public new bool IsOn
    {
        get => IsSelected;
        set
        {
            if (IsSelected == value) return;
            if (value) group.OrNone()?.SwitchOffOthers(this);
            else if (group.OrNone() is { AllowsNone: false } strict && strict.IsOnlyOne(this)) return;
            SetAlone(value);
        }
    }

    /// <summary>The group of this toggle, in which only one is on at a time.</summary>
    public ToggleGroup? Group
    {
        get => group.OrNone();
        set
        {
            if (group == value) return;
            group.OrNone()?.Members.Remove(this);
            group = value;
            value?.Members.Add(this);
            if (IsOn) value?.SwitchOffOthers(this);
        }
    }

    internal void SetAlone(bool value)
    {
        if (IsSelected == value) return;
        IsSelected = value;
        Changed.Call(this, value);
    }

    protected override void Act()
    {
        IsOn = !IsOn;
        base.Act();
    }

    protected internal override void Destroyed() => Group = null;
}

/// <summary>Lets only one of its toggles be on. The old one goes off first, and both raise their change.</summary>
public sealed class ToggleGroup : Component
{
    internal List<Toggle> Members { get; } = [];

    /// <summary>In the order in which they joined.</summary>
    public IReadOnlyList<Toggle> Toggles => Members;

    /// <summary>Whether the one that is on can be switched off.</summary>
    public bool AllowsNone { get; set; }

    public Toggle? Chosen => Members.Find(toggle => toggle.IsOn);

    public void SwitchAllOff()
    {
        foreach (var toggle in Members.ToArray()) toggle.SetAlone(false);
    }

    internal bool IsOnlyOne(Toggle toggle) => Members.TrueForAll(other => ReferenceEquals(other, toggle) || !other.IsOn);

    internal void SwitchOffOthers(Toggle chosen)
    {
        foreach (var toggle in Members.ToArray())
            if (!ReferenceEquals(toggle, chosen)) toggle.SetAlone(false);
    }
}
