using AIBehaviour;
using Character;

namespace Tavrel.Content.Npcs;

/// <summary>What those who fight among themselves do between two rounds. Their state machines sit at "IdlePattern" 1.</summary>
internal sealed class SitDown : AIBehaviour.Action
{
    public override void Initialize(Behaviour behaviour)
    {
        var animator = behaviour.CharacterController.Object.Need<Animator>();
        animator.SetInt("IdlePattern", 1);
        animator.SetBool("Moving", false);
        animator.SetBool("Idling", true);
    }

    public override void Execute(Behaviour behaviour) { }

    /// <summary>A posture that lasts, as <see cref="StayIdle"/> wants it: it ends again and again.</summary>
    public static Clip Lasting(Clip posture) =>
        posture.With((posture.Seconds - 0.01f, nameof(AICharacterController.IdleAnimationCompleted)));
}
