using Tavrel.Inventory;

namespace Tavrel.Game.Tutorial;

/// <summary>The hints inside the bag and the box beside it. While one is shown, asking for another does nothing.</summary>
public sealed class TutorialInventoryHints : Component
{
    private SceneObject[] hintsArray = [];

    public SceneObject takeAllHint = null!, selectItemHint = null!, useItemHint = null!, closeWindowHint = null!, closePlayerWindowHint = null!;

    /// <summary>The slot of the bag that <see cref="selectItemHint"/> rings, from 0.</summary>
    public uint Cell { get; private set; }

    public void SetAllHintsState(bool state)
    {
        foreach (var hint in hintsArray) hint.OrNone()?.SetActive(state);
    }

    public void SetChoseItemHintToCell(uint cell)
    {
        if (SetHintON(selectItemHint)) Cell = cell;
    }

    public void SetHintTakeAllON() => SetHintON(takeAllHint);
    public void SetHintUseON() => SetHintON(useItemHint);
    public void SetHintCloseON() => SetHintON(closeWindowHint);
    public void SetHintClosePlayerWindowON() => SetHintON(closePlayerWindowHint);

    protected override void Started()
    {
        hintsArray = [takeAllHint, selectItemHint, useItemHint, closeWindowHint, closePlayerWindowHint];
        HideAll();
        InventoryWindow.Instance?.window.OnHide += HideAll;
    }

    protected override void SwitchedOff() => InventoryWindow.Instance?.window.OnHide -= HideAll;

    private void HideAll() => SetAllHintsState(false);

    private bool SetHintON(SceneObject hint)
    {
        if (Array.Exists(hintsArray, other => other.IsActiveSelf)) return false;
        hint.SetActive(true);
        return true;
    }
}
