/*
 * Uses up one piece of a stack and gives the hero its effects, boosters, regenerators or
 * blueprint. Use first goes through what can refuse, from StartBoosters to the base's own check,
 * and takes nothing from the stack until all of that has passed. Then NotifyItemUsed applies the
 * stats, the regenerators start, an empty may go into the bag, and health is capped last, when the
 * effects are in. Effect finds a stat on the item and serves both to ask whether it is there and
 * to read its plain value.
 */
using Kestrin.General;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Items;

namespace Kestrin.Holdfast;

/// <summary>Something to eat, drink, inject or learn from. One of the stack is used up.</summary>
public sealed partial class ConsumableInventoryItem : InventoryItemBase
{
    private static readonly Dictionary<ItemName, ItemName> emptied = new()
    {
        [ItemName.Food_WaterBottle] = ItemName.Trash_EmptyBottle, [ItemName.Heal_Boiledwater] = ItemName.Trash_EmptyBottle,
        [ItemName.Food_SodaBottle] = ItemName.Trash_EmptyDrinkCan, [ItemName.Food_Beer] = ItemName.Trash_EmptyDrinkCan,
        [ItemName.Food_CannedFish] = ItemName.Trash_EmptyTinCan, [ItemName.Food_PeachJam] = ItemName.Trash_EmptyTinCan,
        [ItemName.Food_CannedMeat] = ItemName.Trash_EmptyTinCan,
    };

    /// <summary>With fewer free places than this, an empty gets none of its own.</summary>
    private const int PlacesForEmpties = 4;

    public AudioClipInfo? audioClipWhenUsed { get; set; }

    /// <summary>
    /// Looked up anew at each use and may be null; then nothing regenerates and nothing is refused
    /// on that account.
    /// </summary>
    private static IRegenerators? Regenerators => World.Find<IRegenerators>();
    /// <summary>
    /// An item without a category isn't food, so it is never too much and gets no hunger bonus.
    /// </summary>
    private bool IsFood => (ItemNameCategory?)category?.ID is ItemNameCategory.Food or ItemNameCategory.CollectiveFood or ItemNameCategory.CookedFood;

    /// <summary>Whether it teaches how to make something that the hero can make already.</summary>
    public bool IsKnownPlan => Object.Get<LearnBlueprintByUsingItem>()?.blueprint is { } plan && GameManager.Instance?.WasLearnedFoundingBlueprint(plan._ID) == true;

    /// <summary>
    /// Also true for a lesson that has no blueprint set, which Learn then refuses.
    /// </summary>
    public bool IsUnreadPlan => Object.Get<LearnBlueprintByUsingItem>() != null && !IsKnownPlan;

    public override ItemFace Face() => base.Face() with { IsKnown = IsKnownPlan };

    public override List<ItemInfoRow[]> GetInfo2() =>
        IsKnownPlan ? [[new(Translations.Format("Inventory/BlueprintHasBeenLearned_Label"))], .. base.GetInfo2()] : base.GetInfo2();

    /// <summary>What was started and learned stays so, even if the hero turns out to be full.</summary>
    public override int Use()
    {
        if (!StartBoosters()) return Refused;
        var hero = ItemManager.database.Hero;
        if (Effect(hero.statHealthRegenerator) != null && Regenerators?.EnableHealthRegenerator(ID) == true)
        {
            Say("Inventory/StimulantInAction");
            return Refused;
        }
        var lesson = Object.Get<LearnBlueprintByUsingItem>();
        var blueprint = lesson?.blueprint;
        if (lesson != null && !Learn(lesson, blueprint)) return Refused;
        if (IsTooMuch()) return Refused;
        int allowed = base.Use();
        if (allowed < 0) return allowed;
        // The size is unsigned: taking one from 0 would wrap round to a huge stack.
        if (currentStackSize == 0) return Refused;

        currentStackSize--;
        QuestBus.Send(this, $"UseItem:{(ItemName)ID}:1");
        // Must be read before NotifyItemUsed changes it, because the cap at the end needs the old
        // value.
        float before = GameManager.Instance?.HP ?? 0;
        // Opened before the effects are applied and held until Use returns.
        using var meal = PlayerManager.instance?.currentPlayer?.Object.Get<IHeroBody>()?.CountAsOne("Radiation"); // which takes its part of what it gives
        NotifyItemUsed(1, true);
        if (blueprint != null)
        {
            // One piece went with the stack above, so a plan that needs 3 takes 2 more here. Learn
            // has checked that they are there.
            if (lesson!.blueprintCount > 1) InventoryManager.RemoveItem(ID, lesson.blueprintCount - 1);
            QuestBus.Send(this, $"LearntBlueprint:{blueprint._ID}");
        }
        AudioManager.PlayEatingFood(audioClipWhenUsed?.audioClip, 1);
        StartRegenerators(hero);
        if (emptied.TryGetValue((ItemName)ID, out var container)) Keep(container);
        if (GameManager.Instance is { } game)
        {
            // With a limit of 80 after eating, a hero at 50 ends at 80 at most, and one who had 95
            // keeps 95. If his maximum has sunk to 90, he gets 90.
            float most = MathF.Min(MathF.Max(game.MostAfterEating, before), game.GetMaxEHP()); // only more radiation makes anybody worse
            if (game.HP > most) game.SaveHP(most);
        }
        return 1;
    }

