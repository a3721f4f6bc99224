namespace Tavrel.Content.Gathering;

/// <summary>On the hero: the noise that his hands make, as his clips call for it.</summary>
internal sealed class WorkSounds : Component
{
    public void WorkSound(string name) => SoundSource.PlayAt(Audio.Clip(name), Position);
}
