using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Hero;

/// <summary>What stands beside the thing that the hero could use: what he would do with it, or why he can't.</summary>
public sealed partial class PlayerMainCharacterController
{
    private void ShowIconOf(InteractionObject? thing)
    {
        if (thing != null && CanInteract(thing, out var tool, out float durability) && InstrumentOf(tool) is { } held)
            Status.Instance?.SetInteractionIcon(held.InstrumentBase.icon, durability);
        else Status.Instance?.SetInteractionIcon(thing?.GetInteractionIcon);
    }

    private void Prompt((InteractionObject? Thing, Refusal Why) now)
    {
        string? verb = now.Thing.OrNone()?.Verb;
        var read = Named;
        bool isHidden = IsOverlooked(now.Thing.OrNone()), isFarOff = now is ({ } other, Refusal.None) && (HasToBeHeldFor(other) || IsTappedInVain(other));
        if (prompted == now && promptedVerb == verb && isPromptHidden == isHidden && isPromptFarOff == isFarOff) return;
        (promptedVerb, isPromptHidden, isPromptFarOff) = (verb, isHidden, isFarOff);
        if (prompted.Thing != now.Thing)
        {
            if (GameTime.Now - namedAt >= SecondsToReact) namedBefore = read;
            namedAt = GameTime.Now;
        }
        var (thing, why) = prompted = now;
        Status.Instance?.ShowPrompt(thing?.GetObjectPoint, thing == null || isHidden ? "" : WordsFor(thing, why), why != Refusal.None);
    }

    private void EndPrompt()
    {
        Prompt(default);
        namedBefore = null;
    }

    /// <summary>
    /// The player has pressed the key although the thing can't be used. The hero says why not, and where what is missing comes from. The next press
    /// takes him to the next best thing, whose name is then shown.
    /// </summary>
    private bool SaysWhyNot()
    {
        if (AutoFlag || prompted.Why == Refusal.None || prompted.Thing.OrNone() is not { } thing) return false;
        string where = Missing(thing, prompted.Why) is { } item ? TipsPartsController.BestWay(item) : "";
        Status.Instance?.AddQuestMessage($"{WordsFor(thing, prompted.Why)}. {where}".TrimEnd('.', ' ') + ".");
        AudioManager.AudioPlayOneShot(RefusalSound);
        toldWhyNot = thing;
        return true;
    }

    private uint? Missing(InteractionObject thing, Refusal why) => why switch
    {
        Refusal.NoTool => InstrumentOf(thing.GetRequiredInstruments[^1])?.InstrumentBase.ID,
        Refusal.Lack => (uint?)thing.Lack?.Item,
        _ => null,
    };

    private static string NoRoomWords => WithBagKey("Refusal/Room");

    /// <summary>Why he walks by what lies at his feet, and on to something further off.</summary>
    private static string OnlyStacksWords => WithBagKey("Refusal/OnlyStacks");

    private static string WithBagKey(string term) => Translations.Fill(Translations.Format(term), ("key", Controls.Actions.Shown(GameKeys.Bag).Cap()));

    /// <summary>The plainest tool that would do is the last in the thing's list.</summary>
    private string WordsFor(InteractionObject thing, Refusal why) => why switch
    {
        Refusal.NoTool => Translations.Fill(Translations.Format("Refusal/Tool"),
            ("tool", InstrumentOf(thing.GetRequiredInstruments[^1])?.InstrumentBase.nameLocalize)),
        Refusal.NoRoom => NoRoomWords,
        Refusal.Lack => Translations.Format(thing.Lack?.Term ?? ""),
        _ when isPromptFarOff && !Pointing.IsWorkedAt(thing) => Translations.Fill(Translations.Format("Verb/FromAfar"), ("deed", thing.Prompt)),
        _ when IsOneOfMany(thing) => Translations.Fill(Translations.Format("Verb/AndMore"), ("deed", thing.Prompt)),
        _ => thing.Prompt,
    };
}
