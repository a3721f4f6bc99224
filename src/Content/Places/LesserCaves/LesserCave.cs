using static Tavrel.Content.Gathering.Gatherables;
using static Tavrel.Content.Loot.Containers;

namespace Tavrel.Content.Places;

/// <summary>A cave of three rooms below an open place: a porch in the south, a hall with its landmark, and a back room.</summary>
internal abstract class LesserCave(string name, SceneName scene, SceneName outer, DifficultyLevels danger) : Place
{
    public static readonly Model Hole = new(() =>
    {
        var kit = new MeshKit(2130).Paint(Paints.Charcoal * 0.2f, 0).Column(0, 0, 0, 0.08f, 1, 10);
        return kit.Around(9, _ => kit.Paint(Paints.Stone, 0.1f).Blob(new(0, 0.1f, 1.15f), new(0.75f, 0.5f, 0.5f), 0.2f, 0))
            .Paint(Paints.Plank).Column(-0.25f, 0, 0.7f, 1.2f, 0.05f, 4).Column(0.25f, 0, 0.7f, 1.2f, 0.05f, 4)
            .Cuboid(0, 0.5f, 0.7f, 0.5f, 0.06f, 0.06f).Cuboid(0, 0.9f, 0.7f, 0.5f, 0.06f, 0.06f);
    }, loose: true);

    public override InnerLocationConfiguration Entry { get; } = new() { name = name, sceneToLoad = scene, difficulty = danger };
    public override SceneName? Outer => outer;
    public override Postcard Postcard => new(-1.6f, 4.4f, Turn: 12, Distance: 1.05f);

    /// <summary>Where its way in lies in the outer place.</summary>
    protected abstract Vector2 Mouth { get; }

    /// <summary>Otherwise it is open at every other renewal of the outer place.</summary>
    protected virtual bool IsAlwaysOpen => false;

    protected abstract TerrainPalette Soil { get; }
    protected abstract Flora Flora { get; }
    protected abstract Vector3 Gloom { get; }

    /// <summary>The hall lies around the origin, and has this radius.</summary>
    protected abstract float Hall { get; }
    protected abstract Vector2 BackRoom { get; }

    /// <summary>Puts its way in into the outer place.</summary>
    public void OpenFromOutside() => Atlas.AddTo(outer, site =>
    {
        var way = site.Descend(Scene, Mouth, new(1.2f), back: Mouth + new Vector2(1.6f, -2));
        site.Reserve(Mouth, 2.4f);
        way.Object.Shows(Hole);
        if (!IsAlwaysOpen) way.Object.Add<OpenByChance>(chance => chance.Below = Scene);
    });

    protected abstract void Furnish(Site site);

    protected abstract void Staff(SpawnPlan plan, SpawnPoint hall, SpawnPoint back);

    protected sealed override Site Build()
    {
        var site = new Site(Soil, size: 88);
        var ways = Region.Way(1.6f, new(10, -28), new(10, -18), new(4, -9), default) + Region.Line(1.6f, default, BackRoom);
        var rooms = Region.Circle(10, -18, 4.5f) + Region.Circle(0, 0, Hall) + Region.Circle(BackRoom.X, BackRoom.Y, 6.5f);
        site.Light(indoors: Gloom);
        site.Cavern(rooms.Ragged(0.6f) + ways.Grown(1.2f), Flora);
        site.Paint(GroundCover.Earth, ways);
        Furnish(site);
        site.Take(0, 0, Hall * 0.7f);
        site.Take(BackRoom.X, BackRoom.Y, 4);
        HiddenPlans.Case(site, Scene, BackRoom.X - 1, BackRoom.Y + 3.6f);
        site.Sunbeam(9.6f, -21, new(1.7f, 1.9f, 1.9f), reach: 6, width: 1.2f);
        site.Decorate(Stock.Ladder, new(7.9f, -22.6f), 90);
        site.Put(Stock.Arrows, 10, -22.4f, scale: 0.8f);
        site.Arrive(Scene, new(9.4f, -17.8f), new(5, -10));
        site.Exit(outer, new(10, -25), new(5, 2));
        return site;
    }

    protected sealed override void Plan(SpawnPlan plan)
    {
        SpawnPoint hall = plan.Area(0, 0, Hall * 0.7f), back = plan.Area(BackRoom.X, BackRoom.Y, 4.5f);
        plan.Grow(Mushrooms, 1, 3, hall, back);
        plan.Grow(Coal, 1, 2, back);
        plan.Shelves((2 - Hall, -1, 100), (Hall - 2, 1, 250), (BackRoom.X + 2, BackRoom.Y + 3, 190));
        plan.Leave((SupplyCrate, 1, 1), (ToolChest, 1, 1));
        Staff(plan, hall, back);
    }

    /// <summary>Drawn once for each layout of the place. It is open in any case while a quest leads down there.</summary>
    private sealed class OpenByChance : Component
    {
        public SceneName Below;

        protected override void Started()
        {
            if (!LocationManager.HasAdditionalData(Object.Name)) LocationManager.SetAdditionalData(Object.Name, $"{Chance.Percent(50)}");
            Object.SetActive(LocationManager.GetAdditionalData(Object.Name) == bool.TrueString
                || QuestUtilities.HasStepIn(GameManager.Scenes[Below]));
        }
    }
}

[ContentModule]
internal static class LesserCaves
{
    public static void Register()
    {
        foreach (var cave in Atlas.Places.OfType<LesserCave>()) cave.OpenFromOutside();
    }
}
