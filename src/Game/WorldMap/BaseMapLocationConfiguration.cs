using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>What the map knows of a place.</summary>
public abstract class BaseMapLocationConfiguration
{
    public string name = "";
    public LocationNameKey nameKey = LocationNameKey.None;
    public SceneName sceneToLoad;
    public DifficultyLevels difficulty;

    /// <summary>The part of the place that lies underground.</summary>
    public BaseMapLocationConfiguration? nestedLocation;

    /// <summary>The items that its card shows as often found.</summary>
    public ItemName[] _iconsItems = [];

    /// <summary>What return points know it by. An inner place has no key on the map, so it gets a number of its own beyond those.</summary>
    public LocationNameKey ReturnKey => nameKey != LocationNameKey.None ? nameKey : (LocationNameKey)(1000 + (int)sceneToLoad);

    public override string ToString() => name.Length > 0 ? name : sceneToLoad.ToString();
}

/// <summary>A place that is always on the map.</summary>
public sealed class StaticMapLocationConfiguration : BaseMapLocationConfiguration
{
    /// <summary>Whether it grows anew by itself, and after how many seconds.</summary>
    public bool canUpdate = true;
    public int updateDelay;
}

/// <summary>A place that is only reached through another one.</summary>
public sealed class InnerLocationConfiguration : BaseMapLocationConfiguration;
