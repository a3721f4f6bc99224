namespace Tavrel.Game.Locations;

/// <summary>Plays the particles of its object two seconds after it was created.</summary>
public sealed class ActivateParticle : Component
{
    protected override void Created() => After(2, Object.Need<ParticleEmitter>().Play);
}
