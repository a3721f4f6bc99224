using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Core;

/// <summary>What the whole game asks the game state to do.</summary>
public sealed partial class GameManager
{
    /// <summary>Holders of spawned objects, by name.</summary>
    private static readonly PerRun<Dictionary<string, SceneObject>> parentObjectsOfTags = new(() => []);

    /// <summary>Object tags that spawn points keep away from.</summary>
    public string[] tags = ["Enemy", "Resource", "DoorOpen"];

    public static readonly IReadOnlyDictionary<InteractionTypeIcons, string> InteractionIcons = new Dictionary<InteractionTypeIcons, string>
    {
        [InteractionTypeIcons.Hand_PickUp] = "icon_hand",
        [InteractionTypeIcons.Dialoge_Talk] = "icon_posts",
        [InteractionTypeIcons.Wrench_Craft] = "icon_craft",
        [InteractionTypeIcons.Fire_SetFire] = "icon-fire",
        [InteractionTypeIcons.Search] = "icon-search",
    };

    /// <summary>The bag, what is open beside it, and every other item window and its dialogs.</summary>
    public static void HideInventoryWindows() => ItemWindows.CloseAll();

    /// <param name="section">"coins", "medicine", or the front page.</param>
    public void OpenStore(object? source, string section)
    {
        if (section == "coins") Store.OfferCoins(source);
        else Store.Instance?.OpenShop(source, section == "medicine" ? Store.MEDICINE_INDEX_TAB : Store.BEST_INDEX_TAB);
    }

    public static Ratio GetRatio()
    {
        var size = InterfaceSystem.Current.WindowSize;
        return ScreenShape.Of((int)size.X, (int)size.Y).Ratio;
    }

    /// <summary>The scene's top object of that name, which holds others of a kind; made at the origin when the scene has none.</summary>
    public static SceneObject? GetParentOfTag(string? tag)
    {
        if (string.IsNullOrEmpty(tag)) return null;
        var known = parentObjectsOfTags.Value;
        if (known.TryGetValue(tag, out var parent) && parent != null) return parent;
        return known[tag] = Engine.Objects.Scenes.Active.Roots.Find(root => root != null && root.Name == tag) ?? new SceneObject(tag);
    }

    /// <summary>A number on a badge, which is only seen when there is something to count.</summary>
    public void UpdateCounter(int number, Label counter)
    {
        if (counter.Object.Parent?.Get<Picture>() is { } badge) badge.Color = number < 1 ? Palette.Clear : null;
        counter.Text = number < 1 ? "" : number.ToString();
    }

    public bool InternetAvailable() => IsInternetAvailable();

    public static bool IsInternetAvailable() => PlatformServices.Device.IsOnline;

    public string EnglishName(string key) => Translations.Find(key, "English") ?? key;

    public bool IsCurrency(int itemId) => itemId is 270 or 271 or 28;
}
