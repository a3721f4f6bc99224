using Kestrin.Holdfast;

namespace Tavrel.Game.Interface;

/// <summary>A pip for each place on the weapon that takes a modification, lit where one is installed.</summary>
public sealed class UIModificationsVisualsController : Graphic
{
    private const float Step = 14, Pip = 9;

    private readonly List<bool> pips = [];

    public IReadOnlyList<bool> Pips => pips;

    public void SetModState(InventoryItemBase? item)
    {
        pips.Clear();
        Redraw();
        if (item == null) return;
        foreach (var slot in SettingsForModificationWindow.sequenceSlots.Where(item.AvailableWeaponModificationSlots.Contains))
            pips.Add(item.WeaponModifications.Exists(fit =>
                fit.ModificationSlot == slot && item.InstalledWeaponModifications?.Contains(fit.WeaponMod) == true));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        float left = box.MidX - (pips.Count * Step - (Step - Pip)) / 2;
        for (int i = 0; i < pips.Count; i++)
        {
            var pip = SKRect.Create(left + i * Step, box.MidY - Pip / 2, Pip, Pip);
            painter.Box(SKRect.Inflate(pip, 1.5f, 1.5f), Palette.Ink, 4);
            painter.Box(pip, pips[i] ? Palette.Amber : Palette.Webbing, 3);
        }
    }
}
