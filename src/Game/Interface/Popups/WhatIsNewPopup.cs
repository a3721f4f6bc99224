/*
 * Builds one text from translated news blocks, the running version first and earlier ones below.
 * Callers ask IsDue whether to show it. Showing it does not write LastShownOnVersion, so IsDue
 * stays true until a caller sets that.
 */
using Tavrel.Game.Core;
using Tavrel.Game.Startup;

namespace Tavrel.Game.Interface;

/// <summary>The news of this version and of up to three before it. It opens by itself at the first start after an update.</summary>
public sealed class WhatIsNewPopup : BasePopup
{
    public const string Template = "WhatIsNew/WhatIsNewPopup_16_9";
    private const string Key = "LastShownOnVersion", News = "GlobalMap/NewsPopup/NewContent", Earlier = News + "_";
    private const int EarlierShown = 3;

    public Label news = null!;

    public static string LastShownOnVersion
    {
        get => PlayerPrefsExtend.GetString(Key, "0.0.0");
        set => PlayerPrefsExtend.SetString(Key, value);
    }

    /// <summary>
    /// Without a stored version it is false, so the getter's 0.0.0 never counts as outdated here.
    /// </summary>
    public static bool IsDue => PlayerPrefsExtend.HasKey(Key) && License.NeedUpdate(LastShownOnVersion, PlatformServices.Device.GameVersion);

    protected override void Created()
    {
        base.Created();
        // Compared as versions, 1.10.0 comes before 1.9.0, which text order would reverse; names
        // that don't parse count as 0.0 and sink.
        var blocks = Translations.TermsWith(Earlier).Select(term => (Version: term[Earlier.Length..], Term: term))
            .OrderByDescending(block => Version.TryParse(block.Version, out var number) ? number : new()).Take(EarlierShown)
            .Prepend((Version: PlatformServices.Device.GameVersion, Term: News));
        string heading = Translations.Format("GlobalMap/NewsPopup/Version");
        news.Text = string.Join("\n\n",
            blocks.Select(block => $"{Translations.Fill(heading, ("version", block.Version))}\n\n{Translations.Format(block.Term)}"));
    }
}
