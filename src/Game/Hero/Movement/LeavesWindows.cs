using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Hero;

/// <summary>Whoever is attacked behind a window reaches for the keys of the fight: the first press shuts it, and does what it does in play.</summary>
public sealed class LeavesWindows : Component
{
    private static readonly string[] steps = ["Left", "Right", "Up", "Down"], keysOfFights = [GameKeys.Attack, GameKeys.Pocket, .. steps];

    /// <summary>Inside a window these move the focus.</summary>
    private static readonly Key[] arrows = [Key.Left, Key.Right, Key.Up, Key.Down];

    /// <summary>An arrow has just been pressed.</summary>
    public static bool MovesFocus => Array.Exists(arrows, Controls.WasPressed);

    /// <summary>A key of the hero's legs has just been pressed, be it a letter or an arrow.</summary>
    public static bool IsStepping => Array.Exists(steps, Controls.WasPressed);

    protected override void SwitchedOn()
    {
        InterfaceSystem.Current.Focus.LeavesForPlay = Leave;
        InterfaceSystem.Current.Focus.ClickLeavesForPlay = LeaveFind;
    }

    private static bool Leave()
    {
        if (Controls.PointerWasPressed || Controls.UsesGamepad || MovesFocus) return false;
        if (!IsAttacked() || !Array.Exists(keysOfFights, IsMeant)) return false;
        InterfaceSystem.Current.Focus.CloseAll();
        return true;
    }

    /// <summary>A small find lies beside the world. Whoever clicks there walks on, as with the keys.</summary>
    private static bool LeaveFind()
    {
        if (!IsOverAFind || !InventoryWindow.Instance!.MayWalkOn) return false;
        InventoryWindow.Instance.Hide();
        return true;
    }

    private static bool IsOverAFind => InventoryWindow.Instance is { window.isVisible: true, ShowsFind: true };

    /// <summary>A key that stands on a button does what the button says. While he builds, only the key of attack has no other meaning.</summary>
    private static bool IsMeant(string action) => Controls.WasPressed(action) && (action == GameKeys.Attack
        || !InterfaceSystem.Current.Focus.IsForAButton(action) && InterfaceSystem.Current.Focus.TopWindow?.Get<ClosesWithEscape>() is not { Steer: not null });

    /// <summary>What lies beside the HUD's buttons stays open, and so does whatever holds the time, but for the journal.</summary>
    private static bool IsAttacked()
    {
        if (PlayerMainCharacterController.Instance is not { IsDead: false } hero || GameTime.Scale == 0) return false;
        if (PausesThePlayer.IsAnyOn && (QuestWindows.IsTalk || QuestWindows.Journal is not { IsVisible: true })) return false;
        if (!IsOverAFind && InterfaceSystem.Current.Focus.TopWindow?.Get<ClosesWithEscape>() is { SharesKeys: true }) return false;
        return hero.IsPressed || hero.LastWoundFrom != null && InventoryManager.instance?.playerDamageTaken is { isVisible: true };
    }
}
