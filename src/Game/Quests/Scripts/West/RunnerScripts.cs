using Tavrel.Game.Characters;

namespace Tavrel.Game.Quests;

/// <summary>The passenger under the red flag, lying and on his feet.</summary>
public sealed class SurvivalJungleEasyController : StageScript
{
    public SceneObject? FirstNPC, SecondNPC, Cave;

    protected override void Describe()
    {
        AtStart.If(!Staged.Active).Stop();
        AtStart.Show(Cave);
        StartingAt("Move to the location", "Save survivor", "Spawn NPC", "Speak").Show(FirstNPC).Hide(SecondNPC);
        StartingAt("LocationCave").Hide(FirstNPC).Show(SecondNPC);
        On(QuestMessage).Play("StandUp").Wait(2).Hide(FirstNPC).Show(SecondNPC).Send("ActivateRunningSurvival");
    }
}

/// <summary>Stands beside a companion: at the message he stops following, and runs off.</summary>
public sealed class SurvivalRunController : QuestScript
{
    public string QuestMessage = "";

    protected override void Describe() => On(QuestMessage).Do(() =>
    {
        StopFollowController.Stop(Object);
        Object.Get<NpcMovementController>()?.Enabled = true;
        Object.Get<Quest_NpcController>()?.Enabled = true;
    }).Wait(0.1f).Send("Survivall:RunRun");
}

/// <summary>At the message, the Billy who runs takes the place of the one who waits.</summary>
public sealed class BillyRunController : QuestScript
{
    public string QuestMessage = "";
    public SceneObject? NPC, SecondNPC;

    protected override void Describe() => On(QuestMessage).Do(() =>
    {
        StopFollowController.Stop(Object);
        Object.Get<StartFollowOld>()?.Destroy();
    }).Hide(NPC).Show(SecondNPC).Wait(0.1f).Send("Survivall:RunRun");
}

/// <summary>Tells the quests that the hero has talked to the passenger.</summary>
public sealed class RedFlagDialog() : Interaction.QuestStepReaction("WithSurvivor:Talked");
