namespace Tavrel.Content.Screens;

/// <summary>Opens the mouth of a portrait at every syllable, for as long as its voice is heard.</summary>
internal sealed class Mumble : Component
{
    private const float Closed = 0.06f, AtLeast = 0.09f, AtMost = 0.17f;

    private float untilNext;

    public SceneObject Mouth = null!;
    public SoundSource Voice = null!;

    protected override void SwitchedOn() => Mouth.SetActive(false);

    protected override void Frame()
    {
        if ((untilNext -= GameTime.RealDelta) > 0) return;
        Mouth.SetActive(Voice.IsPlaying && !Mouth.IsActiveSelf);
        untilNext = Mouth.IsActiveSelf ? float.Lerp(AtLeast, AtMost, Random.Shared.NextSingle()) : Closed;
    }
}
