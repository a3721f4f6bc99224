/*
 * Sends the hero from an Observer to four dish points and a crashed drone, which he repairs and
 * sees fly off. The quest's steps take their places from DroneAndDishes, whose Register also
 * builds the objects there, so a step and its object cannot drift apart. The two classes also meet
 * in names: the RadarPoint names and DroneName have to read the same on both sides. Progress is
 * kept in the State counter, which rises from 1 to 4 as the steps are done.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Quests.DroneAndDishes;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>An Observer may not ask for help, so he sighs. His drone is traced, mended, and leaves without a word.</summary>
internal sealed class AndYetItFlies() : QuestStory(AndNeverthelessItExistsController.Id)
{
    private const string State = "State";

    protected override void Write()
    {
        StartsInStory(order: 430, level: 19, after: "Main_LarsonObsessiveIdea", chapter: "06");
        // The 4 matches the highest value set below: 1 after the first talk, 2 as the repair
        // starts, 3 as it ends, 4 after the take-off.
        Definition.Counters.Add(new(State, 4));

        Go("Location", SceneName.Abandoned_observer_station);
        var observer = Person(Observer, At("Observer"));
        Talk("ObserverSpawn", observer).OnDone(new SetCounterQuestAction(State, 1));
        // Indexes count from 0 and names from 1: Dishes[0] gives "RadarScan 1", which waits for
        // RadarPoint_1 and then switches that object off.
        Together([.. Dishes.Select((at, index) => (Action)(() => Go($"RadarScan {index + 1}", At(at.X, at.Y))
            .Until($"Reached:RadarPoint_{index + 1}").OnDone(new SetActiveQuestAction($"RadarPoint_{index + 1}", false))))]);
        Go("FindDrone", At(Crash.X, Crash.Y)).ThenSends($"{Id}:Screwdriver")
            .With(Guarded("Finders", At(Crash.X, Crash.Y), (Breed.Guard, 25, -3.4f, 300), (Breed.Runner, 24.6f, 0.6f, 240)));
        Rummage("Screwdriver", Trash_Screwdriver, neededAt: At(Crash.X, Crash.Y)).ThenSends("MaterialsFound");

        ItemSet[] parts = [Resources_Battery, (Resources_Wiring, 2)];
        // The drone is looked up by name through a callback, because Register's set makes it and
        // this step does not.
        Repair("RepairDrone", Machine("Drone", At(Crash.X, Crash.Y), _ => World.FindObject(DroneName)), parts)
            .From(Box("Spares", Containers.ToolChest, At(-24, 1), parts))
            .OnStart(new SetCounterQuestAction(State, 2)).Sends("DroneFounded").OnDone(new SetCounterQuestAction(State, 3));
        // Six seconds is also the length of the "fly" clip, so change both together.
        Pause("TakeOff", seconds: 6).ThenSends("EnableRadar").OnDone(new SetCounterQuestAction(State, 4));
        Talk("Thanks", observer);

        Reward(experience: 1900, gold: 10, Resources_ObserversLens);
        Script<AndNeverthelessItExistsController>((_, _) => { });
    }
}

/// <summary>The set that the quest's controller loads.</summary>
[ContentModule]
internal static class DroneAndDishes
{
    public const string DroneName = "Observer's drone";

    /// <summary>
    /// The order is binding, since the index gives each point its number, and Register reads
    /// indexes 0 to 3. Y is the ground's Z.
    /// </summary>
    public static readonly Vector2[] Dishes = [new(-17.8f, -27.6f), new(-32.4f, 26.4f), new(24.2f, 26.4f), new(29.8f, -23.2f)];
    public static readonly Vector2 Crash = new(23, -1.6f);

    private static readonly StateMachine flight = new()
    {
        States =
        [
            new("Broken", null),
            new("RepairedDroneFly 1", new()
            {
                Name = "fly", Seconds = 6, Moves = (drone, t) =>
                {
                    // Zero up to t = 0.5, then rising to 1 at t = 1. It is squared below, so the
                    // drone leaves slowly at first: at t = 0.75 the body is at (-7.5, 9.1, 5).
                    float away = MathF.Max(0, t - 0.5f) * 2;
                    drone.Child("Body")!.LocalPosition = new(-30 * away * away, 1.6f * MathF.Min(1, t * 4) + 30 * away * away, 20 * away * away);
                    // The roll starts at the 24 degrees that Register gives the broken body, so
                    // the clip begins without a jump, and is level by t = 1/6.
                    drone.Child("Body")!.LocalAngles = new(0, 150 * MathF.Min(1, t * 3), 24 * MathF.Max(0, 1 - t * 6));
                },
            }),
        ],
    };

    public static void Register() => Catalogue.Add(AndNeverthelessItExistsController.Objects, () =>
    {
        var set = new SceneObject("Drone and dishes");
        var drone = new SceneObject(DroneName, set) { LocalPosition = new(Crash.X, 0, Crash.Y) };
        set.Stand(QuestProps.Furrow, drone.LocalPosition, 60);
        drone.Part("Body", QuestProps.Drone).LocalAngles = new(0, 0, 24);
        drone.Add<Animator>(animator => animator.Controller = flight);
        drone.ToRepair(AndNeverthelessItExistsController.Id, "Thing/ObserversDrone", RepairOptions.Set7, Resources_ObserversLens)
            .Need<RepairObject>().CanInteract = false;
        drone.Add<DroneHunt2OnApplyInteraction>();
        return set.Add<AndNeverthelessItExistsView>(view =>
        {
            view.RadarPoint_1 = Point(0);
            view.RadarPoint_2 = Point(1);
            view.RadarPoint_3 = Point(2);
            view.RadarPoint_4 = Point(3);
            view.Drone = drone;
            view.BrokenDrone = set.Stand(QuestProps.DroneParts, new(Crash.X - 1.4f, 0, Crash.Y - 1)).Off();
        }).Object;

        // A point stays until its step is done, since the hero may pass it before he has met the Observer.
        SceneObject Point(int index)
        {
            var point = new SceneObject($"RadarPoint_{index + 1}", set) { LocalPosition = new(Dishes[index].X, 0, Dishes[index].Y) };
            point.Part("Aerial", QuestProps.Aerial);
            return point.Volume(2.5f).Add<AndNeverthelessItExists_RadarPoint>(report => report.DontHide = true).Object;
        }
    });
}
