namespace Tavrel.Content.Tests.Playing;

/// <summary>Journeys over the map.</summary>
internal sealed partial class Playthrough
{
    public GlobalMap.GlobalMap Map => GlobalMap.GlobalMap.Instance ?? throw new InvalidOperationException($"{Here} is not the map.");

    /// <summary>The one that lies open, the chart of the round included.</summary>
    public OpenMap OpenMap => OpenMap.Instance ?? throw new InvalidOperationException($"{Here} is no map.");

    public static bool MayRun => GameManager.Instance!.EnergyInt >= -int.Parse(MapStatus.Instance!.LocationWindow.RunBtnEnergy.Text);

    /// <summary>Out to the map, on to the place of that name at a run, and in. He walks when he is out of energy.</summary>
    /// <param name="onTheMap">Deals with whatever has come up during the journey, which may have closed the card.</param>
    /// <param name="way">Chooses at the open card how he goes, as for <see cref="Journey"/>.</param>
    public void Travel(string place, string scene, Action? onTheMap = null, Func<string>? way = null)
    {
        if (Here != "MapScene") Leave("Exit to MapScene", "MapScene");
        ReadCard(place, onTheMap);
        if (!Sees("Card/Enter")) Journey(way?.Invoke() ?? (MayRun ? "Run" : "Walk"));
        GoIn(place, scene, onTheMap);
    }

    /// <summary>Into the place on the map where he has arrived, unless he is on his way in.</summary>
    public void GoIn(string place, string scene, Action? onTheMap = null)
    {
        onTheMap?.Invoke();
        if (Here == "MapScene" && LocationLoader.Instance is not { IsWorked: true })
        {
            if (onTheMap != null && !Sees("Card/Enter")) ReadCard(place, onTheMap);
            Click("Card/Enter");
        }
        Arrive(scene);
    }

    /// <summary>The same, to whichever place on the map has that scene.</summary>
    public void Travel(SceneName scene)
    {
        if (Here != "MapScene") Leave("Exit to MapScene", "MapScene");
        var place = Map.AllLocations.Find(place => place.GetConfiguration.sceneToLoad == scene);
        Assert.True(place != null, $"{scene} is not on the map.");
        Travel(Translations.Format(place.GetConfiguration.NameTerm), GameManager.Scenes[scene]);
    }

    /// <summary>Brings the place of that name into view and clicks on it.</summary>
    /// <param name="onTheMap">Deals with a conversation that comes in between.</param>
    public void ReadCard(string place, Action? onTheMap = null)
    {
        var location = OpenMap.AllLocations.Find(location => location.GetConfiguration.Title == place);
        Assert.True(location != null, $"{place} is not on the map.");
        string marker = OpenMap.GlobalMapMarkers.GetMarker(location).Object.Name;
        bool IsInterrupted() => onTheMap != null && (QuestWindows.IsAnyVisible || OfferController.Instance is { CountActivePopup: > 0 });
        do
        {
            if (IsInterrupted()) onTheMap!();
            Wait(0.1f); // the map chooses its view as it opens
            OpenMap.GlobalMapCameraController.LookAt(location.Position);
            Step();
            Until(() => IsInterrupted() || Sees(marker), 5);
            if (IsInterrupted()) continue;
            Click(marker);
            Until(() => IsInterrupted()
                || MapStatus.Instance!.LocationWindow is { canvasGroup.Opacity: 1 } card && card.selectedLocationData == location, 2);
        } while (IsInterrupted());
    }

    /// <summary>Closes what the chart of the round says when it is opened.</summary>
    public void ReadNews()
    {
        Wait(2); // until the sheet is open
        if (Sees("NewPlace(Clone)/Later")) Click("NewPlace(Clone)/Later");
        Wait(0.5f);
    }

    /// <summary>Sets out from the open card, and waits until he has arrived.</summary>
    /// <param name="way">"Walk", "Run" or "Drive".</param>
    public void Journey(string way)
    {
        Click("Card/" + way);
        Assert.True(OpenMap.Destination != null, $"He could not set out by \"{way}\".");
        Until(() => OpenMap.Destination == null, 3600);
    }
}
