/*
 * Takes the current player's creature once, when switched on, but sets the stance every frame, so
 * a change of weapon shows at once. The name follows an event instead.
 */
using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;

namespace Tavrel.Game.Interface;

/// <summary>Puts the hero into the figure beside it, standing as his weapon asks, and his name over it.</summary>
public sealed class HeroPreview : Component
{
    public Panel panel = null!;
    public Pose Stance = null!, WithGun = null!;

    protected override void SwitchedOn()
    {
        Object.Need<CreatureView>().Creature = PlayerManager.instance?.currentPlayer?.Object.GetInChildren<Creature>();
        Stand();
        ShowName();
        EventManager.StartListening(HeroName.Changed, ShowName);
    }

    protected override void Frame() => Stand();

    /// <summary>
    /// Undoes the listening begun in SwitchedOn, so that switching on again doesn't add a second
    /// one.
    /// </summary>
    protected override void SwitchedOff() => EventManager.StopListening(HeroName.Changed, ShowName);

    /// <summary>
    /// Without a controller the comparison is false, which gives the plain stance.
    /// </summary>
    private void Stand() => Object.Need<CreatureView>().Stance =
        PlayerMainCharacterController.Instance?.currentWeaponType == UIWeaponDurabilityController.WeaponType.Range ? WithGun : Stance;

    private void ShowName()
    {
        if (HeroName.Typed is { } name) panel.Title = name;
        else panel.Term = "Bag/Hero";
    }
}
