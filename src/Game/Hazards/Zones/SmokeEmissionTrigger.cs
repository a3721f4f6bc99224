using Tavrel.Game.Hero;

namespace Tavrel.Game.Hazards;

/// <summary>Plays the particles below it in bursts while the hero is in its volume. A burst that has begun runs to its end.</summary>
public sealed class SmokeEmissionTrigger : Component
{
    private Routine? cycle;
    private bool isInZone;

    public bool isShow { get; private set; }

    protected override void VolumeEntered(Collider other)
    {
        if (other.Object.Get<PlayerMainCharacterController>() == null) return;
        isInZone = true;
        if (cycle is not { IsRunning: true }) cycle = StartRoutine(Cycle());
    }

    protected override void VolumeLeft(Collider other) => isInZone &= other.Object.Get<PlayerMainCharacterController>() == null;

    private IEnumerator<Wait> Cycle()
    {
        var smokeParticles = Object.GetAllInChildren<ParticleEmitter>();
        while (isInZone)
        {
            isShow = true;
            foreach (var smoke in smokeParticles) smoke.Play();
            yield return Wait.Seconds(Chance.Range(2f, 5f));
            isShow = false;
            foreach (var smoke in smokeParticles) smoke.Stop();
            yield return Wait.Seconds(Chance.Range(5f, 10f));
        }
    }
}
