namespace Tavrel.Content.Sites;

/// <summary>The wind is seen for a moment, and then it is calm.</summary>
internal sealed class Gusts : Component
{
    private const float Blows = 1.6f, SecondsBetween = 6.5f;

    public ParticleEmitter Lines = null!;

    protected override void Created() => (Lines.Loops, Lines.PlaysOnStart, Lines.Seconds) = (false, false, Blows);

    protected override void Started() => Every(SecondsBetween, Lines.Play);
}
