namespace Tavrel.Game.Interaction;

/// <summary>A timed job that tells its quest when it is begun and when it is done.</summary>
public class QuestInteractionObject : TimedInteractionObject
{
    protected override void StartInteraction() => Tell("StartQuestObjectIteraction");

    protected override void FinishInteraction() => Tell("FinishedQuestObjectIteraction");

    protected void Tell(string message) => QuestBus.Send(this, $"{message}:{QuestName}:{ObjectName}");
}

/// <summary>A heap to dig in, which becomes a grave.</summary>
public sealed class BurialPlaceInteractionObject : QuestInteractionObject
{
    public SceneObject? dust, garbage, tombstone, exclamaitonNote;

    public override void BrakeInteraction()
    {
        base.BrakeInteraction();
        dust?.SetActive(false);
    }

    protected override void StartInteraction()
    {
        base.StartInteraction();
        dust?.SetActive(true);
    }

    protected override void FinishInteraction()
    {
        base.FinishInteraction();
        foreach (var gone in (ReadOnlySpan<SceneObject?>)[dust, garbage, exclamaitonNote]) gone.OrNone()?.SetActive(false);
        tombstone.OrNone()?.SetActive(true);
    }
}

/// <summary>A cage that is forced open. Its required item is not used up.</summary>
public sealed class CageIneractionObject : QuestInteractionObject
{
    public SceneObject? doorObstacle;

    /// <summary>The end of the door's clip.</summary>
    public void DoorHasBeenOpened() => Tell(CageObject.Opened);

    protected override void FinishInteraction()
    {
        base.FinishInteraction();
        CageObject.Swing(Object, doorObstacle);
    }
}
