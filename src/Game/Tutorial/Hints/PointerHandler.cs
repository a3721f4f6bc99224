using Tavrel.Game.Building;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Tutorial;

/// <summary>A point of a path. It tells the pointer when the hero has come, and is gone.</summary>
public sealed class GoalToPoint : Component
{
    public PointerHandler? pointerHandler;

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Tag != Traveller.Tag) return;
        pointerHandler.OrNone()?.OnPointTriggerEnter(this);
        Object.SetActive(false);
    }
}

/// <summary>An arrow at the hero's feet. It shows the way to its goal round walls and water, so it is right wherever he has strayed.</summary>
public sealed class PointerHandler : QuestScript
{
    private const string rickStaffID = "New_Main_CacheOfTheDeadSergeant", planeCrashID = "New_Main_08_FallPoint", redFlag = "Main_adv_RedFlag_1";
    private const float yUP = 0.15f, SecondsBetweenWays = 0.25f, Snap = 3, BeforeDoor = 0.3f, LeastLeg = 1, Swerve = 0.8f, Turning = 10, Detour = 2;

    /// <summary>Metres from a door within which a barred way is put down to that door.</summary>
    private const float HouseReach = 12;

    private readonly NavPath way = new(), toCorner = new(), beyondCorner = new();
    private GoalToPoint[] currentPath = [];
    private Vector3 corner, last;
    private float untilWay;

    public SceneObject sprite = null!;
    public GoalToPoint[] pathToQuestItem = [], pathToExit = [], pathToStakes = [], pathToKarstKave = [], pathToBox = [], pathToRick = [],
        pathToRickSergeantCache = [], pathToExitHospital = [], pathToRatHospital = [], pathToBandagesHospital = [], pathToMacheteHospital = [],
        pathToKadavrFight = [], pathToCreatingStakes = [], firstReachFence = [], secondReachFence = [], firstRoom = [], secondRoom = [],
        thirdRoom = [];

    public SceneObject? goal { get => field.OrNone(); private set; }

    /// <param name="point">None hides the arrow.</param>
    public void ToSwitchPointer(SceneObject? point)
    {
        goal = point;
        untilWay = 0;
        sprite.SetActive(point != null);
    }

    public void SetpointerOnPath(GoalToPoint[] path)
    {
        if (path.Length == 0) return;
        foreach (var point in path)
        {
            point.pointerHandler = this;
            point.Object.SetActive(true);
        }
        currentPath = path;
        ToSwitchPointer(path[0].Object);
    }

    public void OnPointTriggerEnter(GoalToPoint point)
    {
        int reached = Array.IndexOf(currentPath, point);
        if (reached < 0) return;
        ToSwitchPointer(currentPath.ElementAtOrDefault(reached + 1)?.Object);
        if (goal == null) currentPath = [];
    }

    public static bool IsActiveQuest(string questID) => Journal(questID).Active.Holds;

    public static QuestNodeState GetNodeState(string questID, string nodeID) => Journal(questID).Copy?.GetNode(nodeID)?.State ?? default;

    /// <summary>
    /// The doors of the house bar the way until the hero stands at them, so a way that is barred leads to the best one that he can get to.
    /// </summary>
    /// <returns>Where it leads.</returns>
    public static Vector3 FindWay(Vector3 from, Vector3 to, NavPath way)
    {
        var thing = to;
        if (NavQuery.Nearest(to, Snap, out var near)) to = near;
        NavQuery.Find(from, to, way);
        if (way.Status == NavPathStatus.Complete || way.Corners.Count == 0) return to;
        var barred = way.Corners[^1].Position;
        if (Beside(thing, from, way) is { } free && NavQuery.Find(from, free, way)) return free; // the nearest spot is behind it, where nobody gets

        // The nearest door may lead nowhere, as when something is built where its steps end. So one behind which the way goes on comes first.
        if ((FindDoor(from, to, barred, way, leadsOn: true) ?? FindDoor(from, to, barred, way, leadsOn: false)) is { } door) return door;
        NavQuery.Find(from, to, way);
        return to;
    }

