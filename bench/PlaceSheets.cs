using Tavrel.Content;
using Tavrel.Content.Models;
using Tavrel.Content.Places;
using Tavrel.Content.Sites;
using Tavrel.Content.Quests;

namespace Tavrel.Bench;

/// <summary>Sheets for those who make places: nine views of a place by day and by night, and all models with their names.</summary>
internal static class PlaceSheets
{
    /// <param name="words">
    /// Scenes, points such as "12,-4" to look at in place of the nine and twice as large, hours such as "19.5h" in place of day and night, a kind of weather
    /// such as "+Rain", and a quest's step as in "Side_LostHat@Find", which is then active.
    /// </param>
    public static void DrawPlaces(string[] words)
    {
        bool isNear = words.Any(word => word.Contains(','));
        using var studio = new Studio(isNear ? 1280 : 640, isNear ? 720 : 360);
        Vector3[] asked = [.. words.Select(word => word.Split(',')).Where(parts => parts.Length == 2)
            .Select(parts => new Vector3(float.Parse(parts[0]), 0, float.Parse(parts[1])))];
        (string, float)[] hours = [.. words.Where(word => word.EndsWith('h') && float.TryParse(word[..^1], out _))
            .Select(word => (word, float.Parse(word[..^1])))];
        string? weather = Array.Find(words, word => word[0] == '+')?[1..];
        string[] scenes = [.. words.Where(word => !word.Contains(',') && !word.Contains('@') && word[0] != '+' && !char.IsDigit(word[0]))],
            step = Array.Find(words, word => word.Contains('@'))?.Split('@') ?? [];
        foreach (string scene in scenes.Length > 0 ? scenes : Atlas.Places.Select(place => GameManager.Scenes[place.Scene]))
        {
            Enter(scene, step is [var quest, var node] ? () => ComeTo(quest, node) : null);
            var views = asked.Length > 0 ? asked : NineViews();
            var light = World.Find<Daylight>()!;
            if (hours.Length == 0) hours = [("day", 11), ("night", 23)];
            if (weather != null) World.Find<EnvironmentController>()?.SetWeather(weather, isToggleSmooth: false);
            foreach (var (name, hour) in light.Sun != null ? hours : [("day", light.Hour)])
            {
                SetHour(light, hour);
                foreach (var view in views)
                {
                    LiftRoofs(view);
                    Studio.Aim(view, distance: 1.15f);
                    studio.LetSmokeRise(seconds: light.Indoors is null ? 0.5f : 2.5f);
                    var hero = PlayerMainCharacterController.Instance!.Object;
                    var arrival = hero.Position;
                    hero.Position = view; // with his lamp, and for no frame of the game, so that he sets nothing off
                    studio.Draw();
                    studio.Shoot($"{view.X:0}, {view.Z:0}   {studio.Triangles / 1000}k triangles");
                    hero.Position = arrival;
                }
                studio.Save($"artifacts/places/{scene}-{name}{weather}.jpg", Math.Min(3, views.Length));
            }
        }
    }

    /// <summary>Over whoever would stand there, as in the game.</summary>
    private static void LiftRoofs(Vector3 view)
    {
        var rooms = World.FindAll<RoofController>();
        foreach (var room in rooms) Cover(room, true);
        foreach (var room in rooms.FindAll(room => room.Object.GetAll<Collider>().Exists(IsIn))) Cover(room, false);

        static void Cover(RoofController room, bool isOn)
        {
            room.roof.SetActive(isOn);
            foreach (var thing in room._roofCondition?.roomCollection ?? []) thing.SetActive(isOn);
        }

        bool IsIn(Collider volume) => volume.Outside(view with { Y = 1 }) is { X: <= 0, Z: <= 0 };
    }

    /// <param name="names">Only models whose names begin so.</param>
    public static void DrawModels(string[] names)
    {
        using var studio = new Studio(160, 150);
        World.Begin();
        var site = new Site(TerrainPalette.All(Paints.Rgb(0x6E7A66)), size: 32);
        site.Light(hour: 10);
        foreach (var field in typeof(Stock).GetFields().Where(field => names.Length == 0 || names.Any(field.Name.StartsWith)))
        {
            object? value = field.GetValue(null);
            if ((value as Model ?? (value as Model[])?[0]) is not { } model) continue;
            var prop = site.Decorate(model, default, 165);
            Studio.Aim(prop.Object.ToWorld(model.Mesh.Middle), distance: MathF.Max(model.Mesh.Radius, 0.5f) * 0.19f);
            studio.Shoot(value is Model[] all ? $"{field.Name}[{all.Length}]" : field.Name);
            prop.Object.SetActive(false);
        }
        studio.Save("artifacts/places/models.jpg", 12);
    }

