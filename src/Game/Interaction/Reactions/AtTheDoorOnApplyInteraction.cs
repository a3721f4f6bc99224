namespace Tavrel.Game.Interaction;

/// <summary>Lets the animator beside it open a hatch.</summary>
public sealed class AtTheDoorOnApplyInteraction : EventOnApplyInteraction
{
    public override void OnApply() => Object.Get<Animator>()?.SetBool("OpenDoor", true);
}
