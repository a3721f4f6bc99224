using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>
/// The keys that are held: attack and use. They act through the handlers of their HUD buttons, and not while those are hidden.
/// In a scene without a HUD they act on the hero directly. The mouse also tells him whom or what it is for.
/// </summary>
public sealed class KeyboardControl : Component
{
    private const float SlowMotion = 0.3f;

    private readonly AttackKey attack = new();
    private readonly UseKey use = new();

    protected override void Frame()
    {
        if (PlayerMainCharacterController.Instance is not { } hero) return;
        bool listens = hero.ListensToKeys;
        bool mayAttack = listens && IsOffered(Status.Instance?.AttackButton), mayUse = listens && IsOffered(Status.Instance?.InteractionButton);

        bool isClick = Controls.WasPressed(Key.MouseLeft);
        if (isClick && mayAttack && Controls.Actions[GameKeys.Attack].Contains(Key.MouseLeft)
            && (!AttackKey.MayBeForATalk && hero.UseAtPointer() || hero.HasNobodyToStrikeAtPointer)) Controls.Take(Key.MouseLeft);
        if (listens) hero.FollowPointer();
        attack.Follow(hero, mayAttack, isClick);
        use.Follow(hero, mayUse, isToStrike: !attack.IsHeldInVain);

        if (listens && Controls.WasPressed(Key.PadAdd)) GameTime.Scale = 1;
        if (listens && Controls.WasPressed(Key.PadSubtract)) GameTime.Scale = SlowMotion;
    }

    private static bool IsOffered(Button? button) => button is null or { IsActive: true, IsUsable: true };
}
