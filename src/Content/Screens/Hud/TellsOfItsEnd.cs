namespace Tavrel.Content.Screens;

/// <summary>
/// On the button of what goes on until its key is pressed again. When it goes out without that, as it does for whoever got up for a blow, this is heard.
/// Nothing calls for the key then: pressed, it would begin anew.
/// </summary>
internal sealed class TellsOfItsEnd : Component
{
    private const float JustNow = 0.3f;

    private double told = double.NegativeInfinity;
    private ActionButton button = null!;

    protected override void Created() => button = Object.Need<ActionButton>();

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { LeftOff: var (key, at) } || key != button.Action || at == told || GameTime.Now > at + JustNow
            || button.IsSelected) return;
        told = at;
        ItemSounds.Play("key-off");
    }
}
