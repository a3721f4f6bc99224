namespace Tavrel.Content.Tutorial;

/// <summary>Rings on the world map round the place to which a step leads.</summary>
internal sealed class MapRings : Component
{
    private Func<bool> isLost = null!;

    /// <summary>
    /// What he died with waits for one visit, so it comes before any step. A step without a message for the map is one that he has strayed
    /// from, or has quit during.
    /// </summary>
    /// <param name="isLost">Whether he has been told that he lacks something for the step.</param>
    public void Show(GlobalMap.GlobalMap map, string place, string? message, Func<bool> isLost)
    {
        this.isLost = isLost;
        if (map.AllLocations.Find(static location => location.GetConfiguration.HoldsRemains) is { } fallen)
        {
            Ring(fallen.GetConfiguration.name, static _ => "Remains").SetActive(true);
            return;
        }
        if (message == null)
        {
            Ring(GameManager.ConvertToSceneName(place)).SetActive(true);
            return;
        }
        Object.Add<TutorialMapQuestController>(hints =>
        {
            hints.QuestMessage = "MapArrowActivated";
            hints.TutorialArrow = Ring(SceneName.Small_Cave_4_T1_CopyToQuest);
            hints.SecondQuestMessage = place == nameof(SceneName.Home) ? message : "";
            hints.HomeTutorialArrow = Ring(SceneName.Home);
            hints.ThirdQuestMessage = "PlaneArrowActivated";
            hints.PlaneTutorialArrow = Ring(SceneName.Event_FallPoint);
        });
        After(0.5f, () => QuestBus.Send(this, message));
    }

    private SceneObject Ring(SceneName scene) =>
        Ring(Atlas.Entry(scene).name, words => isLost() ? "Lost" : words, () => isLost() || GameManager.Instance!.LVL < GlobalMap.MapControls.LevelOfTravellers);

    /// <summary>Not over a place's card, which has hints of its own, in a window, where a page may have the place's name, or on a journey.</summary>
    private static SceneObject Ring(string place, Func<string, string> choose, Func<bool>? isNeeded = null) => TutorialScreen.Hint(null, () =>
    {
        if (isNeeded?.Invoke() == false) return [];
        bool isCardOpen = World.Find<UILocationPreview>() is { selectedLocationData: not null };
        if (isCardOpen || Controls.IsInWindow || GlobalMap.GlobalMap.Instance?.GetCurrentLocation() is not { } current) return [];
        return [TutorialScreen.Advice(place, choose(current.GetConfiguration.name == place ? "GoIn" : "SetOut"))];
    }).Object;
}
