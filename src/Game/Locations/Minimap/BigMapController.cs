using Tavrel.Game.Crafting;
using Tavrel.Game.Hero;
using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Tavrel.Game.Locations;

/// <summary>Opens the map of the whole place, and closes it again. The game goes on meanwhile.</summary>
public sealed class BigMapController : Component
{
    /// <summary>The tasks that give the maps their signal.</summary>
    private static readonly string[] signals = [nameof(QuestID.BadSignal1Isle), "BadSignal"];

    public SceneObject fullMap = null!;

    /// <summary>Says why there is no ground on the sheet.</summary>
    public SceneObject noSignalLabel = null!;
    public MapView view = null!;

    /// <summary>Says what a click on the ground does.</summary>
    public SceneObject foot = null!;

    /// <summary>Below that: the task that mends it, and what is next in it.</summary>
    public Label whatItTakes = null!;

    private bool isPrinted;
    private Vector3? goal;
    private bool isClicked;

    public void BigMapShow()
    {
        view.Object.SetActive(view.map.HasSignal);
        foot.SetActive(view.map.HasSignal);
        noSignalLabel.SetActive(view.map is not { HasSignal: true, ShowsGround: true });
        whatItTakes.Text = Remedy;
        NameBoxes();
        fullMap.SetActive(true);
    }

    public void BigMapHide()
    {
        isClicked = false;
        fullMap.SetActive(false);
    }

    /// <summary>A click on a sign, or on open ground: he sets out for that.</summary>
    public void Click() => isClicked = true;

    private void GoToPointed()
    {
        if (!isClicked || view.PointedFrom != Controls.Pointer) return; // the sheet is painted a few times a second
        isClicked = false;
        if ((view.Halt ?? view.PointedGoal.OrNone()?.Position ?? view.PointedGround) is not { } place) return;
        goal = place; // he listens once the map is put away, and a find that is open below it
        BigMapHide();
        InventoryWindow.Instance?.Hide();
    }

    /// <summary>Whoever walks on puts it away, as he does the bag.</summary>
    protected override void Frame()
    {
        if (!isPrinted && view.map.IsPlaceComplete) PrintAhead();
        GoToPointed();
        if (goal is { } place && !Controls.IsInWindow)
        {
            PlayerMainCharacterController.Instance?.GoAllTheWayTo(place);
            goal = null;
        }
        if (fullMap.IsActive && InterfaceSystem.Current.Focus.TopWindow == fullMap && LeavesWindows.IsStepping && !LeavesWindows.MovesFocus) BigMapHide();
    }

    /// <summary>The sheet is printed while the place is still behind the loading screen, not when somebody opens it.</summary>
    private void PrintAhead()
    {
        isPrinted = true;
        bool isOpen = false;
        var sheet = new WeakReference<SceneObject>(fullMap); // the place may be left before its turn comes
        InterfaceSystem.Current.Prewarm(isShown =>
        {
            if (!sheet.TryGetTarget(out var map) || map.OrNone() is null) return;
            if (isShown) isOpen = map.IsActiveSelf;
            if (!isOpen) map.SetActive(isShown);
        });
    }

    private static string Remedy
    {
        get
        {
            var task = QuestJournal.Instance?.ActiveQuests.FirstOrDefault(static quest => Array.IndexOf(signals, quest.Id) >= 0 && !QuestUtilities.IsOnTheOtherIsland(quest));
            return task == null ? "" : Translations.Fill(Translations.Format("Hud/MendsTheSignal"), ("quest", task.Title), ("task", TrackQuestHUDController.GetNextTask(task) ?? ""));
        }
    }

    /// <summary>As the windows call them that tell where something lies.</summary>
    private static void NameBoxes()
    {
        foreach (var box in HomeStock.Boxes) box.Object.Get<MapMarker>()?.Caption = HomeStock.NameOf(box);
    }
}
