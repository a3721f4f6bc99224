namespace Tavrel.Content.Screens;

/// <summary>Opens the mouth of a portrait at every syllable, for as long as its words take, and moves the head a little with the words.</summary>
internal sealed class Mumble : Component
{
    private const float Closed = 0.06f, AtLeast = 0.09f, AtMost = 0.17f;

    /// <summary>How far he leans aside and up, and how often he changes his mind: once in so many syllables.</summary>
    private const float Aside = 5, Up = 4, Dip = 2;
    private const int SyllablesToALean = 4;

    private float untilNext;
    private Vector2 lean, place;

    public SceneObject Mouth = null!;

    protected override void SwitchedOn() => Mouth.SetActive(false);

    protected override void Frame()
    {
        if ((untilNext -= GameTime.RealDelta) > 0) return;
        bool speaks = DialogueModelsNPC.Instance is { IsSpeaking: true };
        Mouth.SetActive(speaks && !Mouth.IsActiveSelf);
        untilNext = Mouth.IsActiveSelf ? float.Lerp(AtLeast, AtMost, Random.Shared.NextSingle()) : Closed;
        if (!speaks) lean = default;
        else if (Random.Shared.Next(SyllablesToALean) == 0) lean = new((2 * Random.Shared.NextSingle() - 1) * Aside, Random.Shared.NextSingle() * Up);
        place += (lean - place) / 2;
        Object.Area().AnchoredPosition = Vector2.Round(Mouth.IsActiveSelf ? place - new Vector2(0, Dip) : place);
    }
}
