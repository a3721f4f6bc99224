/*
 * Moves its area to 56 units below the hero's place on the screen, when switched on and after each
 * frame, rounded to whole units.
 */
namespace Tavrel.Content.Screens;

/// <summary>Right below the hero's feet, where whoever fights looks.</summary>
internal sealed class StandsUnderTheHero : Component
{
    private const float Below = 56;

    protected override void SwitchedOn() => Follow();

    protected override void LateFrame() => Follow();

    private void Follow()
    {
        // Without a hero it stays where it was last put.
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        var area = Object.Area();
        area.AnchoredPosition = Vector2.Round(WorldSign.Seen(hero.Position, area) - new Vector2(0, Below));
    }
}
