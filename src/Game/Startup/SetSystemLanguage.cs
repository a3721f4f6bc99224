using Tavrel.Game.Core;

namespace Tavrel.Game.Startup;

/// <summary>A new game speaks the language of the computer, if somebody has written its texts.</summary>
public sealed class SetSystemLanguage : Component
{
    protected override void Created()
    {
        // A player who chose a language at the agreement and quit there has no name yet either.
        if (!PlayerPrefsExtend.HasKey("PlayerName") && !Translations.WasChosen) Translations.Language = NameOf(PlatformServices.Device.Language);
    }

    private static string NameOf(string systemLanguage) => systemLanguage switch
    {
        "Arabic" => "Persian",
        "Chinese" or "Chinese Simplified" or "Chinese Traditional" => "中文",
        "French" => "Français",
        "German" => "Deutsch",
        "Italian" => "Italiano",
        "Japanese" => "日本語",
        "Korean" => "한국어",
        "Portuguese" => "Português (Brasil)",
        "Russian" => "Русский",
        "Spanish" => "Español",
        "Thai" => "ไทย",
        "Turkish" => "Türk",
        _ => "English",
    };
}
