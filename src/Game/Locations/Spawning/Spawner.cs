namespace Tavrel.Game.Locations;

/// <summary>Finds room for things, one after the other, and keeps them apart from each other, from the hero and from the ways into caves.</summary>
/// <param name="caves">Where he will come out of each. A rock before it could lock him in.</param>
internal sealed class Spawner(Vector3[] caves, Vector3? hero)
{
    private const int Tries = 10, TriesBetween = 30;
    private const float FromCave = 4, FromHero = 8, FromHurdles = 2, BetweenHurdles = 0.9f, OffTheFloor = 0.3f;

    private readonly List<Vector3> hurdles =
        [.. new[] { "Enemy", "Resource", "Decorations" }.SelectMany(World.FindAllTagged).Select(thing => thing.Position)];

    /// <summary>The setting of each thing that has found no room.</summary>
    public List<SpawnSetting> LeftOut { get; } = [];

    /// <summary>Whoever stands exactly there comes last, and a bush on his spot would fence him in.</summary>
    public void KeepFree(SpawnPoint? post)
    {
        if (post?.IsSimple() == true) hurdles.Add(post.Position);
    }

    /// <summary>The count is drawn anew before each one, so the middle of its range comes most often. What finds no room is left out.</summary>
    public List<SceneObject> Make(SpawnSetting setting, SceneObject? parent, FreePoints free)
    {
        List<SceneObject> made = [];
        if (Catalogue.Template(setting.template) is not { } template) return made;
        for (int i = 0; i < Chance.Range(setting.minCount, setting.maxCount + 1); i++)
            if (Place(setting, template, parent, free) is { } thing) made.Add(thing);
            else LeftOut.Add(setting);
        return made;
    }

    /// <summary>Enemies come last, when their area is often full: one who finds no room beside the things stands between them.</summary>
    private SceneObject? Place(SpawnSetting setting, SceneObject template, SceneObject? parent, FreePoints free)
    {
        for (int tries = 0; tries < (setting is EnemySpawnSetting ? Tries + TriesBetween : Tries); tries++)
        {
            if ((setting.centerPoint ?? free.Choose()) is not { } point) break;
            if (RoomAt(point, tries < Tries ? FromHurdles : BetweenHurdles) is not { } place) continue;
            var turn = setting.randomRotation ? Quaternion.Normalize(new(0, Chance.Unit, 0, 1)) : point.Object.Rotation;
            hurdles.Add(place);
            if (setting.centerPoint is null) free.Use(point);
            return template.Copy(place, turn, parent);
        }
        return null;
    }

    private Vector3? RoomAt(SpawnPoint point, float room)
    {
        if (point.IsSimple()) return point.Position;
        var wanted = point.GetRandomPoint();
        if (Array.Exists(caves, cave => IsNear(cave, FromCave)) || IsNear(hero, FromHero)
            || !NavQuery.Nearest(wanted, OffTheFloor, out var place, NavQuery.Walkable)) return null;
        return hurdles.Exists(hurdle => IsNear(hurdle, room)) ? null : place;

        bool IsNear(Vector3? other, float distance) => other is { } there && Vector3.DistanceSquared(there, wanted) < distance * distance;
    }
}
