/*
 * Gathers the tagged lights once at the start, then switches their objects by distance to the
 * hero, at once and again every second. Without a hero nothing is switched.
 */
using Tavrel.Game.Hero;

namespace Tavrel.Game.Weather;

/// <summary>Keeps only those lights tagged "CaveLights" switched on that are near the hero.</summary>
public sealed class NearestLights : Component
{
    public const string LightTag = "CaveLights";

    public int NeedDistance;

    protected override void Started()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        var lights = World.FindAll<PointLight>().FindAll(light => light.Object.Tag == LightTag);
        Check();
        Every(1, Check);

        void Check()
        {
            // Both sides are squared: a NeedDistance of 10 is compared as 100, and a light at
            // exactly 10 is off.
            foreach (var light in lights)
                light.OrNone()?.Object.SetActive(Vector3.DistanceSquared(light.Position, hero.Position) < NeedDistance * NeedDistance);
        }
    }
}
