/*
 * Tells a quest that a script starts and that turns on one question. The alert's two buttons send
 * the messages Id:ConditionYes and Id:ConditionNo, and each branch of Either waits for one of
 * them. Yes asks the JohnnyFork2WayObject in the world for its further quests and finishes with
 * "Loads", while No sets the quest to failed. Success calls EarnTrips. The two static methods
 * furnish the ends of the crossing, a boat at home and a berth in the bay, and both take the place
 * from site.JohnnysBerth().
 */
namespace Tavrel.Content.Quests;

/// <summary>Four signed dockets make a boat a ferry: then Johnny takes passengers between the pier at home and Smugglers' Bay.</summary>
internal sealed class JohnnysBoat() : QuestStory(JohnnyFork2WayObject.FerryQuest)
{
    public const int LeastLevel = 24;

    private const string Yes = "ConditionYes", No = "ConditionNo";

    protected override void Write()
    {
        StartsByScript(level: LeastLevel, after: TheTollQuest.QuestId);
        Definition.GiverId = JohnnyFork2WayObject.GiverId;
        In(SceneName.Home);
        var johnny = Resident(Ferryman.Seat);
        Definition.Nodes[0][QuestNodeState.True].Actions.Add(new AlertQuestAction([.. Lines(johnny.Name + "/Ask"), Button(Yes), Button(No)]));

        Either(
            () =>
            {
                Step(Yes, new Objective.Answer(johnny, Term(Yes + "/Answer"), []), On($"{Id}:{Yes}"))
                    .OnDone(new CallQuestAction(_ => World.Find<JohnnyFork2WayObject>()?.GiveAdditionalQuests()));
                Finish("Loads", JohnnyFork2WayObject.quests);
            },
            () => Step(No, new Objective.Wait(), On($"{Id}:{No}"))
                .OnDone(new CallQuestAction(quest => quest.SetState(QuestState.Failed))).Node.Objective = null);

        Reward(experience: 800, gold: 5);
        OnSuccess(new CallQuestAction(static _ => JohnnyFork2WayObject.EarnTrips()));
        Furnish(SceneName.Home, AtHome);
        Furnish(SceneName.Second_Isle_Smugglers_bay, InTheBay);
    }

    private static void AtHome(Site site)
    {
        var berth = site.JohnnysBerth();
        var boat = Boat.BuildJohnnys();
        (boat.LocalPosition, boat.LocalRotation) = (berth.Position, berth.Rotation);
        // Starts switched off; the controller below gets it as the sole entry in objectsOn.
        boat.SetActive(false);
        new SceneObject("Johnny's visits").Add<JohnnyForkBoat2WayController>(visits => visits.objectsOn = [boat]);
    }

    private static void InTheBay(Site site)
    {
        var berth = site.JohnnysBerth();
        new SceneObject("Johnny's berth").Add<JohnnyBoad2WayController2Isle>(ferry =>
        {
            ferry.template = Vehicles.JohnnysKey;
            ferry.pointSpawn = berth;
        });

        // Somebody has tied up a bathtub.
        var obstacle = new SceneObject("Johnny's berth is taken") { LocalPosition = berth.Position with { Y = Terrain.WaterLevel - 0.2f } };
        obstacle.Stand(Stock.Bathtub, default, 60);
        obstacle.Stand(Stock.Buoy, new(1.6f, 0, 0.4f), 0);
        obstacle.SetActive(false);
        new SceneObject("Berth three").Add<BoatObstacleController>(script => script.Obstacle = obstacle);
    }

    /// <summary>
    /// The message must be spelt just as in the On(...) of the steps in Write, or the press goes
    /// unheard. Any node but Yes gets the cross.
    /// </summary>
    private ButtonContent Button(string node) => new(Term(node + "/Answer"), node == Yes ? "check" : "cross", new MessageQuestAction($"{Id}:{node}"));
}
