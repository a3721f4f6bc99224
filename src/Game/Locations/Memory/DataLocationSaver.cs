using GlobalMap;
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>The record of a place as it is stored.</summary>
public sealed class DataLocationSaver
{
    public int currentGenId = 1;
    public Data_Dictionary<int, string?> staticObjects;
    public Data_Dictionary<int, string?> dynamicObjects;
    public Data_Dictionary<string, string?> additionalData;
    public DataReturnPoint? dataReturnPoint;
}

/// <summary>Where the hero stands again when he comes back from below.</summary>
public sealed class DataReturnPoint
{
    public Point returnPoint;

    /// <summary>The <see cref="LocationNameKey"/> of the place that he went to.</summary>
    public int keyLocation;

    public struct Point
    {
        public float x, y, z;

        public static implicit operator Point(Vector3 place) => new() { x = place.X, y = place.Y, z = place.Z };
        public static implicit operator Vector3(Point point) => new(point.x, point.y, point.z);
    }
}
