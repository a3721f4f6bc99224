using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace GlobalMap;

/// <summary>
/// Makes the popup beside it a notice, which only tells something: it dims nothing and takes no keys. It goes when there was time to read it,
/// and at once when a journey begins. While somebody speaks or a window lies open, it is out of sight, and waits.
/// </summary>
public sealed class MapNotice : Component
{
    private const float SecondsToRead = 14, AboveTheBelt = 144;

    private bool gaveWay;
    private float read;

    /// <summary>The card of a place leaves room for it.</summary>
    private static bool HasToWait => QuestAlertUI.Instance is { isShowed: true } || Status.Instance is { QuestMessageText.IsActive: true }
        || InterfaceSystem.Current.Focus.TopWindow is { } window && window != MapStatus.Instance.OrNone()?.LocationWindow.Object;

    /// <summary>On the map's HUD; where there is no map, among the popups.</summary>
    public static T Open<T>(string template) where T : BasePopup
    {
        var map = MapStatus.Instance.OrNone();
        var notice = Catalogue.Make(template, map?.Object ?? OfferController.Instance!.transformParent)!;
        if (map == null) notice.Area().AnchoredPosition = new(0, AboveTheBelt);
        return notice.Need<T>();
    }

    protected override void Frame()
    {
        if (!gaveWay) read += GameTime.Delta;
        bool hasLeft = OpenMap.Instance is { IsInit: true } map && map.GetCurrentLocation() == null;
        if (read >= SecondsToRead || hasLeft) Object.Need<BasePopup>().OnClose();
    }

    protected override void LateFrame()
    {
        bool givesWay = HasToWait;
        if (!givesWay && !gaveWay) return;
        gaveWay = givesWay;
        var group = Object.Need<ElementGroup>();
        group.Opacity = givesWay ? 0 : 1;
        group.TakesPointer = !givesWay;
    }
}
