namespace Tavrel.Game.Locations;

/// <summary>Finds room for things, one after the other, and keeps them apart from each other, from the hero and from the way into a cave.</summary>
internal sealed class Spawner(Vector3? cave, Vector3? hero)
{
    private const int Tries = 10;
    private const float FromCave = 4, FromHero = 8, FromHurdles = 2, OffTheFloor = 0.3f;

    private readonly List<Vector3> hurdles =
        [.. new[] { "Enemy", "Resource", "Decorations" }.SelectMany(World.FindAllTagged).Select(thing => thing.Position)];

    /// <summary>The count is drawn anew before each one, so the middle of its range comes most often. What finds no room is left out.</summary>
    public List<SceneObject> Make(SpawnSetting setting, SceneObject? parent, FreePoints free)
    {
        List<SceneObject> made = [];
        if (Catalogue.Template(setting.template) is not { } template) return made;
        for (int i = 0; i < Chance.Range(setting.minCount, setting.maxCount + 1); i++)
            for (int tries = 0; tries < Tries; tries++)
            {
                if ((setting.centerPoint ?? free.Choose()) is not { } point || RoomAt(point) is not { } place) continue;
                var turn = setting.randomRotation ? Quaternion.Normalize(new(0, Chance.Unit, 0, 1)) : point.Object.Rotation;
                made.Add(template.Copy(place, turn, parent));
                hurdles.Add(place);
                if (setting.centerPoint is null) free.Use(point);
                break;
            }
        return made;
    }

    private Vector3? RoomAt(SpawnPoint point)
    {
        if (point.IsSimple()) return point.Position;
        var wanted = point.GetRandomPoint();
        if (IsNear(cave, FromCave) || IsNear(hero, FromHero) || !NavQuery.Nearest(wanted, OffTheFloor, out var place, NavQuery.Walkable)) return null;
        return hurdles.Exists(hurdle => IsNear(hurdle, FromHurdles)) ? null : place;

        bool IsNear(Vector3? other, float distance) => other is { } there && Vector3.DistanceSquared(there, wanted) < distance * distance;
    }
}