    /// <summary>A meal shouldn't fill the bag: an empty joins its like, or takes a place while there are plenty.</summary>
    private static void Keep(ItemName empty)
    {
        // With 3 free places and no open stack of its kind, the empty is simply not given.
        bool joins = InventoryManager.FindAll((uint)empty).Any(static like => like.currentStackSize < like.maxStackSize);
        if (joins || InventoryManager.GetCountEmptySlotsInventory() >= PlacesForEmpties) InventoryManager.AddItem(empty);
    }

    private StatDecorator? Effect(StatDefinition? stat) => stat is null ? null : Array.Find(stats, decorator => decorator.stat?.ID == stat.ID);

    private void Say(string term, params object[] values) =>
        InventoryManager.langDatabase.collectionFull.Show(nameLocalize, description, string.Format(Translations.Find(term) ?? " ", values));

    /// <summary>A stronger dose takes the place of a weaker one, for the time that is left of it.</summary>
    private bool StartBoosters()
    {
        // With no hero there is nothing to boost, and the use goes on.
        if (HeroStats.Instance is not { } hero || GameManager.Instance == null) return true;
        var doses = (from decorator in stats from booster in hero.Boosters
                     where !booster.isCountedElsewhere && decorator.stat != null && decorator.stat.statName == booster.strengthStat?.statName
                     select (booster, decorator.floatValue)).ToArray();
        // Refused only when none of the doses would add anything. The length is tested because
        // TrueForAll is true for an empty array, which would refuse plain food.
        if (doses.Length > 0 && Array.TrueForAll(doses, dose => dose.booster.isRunning && dose.booster.strength >= dose.floatValue))
        {
            Say("Inventory/StimulantInAction");
            return false;
        }
        foreach (var (booster, strength) in doses)
        {
            // Against a running strength of 10, a dose of 15 goes on to Strengthen, while one of
            // 10 or 8 changes nothing.
            if (booster.isRunning && booster.strength >= strength) continue;
            // An idle booster gets only its icon here. The loop below asks for that icon before it
            // sets the time, so it has to come second.
            booster.icon = (int)ID;
            if (!booster.isRunning) continue;
            hero.Strengthen(booster, strength);
        }
        // A running booster is passed over, so a stronger dose doesn't lengthen it.
        foreach (var decorator in stats)
            foreach (var booster in hero.Boosters)
                if (decorator.stat != null && decorator.stat.statName == booster.durationStat?.statName
                    && booster is { icon: >= 0, isRunning: false })
                    booster.totalTime = decorator.floatValue;
        return true;
    }

    private bool Learn(LearnBlueprintByUsingItem lesson, CraftingBlueprint? blueprint)
    {
        if (blueprint is null || GameManager.Instance is not { } game)
        {
            InventoryManager.langDatabase.itemCannotBeUsed.Show(nameLocalize, description);
            return false;
        }
        // The difference is taken only where held is smaller, so it can't wrap: with 2 of 5 held,
        // the message gets 5 and 3.
        uint held = InventoryManager.GetItemCount(ID), needed = lesson.blueprintCount;
        bool isKnown = game.WasLearnedFoundingBlueprint(blueprint._ID);
        if (isKnown || held < needed)
        {
            if (isKnown) Say("Inventory/BlueprintHasBeenLearned_Label");
            else Say("Inventory/BlueprintRemainLearn_Label", needed, needed - held);
            return false;
        }
        // Only the knowledge is recorded here; Use takes the pieces afterwards.
        game.AddSpecialBlueprint(blueprint._ID);
        Say("Inventory/BlueprintLearned_Label");
        return true;
    }

    /// <summary>The hero neither eats nor drinks what no longer does him any good.</summary>
    public bool IsTooMuch()
    {
        if (!IsFood || GameManager.Instance is not { } game) return false;
        var hero = ItemManager.database.Hero;
        bool feeds = Effect(hero.statHunger) != null, waters = Effect(hero.statWater) != null;
        // One need that isn't full is enough: at hunger 100 and water 60, something that serves
        // both is still accepted. Food that serves neither is never too much.
        if (feeds && game.hunger < 100 || waters && game.water < 100) return false;
        return feeds || waters;
    }

    private void StartRegenerators(HeroStatDefinitions hero)
    {
        // Strength and duration are the item's own values, without perks; a missing duration
        // counts as 0.
        if (Effect(hero.statHealthRegenerator) is { } health)
            Regenerators?.StartHealthRegenerator(ID, health.floatValue, Effect(hero.statHealthRegeneratorDuration)?.floatValue ?? 0);
        if (Effect(hero.statEnergyRecovery) is { } energy)
            Regenerators?.StartEnergyRegenerator(ID, energy.floatValue, Effect(hero.statEnergyRecoveryDuration)?.floatValue ?? 0);
    }
}
