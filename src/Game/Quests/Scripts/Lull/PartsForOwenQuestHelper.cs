using Tavrel.Game.Hero;

namespace Tavrel.Game.Quests;

/// <summary>A drone fetches what has been laid out for it, and is gone. Whoever has turned away is shown it.</summary>
public sealed class PartsForOwenQuestHelper : QuestScript
{
    private const float SecondsInSight = 4;

    public string QuestMessage = "";
    public SceneObject? DroneObject;

    protected override void Describe() =>
        On(QuestMessage).Show(DroneObject).Play("RepairedDroneFly", DroneObject)
            .Do(() => CameraController.Instance?.Witness(DroneObject!.Position))
            .Wait(SecondsInSight).Hide(DroneObject);
}
