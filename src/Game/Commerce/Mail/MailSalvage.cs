using System.Text.RegularExpressions;
using Kestrin.Holdfast;

namespace Tavrel.Game.Commerce;

/// <summary>Finds the mails that are still whole in the text of a damaged store record.</summary>
internal static partial class MailSalvage
{
    /// <param name="mails">Those of the last good copy, if there is one. They are older, and give way to what is found.</param>
    public static void Into(List<DataMailItem> mails, string damaged)
    {
        DataMailItem[] found = [.. From(damaged)];
        mails.RemoveAll(older => found.Any(mail => mail.idItem == older.idItem && mail.modList == (older.modList ?? "")));
        mails.InsertRange(0, found);
    }

    private static IEnumerable<DataMailItem> From(string damaged) =>
        from mail in Entry().Matches(damaged)
        let idItem = int.Parse(mail.Groups[1].Value)
        where idItem < ItemManager.database.items.Length
        select new DataMailItem { idItem = idItem, count = int.Parse(mail.Groups[2].Value), modList = mail.Groups[3].Value };

    [GeneratedRegex(@"<DataMailItem>\s*<idItem>([0-9]{1,6})</idItem>\s*<count>([0-9]{1,9})</count>\s*<timeEnd>0</timeEnd>"
        + @"\s*(?:<modList>([0-9,]*)<)?")]
    private static partial Regex Entry();
}
