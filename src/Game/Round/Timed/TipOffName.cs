using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>What the people who gave the tip call the place to rob.</summary>
public static class TipOffName
{
    /// <summary>Which of its pictures the pin shows is stored too.</summary>
    public const string Key = "currentName", PictureKey = "RandModelMassive";

    private static readonly string[] syllables =
    [
        "mon", "shi", "zil", "zag", "ras", "kra", "mal", "zak", "bal", "bil", "zak", "won", "gru", "che", "din", "kra", "flo", "tre", "lik", "top",
        "du", "sti", "bat", "vat", "ish", "gre", "tru", "kit", "kat", "was", "gil", "mu", "len", "dar", "gah", "dez", "kad", "gar", "gun", "wil",
        "all", "run", "son", "li", "fre", "sen", "fre", "kor", "hsu", "dor", "hov", "not", "mar", "rel", "rat", "fan", "dja", "va", "ani", "kuh",
        "jak", "ton", "gen", "do", "max", "han", "mod", "rek", "min", "mur", "far", "kud", "dez", "gar", "el", "gor", "ort", "var", "art", "uko",
        "kuv", "nis", "zan", "jak", "ako", "leg", "wod", "wos",
    ];

    private static readonly string[] pictures = ["wall", "container", "lock", "store", "door", "resources"];

    /// <summary>Two or three syllables, each of which may come again.</summary>
    public static string CreateNewName(string[] syllables)
    {
        string name = string.Concat(Enumerable.Range(0, Chance.Range(2, 4)).Select(_ => Chance.Of(syllables)));
        return char.ToUpperInvariant(name[0]) + name[1..];
    }

    /// <summary>Onto the pin.</summary>
    public static void Write(Button pin)
    {
        pin.Text = Translations.Fill(Translations.Format("Event_Popup/Event_text_ForRaider"), ("name", PlayerPrefsExtend.GetString(Key)));
        pin.Icon = pictures.ElementAtOrDefault(PlayerPrefsExtend.GetInt(PictureKey)) ?? pictures[0];
    }

    /// <summary>A new place has a new name and picture.</summary>
    public static void Draw()
    {
        PlayerPrefsExtend.SetString(Key, CreateNewName(syllables));
        PlayerPrefsExtend.SetInt(PictureKey, Chance.Range(0, pictures.Length));
    }
}
