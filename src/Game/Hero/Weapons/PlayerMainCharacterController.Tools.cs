using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Crafting;
using Tavrel.Game.Interaction;
using Tavrel.Game.Interface;
using Tavrel.Inventory;

namespace Tavrel.Game.Hero;

/// <summary>The hero's tools: the right one comes to his hand by itself, from wherever he carries it, and wears with each blow.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <param name="InstrumentBase">The item that he must carry.</param>
    /// <param name="InstrumentObject">What is seen in his hand.</param>
    public sealed record Instrument(RequiredInstrument RInstrument, InventoryItemBase InstrumentBase, SceneObject? InstrumentObject)
    {
        /// <summary>Tools for the same have the same word. A weapon that will also do has none.</summary>
        public string? Work { get; init; }
    }

    private const int LogsToBuild = 10, PiecesToCraft = 3;

    public List<Instrument> Instruments = [];

    /// <summary>Where the models wait while they aren't in his hand.</summary>
    public SceneObject? InstrumentsHolder;
    public SoundClip? ToolBreaksSound;

    public bool CanInteract(InteractionObject interactable) => CanInteract(interactable, out _, out _);

    public bool CanInteract(InteractionObject interactable, out RequiredInstrument usingInstrument) =>
        CanInteract(interactable, out usingInstrument, out _);

    /// <summary>Whether it needs no tool, or he has one for it.</summary>
    public bool CanInteract(InteractionObject interactable, out RequiredInstrument usingInstrument, out float durability)
    {
        usingInstrument = RequiredInstrument.None;
        durability = 0;
        return !interactable.RequiresTool
            || CheckInteractionWithInstruments(interactable.GetRequiredInstruments, out usingInstrument, out durability);
    }

    /// <summary>Whether he could set to work at it today: he carries a tool for it, has one at home, or has at hand what he makes one of.</summary>
    public bool CanGetToolFor(InteractionObject thing)
    {
        if (CanInteract(thing)) return true;
        foreach (var tool in Instruments)
        {
            if (Array.IndexOf(thing.GetRequiredInstruments, tool.RInstrument) < 0) continue;
            uint item = tool.InstrumentBase.ID;
            if (HomeStock.Stored(item) > 0) return true;
            if (InventoryManager.instance?.craftingStandard is { } book && book.OfferOf(item) == CraftAction.Craft && HomeStock.Has(book.PlanOf(item)!.requiredItems)) return true;
        }
        return false;
    }

    /// <summary>The first of them that he has, and what is left of it, from 1 to 0.</summary>
    public bool CheckInteractionWithInstruments(RequiredInstrument[] intruments, out RequiredInstrument usingInstrument, out float durability)
    {
        var piece = FirstCarried(intruments, out usingInstrument);
        durability = piece?.DurabilityPercentage ?? 0;
        return piece != null;
    }

    /// <returns>Whether the tool is gone with this blow.</returns>
    public bool LooseInteractionDurability(InteractionObject interactable, int durabilityLoss)
    {
        if (!interactable.RequiresTool) return false;
        if (FirstCarried(interactable.GetRequiredInstruments, out _) is not { itemCollection: { } holder } piece) return true;
        if (piece.maxStackSize > 1) return holder.RemoveItem(piece.ID, 1) == 0;

        bool isWeapon = piece == currentInventoryWeapon, isBroken = piece.ChangeDurability(-durabilityLoss);
        if (isWeapon && !isBroken)
            Status.Instance?.UpdateWeaponDurability(piece.DurabilityPercentage, UIWeaponDurabilityController.WeaponType.Melee, false);
        return isBroken;
    }

    public void ActivateInstument(Instrument instrument)
    {
        currentWeaponGO.OrNone()?.SetActive(false);
        if (instrument.InstrumentObject is not { } model || currentBodyController == null) return;
        model.SetParent(currentBodyController.WeaponMountSlotPosition, keepPlace: false);
        model.SetActive(true);
    }

    public void HideInteractionItems()
    {
        foreach (var (tool, _, model) in Instruments)
        {
            if (model.OrNone() is not { IsActiveSelf: true } shown) continue;
            if (tool == RequiredInstrument.FlameCutter) shown.Call("StopAnimation");
            shown.SetActive(false);
            if (InstrumentsHolder != null) shown.SetParent(InstrumentsHolder, keepPlace: false);
        }
    }

    /// <summary>An event of the clips of tools that run on.</summary>
    public void PlayInstrumentEffect()
    {
        if (interactionObject != null && CanInteract(interactionObject, out var tool)) EffectsOf(tool)?.EmmitParticles();
    }

    /// <summary>The blow of a clip has landed while he works.</summary>
    private void StrikeWithTool()
    {
        if (interactionObject.OrNone() is not { } thing || !CanInteract(thing, out var tool)) return;
        thing.ApplyInteraction(tool, out int loss);
        EffectsOf(tool)?.EmmitParticles();
        EffectsOf(tool)?.PlayOnHitAudio();
        if (LooseInteractionDurability(thing, loss))
        {
            InteractionFlag = false;
            HideInteractionItems();
            SoundSource.PlayAt(ToolBreaksSound, Position);
            Status.Instance?.AddMessage("EventShowMessage/Message_ToolWasBroken");
        }

        ShowGatheringHints();
    }

    /// <summary>What the item is made to work at. None if it is no tool.</summary>
    public string? WorkOf(InventoryItemBase item) => Instruments.Find(tool => tool.InstrumentBase.ID == item.ID)?.Work;

    /// <summary>The same, but also for a weapon that will do for a tool.</summary>
    public string? WorkDoneWith(InventoryItemBase item) => Instruments.Find(tool => tool.InstrumentBase.ID == item.ID) is { } used
        ? Instruments.Find(tool => tool.RInstrument == used.RInstrument)!.Work : null;

    /// <summary>Of those that will do for it, the one that he carries, or else the tool itself.</summary>
    private Instrument? InstrumentOf(RequiredInstrument tool)
    {
        Instrument? first = null;
        foreach (var known in Instruments)
        {
            if (known.RInstrument != tool) continue;
            if (Carried(known) != null) return known;
            first ??= known;
        }
        return first;
    }

    private InventoryItemBase? Carried(Instrument tool) => InventoryManager.FindItemInventory(tool.InstrumentBase.ID)
        ?? iPlayer.characterUI?.Find(tool.InstrumentBase.ID) ?? iPlayer.skillbarCollection?.Find(tool.InstrumentBase.ID);

    private InstrumentController? EffectsOf(RequiredInstrument tool) => InstrumentOf(tool)?.InstrumentObject.OrNone()?.Get<InstrumentController>();

    /// <summary>If the hero has two such tools, the one in his bag is used: that spares the weapon in his hand.</summary>
    private InventoryItemBase? FirstCarried(RequiredInstrument[] tools, out RequiredInstrument found)
    {
        foreach (var tool in tools)
        {
            if (InstrumentOf(tool) is not { } known || Carried(known) is not { } piece) continue;
            found = tool;
            return piece;
        }

        found = RequiredInstrument.None;
        return null;
    }

    private void ShowGatheringHints()
    {
        if (Hint_Building_done && Hint_FirstCraft_AxePickaxe_done) return;
        uint logs = InventoryManager.GetItemCount(ItemName.Resources_Wood), stones = InventoryManager.GetItemCount(ItemName.Resources_Sandstone);
        Hint_Building_done |= logs >= LogsToBuild && Scenes.Active.Name == "Home";
        if (Hint_FirstCraft_AxePickaxe_done || logs < PiecesToCraft || stones < PiecesToCraft) return;
        Hint_FirstCraft_AxePickaxe_done = true;
        Status.Instance?.EnableCraftHint();
    }
}
