using Tavrel.Game.Locations;

namespace Tavrel.Game.Tutorial;

/// <summary>Where a scene script puts the hero instead of the place's own point of arrival.</summary>
public static class HeroSpawn
{
    private const float Snap = 2;

    /// <summary>Does nothing if the place has put the hero back where he left it.</summary>
    public static void MoveTo(SceneObject? point, SceneObject? lookAt = null)
    {
        if (point == null || LocationManager.Instance is { setHeroPosition: true }) return;
        Traveller.Place(NavQuery.Nearest(point.Position, Snap, out var ground) ? ground : point.Position, lookAt);
    }
}
