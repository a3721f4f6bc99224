/*
 * Paints a centred row of small marks, one for each modification place of a weapon, lit where
 * something is installed. SetModState turns the item into a list of booleans and asks for a
 * redraw. Paint reads nothing but that list, so a later change to the item shows only after
 * another SetModState.
 */
using Kestrin.Holdfast;

namespace Tavrel.Game.Interface;

/// <summary>For each place on the weapon that takes a modification a plus, or a lit pip where one is installed. Dark pips would read as an empty magazine.</summary>
public sealed class UIModificationsVisualsController : Graphic
{
    private const float Step = 14, Pip = 9, Bar = 3, Rim = 1.5f;

    private readonly List<bool> pips = [];

    public IReadOnlyList<bool> Pips => pips;

    public void SetModState(InventoryItemBase? item)
    {
        pips.Clear();
        Redraw();
        if (item == null) return;
        // The order comes from sequenceSlots, not from the item. A place is lit if a modification
        // fitting it is among the installed ones; without a list of those it stays a plus.
        foreach (var slot in SettingsForModificationWindow.sequenceSlots.Where(item.AvailableWeaponModificationSlots.Contains))
            pips.Add(item.WeaponModifications.Exists(fit =>
                fit.ModificationSlot == slot && item.InstalledWeaponModifications?.Contains(fit.WeaponMod) == true));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        // The gap after the last pip doesn't count: three pips take 3 * 14 - 5 = 37, so the row
        // begins 18.5 left of the middle.
        float left = box.MidX - (pips.Count * Step - (Step - Pip)) / 2;
        for (int i = 0; i < pips.Count; i++)
        {
            var pip = SKRect.Create(left + i * Step, box.MidY - Pip / 2, Pip, Pip);
            if (pips[i])
            {
                painter.Box(SKRect.Inflate(pip, Rim, Rim), Palette.Ink, 4);
                painter.Box(pip, Palette.Amber, 3);
                continue;
            }
            SKRect across = SKRect.Inflate(pip, 0, (Bar - Pip) / 2), down = SKRect.Inflate(pip, (Bar - Pip) / 2, 0);
            // Both rims come before both bars, or the rim of the second would cut through the
            // first where they cross.
            foreach (var bar in (ReadOnlySpan<SKRect>)[across, down]) painter.Box(SKRect.Inflate(bar, Rim, Rim), Palette.Ink, 1);
            foreach (var bar in (ReadOnlySpan<SKRect>)[across, down]) painter.Box(bar, Palette.Dust, 0);
        }
    }
}
