using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>What stands beside the thing that the hero could use: what he would do with it, or why he can't.</summary>
public sealed partial class PlayerMainCharacterController
{
    private (InteractionObject? Thing, Refusal Why) prompted;
    private string? promptedVerb;
    private bool isPromptHidden;

    private void ShowIconOf(InteractionObject? thing)
    {
        if (thing != null && CanInteract(thing, out var tool, out float durability) && InstrumentOf(tool) is { } held)
            Status.Instance?.SetInteractionIcon(held.InstrumentBase.icon, durability);
        else Status.Instance?.SetInteractionIcon(thing?.GetInteractionIcon);
    }

    private void PromptFor(InteractionObject? target)
    {
        if (!IsAtRest) toldWhyNot = null;
        Prompt((target, target != null && IsAtRest && IsWatched(target) ? Refusal.Watched : Refusal.None));
    }

    /// <summary>
    /// The key takes what is at hand in a fight too, but nothing is named or outlined there except what that or a task needs: it would lie over enemies and
    /// over where they will strike. A door may be the way out.
    /// </summary>
    private bool IsOverlooked(InteractionObject? thing)
    {
        if (thing == null || IsMovingToInteract) return false;
        if (thing.IsGathered && IsBesideAFoe(thing)) return true;
        return (FightWatch.IsHunted || QuestAlertUI.Instance is { Attention.IsInAFight: true }) && thing is { IsAskedFor: false } and not DoorObject;
    }

    /// <summary>Nobody gathers there before whoever hunts him, or whom he creeps up to, has fallen: a label would only hide that one.</summary>
    private bool IsBesideAFoe(InteractionObject thing)
    {
        const float Beside = 3;
        return (enemyTargetCharacterController.OrNone() ?? Pursuer) is { IsDead: false } foe && (IsSneaking || foe.MovementController.IsOnHunt)
            && Vector3.Distance(foe.Position, thing.Position) < Beside;
    }

    private void Prompt((InteractionObject? Thing, Refusal Why) now)
    {
        string? verb = now.Thing.OrNone()?.Verb;
        bool isHidden = HasTakenAll && now.Why == Refusal.None || IsOverlooked(now.Thing.OrNone());
        if (prompted == now && promptedVerb == verb && isPromptHidden == isHidden) return;
        (promptedVerb, isPromptHidden) = (verb, isHidden);
        if (prompted.Thing != now.Thing)
        {
            if (now.Thing != null && now.Thing != warned.Of) warned = default;
            namedAt = GameTime.Now;
        }
        var (thing, why) = prompted = now;
        Status.Instance?.ShowPrompt(thing?.GetObjectPoint, thing == null || isHidden ? "" : WordsFor(thing, why), why is not (Refusal.None or Refusal.Watched));
    }

    private void EndPrompt() => Prompt(default);

    /// <summary>
    /// The player has pressed the key although the thing can't be used. The hero says why not, and where what is missing comes from. The next press
    /// takes him to the next best thing, whose name is then shown.
    /// </summary>
    private bool SaysWhyNot()
    {
        if (AutoFlag || prompted.Why is Refusal.None or Refusal.Watched || prompted.Thing.OrNone() is not { } thing) return false;
        string where = prompted.Why == Refusal.NoRoom ? BankObject.Hint.Trim() : "";
        if (Missing(thing, prompted.Why) is { } item)
        {
            where = TipsPartsController.BestWay(item);
            InventoryManager.instance?.craftingStandard?.TurnTo(item);
        }
        Status.Instance?.AddQuestMessage($"{WordsFor(thing, prompted.Why)}. {where}".TrimEnd('.', ' ') + ".");
        AudioManager.AudioPlayOneShot(RefusalSound);
        toldWhyNot = thing;
        Around.NoteBusy();
        wasStoppedAt = GameTime.Now;
        return true;
    }

    private uint? Missing(InteractionObject thing, Refusal why) => why switch
    {
        Refusal.NoTool => InstrumentOf(thing.GetRequiredInstruments[^1])?.InstrumentBase.ID,
        Refusal.Lack => (uint?)thing.Lack?.Item,
        _ => null,
    };

    /// <summary>The label or the last line says so, and that the bag's key makes room.</summary>
    public bool IsToldOfAFullBag => prompted is ({ }, Refusal.NoRoom) && !isPromptHidden
        || Status.Instance?.QuestMessageText is { IsActive: true } line && line.News.Text.StartsWith(NoRoomWords, StringComparison.Ordinal);

    private static string NoRoomWords => WithBagKey("Refusal/Room");

    /// <summary>Why he walks by what lies at his feet, and on to something further off.</summary>
    private static string OnlyStacksWords => WithBagKey("Refusal/OnlyStacks");

    private static string WithBagKey(string term) => Translations.Fill(Translations.Format(term), ("key", Controls.Actions.Shown(GameKeys.Bag).Cap()));

    /// <summary>The plainest tool that would do is the last in the thing's list.</summary>
    private string WordsFor(InteractionObject thing, Refusal why) => why switch
    {
        Refusal.NoTool => Translations.Fill(Translations.Format(thing is ThrowInteractionObject ? "Refusal/Throw" : "Refusal/Tool"),
            ("tool", InstrumentOf(thing.GetRequiredInstruments[^1])?.InstrumentBase.nameLocalize)),
        Refusal.NoRoom => NoRoomWords,
        Refusal.Lack => Translations.Format(thing.Lack?.Term ?? ""),
        Refusal.Watched => Translations.Fill(Translations.Format("Refusal/Watched"), ("deed", thing.Prompt), ("who", NameOf(watched.By))),
        _ when IsOneOfMany(thing) => Translations.Fill(Translations.Format("Verb/AndMore"), ("deed", thing.Prompt)),
        _ => thing.Prompt,
    };
}
