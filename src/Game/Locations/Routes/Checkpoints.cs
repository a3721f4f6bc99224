using Tavrel.Game.Core;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Locations;

/// <summary>When the hero first reaches it, its doors open, and from then on he is revived there.</summary>
public sealed class Checkpoint : HeroTrigger
{
    /// <summary>The checkpoint's place in the list of the controller above it, from 1.</summary>
    public int CheckpointID;
    public List<SceneObject> Doors = [];
    public SceneObject? SpawnPoint;

    public bool ActiveCheckpoint { get; private set; }

    public void ActivateCheckpoint()
    {
        ActiveCheckpoint = true;
        foreach (var door in Doors) door.OrNone()?.Get<Animator>()?.SetBool("OpenDoor", true);
    }

    protected override void HeroEntered()
    {
        if (ActiveCheckpoint) return;
        ActivateCheckpoint();
        Status.Instance?.AddQuestMessage("Notification_Messages/Checkpoint_Hint" + Chance.Range(1, 3));
        Object.GetInParent<CheckpointController>()?.CurrentCheckpoint = CheckpointID;
    }
}

/// <summary>Remembers the last checkpoint of a place until the place begins anew.</summary>
public sealed class CheckpointController : Component
{
    private int currentCheckpoint;

    public string LocationName = "Default";
    public List<Checkpoint> Checkpoints = [];

    /// <summary>0 for none.</summary>
    public int CurrentCheckpoint
    {
        get => currentCheckpoint;
        set
        {
            currentCheckpoint = value;
            PlayerPrefsExtend.SetInt(Key, value);
            SetRevivalPoint();
        }
    }

    private string Key => LocationName + ":Checkpoint";

    protected override void Started()
    {
        if (LocationManager.Instance is not { } place) return;
        if (place.isNew) CurrentCheckpoint = 0;
        else StartRoutine(Restore(place));
    }

    private IEnumerator<Wait> Restore(LocationManager place)
    {
        currentCheckpoint = PlayerPrefsExtend.GetInt(Key);
        SetRevivalPoint();
        while (!place.isInitializationCompleted) yield return Wait.Frame;
        foreach (var reached in Checkpoints.Take(currentCheckpoint)) reached.ActivateCheckpoint();
    }

    private void SetRevivalPoint()
    {
        if (Checkpoints.ElementAtOrDefault(currentCheckpoint - 1)?.SpawnPoint is { } point) LocationSettings.Instance?.ReanimatePosition = point;
    }
}
