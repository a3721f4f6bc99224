using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Hero;

/// <summary>The keys that are held: attack and use. His legs read their own, and the buttons of the HUD take the rest.</summary>
public sealed class KeyboardControl : Component
{
    private const float SlowMotion = 0.3f;

    private bool isAttacking, isUsing;

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        bool listens = hero.TakesOrders;

        if (listens && Controls.WasPressed(GameKeys.Attack))
        {
            isAttacking = true;
            hero.Attack(true, true);
        }
        if (isAttacking && !(listens && Controls.IsHeld(GameKeys.Attack)))
        {
            isAttacking = false;
            hero.StopAttack();
        }

        // Who holds the key while he lies or works means it for afterwards.
        if (isAttacking && !hero.AutoFlag && hero.movementController.State == BaseMovementController.CharacterState.Idle) hero.Attack(true, true);

        if (listens && Controls.WasPressed(GameKeys.Interact))
        {
            isUsing = true;
            hero.Interact();
        }
        if (isUsing && !(listens && Controls.IsHeld(GameKeys.Interact)))
        {
            isUsing = false;
            hero.StopInteract();
        }

        if (listens && Controls.WasPressed(Key.PadAdd)) GameTime.Scale = 1;
        if (listens && Controls.WasPressed(Key.PadSubtract)) GameTime.Scale = SlowMotion;
    }
}
