using System.Text.RegularExpressions;
using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace Tavrel.Game.Commerce;

/// <summary>Finds the mails that are still whole in the text of a damaged store record.</summary>
internal static partial class MailSalvage
{
    public static IEnumerable<DataMailItem> From(string key) =>
        from mail in Entry().Matches(PlayerPrefsExtend.HasKey(key) ? PlayerPrefsExtend.GetString(key) : "")
        let idItem = int.Parse(mail.Groups[1].Value)
        where idItem < ItemManager.database.items.Length
        select new DataMailItem { idItem = idItem, count = int.Parse(mail.Groups[2].Value), modList = mail.Groups[3].Value };

    [GeneratedRegex(@"<DataMailItem>\s*<idItem>([0-9]{1,6})</idItem>\s*<count>([0-9]{1,9})</count>\s*<timeEnd>0</timeEnd>\s*(?:<modList>([0-9,]*)<)?")]
    private static partial Regex Entry();
}
