/*
 * Puts the skip button on a film's canvas and returns it without a handler, so that the caller can
 * attach what skipping does there.
 */
namespace Tavrel.Content.Screens;

/// <summary>In the lower right corner of every film.</summary>
internal static class SkipButton
{
    public static HeldButton On(Canvas screen)
    {
        var skip = screen.Put<HeldButton>("Skip", static button =>
        {
            button.Term = "Intro/Skip";
            button.Kind = ButtonKind.Quiet;
            button.Action = GameKeys.Interact;
        });
        skip.Area.Place(Side.BottomRight, -Gap.Screen, Gap.Screen, 230, Sizes.Button);
        return skip;
    }
}
