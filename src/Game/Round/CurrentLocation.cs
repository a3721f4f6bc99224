using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>
/// The chart of the postal round: the place where the hero stands on it, found when it opens and marked again at each arrival.
/// That place is stored apart from the hero's place on the printed map.
/// </summary>
public sealed class CurrentLocation : OpenMap
{
    /// <summary>The id of his place: the name of its object.</summary>
    public const string NameKey = "LocName";

    /// <summary>The place has been marked. Whoever needs its point takes it from <see cref="local"/> then.</summary>
    public const string MarkedEvent = "Vector2CurrentLoc";

    public const string AtHome = "Home";

    /// <summary>The layer on which all places of the chart lie. Right and up on the sheet are x and y there.</summary>
    public const string Wrapper = "LocationParentsWrapper";

    private const string PointKey = "localPosition";

    /// <summary>Where he stands when no place is stored, or one that is gone.</summary>
    public FindWayToLocation Home = null!;

    /// <summary>The hero on his way; switched off between journeys.</summary>
    public SceneObject markerPoint = null!;

    /// <summary>The name of the place, or of the one that he is on his way to.</summary>
    public Label NameOfDest = null!;

    /// <summary>The sheet lies open on the table. Whoever has news for the hero waits for that.</summary>
    public bool IsSpread;

    /// <summary>None outside of the chart.</summary>
    public static new CurrentLocation? Instance => OpenMap.Instance as CurrentLocation;

    /// <summary>The hero has been out with it.</summary>
    public static bool IsKnown => PlayerPrefsExtend.HasKey(PointKey);

    public static string StoredName
    {
        get => PlayerPrefsExtend.GetString(NameKey) is { Length: > 0 } name ? name : AtHome;
        set => PlayerPrefsExtend.SetString(NameKey, value);
    }

    public FindWayToLocation? CurLocation { get; private set; }

    /// <summary>Where the place lies on the sheet.</summary>
    public Vector3 local { get; private set; }

    public override BaseLocation? Destination => Journey;

    /// <summary>The place that he is on his way to.</summary>
    public FindWayToLocation? Journey { get; private set; }

    public override BaseLocation? GetCurrentLocation() => Journey == null ? CurLocation : null;

    /// <summary>Whether the hero is at the place with that id, or on his way there. Works in every scene.</summary>
    public static bool HasHero(string nameID) => StoredName == nameID || FindWayToLocation.StoredTarget == nameID;

    /// <summary>The hero is in the house, wherever the chart had him last.</summary>
    public static void SetOutFromHome()
    {
        StoredName = AtHome;
        FindWayToLocation.Forget();
        GameManager.Instance!.LoadScene(nameof(SceneName.MapTest2D));
    }

    /// <summary>From home the hero goes on with the printed map, which has him there too.</summary>
    public static void ChangeToPrintedMap()
    {
        ForgetWayBack();
        GameManager.Instance!.LoadScene(nameof(SceneName.MapScene));
    }

    /// <summary>The hero has arrived there.</summary>
    public void SetLocationToMain(FindWayToLocation location)
    {
        Journey = null;
        Mark(location);
    }

    internal void Leave(FindWayToLocation target)
    {
        Journey = target;
        CurLocation?.ShowHero(false);
        NameOfDest.Text = Translations.Fill(Translations.Format("Round/OnTheWay"), ("place", target.configuration.Title));
        TellCurrentLocation(null);
    }

    /// <summary>When the chart is the first scene, the game state and the journal are read during its first frame.</summary>
    protected override void Started() => StartRoutine(InitNextFrame());

    private IEnumerator<Wait> InitNextFrame()
    {
        yield return Wait.Frame;
        if (GameManager.Instance == null) yield break;
        World.Find<LocationArrowBehaviour>()?.Init();
        var all = World.FindObject(Wrapper)!.GetAllInChildren<FindWayToLocation>();
        FindWayToLocation.SendLocationNeirbNameToGM();
        Mark(all.Find(place => place.IsActive && place.nameID == StoredName) ?? Home);
        GlobalMapCameraController.LookAt(CurLocation!.Position);
        if (all.Find(place => place.IsActive && place.nameID == FindWayToLocation.StoredTarget) is { } awaited) awaited.Resume();
        else FindWayToLocation.Forget(); // it has gone meanwhile, or the record is damaged
        Unfold();
    }

    private void Mark(FindWayToLocation location)
    {
        CurLocation?.ShowHero(false);
        CurLocation = location;
        local = location.Object.LocalPosition;
        PlayerPrefsX.SetVector3(PointKey, local);
        location.ShowHero(true);
        NameOfDest.Text = location.configuration.Title;
        TellCurrentLocation(location);
        EventManager.TriggerEvent(MarkedEvent);
    }
}
