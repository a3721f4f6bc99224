using Tavrel.Game.Core;

namespace Tavrel.Game.Backend;

/// <summary>Opens the game's group pages, and pays a small gift for the first visit to either.</summary>
public static class LinkToSocial
{
    public const int Gift = 20;
    private const string OpenedKey = "OpenedFB";

    /// <summary>Empty where the game has no such page.</summary>
    public static readonly PerRun<string> FacebookPage = new(() => ""), VkPage = new(() => "");

    public static bool HasFacebook => FacebookPage.Value != "";
    public static bool HasVk => VkPage.Value != "" && PlatformServices.Device.Language == "Russian";
    public static bool IsGiftWaiting => (HasFacebook || HasVk) && !PlayerPrefsExtend.HasKey(OpenedKey);

    public static void OpenFacebook() => Open(FacebookPage.Value, "FB blog tap");

    public static void OpenVk() => Open(VkPage.Value, "Vk blog tap");

    private static void Open(string page, string tap)
    {
        PlatformServices.Device.Open(page);
        if (!PlayerPrefsExtend.HasKey(OpenedKey) && GameManager.Instance is { } game)
        {
            PlayerPrefsExtend.SetInt(OpenedKey, 1);
            game.EarnGold(Gift);
        }
        GameAnaliticsManager.Instance?.BlogTap(tap);
    }
}
