using Tavrel.Game.Core;

namespace Tavrel.Game.Commerce;

/// <summary>A pack of several items. It opens the pack's window.</summary>
public sealed class StoreBoxPreview : PackTile
{
    public override void Choose()
    {
        StoreBox.Show(packID);
        Store.Instance!.viewed_pack = packID;
    }

    protected override void Repaint() => ShowMoneyPrice();
}

/// <summary>A loot box, and how many of it wait unopened.</summary>
public sealed class StoreLootBoxPreview : PackTile
{
    public override void Choose()
    {
        StoreLootBox.Show(packID);
        Store.Instance!.viewed_pack = packID;
    }

    protected override void Repaint()
    {
        int number = StoreSaver.Current.GetLootBoxNumber(Store.Boxes + packID);
        note.Text = number > 0 ? $"x{number}" : "";
        if (number > 0) ShowButton(Translations.Format("Store/Open"), "container");
        else ShowMoneyPrice();
    }
}

public enum PackForm { normal, first_aid, second_chance }

/// <summary>A pack of one item, which is bought on the spot, or a family of packs, which opens a choice of sizes.</summary>
public sealed class StoreItemPreview : PackTile
{
    public PackForm packForm;

    protected override IEnumerable<string> Keys => packForm switch
    {
        PackForm.first_aid => StorePacks.first_aid_packs,
        PackForm.second_chance => StorePacks.second_chance_packs,
        _ => [packID],
    };

    /// <summary>Booster days that are paid for and not yet running. Those of an offer wait with the pack that it sold again.</summary>
    private int days => DayKeys.Sum(key => PlayerPrefsExtend.GetInt(key));
    private IEnumerable<string> DayKeys =>
        StorePacks.Instance.packs.Where(entry => ReferenceEquals(entry.Value.pack, Data.pack)).Select(entry => Store.Days + entry.Key);
    private bool IsForGold => packForm == PackForm.normal && Data.number >= 1;

    public override void Choose()
    {
        if (days > 0) ApplyXP();
        else if (IsForGold) Store.BuyPackForGold(packID, isOffer: false);
        else BuyWithMoney();
        Repaint();
    }

    protected override void Repaint()
    {
        note.Text = days > 0 ? $"{days} {Translations.Format("DefaultPattern/Day_Char")}" : "";
        if (days > 0) ShowButton(Translations.Format("Store/Apply"), "play");
        else if (IsForGold) ShowGoldPrice();
        else ShowMoneyPrice();
    }

    /// <summary>Days that would be cut off go on waiting.</summary>
    private void ApplyXP()
    {
        int begun = Math.Min(days, Store.RoomForDays);
        if (begun < 1)
        {
            StoreNotice.Show("Store/DaysFull");
            return;
        }
        Store.AddXP(begun);
        foreach (string key in DayKeys)
        {
            int taken = Math.Min(begun, PlayerPrefsExtend.GetInt(key));
            PlayerPrefsExtend.SetInt(key, PlayerPrefsExtend.GetInt(key) - taken);
            begun -= taken;
        }
    }

    private void BuyWithMoney()
    {
        Store.Instance!.viewed_pack = packID;
        if (packForm == PackForm.normal && Purchaser.Company != null) StoreBox.Show(packID); // nobody else asks whether he is sure
        else if (packForm == PackForm.normal) Store.BuyWithMoney(packID + "_1");
        else BundleChoice.Show(Data, [.. Keys.Select(key => (key + "_1", StorePacks.Instance.packs[key].number))]);
    }
}
