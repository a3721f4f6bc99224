/*
 * Fills a store tile from the pack under packID and keeps it current while it is switched on.
 * SwitchedOn writes the texts, cells and button, then subscribes to the purse and to the store's
 * events for its keys; SwitchedOff undoes both. Subclasses supply Choose, which the button runs,
 * and Repaint, which runs again when gold, boxes or days change. packID has to be set before the
 * tile is switched on, because Data looks the pack up by it.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Commerce;

/// <summary>A pack in a list of the store. When it is bought, its contents fly to where they have gone.</summary>
public abstract class PackTile : Component
{
    /// <summary>
    /// Keeps the very delegates that were registered, since the lambdas made in SwitchedOn could
    /// not be built again to match when listening stops.
    /// </summary>
    private readonly List<(string Event, Action Handler)> listeners = [];

    public string packID = "";
    public Label packName = null!, description = null!, note = null!;
    public PackPicture packIcon = null!;
    public Item[] slots = [];

    /// <summary>Counts the entries for which there is no cell.</summary>
    public Label restNumber = null!;
    public Button buyButton = null!;

    protected PackData Data => StorePacks.Instance.packs[packID];

    /// <summary>The packs whose purchase it answers.</summary>
    protected virtual IEnumerable<string> Keys => [packID];

    public abstract void Choose();

    /// <summary>Writes the button and the note.</summary>
    protected abstract void Repaint();

    protected void ShowMoneyPrice() => Store.ShowPrice(buyButton, packID + "_1");

    protected void ShowGoldPrice() => ShowButton($"{Data.gold}", "coins");

    protected void ShowButton(string text, string icon)
    {
        buyButton.Text = text;
        buyButton.Icon = icon;
        buyButton.Kind = ButtonKind.Plain;
    }

    protected override void SwitchedOn()
    {
        packName.Text = Data.namePackLocalize;
        description.Text = Data.description == Data.namePack ? "" : Data.descriptionLocalize;
        packIcon.Show(Data);
        Item.Fill(slots, Data.pack);
        // Seven entries and four cells give "+3"; when all fit, the label is blank.
        restNumber.Text = Data.pack.Count > slots.Length ? $"+{Data.pack.Count - slots.Length}" : "";
        buyButton.Clicked = Choose;
        Repaint();
        GameManager.Instance?.HeroValueChange += PurseChanged;
        // A tile for a family listens for its other packs too, so buying another size also updates
        // it.
        foreach (string key in Keys)
        {
            Listen(Store.BoxesChanged + key, Repaint);
            Listen(Store.DaysChanged + key, Repaint);
            Listen(Store.GoldGiven + key, () => Fly(ItemManager.database[ItemName.Resources_Gold].icon, Store.Instance!.gold_icon));
            Listen(Store.ReanimatorGiven + key, () => Fly(ItemManager.database[ItemName.Heal_Reanimator].icon, Store.Instance!.reanimator_icon));
            Listen(Store.ItemsMailed + key, FlyToMailbox);
            Listen(Store.FuelMailed + key, FlyToMailbox);
        }
    }

    protected override void SwitchedOff()
    {
        GameManager.Instance?.HeroValueChange -= PurseChanged;
        foreach (var (name, handler) in listeners) EventManager.StopListening(name, handler);
        listeners.Clear();
    }

    /// <summary>A price says how much is lacking.</summary>
    private void PurseChanged(HeroValue value, float now, bool mayReact)
    {
        if (value == HeroValue.Gold) Repaint();
    }

    private void Listen(string name, Action handler)
    {
        listeners.Add((name, handler));
        EventManager.StartListening(name, handler);
    }

    private void FlyToMailbox()
    {
        // Filtering comes before numbering, so the skipped reanimator, which has its own flight,
        // leaves no gap. Icons start in rows of three: index 4 gives column 0, row 1, right below
        // the tile's centre.
        foreach (var (index, entry) in Data.pack.Where(entry => entry.item != ItemName.Heal_Reanimator).Index())
            Fly(entry.Definition.icon, Store.Instance!.MailTab, new Vector2(index % 3 - 1, index / 3) * Sizes.Slot * .7f);
    }

    private void Fly(string icon, Area target, Vector2 offset = default) =>
        Store.Instance!.Fly(icon, this.Area.ToScreen(this.Area.Size / 2 + offset), target);
}
