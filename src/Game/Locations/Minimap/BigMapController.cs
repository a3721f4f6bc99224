namespace Tavrel.Game.Locations;

/// <summary>Opens the map of the whole place, and closes it again. The game goes on meanwhile.</summary>
public sealed class BigMapController : Component
{
    public SceneObject fullMap = null!;

    /// <summary>Stands in place of the map where there is no land to show.</summary>
    public SceneObject noSignalLabel = null!;
    public MapView view = null!;

    public void BigMapShow()
    {
        bool hasSignal = World.Find<Terrain>() != null;
        view.Object.SetActive(hasSignal);
        noSignalLabel.SetActive(!hasSignal);
        fullMap.SetActive(true);
    }

    public void BigMapHide() => fullMap.SetActive(false);
}
