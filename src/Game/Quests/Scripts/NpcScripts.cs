using Tavrel.Game.Characters;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>Makes somebody ready to talk at the quest's step "Speak", and later has him stand up and run.</summary>
public sealed class ButtonInteraction : QuestScript
{
    public string QuestMessage = "", SecondQuestMessage = "", QuestID = "";
    public SceneObject? Marker, SurvivalOff, SurvivalOn;

    protected override void Describe()
    {
        AtStart.If(Journal(QuestID).At("Speak")).Do(EnableTalk);
        On(QuestMessage).Do(EnableTalk);
        On(SecondQuestMessage).Do(() => Object.Get<NPC_InteractionObject>()?.Destroy()).Hide(Marker).Play("StandUp")
            .Wait(2.5f).Hide(SurvivalOff).Show(SurvivalOn);
        On(SecondQuestMessage).Wait(3).Send("Activate:Run");
    }

    private void EnableTalk() => Object.Get<NPC_InteractionObject>()?.Enabled = true;
}

/// <summary>Somebody tied to a pillar, who can be talked to at the quest's step "Untie".</summary>
public sealed class PillarNpcController : QuestScript
{
    public string QuestMessage = "", SecondQuestMessage = "", QuestID = "";
    public SceneObject? Marker, NPCInteraction;

    protected override void Describe()
    {
        foreach (var row in (QuestScriptRow[])[AtStart.If(Journal(QuestID).At("Untie")), On(QuestMessage)])
            row.Do(() => Object.Get<NPC_InteractionObject>()?.Enabled = true).Hide(NPCInteraction).Show(Marker);
        On(SecondQuestMessage).Do(() => Object.Get<NPC_InteractionObject>()?.Destroy()).Hide(Marker);
    }
}

/// <summary>The dying clerk in the hospital: he answers by the step that the quest is at, and dies at a message.</summary>
public sealed class DyingNpcController : StageScript
{
    public const string MESSAGE_SKELETONS_QUESTS = "SkeletonsInQlosetQuests", PARAMETR_SPEAK_WITH_SKELETONS = "SpeakWithSkeletonsInQloset",
        PARAMETR_RETURN_TO_SKELETONS = "ReturnToSkeletonsInQloset";

    public SceneObject? NPC;

    protected override void Describe()
    {
        const string answer = $"{MESSAGE_SKELETONS_QUESTS}:{PARAMETR_RETURN_TO_SKELETONS}";
        var quest = Journal(QuestID);
        AtStart.If(!quest.Active).DestroySelf().Stop();
        AtStart.If(quest.At("Location Hospital", "Find NPC", "Find Item", "Bring Item")).Show(NPC);
        On(MESSAGE_SKELETONS_QUESTS, PARAMETR_SPEAK_WITH_SKELETONS).If(quest.At("Find NPC")).Send(answer + ":1").Stop();
        On(MESSAGE_SKELETONS_QUESTS, PARAMETR_SPEAK_WITH_SKELETONS).If(quest.At("Bring Item")).Send(answer + ":2");
        Dies(On(QuestMessage));
    }
}

/// <summary>Stands beside a follower, and sends him to the scene's object of that name.</summary>
public sealed class MovingNpcController : QuestScript
{
    public string QuestMessage = "", targetPoint = "";

    private FollowerCharacterController Follower => Object.Need<FollowerCharacterController>();

    protected override void Describe() => On(QuestMessage).Do(() => Follower.StopFollowMainCharacter()).Wait(0.5f).Do(() =>
    {
        if (World.FindObject(targetPoint) is { } target) Follower.movementController.MoveTo(target.Position, 0.5f);
    });
}

public sealed class SimpleNpcAnimatorController : QuestScript
{
    public string QuestMessage = "";

    protected override void Describe() => On(QuestMessage).Play("StandUp");
}

/// <summary>The animator of its own object takes over from the one that held the pose above it.</summary>
public sealed class UssualMovingAnimatorController : QuestScript
{
    public string QuestMessage = "";

    protected override void Describe() => On(QuestMessage).Do(() =>
    {
        Object.Parent?.GetInParent<Animator>()?.Enabled = false;
        Object.Get<Animator>()?.Enabled = true;
        Object.Get<Creature>()?.PosedBy = null;
    });
}

/// <summary>Marina stands up when the hero first comes near.</summary>
public sealed class MarinaController : QuestScript
{
    protected override void Describe() => OnHeroEnter.If(() => Object.Get<Animator>() != null).Play("StandUp").Do(Destroy);
}
