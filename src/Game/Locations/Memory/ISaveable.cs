namespace Tavrel.Game.Locations;

/// <summary>A thing that looks the same on the next visit: it knows its own state.</summary>
public interface ISaveable
{
    /// <summary>Hands its state to the saving object beside it, or nothing when it should be forgotten.</summary>
    void Save();

    /// <summary>Takes up what it handed over on an earlier visit. Empty text: it was removed.</summary>
    void Load(string? dataJson);

    void Remove();
}

/// <summary>Files the state of a thing under a number.</summary>
public interface ISavingObject
{
    int ID { get; }
    void SetSavedState(string? dataJson);
    string? GetSavedState();
    void RemoveSavedState();
}
