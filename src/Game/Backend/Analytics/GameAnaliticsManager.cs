/*
 * Takes in events, either from direct calls through Instance or from quest messages, and passes
 * them to three platform services. Created registers the instance, SwitchedOn subscribes to the
 * messages, Heard turns them into events, and SwitchedOff unsubscribes. Progression, Social and
 * Attribution all end in Report, which makes its call inside Guarded, where an exception becomes a
 * log entry. Attribution first turns the values into culture-independent text, so 4.99 keeps its
 * point on every system.
 */
using System.Globalization;
using Tavrel.Game.Core;
using Parameter = (string Key, object? Value);

namespace Tavrel.Game.Backend;

/// <summary>
/// The one place through which the game reports events: <c>GameAnaliticsManager.Instance?.VisitLocation()</c>. It hands them to the platform's
/// services, and a few to the game's own server. A service that fails costs the caller nothing.
/// </summary>
public sealed partial class GameAnaliticsManager : Component, IQuestListener
{
    /// <summary>
    /// Sergeant and FallPoint serve as event names; Guardian is sent as a quest ID.
    /// </summary>
    private const string Sergeant = "CacheOfTheDeadSergeant", FallPoint = "FallPoint", Guardian = "RiftGuardian";

    private static readonly InstanceHolder<GameAnaliticsManager> only = new();

    /// <summary>Steps of two story lines, by the quest message that marks each.</summary>
    private static readonly Dictionary<string, (string Event, string Key, string Value)> storySteps = new()
    {
        ["MapArrowActivated"] = (Sergeant, "ArrivedTo", "Mape_To_KarstCave"),
        ["ArrivedToKarstCave"] = (Sergeant, "ArrivedTo", "KarstCave"),
        ["ChestSpawned"] = (Sergeant, "Chest", "Spawned"),
        ["ChestFound"] = (Sergeant, "Chest", "Found"),
        ["RickStaff_Opened"] = (Sergeant, "Chest", "Opened"),
        ["HomeArrowActivate"] = (Sergeant, "ArrivedTo", "Mape_From_KarstCave"),
        ["ArrivedHomeSergeant"] = (Sergeant, "ArrivedTo", "Home_From_KarstCave"),
        ["ArrivedToPlane"] = (FallPoint, "ArrivedTo", "FallPoint"),
        ["PlaneArrowActivated"] = (FallPoint, "ArrivedTo", "Mape_To_FallPoint"),
        ["Event_FallPoint_ChestIsOpened"] = (FallPoint, "Chest", "Opened"),
        ["FallPointMapAfterChest"] = (FallPoint, "ArrivedTo", "Mape_From_FallPoint"),
        ["ArrivedHomeFallPoint"] = (FallPoint, "ArrivedTo", "Home_From_FallPoint"),
    };

    public static GameAnaliticsManager? Instance => only.Value;

    /// <summary>Nothing is reported from a system set to Chinese.</summary>
    public static bool IsOffHere => PlatformServices.Device.Language.StartsWith("Chinese");

    public string location1 = "", furnitureItem = "";
    public int runPrice;
    public bool rickTask;

    /// <summary>
    /// Built anew at each use, so an event carries the place of that moment.
    /// </summary>
    private Parameter Location => ("Location", GetLocation());
    /// <summary>
    /// Without a GameManager the level counts as 1, so the event still has a number.
    /// </summary>
    private static Parameter Level => ("Level", GameManager.Instance?.LVL ?? 1);

    /// <summary>
    /// In the map scene location1 doesn't matter; elsewhere it is sent as last set, and is empty
    /// until then.
    /// </summary>
    public string GetLocation() => Scenes.Active.Name == "MapScene" ? "Map" : location1;

    public void Heard(QuestMessage message)
    {
        // The two guardian messages open and close a quest, and the others are looked up as story
        // steps. A name found in neither does nothing.
        if (message.Name == "StartQuestRiftGuardian") BrannocQuestStart(Guardian);
        else if (message.Name == "ActivateRevardForShepherd") BrannocQuestFinish(Guardian, "Complete");
        else if (storySteps.TryGetValue(message.Name, out var step)) EnyCustomEvent(step.Event, (step.Key, step.Value));
    }

    protected override void Created() => only.Keep(this);

    protected override void SwitchedOn()
    {
        // Must cover every message that Heard acts on. A new entry in storySteps is picked up by
        // itself, but a new branch in Heard needs its message added here.
        foreach (string message in (string[])["StartQuestRiftGuardian", "ActivateRevardForShepherd", .. storySteps.Keys])
            QuestBus.Listen(this, message);
    }

    protected override void Started()
    {
        PlayerPrefsExtend.SetDate("StartSessionTime", GameManager.CurrentDate);
        // Each start has its own guard, so that a failure of the first doesn't keep the second
        // from starting.
        Guarded(AnalyticsService.Progression, () => PlatformServices.Analytics.Start(AnalyticsService.Progression));
        Guarded(AnalyticsService.Social, () => PlatformServices.Analytics.Start(AnalyticsService.Social));
    }

    protected override void SwitchedOff() => QuestBus.Leave(this);

    /// <summary>
    /// Only what is thrown while the call runs is caught; parameter values are worked out before
    /// it, in the caller.
    /// </summary>
    internal static void Guarded(AnalyticsService service, Action call)
    {
        try
        {
            call();
        }
        catch (Exception error)
        {
            Log.Error($"The {service} service failed: {error.Message}");
        }
    }

    private static void Report(AnalyticsService service, string name, Parameter[] parameters) =>
        Guarded(service, () => PlatformServices.Analytics.Report(service, name, parameters));

    private static void Progression(string name, params Parameter[] parameters) => Report(AnalyticsService.Progression, name, parameters);

    private static void Social(string name, params Parameter[] parameters) => Report(AnalyticsService.Social, name, parameters);

    /// <summary>This service takes only texts.</summary>
    private static void Attribution(string name, params Parameter[] parameters) => Report(AnalyticsService.Attribution, name,
        [.. parameters.Select(entry => (entry.Key, (object?)Convert.ToString(entry.Value, CultureInfo.InvariantCulture)))]);

    /// <summary>To the progression service as it stands, and to the social one under that one's form of the names.</summary>
    private static void Both(string name, params Parameter[] parameters)
    {
        Progression(name, parameters);
        Social(SocialName(name), SocialKeys(parameters));
    }

    private static string SocialName(string name) => "fb_" + name.TrimEnd().ToLowerInvariant().Replace(' ', '_');

    /// <summary>
    /// Only the keys change; the values and their order stay.
    /// </summary>
    private static Parameter[] SocialKeys(params Parameter[] parameters) => [.. parameters.Select(entry => (SocialName(entry.Key), entry.Value))];
}
