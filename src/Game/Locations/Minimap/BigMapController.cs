namespace Tavrel.Game.Locations;

/// <summary>Opens the map of the whole place, and closes it again. The game goes on meanwhile.</summary>
public sealed class BigMapController : Component
{
    public SceneObject fullMap = null!;

    /// <summary>Stands in place of the map while it has no signal.</summary>
    public SceneObject noSignalLabel = null!;
    public MapView view = null!;

    public void BigMapShow()
    {
        bool hasSignal = view.map.HasSignal;
        view.Object.SetActive(hasSignal);
        noSignalLabel.SetActive(!hasSignal);
        fullMap.SetActive(true);
    }

    public void BigMapHide() => fullMap.SetActive(false);
}
