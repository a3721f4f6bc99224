using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.WorldMap;

namespace Tavrel.Game.Quests;

/// <summary>Whether Johnny lies at the home pier. The boat that has just brought the hero there has him on board anyway.</summary>
public sealed class JohnnyForkBoat2WayController : Component
{
    private const string NextVisit = "JohnnyBoat2WayNextVisit";
    private const int DaysBetweenVisits = 2;

    public string questID_RiftGuardian = "Main_RiftGuardian", questID_Optional1 = "Optional_InventoryControl",
        questID_Optional2 = "Optional_TopOfEvolution";
    public int minLVLBegin = 24;
    public SceneObject[] objectsOn = [];

    protected override void Started()
    {
        if (GameManager.Instance is not { } game || game.LVL < minLVLBegin) return;
        int trips = PlayerPrefsExtend.GetInt(JohnnyFork2WayObject.Travel);
        PlayerPrefsExtend.SetInt(JohnnyFork2WayObject.Travel, Math.Clamp(trips, 0, JohnnyFork2WayObject.MaxCountTravel));
        bool visits = BridgeManager.IsRepaired && IsVisitDay();
        if (QuestJournal.Instance == null || game.travelTransport == Transport.JohnysBoat) return;

        bool isFerryman = QuestUtilities.IsQuestActive(JohnnyFork2WayObject.FerryQuest);
        bool isAtTheRift = QuestUtilities.IsQuestActive(questID_RiftGuardian)
            && (QuestUtilities.IsQuestActive(questID_Optional1) || QuestUtilities.IsQuestActive(questID_Optional2));
        bool isTheOnlyWay = QuestUtilities.IsQuestSuccessful(questID_RiftGuardian) && !BridgeManager.IsRepaired;
        if (trips > 0 || isFerryman || isAtTheRift || isTheOnlyWay || visits && BoatController.Level == 0)
            foreach (var thing in objectsOn) thing.SetActive(true);
    }

    /// <summary>Every other day, counted from the first time that he finds the bridge mended.</summary>
    private static bool IsVisitDay()
    {
        long next = PlayerPrefsExtend.GetDate(NextVisit), now = GameManager.CurrentDate;
        if (next != 0 && now < next) return false;
        PlayerPrefsExtend.SetDate(NextVisit, now + DaysBetweenVisits * 86400);
        return next != 0;
    }
}

/// <summary>Johnny lies in the bay while the hero has no other way home, or trips left. Whom he has brought himself finds him in that boat.</summary>
public sealed class JohnnyBoad2WayController2Isle : Component, IQuestListener
{
    /// <summary>The key of his boat's template.</summary>
    public string template = "";
    public SceneObject pointSpawn = null!;

    public void Heard(QuestMessage message)
    {
        if (GameManager.Instance?.travelTransport == Transport.JohnysBoat) return;
        if (!BridgeManager.IsRepaired || PlayerPrefsExtend.GetInt(JohnnyFork2WayObject.Travel) > 0)
            Catalogue.Template(template)?.Copy(pointSpawn.Position, pointSpawn.Rotation);
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, "LocationManagerLoaded", nameof(SceneName.Second_Isle_Smugglers_bay));

    protected override void SwitchedOff() => QuestBus.Leave(this);
}

/// <summary>Something lies in Johnny's berth once nobody expects him there any more.</summary>
public sealed class BoatObstacleController : QuestScript
{
    public SceneObject? Obstacle;

    protected override void Describe() => AtStart.If(() => BridgeManager.IsRepaired && PlayerPrefsExtend.GetInt(JohnnyFork2WayObject.Travel) == 0
        && GameManager.Instance?.travelTransport != Transport.JohnysBoat).Show(Obstacle);
}
