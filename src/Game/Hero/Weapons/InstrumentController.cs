/*
 * Gives a tool at work its movement, particles and sound. Starting sets a trigger on the animator
 * and plays the effect sound; blows and clip events then call for particles, which start that
 * sound again if it has run out. Stopping the animation silences it too, while particles are
 * stopped by a call of their own or when the component is switched off.
 */
using Kestrin.General;

namespace Tavrel.Game.Hero;

/// <summary>The chips, sparks and noise of a tool at work.</summary>
public sealed class InstrumentController : Component
{
    private readonly List<ParticleEmitter> instantiatedParticles = [];

    public Animator? animator;
    public ParticleEmitter? Particles;

    /// <summary>Each blow leaves its own copy of the particles at <see cref="InstantiatePosition"/>, which doesn't swing on with the tool.</summary>
    public bool InstantiateParticles;
    public SceneObject? InstantiatePosition;
    public SoundClip? InteractionHitAudio, InteractionEffectAudio;
    public SoundSource? InteractionAudioSource;

    public void StartAnimation() => Run("Start");
    public void StartLowAnimation() => Run("StartLow");

    public void StopAnimation()
    {
        animator?.SetTrigger("Stop");
        InteractionAudioSource?.Stop();
    }

    public void EmmitParticles()
    {
        if (Particles == null) return;
        Object.GetInParent<BoneAttachment>()?.Settle();
        if (InstantiateParticles && InstantiatePosition != null) FreeCopyAt(InstantiatePosition.Position).Play();
        else if (!Particles.IsEmitting) Particles.Play();
        // A sound still running is left alone, so quick blows don't start it over.
        if (InteractionAudioSource is { IsPlaying: false }) PlayEffect();
    }

    /// <summary>The mixer turns it down with all other effects.</summary>
    public void PlayOnHitAudio() => SoundSource.PlayAt(InteractionHitAudio, Position);

    public void StopEmmitParticles()
    {
        // Free copies play out by themselves, and count as reusable only once they have.
        if (!InstantiateParticles) Particles.OrNone()?.Stop();
    }

    protected override void SwitchedOff() => StopEmmitParticles();

    private void Run(string trigger)
    {
        animator?.SetTrigger(trigger);
        PlayEffect();
    }

    private void PlayEffect()
    {
        if (InteractionEffectAudio == null || InteractionAudioSource == null) return;
        InteractionAudioSource.Clip = InteractionEffectAudio;
        InteractionAudioSource.Play();
    }

    /// <summary>
    /// Reuses a copy that has finished, or adds one: a third blow while two copies still play makes
    /// a third. Particles must be set, which the caller has checked.
    /// </summary>
    private ParticleEmitter FreeCopyAt(Vector3 place)
    {
        var copy = instantiatedParticles.Find(pooled => pooled != null && !pooled.IsPlaying);
        if (copy is null) instantiatedParticles.Add(copy = Particles!.Object.Copy(Object.GetInParent<Player>()?.Object).Need<ParticleEmitter>());
        copy.Position = place;
        return copy;
    }
}
