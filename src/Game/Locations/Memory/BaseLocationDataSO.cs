using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>What is remembered of every thing. Records are stored as JSON, field by field in this order.</summary>
public class BaseLocationDataSO
{
    public int ID;
    public string namePrefab = "";

    /// <summary>The quest that it belongs to; when that ends, it can be found by this.</summary>
    public string questName = "";
}

/// <summary>Everything that stands somewhere.</summary>
public abstract class PlacedData : BaseLocationDataSO
{
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;

    public void SetPlace(SceneObject thing)
    {
        position = thing.Position;
        rotation = thing.Rotation;
    }
    public void Place(SceneObject thing)
    {
        thing.Position = position;
        thing.Rotation = rotation;
    }
}

public sealed class Enemy_LocationDataSO : PlacedData
{
    public float searchRange;
    public int health, takenDamageFromHit;
    public bool questEnemy;
    public List<Classification> classificationList = [];
    public int showClassificationCount = -1;
    public List<SaveItem> lootItems = [];
}

public sealed class Box_LocationDataSO : PlacedData
{
    public bool isLoot, isGenDynamic, firstCheck, canInteract = true, showMapMarker;
    public List<SaveItem> itemsList = [];
    public bool notSaveWhenEmpty;
}

public class Resource_LocationDataSO : PlacedData
{
    public bool canInteract = true;
}

public sealed class Repair_DataSO : Resource_LocationDataSO
{
    public bool isRepaired;
    public uint repairOptionsID;
    public bool isOptionSelected;
}

public sealed class SealedContainer_DataSO : PlacedData
{
    public bool isSealed;
    public List<SaveItem> itemsList = [];
}

public sealed class StationaryDevice_DataSO : PlacedData
{
    public bool isBroken;
    public int health;
}
