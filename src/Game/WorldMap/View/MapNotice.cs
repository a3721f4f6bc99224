using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace GlobalMap;

/// <summary>
/// Makes the popup beside it a notice, which only tells something: it dims nothing and takes no keys. It goes when there was time to read it,
/// and at once when a journey begins. While somebody speaks, it is out of sight, and waits.
/// </summary>
public sealed class MapNotice : Component
{
    private const float SecondsToRead = 14;

    private bool gaveWay;

    /// <summary>On the map's HUD; where there is no map, among the popups.</summary>
    public static T Open<T>(string template) where T : BasePopup =>
        Catalogue.Make(template, MapStatus.Instance.OrNone()?.Object ?? OfferController.Instance!.transformParent)!.Need<T>();

    protected override void Started() => After(SecondsToRead, Object.Need<BasePopup>().OnClose);

    protected override void Frame()
    {
        if (OpenMap.Instance is { IsInit: true } map && map.GetCurrentLocation() == null) Object.Need<BasePopup>().OnClose();
    }

    protected override void LateFrame()
    {
        bool givesWay = QuestAlertUI.Instance is { isShowed: true };
        if (!givesWay && !gaveWay) return;
        gaveWay = givesWay;
        var group = Object.Need<ElementGroup>();
        group.Opacity = givesWay ? 0 : 1;
        group.TakesPointer = !givesWay;
    }
}
