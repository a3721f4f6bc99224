using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Items;
using CharacterState = Tavrel.Game.Characters.BaseMovementController.CharacterState;

namespace Tavrel.Game.Interface;

/// <summary>
/// The key of auto mode on a hero whom the player had better look at: he stands among enemies though he was to fight on his own, since a blow has thrown him
/// out of it or the key came in mid-blow; it is getting him killed; or he sets out for somebody strong. It calls until the player does anything or that is over.
/// </summary>
public sealed class AutoSign() : KeySign(GameKeys.Auto, Again)
{
    private const string Again = "Fight/AutoAgain", Stop = "Fight/AutoStop", Next = "Fight/AutoNext";
    private const float SecondsBetweenCalls = 2.5f, LittleHealth = 0.4f;

    private double thrownOut, nextCall;

    /// <summary>The hero was to fight on his own, and doesn't.</summary>
    private bool isWanted;
    private string words = "", warning = "";

    /// <summary>Whom the warning names.</summary>
    private BaseCharacterController? strong;

    protected override string Words => words;
    protected override TextStyle Lettering => TextStyle.Heading;
    protected override SKColor Tint => Palette.AmberLit;

    /// <summary>By its button: beside the hero it would lie on those whom he fights.</summary>
    protected override void Stand(SceneObject thing) { }

    /// <summary>The key came while he was busy.</summary>
    public void CallOnceHeStands() => isWanted = true;

    public void Show(PlayerMainCharacterController hero)
    {
        string? call = CallFor(hero);
        if (call != null && Thing == null) nextCall = 0;
        words = call ?? "";
        if (call != null != (Thing != null)) Hang(call != null ? hero.Object : null);
        if (call == null || GameTime.Now < nextCall) return;
        nextCall = GameTime.Now + SecondsBetweenCalls;
        ItemSounds.Play("warning");
    }

    private string? CallFor(PlayerMainCharacterController hero)
    {
        if (hero.StrongFoeAhead is { } next)
        {
            if (next != strong) warning = Translations.Fill(Translations.Format(Next), ("name", (next as CreatureCharacterController)?.KindName ?? next.Name));
            strong = next;
            return warning;
        }
        bool isAttacked = hero is { IsDead: false, HuntingEnemiesCount: > 0 };
        if (hero.AutoFlag && isAttacked && hero.Health < LittleHealth * GameManager.Instance!.GetMaxHP()) return Translations.Format(Stop);

        if (hero.forcedOut && hero.LeftOff is (GameKeys.Auto, var at) && at != thrownOut) (thrownOut, isWanted) = (at, true);
        var state = hero.movementController.State;
        bool isLeftToHim = !hero.AutoFlag && !hero.movementController.IsSteered && !Controls.WasPressed(GameKeys.Attack);
        isWanted &= isAttacked && isLeftToHim && (Thing == null || state is CharacterState.Interacting or CharacterState.Idle);
        return isWanted && state == CharacterState.Idle ? Translations.Format(Again) : null;
    }
}