    /// <summary>A sheet for each quest, with a picture of what each of its steps leads to.</summary>
    public static void DrawSteps(string[] quests)
    {
        using var studio = new Studio(640, 360);
        foreach (string id in quests)
        {
            GameContent.Register();
            var steps = QuestDatabase.FindAnywhere(id)!.Nodes.Where(static node => node is { Objective: Objective, Place: not null })
                .Select(static node => (node.Id, node.Place)).ToArray();
            foreach (var (step, place) in steps)
            {
                Enter(place!, () => ComeTo(id, step));
                SetHour(World.Find<Daylight>()!, 11);
                var goal = QuestStage.Goals.Find(goal => goal.Quest.Id == id);
                if (goal.Target?.Invoke() is not { } target) continue;
                Studio.Aim(target, distance: 0.9f);
                studio.LetSmokeRise(seconds: 0.5f);
                studio.Shoot($"{step} ({target.X:0}, {target.Z:0})");
            }
            studio.Save($"artifacts/places/{id}.jpg", columns: 3);
        }
    }

    public static void Enter(string scene, Action? prepare = null)
    {
        Preferences.OpenInMemory();
        World.Begin(seed: 1);
        GameContent.Register();
        prepare?.Invoke();
        GameContent.Begin(scene);
        for (int frame = 0; frame < 600 && LocationManager.Instance is not { isInitializationCompleted: true }; frame++) World.Advance(0.05f);
        for (int frame = 0; frame < 10; frame++) World.Advance(0.05f);

        // The camera goes where the hero doesn't.
        World.Find<NearestLights>()?.Destroy();
        foreach (var lamp in World.FindAll<PointLight>(inactiveToo: true).Where(lamp => lamp.Object.Tag == NearestLights.LightTag))
            lamp.Object.SetActive(true);
    }

    public static void SetHour(Daylight light, float hour)
    {
        light.Hour = hour;
        if (light.Sun == null) return;
        GameManager.Instance!.CurrentTimeOfDay = hour / 24;
        for (int frame = 0; frame < 60; frame++) World.Advance(0.1f); // lanterns fade in
    }

    /// <summary>A new game in which that step is active, and those before it are done, as are the earlier quests.</summary>
    public static void ComeTo(string quest, string node, params IEnumerable<string> earlierQuests)
    {
        PlayerPrefsExtend.SetFloat("LVL", 24);
        var journal = new QuestListContainer();
        foreach (string earlier in earlierQuests) Add(earlier).SetState(QuestState.Successful, informListeners: false);
        var copy = Add(quest);
        copy.SetState(QuestState.Active, informListeners: false);
        foreach (var earlier in copy.Nodes.TakeWhile(known => known.Id != node)) earlier.SetState(QuestNodeState.True, informListeners: false);
        copy.GetNode(node)!.SetState(QuestNodeState.Active, informListeners: false);
        PlayerPrefsExtend.SetString(QuestJournal.Key, journal.ToRecord());

        Quest Add(string id) => journal.AddQuest(QuestDatabase.FindAnywhere(id))!;
    }

    /// <summary>The middles of nine about equal shares of the walkable ground, in the order of a map.</summary>
    private static Vector3[] NineViews()
    {
        using var plan = new GroundPlan(World.Find<Terrain>()!, storey: (-100, 100));
        Vector3[] open = [.. plan.Open];
        List<Vector3> views = [open[0]];
        while (views.Count < 9) views.Add(open.MaxBy(point => Vector3.DistanceSquared(point, Nearest(views, point))));
        for (int round = 0; round < 8; round++)
            views = [.. open.GroupBy(point => Nearest(views, point)).Select(share => Nearest(share, share.Aggregate(Vector3.Add) / share.Count()))];
        return [.. views.OrderByDescending(view => view.Z).Chunk(3).SelectMany(row => row.OrderBy(view => view.X))];

        static Vector3 Nearest(IEnumerable<Vector3> points, Vector3 to) => points.MinBy(point => Vector3.DistanceSquared(point, to));
    }
}
