namespace Tavrel.Game.Core;

public enum DifficultyType { Easy, Medium, Hard, None }

/// <summary>When a place grows its resources again.</summary>
public enum GenResources { AfterMoving, AfterPastTime, Once, None }

/// <summary>What an object of a place is stored as.</summary>
public enum TypeObject { Resource, Enemy, Chest, Loot, Door, NotSave, None }

/// <summary>Where the hero is, as the map knows it. Places beyond these two have numbers only.</summary>
public enum LocationName { GlobalMap, Home }

public sealed class SceneOptions(string name, bool loadFromBundle)
{
    public string name = name;
    public bool loadFromBundle = loadFromBundle;
}

public sealed class LocationParams(SceneName sceneName, string localizationNameKey)
{
    public SceneName sceneName = sceneName;
    public string localizationNameKey = localizationNameKey;
}

/// <summary>An object of a place, as it is stored.</summary>
public sealed class SaveObject(string name, string tag, TypeObject typeObject, Vector3 position, Quaternion rotation, Vector3 scale)
{
    public string name = name;
    public string tag = tag;
    public Vector3 position = position;
    public Quaternion rotation = rotation;
    public Vector3 scale = scale;
    public TypeObject typeObject = typeObject;
    public string uniqueName = "";
    public bool isGenDynamic;
    public string itemsJson = "";
    public string paramsJson = "";
    public bool isOpen;
    public bool isBroken;
    public bool FirstCheck = true;
}
