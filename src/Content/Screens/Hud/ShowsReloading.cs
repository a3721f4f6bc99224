namespace Tavrel.Content.Screens;

/// <summary>On the weapon's button: how soon a slow gun can be fired again.</summary>
internal sealed class ShowsReloading : Component
{
    private Reloading? hands;

    protected override void LateFrame()
    {
        hands = hands.OrNone() ?? PlayerMainCharacterController.Instance?.Object.Get<Reloading>();
        Object.Need<ActionButton>().Wait = hands?.Left ?? 0;
    }
}
