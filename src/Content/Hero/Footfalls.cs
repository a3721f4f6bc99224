namespace Tavrel.Content.Hero;

/// <summary>Tells the hero's steps what they fall on. It stands before his sounds, so that it hears of a step first.</summary>
internal sealed class Footfalls : Component
{
    private readonly DataClipSound[][] steps = Array.ConvertAll(Enum.GetValues<Ground>(), ground =>
        (DataClipSound[])[HeroTemplate.Sound($"step-{ground}".ToLowerInvariant())]);

    private void OnStepFootTemp() => Object.Need<PlayerAudioController>().soundSteps = steps[(int)Underfoot.At(Position)];
}
