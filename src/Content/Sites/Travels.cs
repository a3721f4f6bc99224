namespace Tavrel.Content.Sites;

/// <summary>What every place has that the hero can come to and leave again.</summary>
internal static class Travels
{
    /// <summary>Whoever comes back by the road that he took is so far from where he would leave again.</summary>
    private const float BackInside = 6.5f;

    /// <summary>The hero, the camera that follows him, and the point where he arrives, facing a second one.</summary>
    public static LocationSettings Arrive(this Site site, SceneName scene, Vector2 at, Vector2 facing)
    {
        CommonObjects.State();
        site.Take(at.X, at.Y, 3);
        var place = new SceneObject("LocationSettings").Add<LocationSettings>(place =>
        {
            place.sceneName = scene;
            place.PlayerSpawnPosition = site.Point("Arrival", at);
            place.PlayerSpawnLookAt = site.Point("Arrival view", facing);
        });
        place.Object.Add<FollowerArrivals>();
        site.Ground.Add<GroundLocationMarkerBehaviour>();
        HeroTemplate.PlaceCamera();
        CommonObjects.Hud();
        return place;
    }

    /// <summary>Keeps the place's plan off the small map until the radar on Tollside works. Call it after <see cref="Arrive"/>.</summary>
    public static void NeedsRadar(this Site site) => site.Ground.Need<GroundLocationMarkerBehaviour>().isNeedRefurbishedRadar = true;

    /// <summary>A spot without anything on it, for others to refer to.</summary>
    public static SceneObject Point(this Site site, string name, Vector2 at, float turn = 0)
    {
        site.Take(at.X, at.Y, 1);
        return new(name, site.Ground) { LocalPosition = new(at.X, 0, at.Y), LocalRotation = Euler.Of(turn) };
    }

    /// <summary>Something that has been put into the place before. The world doesn't know it yet while the place is being built.</summary>
    public static SceneObject Placed(this Site site, string name) =>
        site.Ground.Scene.Roots.Select(root => root.Name == name ? root : root.FindDescendant(name)).First(found => found != null)!;

    /// <summary>Names of its parts for the map of the place. Each is a term under "Landmark/".</summary>
    public static void Names(this Site site, params (string Name, float X, float Z)[] parts)
    {
        foreach (var (name, x, z) in parts)
        {
            new SceneObject("Name", site.Ground) { LocalPosition = new(x, 0, z) }.MarkAsLandmark("Landmark/" + name);
            site.Landmarks.Add(new(x, z));
        }
    }

    /// <summary>A named point with free ground around it, for quests.</summary>
    public static SceneObject Glade(this Site site, string name, Vector2 at, float radius, float turn = 180)
    {
        site.Take(at.X, at.Y, radius);
        return site.Point(name, at, turn);
    }

    /// <summary>Whoever walks in leaves for another scene. Keep points of arrival outside.</summary>
    public static LocationExit Exit(this Site site, SceneName to, Vector2 at, Vector2 size)
    {
        var mouth = site.Mouth("Exit to " + to, at, size);
        mouth.Add<Threshold>(line => line.Size = size);
        return mouth.Add<LocationExit>(exit => exit.SceneNameTo = GameManager.Scenes[to]);
    }

    /// <summary>The road to the map, at any side, with a signpost, a lamp and arrows where it begins.</summary>
    /// <param name="says">The two arms of the signpost: where the road goes, and this place.</param>
    /// <param name="leaves">The way it goes, if not to the side that lies nearest.</param>
    public static LocationExit WayOut(this Site site, Vector2 at, Vector2 size, Vector2 sign, string says, Vector2? leaves = null)
    {
        var exit = site.Exit(SceneName.MapScene, at, size);
        Vector2 outwards = leaves ?? (MathF.Abs(at.X) >= MathF.Abs(at.Y) ? new(MathF.Sign(at.X), 0) : new(0, MathF.Sign(at.Y)));
        var arrows = at - outwards * (size / 2 + new Vector2(1.2f));
        site.Put(Stock.Arrows, arrows.X, arrows.Y, Euler.Yaw(new(outwards.X, 0, outwards.Y)));
        const float Turn = 150;
        var right = Vector3.Transform(Vector3.UnitX, Euler.Of(Turn));
        site.Put(Lettering.Signpost(says, MathF.Sign(right.X * outwards.X + right.Z * outwards.Y)), sign.X, sign.Y, Turn);
        site.LampPost(sign.X + 1.2f, sign.Y + 0.4f);
        var back = at - outwards * (size / 2 + new Vector2(BackInside));
        exit.ExitName = $"{at.X:0} {at.Y:0}";
        exit.returnPoint = new("Return by the road", site.Ground) { LocalPosition = new(back.X, 0, back.Y) };
        return exit;
    }

    /// <summary>On foot into the neighbouring place, without a journey over the map. The hero comes back to the second point.</summary>
    public static LocationExit Passage(this Site site, SceneName to, Vector2 at, Vector2 size, Vector2 back)
    {
        var way = site.Exit(to, at, size);
        way.mapKey = Atlas.Pin(to)!.Key;
        way.returnPoint = site.Point("Return from " + to, back);
        return way;
    }

    /// <summary>Leads into a place below this one. The hero comes back to the second point.</summary>
    public static LocationTransition Descend(this Site site, SceneName to, Vector2 at, Vector2 size, Vector2 back) =>
        site.Mouth("Way down to " + Atlas.Entry(to), at, size)
            .Add<LocationTransition>(way => { way.moveToLocation = Atlas.Entry(to); way.returnPoint = site.Point("Return", back); });

    /// <summary>The camera stoops while he is there.</summary>
    public static void Lookout(this Site site, Vector2 at, Vector2 size) => site.Volume("Lookout", at, size).Add<TriggerZoomCamera>();

    /// <summary>Where somebody leaves as soon as he steps in. Whoever is led past it keeps clear of it.</summary>
    private static SceneObject Mouth(this Site site, string name, Vector2 at, Vector2 size)
    {
        var mouth = site.Volume(name, at, size);
        mouth.Add<NavDetour>(detour => { detour.Size = new(size.X + 0.6f, 3, size.Y + 0.6f); detour.Centre = new(0, 1.5f, 0); });
        return mouth;
    }

    private static SceneObject Volume(this Site site, string name, Vector2 at, Vector2 size)
    {
        var volume = site.Point(name, at);
        volume.Add<Collider>(collider => { collider.Size = new(size.X, 3, size.Y); collider.Centre = new(0, 1.5f, 0); collider.IsVolume = true; });
        return volume;
    }
}
