using Tavrel.Game.Core;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;
using Tavrel.Game.Tutorial;

namespace GlobalMap;

/// <summary>
/// Moves the map and chooses places. The mouse drags, zooms and chooses what it points at. The stick and the walking keys move it and choose the place
/// nearest to the middle. The arrows step to the next place that way, and two keys go through all places in turn.
/// </summary>
public sealed class MapControls : Component, IDragSource, IWheelTarget, IClickTarget
{
    /// <summary>How fast keys and stick move the map, in units of the canvas a second.</summary>
    private const float PanSpeed = 1100;

    /// <summary>The factor of one notch of the wheel.</summary>
    private const float ZoomStep = 1.15f;

    /// <summary>For a place that somebody points out, before the first word and after the last.</summary>
    private const float SecondsToFind = 0.3f, SecondsToSee = 2;

    /// <summary>How many notches a held key makes in a second.</summary>
    private const float ZoomSpeed = 7;

    /// <summary>From this level on, which the first journey brings, a place that is marked with the story says enough.</summary>
    public const int LevelOfTravellers = 3;

    /// <summary>How far the name and signs of a place reach around its button, in units of the canvas.</summary>
    private const float AroundAPlace = 32;

    private static readonly (Key Key, Vector3 Way)[] steps =
        [(Key.Left, -Vector3.UnitX), (Key.Right, Vector3.UnitX), (Key.Up, Vector3.UnitZ), (Key.Down, -Vector3.UnitZ)];

    private BaseLocation? pointedAt, stoodAt;

    /// <summary>Until the player has chosen a place himself, the keys act on the one that he is advised to go to.</summary>
    private bool hasChosen;

    /// <summary>Whether the hero has travelled since the map was opened. If not, he has just come out of a place.</summary>
    private bool hasTravelled;

    /// <summary>Whether somebody speaks to the hero, or has just finished.</summary>
    private bool isSpokenTo;

    /// <summary>Where the pointer lay in the last frame.</summary>
    private Vector2 restedAt;

    private static OpenMap Map => OpenMap.Instance!;
    private static GlobalMapCameraController Camera => Map.GlobalMapCameraController;
    private static MapStatus Hud => MapStatus.Instance!;

    /// <summary>Finds the place where the player's task goes on: whoever has come out of another one means to go there.</summary>
    public Func<BaseLocation?> FindGoal = static () => null;

    /// <summary>The place that the keys act on.</summary>
    public BaseLocation? Chosen
    {
        get => field is { IsActive: true } ? field : Map.GetCurrentLocation();
        private set
        {
            if (field == value) return;
            if (field != null) Map.GlobalMapMarkers.GetMarker(field).button.IsSelected = false;
            field = value;
            if (value != null) Map.GlobalMapMarkers.GetMarker(value).button.IsSelected = true;
        }
    }

    /// <summary>The place to which a hint tells the player to go.</summary>
    private static BaseLocation? Advised =>
        TutorialHint.Current is { Control: var name } ? Map.AllLocations.Find(place => place.GetConfiguration.name == name) : null;

    public void DragBegan(PointerEvent pointer) { }
    public void Dragged(PointerEvent pointer) => Camera.Pull(pointer.Delta / Object.Area().Canvas!.Factor);
    public void DragEnded(PointerEvent pointer) { }

    public void WheelTurned(PointerEvent pointer) =>
        Camera.ZoomSoftly(MathF.Pow(ZoomStep, pointer.Wheel), Object.Area().Canvas!.FromScreenCentered(pointer.Position));

    /// <summary>A click beside a place, such as on its name, is for that place. One on the bare paper puts the card away.</summary>
    public void PointerClicked(PointerEvent pointer)
    {
        if (NextTo(pointer.Position) is { } marker) marker.Open();
        else Hud.LocationWindow.OnClose();
    }

    private static LocationMarker? NextTo(Vector2 pointer) => Map.AllLocations.Select(Map.GlobalMapMarkers.GetMarker)
        .Where(marker => marker.Object.IsActive && marker.button.Area.IsNear(pointer, AroundAPlace))
        .MinBy(marker => Vector2.Distance(marker.button.Area.ToScreen(marker.button.Area.Size / 2), pointer));

