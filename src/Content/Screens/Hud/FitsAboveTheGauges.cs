namespace Tavrel.Content.Screens;

/// <summary>
/// The cards of the tasks hang below whatever the hero has in him and has yet to choose. Those for which no room is left above his health
/// wait unseen in the journal; the one that the arrow follows goes first.
/// </summary>
internal sealed class FitsAboveTheGauges : Component
{
    private const float Gap = 8, AboveHealth = 24;

    public Area health = null!;

    /// <summary>The area that is as high as the cards.</summary>
    public Area covered = null!;

    private ElementGroup[] cards = [];

    protected override void Started() => cards = [.. Object.Children.Select(static card => card.GetOrAdd<ElementGroup>())];

    protected override void LateFrame()
    {
        float all = health.Box.Top - AboveHealth - Object.Area().Box.Top, room = all;
        foreach (bool isLed in (ReadOnlySpan<bool>)[true, false])
        foreach (var card in cards)
        {
            if (!card.Object.IsActive || HasTheArrow(card.Object) != isLed) continue;
            float height = card.Object.Area().Height;
            bool fits = height <= room;
            card.Object.Area().IgnoresLayout = !fits;
            card.Opacity = fits ? 1 : 0;
            if (card.TakesPointer != fits) card.TakesPointer = fits;
            if (fits) room -= height + Gap;
        }
        covered.Height = all - room;
    }

    private static bool HasTheArrow(SceneObject card)
    {
        if (Guide.Led is not { } led) return false;
        if (card.Get<TrackQuestPanel>() is { } panel) return panel.questID == led;
        return card.Get<TrackQuestDynamicContent>() is { scrollSnap: { Count: > 0 } pages } && pages[pages.Selected].Need<TrackQuestPanel>().questID == led;
    }
}
