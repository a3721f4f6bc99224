using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;

namespace GlobalMap;

/// <summary>
/// Makes the popup beside it a notice, which only tells something: it dims nothing and takes no keys. It goes when there was time to read it,
/// and at once when a journey begins.
/// </summary>
public sealed class MapNotice : Component
{
    private const float SecondsToRead = 14;

    /// <summary>On the map's HUD; where there is no map, among the popups.</summary>
    public static T Open<T>(string template) where T : BasePopup =>
        Catalogue.Make(template, MapStatus.Instance.OrNone()?.Object ?? OfferController.Instance!.transformParent)!.Need<T>();

    protected override void Started() => After(SecondsToRead, Object.Need<BasePopup>().OnClose);

    protected override void Frame()
    {
        if (OpenMap.Instance is { IsInit: true } map && map.GetCurrentLocation() == null) Object.Need<BasePopup>().OnClose();
    }
}
