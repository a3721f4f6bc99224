using GlobalMap;
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.LiveOps;

/// <summary>Hands out what the calendar and the season give: money and lives at once, everything else by mail.</summary>
internal static class Rewards
{
    /// <summary>The caller saves.</summary>
    public static void Send(ItemName item, int count)
    {
        if (!GiveAtOnce(item, count)) StoreMailBox.NewMailItem((int)item, count, false);
    }

    /// <returns>False for what goes into the bag, and can wait in the mail.</returns>
    public static bool GiveAtOnce(ItemName item, int count)
    {
        var game = GameManager.Instance!;
        switch (item)
        {
            case ItemName.Heal_Reanimator: game.reanimator += count; break;
            case ItemName.Resources_Gold: game.SaveGold(game.gold + count); break;
            case ItemName.Resources_XpBoosters: Store.AddXP(count); break;
            case ItemName.Resources_Cap: game.Cap += count; break;
            case ItemName.Trash_BPS1StickersPremium: PlayerPrefsX.SetBool("BP_S1_Stickers_Premium", true); break;
            case ItemName.Trash_BPS1StickersFree: PlayerPrefsX.SetBool("BP_S1_Stickers_Free", true); break;
            default: return false;
        }
        return true;
    }
}

/// <summary>Shows what has just been given. It is delivered and saved before this opens.</summary>
public sealed class RewardsPopup : BasePopup
{
    public const string Template = "UI/RewardsPopup", NoticeTemplate = "UI/RewardsNotice";

    private const int FlyTogether = 6;
    private const float PauseBetween = .5f, PauseAfter = 1, FlySpeed = 1000;

    private readonly List<Item> cells = [];
    private bool isFlying;

    public Label message = null!;

    /// <summary>The title of a notice.</summary>
    public Label? title;
    public Func<Item> addCell = null!;

    /// <summary>Appears when the rewards fly to it.</summary>
    public Picture? mailbox;

    public static void Show(string name, string title, string message, IEnumerable<StoreItem> items)
    {
        var popup = OfferController.Open(Template)!.Need<RewardsPopup>();
        popup.Object.Need<Panel>().Term = title;
        popup.Fill(name, message, items);
    }

    /// <summary>Shows rewards in passing, on the map. A newcomer hears of them in the next place.</summary>
    /// <param name="sender">The term of the line that he reads there.</param>
    /// <returns>Whether it does.</returns>
    public static bool Mention(string name, string title, string message, string sender, IEnumerable<StoreItem> items)
    {
        if (GameManager.Instance!.IsNewcomer)
        {
            TellsOfGifts.Later(sender, items);
            return false;
        }
        var notice = MapNotice.Open<RewardsPopup>(NoticeTemplate);
        notice.title!.Term = title;
        notice.Fill(name, message, items);
        return true;
    }

    /// <summary>Closes once everything has flown off; a second press closes at once.</summary>
    public void FlyToMailbox()
    {
        if (isFlying) OnClose();
        else StartRoutine(Fly());
        isFlying = true;
    }

    private IEnumerator<Wait> Fly()
    {
        mailbox!.Enabled = true;
        foreach (var (index, cell) in cells.Index())
        {
            if (index > 0 && index % FlyTogether == 0) yield return Wait.RealSeconds(PauseBetween);
            Store.Fly(Object, cell.Entry!.Definition.icon, cell.Middle, mailbox.Area, FlySpeed);
            cell.Show(null);
        }
        yield return Wait.RealSeconds(PauseAfter);
        OnClose();
    }

    private void Fill(string name, string term, IEnumerable<StoreItem> items)
    {
        Object.Name = name;
        message.Term = term;
        foreach (var kind in items.GroupBy(entry => entry.item))
        {
            cells.Add(addCell());
            cells[^1].Show(new(kind.Key, kind.Sum(entry => entry.number)));
        }
        AudioManager.AudioPlayOneShot(Audio.Info("reward"));
    }
}
