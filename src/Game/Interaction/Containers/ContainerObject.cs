using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Locations;
using Tavrel.Game.Tutorial;
using Tavrel.Inventory;

namespace Tavrel.Game.Interaction;

/// <summary>A crate, a chest, a corpse: searching it takes a while the first time, and from then on it opens at once.</summary>
public partial class ContainerObject : InteractionObject
{
    private const float TellAfter = 0.5f, RangeBeyondReach = 0.25f;

    private Routine? progressFill;

    /// <summary>The hero has emptied it on an earlier visit.</summary>
    private bool isKnownEmpty;

    /// <summary>All that lies in it has come out of his bag; or he has shut it with something in it, though he had room for that and nobody was after him.</summary>
    private bool holdsOnlyHisOwn, isLeftByChoice;

    /// <summary>One that belongs to the scene fills itself when the place is new.</summary>
    public bool GenerateLoot = true;

    /// <summary>Whether the container belongs to the scene. Asked only of one without a saving object.</summary>
    public bool isStatic;

    /// <summary>Whether the container shows <see cref="QuestHighlight"/> until it is searched.</summary>
    public bool ItsQuestLoot;
    public SceneObject? QuestHighlight;

    /// <summary>Whether the container has been searched, or needs no search.</summary>
    public bool IsCheked { get; set; }

    /// <summary>The hero is searching it.</summary>
    public override bool isInteracting => progressFill != null;

    public override bool IsSpent => (IsCheked || isKnownEmpty) && boxTrigger is { isLoot: true } box && (box.IsEmpty || holdsOnlyHisOwn)
        || boxTrigger is { onlyGives: true, IsEmpty: true };

    /// <summary>A crate or somebody's pockets, free for the taking, in which there is something for all that the hero knows.</summary>
    public bool IsFind => !IsSpent && !IsRisky && !IsLocked && boxTrigger is { isLoot: true };

    /// <summary>It asks for a code, or for patience.</summary>
    public bool IsLocked => HasLock && boxTrigger is { FirstCheck: true };

    /// <summary>What is in it he has left there by his own choice, or has no room for.</summary>
    public bool IsLeft => isLeftByChoice || IsLeftForRoom;

    /// <summary>He has no room for what is in it.</summary>
    public bool IsLeftForRoom =>
        IsCheked && boxTrigger is { isLoot: true, IsEmpty: false } && InventoryManager.GetCountEmptySlotsInventory() == 0 && TakesASlot;

    /// <summary>He has seen what is in it, and nothing of that joins a stack.</summary>
    private bool TakesASlot =>
        IsCheked && boxTrigger is { } box && !Array.Exists(box.items, static item => item != null && InventoryManager.CanJoinStack(item));

    public BoxTrigger? boxTrigger => Object.Get<BoxTrigger>();
    private Trigger? chestTrigger => Object.Get<Trigger>();

    protected internal override string Verb
    {
        get
        {
            if (!IsCheked && !IsSpent || ObjectVerb.Length > 0) return base.Verb;
            if (boxTrigger is { IsEmpty: false } || !IsSpent) return "Verb/OpenBox";
            return IsScenery ? "Verb/NothingLeft" : "Verb/OpenEmpty"; // an ore cart stays full of ore
        }
    }

    protected override void Used()
    {
        Search();
        Lessons.Tell(lesson => lesson.ContainerUsed(Object.Name));
    }

    /// <summary>It has been shut.</summary>
    /// <param name="onlyHisOwn">All that lies there he has put in or left there himself.</param>
    internal void Leave(bool onlyHisOwn)
    {
        holdsOnlyHisOwn = onlyHisOwn;
        isLeftByChoice = boxTrigger is { IsEmpty: false }
            && (onlyHisOwn || InventoryManager.GetCountEmptySlotsInventory() > 0 && !PlayerMainCharacterController.HasHunters);
    }

    /// <summary>The next search begins from the start.</summary>
    public override void BrakeInteraction()
    {
        if (progressFill is null) return;
        progressFill.Stop();
        progressFill = null;
        InteractionProgressUI.Instance?.Hide();
    }

    /// <summary>It opens at once from now on. The hero need not have looked into it: its seal may just have been broken.</summary>
    public void MarkSearched()
    {
        IsCheked = true;
        if (boxTrigger is { } box) box.FirstCheck = false;
        QuestHighlight.OrNone()?.SetActive(false);
        foreach (var mark in Object.GetAllInChildren<UpDownMotion>()) mark.Object.SetActive(false);
    }

    protected void Search()
    {
        BrakeInteraction();
        if (InteractionTime > 0 && !IsCheked && !IsSpent && boxTrigger is { FirstCheck: true }) progressFill = StartRoutine(ProgressFill());
        else Open();
    }

    protected override void Created()
    {
        base.Created();
        InteractionTypeIcon = InteractionTypeIcons.Hand_PickUp;
        if (Object.GetInChildren<TriggerRangeHandler>() is { } range) range.UseRange = MaximumInteractionDistance + RangeBeyondReach;
        if (boxTrigger is { } box) box.FirstCheck = !IsCheked;
    }

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        QuestHighlight.OrNone()?.SetActive(ItsQuestLoot && !IsCheked);
    }

    protected override void Started()
    {
        base.Started();
        Begin();
    }

    protected override void SwitchedOff()
    {
        BrakeInteraction();
        base.SwitchedOff();
    }

    /// <summary>Fills the container, or brings back what is remembered of it.</summary>
    protected virtual void Begin()
    {
        FillIfNew();
        Identity?.DoFirstInit(this);
    }

    /// <summary>Only a container of the scene fills itself, and only in a place that was generated on this visit.</summary>
    protected void FillIfNew()
    {
        if (!(Identity?.isStatic ?? isStatic) || !LocationManager.IsFresh) return;
        if (Object.Get<BoxInit>() is { } picked)
        {
            if (!picked.isInitialized) picked.Init();
        }
        else if (GenerateLoot && Object.Get<InventoryItemPercentageLootGenerator>() is { isGenerated: false } generator) generator.GenerateLoot();
    }

    private IEnumerator<Wait> ProgressFill()
    {
        InteractionProgressUI.Instance?.Show(Object, isSearch: boxTrigger is { isLoot: true } or { onlyGives: true });
        for (float passed = 0; passed < InteractionTime; passed += GameTime.Delta)
        {
            if (InteractionProgressUI.Instance is { } bar) bar.Value = passed / InteractionTime;
            yield return Wait.Frame;
        }
        progressFill = null;
        InteractionProgressUI.Instance?.Hide();
        MarkSearched();
        Open();
    }

    private void Open()
    {
        IsCheked = true;
        QuestHighlight.OrNone()?.SetActive(false);
        chestTrigger?.Use();
        After(TellAfter, SendMessage);
    }

    private void SendMessage()
    {
        QuestBus.Send(this, "Loot:Cache");
        if (boxTrigger is not { } box) return;
        QuestBus.Send(this, "Loot:" + box.uniqueName);
        if (iSO is { namePrefab.Length: > 0 }) QuestBus.Send(this, "Loot:" + iSO.namePrefab);
        DoActionsOnApplyInteraction();
    }
}
