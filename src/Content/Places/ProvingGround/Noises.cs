namespace Tavrel.Content.Places.ProvingGround;

/// <summary>What can be heard of a body: its steps, its voice and what it does.</summary>
internal sealed class Noises : Component
{
    private SoundSource source = null!;
    private SoundClip? step;

    /// <summary>Whose sounds it has: "clerk" says clerk-idle, clerk-death.</summary>
    public string Voice { get; set; } = "cadaver";

    /// <summary>Talks to itself now and then.</summary>
    public bool Mumbles { get; set; }

    public void Say(string what) => Play($"{Voice}-{what}");
    public void Play(string sound) => source.PlayOnce(Catalogue.Find<SoundClip>("Audio/" + sound));

    protected override void Created() => (source, step) = (Object.Add<SoundSource>(source => source.Space = 1), Catalogue.Find<SoundClip>("Audio/step-grass"));

    protected override void Started()
    {
        if (Mumbles) Every(Chance.Range(9f, 25f), () => Say("idle"), first: Chance.Range(0f, 25f));
    }

    /// <summary>The event of every clip that walks.</summary>
    private void OnStepFootTemp(int foot) => source.PlayOnce(step);
}
