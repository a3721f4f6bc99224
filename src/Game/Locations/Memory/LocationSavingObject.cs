using System.Text;

namespace Tavrel.Game.Locations;

/// <summary>
/// Stands beside whatever has to be remembered and files its state in the record of the place. Things of the scene have a unique name;
/// what was made on the way is made again from its template.
/// </summary>
public sealed class LocationSavingObject : Component, ISavingObject
{
    private const int FramesToWait = 100;

    private int _id;
    private string uniqueName = "";

    /// <summary>Whether the object belongs to the scene; otherwise it was made at run time.</summary>
    public bool isStatic;

    /// <summary>The key of its template in the catalogue.</summary>
    public string namePrefab = "";

    /// <summary>Whether the object's state has neither been written nor read on this visit.</summary>
    public bool NeedFirstInit { get; set; } = true;

    /// <summary>0 for none. Numbers from the scene and from the run are kept apart, so they may be equal.</summary>
    public int ID
    {
        get => _id;
        set => _id = value;
    }

    /// <summary>In its scene, for ever: under this name it is found again.</summary>
    public string UniqueName
    {
        get => uniqueName;
        set
        {
            uniqueName = value;
            isStatic = true;
            _id = NumberOf(value);
        }
    }

    /// <summary>The owner calls this when it starts: it reads what was remembered, or is written down for the first time.</summary>
    public void DoFirstInit(ISaveable owner)
    {
        if (!NeedFirstInit) return;
        bool isRemembered = isStatic && ID != 0 && LocationManager.Instance is { isNew: false } && LocationManager.HasStateObjectStatic(ID);
        if (isRemembered && LocationManager.Record!.TryRead(Name, () => owner.Load(GetSavedState()))) return;
        AssingID();
        owner.Save();
    }

    public void AssingID()
    {
        if (!isStatic && ID == 0) ID = LocationManager.GetNewId();
    }

    public void SetSavedState(string? dataJson)
    {
        if (!isStatic && LocationManager.Record != null)
        {
            if (ID == 0) Log.Error($"ERROR!!! : ID for {Name} wasn`t initizlized");
            if (namePrefab.Length == 0) Log.Error($"ERROR!!! : namePrefab for {Name} wasn`t filled");
        }

        if (string.IsNullOrEmpty(dataJson))
        {
            RemoveSavedState();
            return;
        }

        NeedFirstInit = false;
        if (isStatic) LocationManager.SetStateObjectStatic(ID, dataJson);
        else LocationManager.SetStateObjectDynamic(ID, dataJson);
    }

    public string? GetSavedState() => isStatic ? LocationManager.GetStateObjectStatic(ID) : LocationManager.GetStateObjectDynamic(ID);

    public void RemoveSavedState()
    {
        if (isStatic) LocationManager.ClearObjectStatic(ID);
        else LocationManager.ClearObjectDynamic(ID);
    }

    protected override void Started()
    {
        if (isStatic && uniqueName.Length == 0) Log.Error($"{Name} was instaled how static, but uniqueName is Empty");
        if (!isStatic && ID == 0) StartRoutine(NumberLate());
    }

    /// <summary>An object that doesn't save itself at its start gets a number all the same.</summary>
    private IEnumerator<Wait> NumberLate()
    {
        yield return Wait.Frame;
        yield return Wait.Until(() => LocationManager.Instance is { isInitializationCompleted: true });
        for (int i = 0; i < FramesToWait; i++) yield return Wait.Frame;
        AssingID();
    }

    /// <summary>A number made of the name (CRC-32), the same on every machine. Only an empty name gives 0.</summary>
    private static int NumberOf(string name)
    {
        uint sum = uint.MaxValue;
        foreach (byte letter in Encoding.UTF8.GetBytes(name))
        {
            sum ^= letter;
            for (int bit = 0; bit < 8; bit++) sum = sum >> 1 ^ (sum & 1) * 0xEDB88320;
        }
        return name.Length > 0 && ~sum == 0 ? 1 : unchecked((int)~sum);
    }
}
