using Kestrin.General;

namespace Kestrin.Holdfast;

/// <summary>Says whether a craft may happen, and moves its items.</summary>
public interface ICraftingActionValidator
{
    CraftingProgressContainer progressContainer { get; }

    /// <summary>Tells the player what stands in the way.</summary>
    bool CanCraftBlueprint(CraftingProgressContainer.CraftInfo craftInfo);

    /// <summary>The parts are there, but out of the hero's reach for now.</summary>
    bool WaitsForParts(CraftingProgressContainer.CraftInfo craftInfo) => false;

    void RemoveRequiredCraftItemsAndCurrency(CraftingProgressContainer.CraftInfo craftInfo);
    void GiveCraftReward(CraftingProgressContainer.CraftInfo craftInfo);
    Routine StartRoutine(IEnumerator<Wait> steps);
}

/// <summary>
/// Runs one batch of timed crafts. Each takes its items in the same step in which it gives its result, so that an end at any moment costs nothing.
/// </summary>
public sealed class CraftingProgressContainer(ICraftingActionValidator validator)
{
    /// <param name="storeItemsInCollection">None for the hero's bag.</param>
    /// <param name="removeItemsFromCollection">None for the hero's bag.</param>
    public sealed class CraftInfo(CraftingCategory category, CraftingBlueprint blueprint, int craftAmount = 1,
        ItemCollectionBase? storeItemsInCollection = null, ItemCollectionBase? removeItemsFromCollection = null)
    {
        public CraftingCategory category { get; } = category;
        public CraftingBlueprint blueprint { get; } = blueprint;

        /// <summary>How many pieces are still to be made.</summary>
        public int craftAmount { get; set; } = craftAmount;
        public ItemCollectionBase? storeItemsInCollection { get; } = storeItemsInCollection;
        public ItemCollectionBase? removeItemsFromCollection { get; } = removeItemsFromCollection;
        internal Routine? work { get; set; }
    }

    public event Action<CraftInfo>? OnCraftStart, OnCraftSuccess, OnCraftFailed;

    /// <summary>With the share that is done.</summary>
    public event Action<CraftInfo, float>? OnCraftProgress, OnCraftCancelled;

    /// <summary>The batch is over, for whichever reason.</summary>
    public event Action? OnQueueEnded;

    public ICraftingActionValidator validator { get; set; } = validator;
    public SoundSource? audioSource { get; set; }
    public CraftInfo? activeCraft { get; private set; }
    public float currentCraftProgress { get; private set; }
    public bool isCrafting => activeCraft != null;

    public bool AddBlueprintToCraftingQueue(CraftInfo craft)
    {
        if (isCrafting || craft.craftAmount < 1 || !validator.CanCraftBlueprint(craft)) return false;
        activeCraft = craft;
        craft.work = validator.StartRoutine(CraftItem(craft));
        return true;
    }

    public void CancelActiveCraftAndClearQueue()
    {
        if (activeCraft is not { } craft) return;
        craft.work?.Stop();
        InventoryManager.langDatabase.craftingCanceled.Show(craft.blueprint.nameLocalize, craft.blueprint.description, currentCraftProgress);
        AudioManager.AudioPlayOneShot(craft.category.canceledAudioClip);
        OnCraftCancelled?.Invoke(craft, currentCraftProgress);
        End();
    }

    private IEnumerator<Wait> CraftItem(CraftInfo craft)
    {
        var blueprint = craft.blueprint;
        for (float time = blueprint.craftingTimeDuration; craft.craftAmount > 0 && activeCraft == craft;
             time = Math.Clamp(time / blueprint.craftingTimeSpeedupFactor, 0, blueprint.craftingTimeDuration))
        {
            if (audioSource is { IsPlaying: false } source && craft.category.craftingAudioClip is { } sound)
            {
                source.Clip = sound.audioClip;
                source.Loop = true;
                source.Play();
            }
            OnCraftStart?.Invoke(craft);
            var place = Scenes.Active;
            for (float counter = time; ; counter -= GameTime.Delta)
            {
                if ((counter <= 0 || place != Scenes.Active) && validator.WaitsForParts(craft)) // he is told as soon as he leaves
                {
                    InventoryManager.langDatabase.craftingWaits.Show(blueprint.nameLocalize, blueprint.description);
                    End(); // his hands are free for other work
                    double since = GameTime.Now;
                    do yield return Wait.Seconds(1); while (isCrafting || validator.WaitsForParts(craft)); // a journey takes longer
                    counter -= (float)(GameTime.Now - since); // the time has gone on
                    activeCraft = craft;
                }
                if (counter <= 0) break;
                place = Scenes.Active;
                currentCraftProgress = 1 - counter / time;
                OnCraftProgress?.Invoke(craft, currentCraftProgress);
                yield return Wait.Frame;
            }
            if (!validator.CanCraftBlueprint(craft)) break;
            Finish(craft);
        }
        if (activeCraft == craft) End();
    }

    private void Finish(CraftInfo craft)
    {
        var texts = InventoryManager.langDatabase;
        bool succeeds = craft.blueprint.successChanceFactor >= Chance.Unit;
        if (succeeds)
        {
            validator.RemoveRequiredCraftItemsAndCurrency(craft);
            validator.GiveCraftReward(craft);
        }
        craft.craftAmount--;
        (succeeds ? texts.craftedItem : texts.craftingFailed).Show(craft.blueprint.nameLocalize, craft.blueprint.description);
        AudioManager.AudioPlayOneShot(succeeds ? craft.category.successAudioClip : craft.category.failedAudioClip);
        (succeeds ? OnCraftSuccess : OnCraftFailed)?.Invoke(craft);
    }

    private void End()
    {
        activeCraft = null;
        currentCraftProgress = 0;
        audioSource.OrNone()?.Stop();
        OnQueueEnded?.Invoke();
    }
}
