using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Interaction;

/// <summary>
/// Anything in a place that the hero can use. It says where he stands for that, with which tools and for how long, and enters itself
/// in the list from which he picks his target.
/// </summary>
public abstract partial class InteractionObject : Component, ISelectable
{
    /// <summary>The term for a refusal for want of room.</summary>
    public const string BagIsFull = "Inventory/IsFull_Inventories";

    /// <summary>What he does with whatever has no gesture of its own.</summary>
    public const string ByHand = "ActivateTrigger";

    private bool wasRegistered;

    public InteractionType interactionType;
    public InteractionTypeIcons InteractionTypeIcon;

    /// <summary>The verb of the prompt, such as the term of "Search". If it is empty, the kind of use has one.</summary>
    public string ObjectVerb = "";

    /// <summary>The name in the prompt, such as the term of "crate".</summary>
    public string ObjectName = "";

    /// <summary>The term of the name in the prompt, where <see cref="ObjectName"/> is no term but the value of a quest's messages.</summary>
    public string? NameTerm;

    /// <summary>Seconds that a timed use lasts.</summary>
    public float InteractionTime;

    /// <summary>The trigger of what the hero's body does with a thing that he works by hand.</summary>
    public string Gesture = ByHand;

    /// <summary>The hero stays at it for so long.</summary>
    public float GestureSeconds = 1.75f;

    /// <summary>What he faces and measures to, unless that is the object itself.</summary>
    public SceneObject? ObjectPoint;

    /// <summary>The hero must be at least this far from the object point to use the thing.</summary>
    public float MinimumInteractionDistance;

    /// <summary>And at most this far.</summary>
    public float MaximumInteractionDistance = 1.5f;

    /// <summary>Where there are any, he uses it from one of these and not from the band.</summary>
    public InteractionPoint[] InteractionPosition = [];

    /// <summary>Shown while it is selected.</summary>
    public SceneObject? SpriteMarker;

    /// <summary>False once it is used up.</summary>
    public virtual bool CanInteract { get; set; } = true;

    /// <summary>The hero passes it by when he acts by himself.</summary>
    public virtual bool IgnoreAuto { get; set; }
    public virtual string QuestName { get; set; } = "";

    /// <summary>The hero writes it when he looks for a target.</summary>
    public float DistanceToPlayer { get; set; }

    /// <summary>The hero writes it too: he need not take a step for it.</summary>
    public bool IsAtHand { get; set; }

    /// <summary>An active task waits for it to be used.</summary>
    public bool IsErrand { get; set; }

    /// <summary>An exclamation mark stands over it.</summary>
    public bool HasNews { get; set; }

    /// <summary>An active task asks for what it gives.</summary>
    public bool IsSought { get; set; }

    /// <summary>Nothing new is left in it or to be said.</summary>
    public virtual bool IsSpent => false;

    public SceneObject GetObjectPoint => ObjectPoint.OrNone() ?? Object;

    /// <summary>Using it now only tells the hero why he can't.</summary>
    public virtual bool OnlySaysNo => false;

    /// <summary>What he lacks to use it, while that is all that bars it: the words for that, and the item, if it is one.</summary>
    public virtual (string Term, ItemName? Item)? Lack => null;

    public ResourceController? GetResourceController { get; set; }

    /// <summary>The key of the picture on the use button.</summary>
    public virtual string GetInteractionIcon => GameManager.InteractionIcons[InteractionTypeIcon];

    /// <summary>What the key would do, in the player's language: "Search crate". Before a name a verb may have other words.</summary>
    public virtual string Prompt => Kind is { Length: > 0 } name
        ? $"{Translations.Find(Verb + "Named") ?? Translations.Format(Verb)} {AfterVerb(name)}" : Translations.Format(Verb);

    /// <summary>What is known of the key, if it is a lock.</summary>
    public virtual string KeyWords => "";

    /// <summary>What it is called, to stand alone: "Carpentry table".</summary>
    public string? Title => Kind is { Length: > 0 } term && Translations.Find(term) is { Length: > 0 } name
        ? char.ToUpperInvariant(name[0]) + name[1..] : null;

    public virtual bool Selected
    {
        set => SpriteMarker.OrNone()?.SetActive(value);
    }

    protected internal virtual string Verb => ObjectVerb.Length > 0 ? ObjectVerb : interactionType switch
    {
        InteractionType.PickUp => "Verb/Take",
        InteractionType.Mining => "Verb/Mine",
        InteractionType.Felling => "Verb/Chop",
        InteractionType.Chest => "Verb/Search",
        InteractionType.WreckingWalls or InteractionType.WreckingInterior => "Verb/Break",
        InteractionType.Sit => "Verb/Sit",
        _ => "Verb/Use",
    };

    // ---- Use ----

    public void ApplyInteraction() => ApplyInteraction(RequiredInstrument.None, out _);

    /// <summary>One use, or one blow with that tool.</summary>
    /// <param name="instrumentDurabilityLoss">The wear that the tool takes from it.</param>
    public virtual void ApplyInteraction(RequiredInstrument instrument, out int instrumentDurabilityLoss)
    {
        instrumentDurabilityLoss = 0;
        Used();
    }

    /// <summary>What a use does, where no tool wears on it.</summary>
    protected virtual void Used() { }

    /// <summary>The hero gave up in the middle of it.</summary>
    public virtual void BrakeInteraction() { }

    /// <summary>The hero has begun, and it goes on by itself.</summary>
    public virtual bool isInteracting => false;

    /// <summary>Called when the thing was broken, and has been repaired.</summary>
    public virtual void Repaired() { }

    /// <summary>Whether that item is to be had of it, as anybody can see.</summary>
    public virtual bool Gives(uint item) => false;

    /// <summary>Whether the hero has room for what it gives. It is a quick look, and may be asked in every frame.</summary>
    public virtual bool CheckInventory() => true;

    /// <summary>For the kinds to call when a use is complete: the reactions beside it run in their order.</summary>
    public void DoActionsOnApplyInteraction()
    {
        foreach (var reaction in Object.GetAll<EventOnApplyInteraction>()) reaction.OnApply();
    }

    // ---- The list of the place ----

    public void Register()
    {
        GetResourceController ??= Object.Get<ResourceController>();
        if (LocationSettings.Instance is not { } place || place.Interactables.Contains(this)) return;
        place.Interactables.Add(this);
        wasRegistered = true;
    }

    public void UnRegister() => LocationSettings.Instance?.Interactables.Remove(this);

    protected override void Started() => Register();

    /// <summary>The first time is left to the start: only then is the place sure to be there.</summary>
    protected override void SwitchedOn()
    {
        if (wasRegistered) Register();
    }

    protected override void SwitchedOff() => UnRegister();

    /// <summary>"The hermit" heads his lines, and is "the hermit" in a prompt. Items and benches also begin small: "Use meat dryer".</summary>
    private static string AfterVerb(string term)
    {
        string name = Translations.Format(term);
        bool isCommon = name.StartsWith("The ", StringComparison.Ordinal) || term.StartsWith("Items_Name/", StringComparison.Ordinal)
            || term.StartsWith("Inventory/CraftingCategory/", StringComparison.Ordinal);
        return isCommon ? Translations.InSentence(name) : name;
    }
}
