using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace GlobalMap;

/// <summary>
/// Makes the popup beside it a notice, which only tells something: it dims nothing and takes no keys. It goes when there was time to read it,
/// and at once when a journey begins. While somebody speaks, a window lies open or an earlier notice is read, it is out of sight, and waits.
/// </summary>
public sealed class MapNotice : Component
{
    private const float SecondsToRead = 14, SecondsIfMoreWait = 8, AboveTheBelt = 144;

    /// <summary>In the order in which they came.</summary>
    private static readonly PerRun<List<MapNotice>> all = new(() => []);

    private bool gaveWay;
    private float read;

    private static bool HasToWait => QuestAlertUI.Instance is { isShowed: true } || Status.Instance is { QuestMessageText.IsActive: true }
        || MapStatus.IsCovered;

    /// <summary>On the map's HUD; where there is no map, among the popups.</summary>
    public static T Open<T>(string template) where T : BasePopup
    {
        var map = MapStatus.Instance.OrNone();
        var notice = Catalogue.Make(template, map?.Object ?? OfferController.Instance!.transformParent)!;
        if (map == null) notice.Area().AnchoredPosition = new(0, AboveTheBelt);
        return notice.Need<T>();
    }

    protected override void Created() => all.Value.Add(this);

    protected override void Destroyed() => all.Value.Remove(this);

    protected override void Frame()
    {
        if (!gaveWay) read += GameTime.Delta;
        bool hasLeft = OpenMap.Instance is { IsInit: true } map && map.GetCurrentLocation() == null;
        if (read >= (all.Value.Count > 1 ? SecondsIfMoreWait : SecondsToRead) || hasLeft) Object.Need<BasePopup>().OnClose();
    }

    protected override void LateFrame()
    {
        bool givesWay = HasToWait || all.Value[0] != this;
        if (!givesWay && !gaveWay) return;
        gaveWay = givesWay;
        var group = Object.Need<ElementGroup>();
        group.Opacity = givesWay ? 0 : 1;
        group.TakesPointer = !givesWay;
    }
}
