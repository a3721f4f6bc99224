namespace Tavrel.Game.Characters;

/// <summary>The follower beside it follows from the start of the scene.</summary>
public sealed class StartFollowCharacter : Component
{
    protected override void Started() => Object.Get<FollowerCharacterController>()?.StartFollowMainCharacter();
}

/// <summary>The quest character beside it follows from the start of the scene.</summary>
public sealed class StartFollowOld : Component
{
    protected override void Started() => Object.Get<QuestCharacterController>()?.StartFollowMainCharacter();
}

/// <summary>At a message, the quest character beside it stays where he is for good.</summary>
public sealed class StopFollowController : Component, IQuestListener
{
    public string QuestMessage = "";

    public static void Stop(SceneObject companion)
    {
        World.FindTagged(QuestCharacterController.AssistantTag)?.Get<QuestCharacterController>()?.CanFollowMainCharacter = false;
        companion.Get<QuestCharacterController>()?.Destroy();
        companion.Get<BaseMovementController>()?.Destroy();
    }

    public void Heard(QuestMessage message) => Stop(Object);

    protected override void SwitchedOn() => QuestBus.Listen(this, QuestMessage);

    protected override void SwitchedOff() => QuestBus.Leave(this);
}
