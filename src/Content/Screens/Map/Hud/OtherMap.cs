using Tavrel.Game.Round;

namespace Tavrel.Content.Screens;

/// <summary>
/// The button that changes between the chart of the round and the printed map. Each has a place of its own for the hero, so he changes at home, where both
/// have him. On the chart it names the place of the player's task when only the printed map shows it.
/// </summary>
internal sealed class OtherMap : Component, IQuestListener
{
    private Button button = null!;

    private static bool IsOnChart => CurrentLocation.Instance != null;

    private static bool IsAtHome => OpenMap.Instance!.GetCurrentLocation()?.GetConfiguration.sceneToLoad == SceneName.Home;

    public static void PutButton(Row row)
    {
        row.Object.Add<OtherMap>().button = row.Put<Button>("OtherMap", button =>
        {
            button.TakesFocus = false;
            button.WhyNot = "WhyNot/OnlyAtHome";
            button.Clicked = Change;
        });
    }

    public void Heard(QuestMessage message) => Label();

    protected override void SwitchedOn()
    {
        QuestBus.Listen(this, QuestMessages.StateChanged);
        QuestBus.Listen(this, QuestMessages.Deleted);
    }

    protected override void Started()
    {
        Label();
        Every(.2f, Look, first: 0);
    }

    protected override void SwitchedOff() => QuestBus.Leave(this);

    private static void Change()
    {
        if (!IsOnChart) CurrentLocation.SetOutFromHome();
        else CurrentLocation.ChangeToPrintedMap();
    }

    private void Look()
    {
        if (IsOnChart) button.IsUsable = IsAtHome;
        else button.Object.SetActive(CurrentLocation.IsKnown && IsAtHome);
    }

    private void Label()
    {
        string? place = IsOnChart ? PlaceOfTask() : null;
        button.Kind = place != null ? ButtonKind.Main : ButtonKind.Plain;
        button.Icon = place != null ? QuestUtilities.MainIcon : "map";
        if (place != null) button.Text = Translations.Fill(Translations.Format("Round/TaskOnIslandMap"), ("place", place));
        else button.Term = IsOnChart ? "Round/IslandMap" : "Round/Open";
    }

    private static string? PlaceOfTask()
    {
        var all = Chart.Spots.Select(static spot => (Spot: spot, Tasks: MapTask.In(spot.Scene))).Where(static spot => spot.Tasks.Count > 0).ToList();
        var goal = all.Find(static spot => spot.Tasks.Exists(static task => task.IsFollowed)).Spot ?? all.Find(static spot => spot.Tasks[0].IsOfStory).Spot;
        return goal == null || Array.Exists(Pin.All, pin => pin.Scene == goal.Scene) ? null : Translations.Format("Destinations_Name/" + goal.Key);
    }
}
