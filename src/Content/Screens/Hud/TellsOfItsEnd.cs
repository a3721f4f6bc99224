namespace Tavrel.Content.Screens;

/// <summary>
/// On the button of what goes on until its key is pressed again. When it ends without that, as walking low does when somebody comes, this is heard, and the
/// button beats for a moment.
/// </summary>
internal sealed class TellsOfItsEnd : Component
{
    private const float SecondsToTell = 2, JustNow = 0.3f;

    private double told = double.NegativeInfinity;
    private ActionButton button = null!;

    protected override void Created()
    {
        button = Object.Need<ActionButton>();
        Object.Add<BeatingFrame>(frame =>
        {
            frame.Calls = () => !button.IsSelected && GameTime.Now < told + SecondsToTell;
            frame.Colour = Palette.AmberLit;
            frame.Rounding = button.Area.Width / 2;
        });
    }

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { LeftOff: var (key, at) } || key != button.Action || at == told || GameTime.Now > at + JustNow) return;
        told = at;
        ItemSounds.Play("key-off");
    }
}
