using GlobalMap;
using Tavrel.Game.Commerce;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Round;

/// <summary>Tells of a place that is new on the chart, and leads there.</summary>
public sealed class EventPopup : BasePopup
{
    public const string Template = "UI/Round/NewPlace";

    private Vector3 spot;

    public Picture icon = null!;
    public Label words = null!;

    public static void Open(PassingPlace place, Vector3 spot)
    {
        if (OfferController.Open(Template)?.Need<EventPopup>() is not { } popup) return;
        popup.spot = spot;
        popup.icon.Image = "sketch-" + place.Drawing;
        popup.words.Term = place.Words;
    }

    /// <summary>Once the popup is out of the way.</summary>
    public void CameraGoToNewLock()
    {
        OnClose();
        OpenMap.Instance?.GlobalMapCameraController.MoveSmoothlyCameraToPosition(spot);
    }
}
