namespace Tavrel.Content.Places;

/// <summary>A place that is on the map for as long as its event, and begins anew with each.</summary>
internal abstract class EventPlace : Place
{
    public override TypeScene Renewal => TypeScene.afterPastTime;

    /// <summary>The way in from the south, which all of them share.</summary>
    protected static Region Approach { get; } = Region.Way(1.7f, new(8, -56), new(7, -30), new(4, -18), new(1, -8));

    protected LocationSettings ArriveFromTheSouth(Site site)
    {
        var place = site.Arrive(Scene, new(4.4f, -19), new(1, -6));
        site.Driveway(place, from: new(7, -30), to: new(6, -23));
        site.OnEntering<TriggerWithFullInventory>(new(2.6f, -13), radius: 3);
        site.WayOut(new(7, -32), new(8, 4), sign: new(3.2f, -25), "SAFER/OH DEAR");
        return place;
    }

    /// <summary>The glades, and the approach as far as the way out.</summary>
    protected static Region OpenGround(Region glades) => (glades.Ragged(0.8f) + Approach.Grown(1.8f)) & Region.Box(0, 0, 72, 70);
}
