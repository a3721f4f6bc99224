/*
 * Shows how far some work on a thing has come. Callers reach the sign through Instance, hang it
 * with Show and then set Value, in that order, since Show empties the bar. Follow renews the key
 * and the place, and Paint draws from the fields.
 */
using Tavrel.Game.Core;
using Tavrel.Inventory;

namespace Tavrel.Game.Interface;

/// <summary>How far a search or another piece of work has come: a bar where the key's label was. In a search, the use key takes all that is found.</summary>
public sealed class InteractionProgressUI : WorldSign
{
    private const float Line = 36, ForTheKey = 30;

    private static readonly InstanceHolder<InteractionProgressUI> only = new();

    private float part;
    private bool isSearch, takesAll;
    private string key = "", deed = "";

    public static InteractionProgressUI? Instance => only.Value;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => part;
        // Kept within 0 and 1, so 1.2 fills the bar without running past its end.
        set => Show(ref part, Math.Clamp(value, 0, 1));
    }

    /// <summary>Begins empty.</summary>
    public void Show(SceneObject thing, bool isSearch = false)
    {
        Value = 0;
        Show(ref this.isSearch, isSearch);
        deed = Translations.Fill(Translations.Format("Verb/Held"), ("deed", Translations.Format("Bag/TakeAll")));
        // A search needs 36 + 30 = 66 units for the second line; the width stays as it was.
        Area.SizeDelta = Area.SizeDelta with { Y = isSearch ? Line + ForTheKey : Line };
        Hang(thing);
    }

    protected override void Created()
    {
        base.Created();
        only.Claim(this);
        // Prompt holds itself back while this is active, so it must start hidden.
        Hide();
    }

    protected override void Follow(SceneObject thing)
    {
        Show(ref key, Controls.Actions.Shown(GameKeys.Interact).Cap());
        Show(ref takesAll, isSearch && InventoryWindow.Instance is { WillTakeAll: true });
        // PlaceBy gets this sign's own area, so its size decides which place is free.
        MoveTo(Status.Instance?.UsePrompt?.PlaceBy(thing, Area) ?? Seen(thing.Position, Area));
    }

    protected override void Paint(Painter painter, SKRect box)
    {
        painter.Plate(box);
        // Middle of the first line, not of the box, which is taller in a search.
        float middle = box.Top + Line / 2;
        painter.Glyph("hourglass", box.Left + 20, middle, 18, Palette.Dust);
        painter.Bar(new(box.Left + 38, middle - 6, box.Right - 12, middle + 6), part, Palette.Amber);
        if (isSearch) painter.Hint(key, deed, box.Left + 12, box.Top + Line + ForTheKey / 2 - 4, color: takesAll ? Palette.AmberLit : null);
    }
}
