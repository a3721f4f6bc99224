using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Runs one routine from the moment the hero enters its volume until he leaves or it is switched off.</summary>
public abstract class HeroZone : Component
{
    private Routine? stay;

    protected abstract IEnumerator<Wait> WhileInside(PlayerMainCharacterController hero);

    protected virtual void HeroLeft() { }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Get<PlayerMainCharacterController>() is not { } hero) return;
        stay?.Stop();
        stay = StartRoutine(WhileInside(hero));
    }

    protected override void VolumeLeft(Collider other)
    {
        if (other.Object.Get<PlayerMainCharacterController>() == null) return;
        stay?.Stop();
        HeroLeft();
    }

    protected override void SwitchedOff() => stay?.Stop();
}
