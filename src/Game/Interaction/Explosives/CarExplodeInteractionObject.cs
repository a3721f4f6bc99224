using Tavrel.Game.Hero;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Interaction;

/// <summary>A car that is mined in a timed job. It is a wreck from the start if its quest is past that step.</summary>
public sealed class CarExplodeInteractionObject : QuestInteractionObject
{
    public ExplosionLook look = new();

    /// <summary>Seconds until the blast, and as many again until the quest is told.</summary>
    public float explodeDelay = 1.5f;
    public string carExplodeNode = "CarExploded";

    public CarExplodeInteractionObject() => IsRisky = true;

    protected override void Started()
    {
        base.Started();
        var quest = QuestHelper.GetQuestFromJounral(QuestJournal.Instance, QuestName, QuestState.Active);
        CanInteract = quest?.GetNode(carExplodeNode)?.State != QuestNodeState.True;
        look.Show(isIntact: CanInteract);
    }

    protected override void FinishInteraction()
    {
        base.FinishInteraction();
        StartRoutine(ExplodeCar());
    }

    private IEnumerator<Wait> ExplodeCar()
    {
        look.CountDown(explodeDelay);
        yield return Wait.Seconds(explodeDelay);
        look.Detonate();
        CameraController.Instance?.DoShake();
        yield return Wait.Seconds(explodeDelay);
        Tell("CarExploded");
    }
}