    protected override void Frame()
    {
        if (!Map.IsInit || LocationLoader.Instance is { IsShown: true }) return;
        var pointed = PointedAt(); // also under a window, in which the pointer moves for something else
        var top = InterfaceSystem.Current.Focus.TopWindow;
        isSpokenTo |= QuestWindows.IsTalk;
        if (top != null && top != Hud.LocationWindow.Object) return;
        if (isSpokenTo && !QuestWindows.IsAnyVisible)
        {
            isSpokenTo = false;
            ShowTheWay();
        }
        var here = Map.GetCurrentLocation();
        hasTravelled |= here == null;
        if (here != null && here != stoodAt)
        {
            stoodAt = here;
            hasChosen = false; // whoever has arrived means the place that he came for
        }
        var meant = Hud.LocationWindow.selectedLocationData ?? pointed;
        hasChosen |= meant != null;
        Chosen = meant ?? (hasChosen ? Chosen : Advised ?? (hasTravelled ? null : FindGoal()) ?? here);
        int turn = Count(Controls.WasPressed(GameKeys.NextPlace), Controls.WasPressed(GameKeys.PreviousPlace));
        if (turn != 0) Choose(InTurn(turn));
        int zoom = Count(Controls.IsHeld(GameKeys.ZoomIn), Controls.IsHeld(GameKeys.ZoomOut));
        if (zoom != 0) Camera.ZoomBy(MathF.Pow(ZoomStep, zoom * ZoomSpeed * GameTime.RealDelta));
        if (top == null) Steer();

        static int Count(bool up, bool down) => (up ? 1 : 0) - (down ? 1 : 0);
    }

    protected override void Started() => restedAt = Controls.Pointer;

    /// <summary>
    /// Whoever comes out with a task elsewhere finds the card of that place open, which also tells him that his bag is full. Whoever is still learning to
    /// read the map opens it himself. Words that came in between put it off until they are over.
    /// </summary>
    public void ShowTheWay()
    {
        if (Map.GetCurrentLocation() == null || hasTravelled || Advised != null || GameManager.Instance!.LVL < LevelOfTravellers) return;
        if (!MapStatus.IsCovered && !Hud.MapUiActive && FindGoal() is { } goal) Map.GlobalMapMarkers.GetMarker(goal).Open();
    }

    /// <summary>Turns the map to a place of which somebody speaks, and then back, unless the player has moved it himself.</summary>
    public void PointOut(BaseLocation place) => StartRoutine(Visit(place.Position));

    private static IEnumerator<Wait> Visit(Vector3 place)
    {
        yield return Wait.RealSeconds(SecondsToFind); // where the hero is, if the map has only just opened
        var before = Camera.Focus;
        Camera.MoveSmoothlyCameraToPosition(place);
        while (Camera.IsGliding) yield return Wait.Frame;
        var seen = Camera.Focus;
        yield return Wait.RealSeconds(SecondsToSee);
        while (QuestWindows.IsAnyVisible) yield return Wait.Frame;
        if (Camera.Focus == seen && !Camera.IsGliding) Camera.MoveSmoothlyCameraToPosition(before);
    }

    /// <summary>The place that the pointer has just come to. One that has come under the pointer, as when a card closes, isn't meant.</summary>
    private BaseLocation? PointedAt()
    {
        var place = Map.AllLocations.Find(static place => Map.GlobalMapMarkers.GetMarker(place).button.IsHovered);
        bool hasComeToIt = place != pointedAt && Controls.Pointer != restedAt;
        pointedAt = place;
        restedAt = Controls.Pointer;
        return hasComeToIt ? place : null;
    }

    private void Steer()
    {
        bool isStepping = false;
        foreach (var (key, way) in steps)
        {
            if (Controls.WasPressed(key)) Choose(Towards(way));
            isStepping |= Controls.IsHeld(key);
        }
        var lean = new Vector2(Controls.Axis("Horizontal"), Controls.Axis("Vertical"));
        if (!isStepping && lean.Length() > .2f)
        {
            Camera.Pull(lean * (-PanSpeed * GameTime.RealDelta));
            hasChosen = true;
            Chosen = Map.AllLocations.MinBy(static place => Vector3.Distance(place.Position, Camera.Focus));
        }
        if (!Controls.WasPressed(GameKeys.Interact) && !Controls.WasPressed(Key.Enter) || PausesThePlayer.SecondsSince < PageTurns.SecondsToNotice || Chosen is not { } place) return;
        Map.GlobalMapMarkers.GetMarker(place).Open();
    }

    public void Choose(BaseLocation? place)
    {
        if (place == null) return;
        hasChosen = true;
        Chosen = place;
        Camera.MoveSmoothlyCameraToPosition(place.Position);
        if (Hud.MapUiActive) Hud.SwitchInfoTo(place);
    }

    /// <summary>In the order of their distance from the hero's place.</summary>
    private BaseLocation InTurn(int turn)
    {
        var from = Map.GetCurrentLocation()?.Position ?? Map.Destination!.Position;
        var all = Map.AllLocations.OrderBy(place => Vector3.Distance(place.Position, from)).ToList();
        return all[(Math.Max(0, all.IndexOf(Chosen!)) + turn + all.Count) % all.Count];
    }

    /// <summary>The nearest that lies that way; what lies aside counts as further.</summary>
    private BaseLocation? Towards(Vector3 way)
    {
        var from = Chosen?.Position ?? Camera.Focus;
        return Map.AllLocations.Where(place => Vector3.Dot(place.Position - from, way) > 1)
            .MinBy(place => Vector3.Dot(place.Position - from, way) + 2 * Vector3.Cross(place.Position - from, way).Length());
    }
}
