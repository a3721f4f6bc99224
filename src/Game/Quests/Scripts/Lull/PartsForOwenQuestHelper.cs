using Tavrel.Game.Hero;

namespace Tavrel.Game.Quests;

/// <summary>A drone comes for what has been laid out, waits until it may fetch it, and is gone. Whoever has turned away is shown it.</summary>
public sealed class PartsForOwenQuestHelper : QuestScript
{
    private const float SecondsInSight = 4;

    public string LaidMessage = "", QuestMessage = "";
    public SceneObject? DroneObject;

    protected override void Describe()
    {
        On(LaidMessage).Show(DroneObject);
        On(QuestMessage).Show(DroneObject).Play("RepairedDroneFly", DroneObject)
            .Do(() => CameraController.Instance?.Witness(DroneObject!.Position))
            .Wait(SecondsInSight).Hide(DroneObject);
    }
}