    /// <summary>Whether nothing but a door of the house bars the way. It opens to whoever stands at it.</summary>
    public static bool IsBehindADoor(Vector3 from, Vector3 to, NavPath way)
    {
        if (NavQuery.Nearest(to, Snap, out var near)) to = near;
        NavQuery.Find(from, to, way);
        return way.Status != NavPathStatus.Complete && way.Corners.Count > 0 && FindDoor(from, to, way.Corners[^1].Position, way, leadsOn: true) != null;
    }

    /// <summary>Where he stands before the nearest door to which there is a way.</summary>
    private static Vector3? FindDoor(Vector3 from, Vector3 to, Vector3 barred, NavPath way, bool leadsOn)
    {
        var doors = World.FindAll<BuildingDoorController>()
            .FindAll(door => MathF.Min(Vector3.Distance(door.Position, to), Vector3.Distance(door.Position, barred)) <= HouseReach)
            .OrderBy(door => Vector3.Distance(from, door.Position) + Vector3.Distance(door.Position, to));
        foreach (var door in doors)
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            if (Before(door, side) is not { } spot) continue;
            if (leadsOn && (Before(door, -side) is not { } behind || !NavQuery.Find(behind, to, way))) continue;
            if (NavQuery.Find(from, spot, way)) return spot;
        }
        return null;
    }

    /// <summary>The nearest place at one of the thing's sides to which there is a way.</summary>
    private static Vector3? Beside(Vector3 thing, Vector3 from, NavPath way)
    {
        const float Away = 1, Near = 0.4f;
        (Vector3? spot, float shortest) = (null, float.MaxValue);
        for (int side = 0; side < 360; side += 90)
        {
            if (!NavQuery.Nearest(thing + Vector3.Transform(Vector3.UnitZ, Euler.Of(side)) * Away, Near, out var place) || !IsAtHand(thing, place)
                || !NavQuery.Find(from, place, way) || way.Length >= shortest) continue;
            (spot, shortest) = (place, way.Length);
        }
        return spot;
    }

    /// <summary>Whoever stands there reaches the thing, and no wall is between them.</summary>
    private static bool IsAtHand(Vector3 thing, Vector3 spot)
    {
        const float ArmsLength = 1.3f, HalfAThing = 0.75f, OverTables = 1.2f;
        float away = Vector3.Distance(spot, thing);
        return away < ArmsLength && !(PhysicsQuery.Ray(spot + Vector3.UnitY * OverTables, Vector3.Normalize(thing - spot), away, out var hit)
            && hit.Distance < away - HalfAThing);
    }

    private static Vector3? Before(BuildingDoorController door, int side) =>
        NavQuery.Nearest(door.Position + door.Object.Forward * (side * BeforeDoor), Snap, out var near) ? near : null;

    protected override void Describe()
    {
        AtStart.If(() => goal == null).Hide(sprite);
        AtStart.If(() => IsIn(SceneName.Event_FallPoint, planeCrashID) || IsIn(SceneName.Small_Cave_4_T1_CopyToQuest, rickStaffID))
            .Do(() => SetpointerOnPath(pathToQuestItem));

        (string Message, GoalToPoint[] Path)[] paths =
        [
            ("ToRoomTrigger", firstRoom), ("ToKadavrTriggerExit", secondRoom), ("ToNoteExit", thirdRoom), ("FirstReachFence", firstReachFence),
            ("SecondReachFence", secondReachFence), ("YourDefense_Spawn", pathToStakes), ("YourDefense_SpawnSecondForStakes", pathToStakes),
            ("pathToCreatingStakes", pathToCreatingStakes), ("YourDefense_ComeToRick", pathToRick), ("SearchTheLootBoxAtHome", pathToBox),
            ("RickSergeantCache", pathToRickSergeantCache), ("RickStaffMove", pathToKarstKave), ("RickStaff", pathToExit),
            ("FallPointMoveTo", pathToExit), ("FirstPointerArrow", pathToRatHospital), ("GotToChestArrow", pathToBandagesHospital),
            ("UseTutorialBandages", pathToMacheteHospital), ("MacheteShouldBeFound", pathToMacheteHospital),
            ("MacheteBoxLooted", pathToKadavrFight), ("PathToExitHospital", pathToExitHospital),
        ];
        foreach (var (message, path) in paths) On(message).Do(() => SetpointerOnPath(path));
        On("ToKadavrTriggerInRoom").Do(() => ToSwitchPointer(null));
        On("RickStaff").Do(() => TutorialManager.Instance?.Object.SetActive(false));
        On("MainQuest_FallPoint_Spawn").If(Journal(planeCrashID).Active).Do(() => SetpointerOnPath(pathToExit));
        On("WithSurvivor", "Talked").If(Journal(redFlag).Active).Do(() => SetpointerOnPath(pathToExit));

        var isSaved = new QuestTest(() => GetNodeState(redFlag, "Save survivor") == QuestNodeState.True);
        On("Location", "LevelJungleEasy").If(Journal(redFlag).Active & !isSaved).Do(() => SetpointerOnPath(pathToQuestItem));
        On("Location", "LevelJungleEasy").If(Journal(redFlag).Active & isSaved & !Journal(redFlag).Past("LocationCave"))
            .Do(() => SetpointerOnPath(pathToExit));
    }

    protected override void LateFrame()
    {
        if (goal is not { } point || PlayerMainCharacterController.Instance is not { } hero) return;
        sprite.SetActive(!QuestWindows.IsAnyVisible);
        bool isNew = untilWay == 0;
        if ((untilWay -= GameTime.Delta) <= 0)
        {
            untilWay = SecondsBetweenWays;
            var next = NextCorner(hero.Position, point.Position, out var end);
            if (isNew || Vector3.Distance(end, last) > LeastLeg || !IsAsGood(corner, hero.Position, next, end)) corner = next;
            last = end;
        }
        Position = hero.Position + new Vector3(0, yUP, 0);
        float share = isNew ? 1 : MathF.Min(1, Turning * GameTime.Delta);
        Object.Rotation = Quaternion.Slerp(Object.Rotation, Euler.Of(Euler.Yaw(corner - hero.Position)), share);
    }

    private static bool IsIn(SceneName scene, string quest) => Scenes.Active.Name == GameManager.Scenes[scene] && IsActiveQuest(quest);

    /// <summary>Between two ways of nearly the same length, the arrow stays with the one that it has shown, unless a wall has come between.</summary>
    private bool IsAsGood(Vector3 shown, Vector3 from, Vector3 next, Vector3 end)
    {
        const float SameSide = 0.7f;
        Vector3 old = shown - from, fresh = next - from;
        return next != end && old.Length() > LeastLeg && Vector3.Dot(Vector3.Normalize(old), Vector3.Normalize(fresh)) < SameSide
            && IsOpen(from, shown) && NavQuery.Find(from, shown, toCorner) && NavQuery.Find(shown, end, beyondCorner) && toCorner.Length + beyondCorner.Length < way.Length + Detour
            && WayRound.Find(from, toCorner) == null && WayRound.Find(shown, beyondCorner) == null;
    }

    private Vector3 NextCorner(Vector3 from, Vector3 to, out Vector3 end)
    {
        to = FindWay(from, to, way);
        end = to = WayRound.Find(from, way) ?? to;
        int next = 1;
        while (next < way.Corners.Count - 1 && (Vector3.Distance(way.Corners[next].Position, from) <= LeastLeg || IsStraightBeyond(from, next))) next++;
        return next < way.Corners.Count - 1 ? way.Corners[next].Position : to;
    }

    /// <summary>Whoever walks straight there meets at most something that he is round in a step, and no wall.</summary>
    private bool IsOpen(Vector3 from, Vector3 to) => NavQuery.IsClear(from, to, out var stop)
        || NavQuery.Find(stop, to, toCorner) && toCorner.Length < Vector3.Distance(stop, to) + Swerve;

    /// <summary>Round a pole or a crate he finds his way; the arrow would only point into the bushes beside it.</summary>
    private bool IsStraightBeyond(Vector3 from, int corner)
    {
        if (way.Status != NavPathStatus.Complete && corner + 2 == way.Corners.Count) return false; // it ends short of the goal
        var end = way.Corners[corner + 1].Position;
        for (int i = 1; i <= corner; i++)
            if (WayRound.Distance(way.Corners[i].Position, from, end) > Swerve) return false;
        return true;
    }
}
