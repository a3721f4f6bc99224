using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Commerce;

/// <summary>Holds all popups above the rest of the interface, and dims the game behind them while one is open. It outlives the scenes.</summary>
public sealed partial class OfferController : Component
{
    public const string Template = "UI/Popups";

    private const string DeathsKey = "DeathsWithoutReanimator";
    private const float FadePerSecond = 4;

    private static readonly InstanceHolder<OfferController> only = new();

    /// <summary>What popups are made under.</summary>
    public SceneObject transformParent = null!;

    /// <summary>The dim that they share. It stands among them, right below the topmost, so that only that one answers to the pointer.</summary>
    public ElementGroup? background;

    /// <summary>Made when it is first wanted; none only where there is no content.</summary>
    public static OfferController? Instance => only.Value ?? (Catalogue.Has(Template) ? Catalogue.Make(Template)?.Get<OfferController>() : null);

    public int CountActivePopup { get; set => field = Math.Max(value, 0); }

    /// <summary>Opens a copy of a popup's template.</summary>
    public static SceneObject? Open(string template) => Instance is { } popups ? Catalogue.Make(template, popups.transformParent) : null;

    public static void ResetDeathCounter() => PlayerPrefsExtend.SetInt(DeathsKey, 0);

    protected override void Created() => only.Keep(this);

    protected override void Frame()
    {
        if (background == null) return;
        background.Opacity += (CountActivePopup > 0 ? FadePerSecond : -FadePerSecond) * GameTime.RealDelta;
        background.Object.SetActive(CountActivePopup > 0 || background.Opacity > 0);
        var popups = transformParent.Children;
        for (int top = popups.Count - 1; top >= 0; top--)
            if (popups[top].Get<BasePopup>() is { IsOpen: true })
            {
                int now = background.Object.Order;
                if (now != top - 1) background.Object.Order = now < top ? top - 1 : top;
                break;
            }
    }
}
