namespace Tavrel.Inventory;

/// <summary>Opening and closing the bag, and the windows that stand beside it.</summary>
public sealed partial class InventoryWindow
{
    private readonly List<UIWindow> beside = [];

    public InventoryUI inventory { get; private set; } = null!;
    public CharacterUI character { get; private set; } = null!;
    public SkillbarUI skillbar { get; private set; } = null!;
    public UIWindow window => inventory.window;

    /// <summary>Not over another window, and only where there is a living hero.</summary>
    private bool MayOpenByKey => InterfaceSystem.Current.Focus.TopWindow == null && player.OrNone() is { IsActive: true } && Body is not { IsDead: true };

    public void Show() => window.Show();
    public void Hide() => window.Hide();
    public void Toggle() => window.Toggle();

    /// <summary>A box, a bench or a trader: the bag opens with it, and each closes with the other.</summary>
    public void OpenWith(UIWindow other)
    {
        beside.Add(other);
        other.OnShow += Show;
        other.OnHide += Hide;
    }

    private void JoinWindows()
    {
        (inventory, character, skillbar) = (Object.GetBelow<InventoryUI>()!, Object.GetBelow<CharacterUI>()!, Object.GetBelow<SkillbarUI>()!);
        window.blockPlayerInput = true;
        window.OnShow += WindowOnShow;
        window.OnHide += WindowOnHide;
        OpenWith(character.window);
    }

    private void WindowOnShow()
    {
        character.window.Show();
        EventManager.StartListening("PlayerDamageTaken", PlayerDamageTaken);
    }

    /// <summary>The others close first, so that what a box holds now is saved too.</summary>
    private void WindowOnHide()
    {
        EventManager.StopListening("PlayerDamageTaken", PlayerDamageTaken);
        InventoryManager.instance?.playerDamageTaken?.Hide();
        foreach (var other in beside) other.OrNone()?.Hide();
        GameManager.Instance?.SaveInventory();
        LocationManager.Instance?.SaveLocation();
    }

    private void PlayerDamageTaken()
    {
        if (window.isVisible) InventoryManager.instance?.playerDamageTaken?.Show();
    }
}
