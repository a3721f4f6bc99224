using Kestrin.Holdfast;
using Tavrel.Game.Interface;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Hero;

/// <summary>One key puts the next weapon into the hero's hand, as the bag would.</summary>
public sealed partial class PlayerMainCharacterController
{
    public WeaponTurns WeaponTurns => field ??= new(this);
    public NewGear NewGear => field ??= new(this);

    /// <summary>The key came in the middle of a blow, and counts when that is spent.</summary>
    public bool IsDrawDue { get; private set; }

    public void DrawNext()
    {
        IsDrawDue = WeaponTurns.Next != null && State == CharacterState.Attacking;
        if (IsDrawDue && DropsWaitingBlow()) return; // which has drawn it
        if (IsDrawDue || WeaponTurns.Next is not { } next) return;

        // Whoever is on his way to an enemy goes on, and doesn't strike where he stands.
        bool strikesOn = AttackFlag;
        AttackFlag = false;
        WeaponTurns.Draw();
        AttackFlag = strikesOn;
        FloatingTextController.CreateFloatingText(next.nameLocalize, Object);
    }

    /// <summary>A held attack key goes on with the new weapon.</summary>
    /// <returns>Whether he has drawn one.</returns>
    internal bool DrawBetweenBlows()
    {
        if (!IsDrawDue) return false;
        animator.SetBool("Attacking", false);
        movementController.SetIdle();
        DrawNext();
        if (AttackFlag) Attack(true, !AutoFlag);
        return true;
    }

    /// <summary>Each frame.</summary>
    private void FollowDrawing()
    {
        NewGear.Follow();
        WeaponTurns.Follow();
        if (IsDead) IsDrawDue = false;
        else if (IsDrawDue && State != CharacterState.Attacking) DrawNext(); // something else has ended the blow
    }

    private void Draw(EquippableInventoryItem weapon)
    {
        if (iPlayer.characterUI is { } worn && Array.FindLast(worn.equippableSlots, slot => slot.Accepts(weapon.equipmentType)) is { } place)
            weapon.itemCollection!.SwapOrMerge(weapon.index, worn, place.index);
    }
}
