using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace Tavrel.Game.Quests;

public enum MoneyOperation { Add, Remove }

public enum ValueOperation { SetToValue, ModifyByValue, Randomize }

public sealed class HoldfastCurrencyQuestAction(string currencyName, QuestNumber value, MoneyOperation operation = MoneyOperation.Add) : QuestAction
{
    public override void Execute()
    {
        if (operation == MoneyOperation.Add) HoldfastUtility.AddCurrency(currencyName, value.ValueFor(Quest));
        else HoldfastUtility.RemoveCurrency(currencyName, value.ValueFor(Quest));
    }
}

/// <summary>Gives items. Modifying by a negative amount takes them; randomizing gives from none to the amount.</summary>
public sealed class HoldfastItemQuestAction(string itemName, QuestNumber amount, ValueOperation operation = ValueOperation.ModifyByValue)
    : QuestAction
{
    public HoldfastItemQuestAction(ItemName item, QuestNumber amount) : this($"{(int)item}", amount) { }

    public string ItemName => itemName;
    public QuestNumber Amount => amount;

    public override void Execute()
    {
        int count = amount.ValueFor(Quest);
        if (operation == ValueOperation.ModifyByValue && count < 1) HoldfastUtility.RemoveItem(itemName, -count);
        else HoldfastUtility.AddItem(itemName, operation == ValueOperation.Randomize ? Chance.Range(0, count + 1) : count);
    }
}

/// <summary>An action on one stat of a player.</summary>
public abstract class StatQuestAction : QuestAction
{
    public string player = "", statCategory = HoldfastUtility.HeroStats, statName = "Level";

    public sealed override void Execute()
    {
        if (HoldfastUtility.GetStat(player, statCategory, statName) is { } stat) Change(stat);
        else Log.Warn($"Quest {Quest}: there is no stat {statCategory}/{statName}.");
    }

    protected abstract void Change(Stat stat);
}

public sealed class HoldfastStatQuestAction(QuestNumber value, ValueOperation operation) : StatQuestAction
{
    protected override void Change(Stat stat)
    {
        int number = value.ValueFor(Quest);
        if (operation == ValueOperation.ModifyByValue) stat.ChangeCurrentValueRaw(number);
        else stat.SetCurrentValueRaw(operation == ValueOperation.Randomize ? Chance.Range(0, number + 1) : number);
    }
}

/// <summary>The experience of a stat; that of the hero himself is <see cref="HeroExperienceQuestAction"/>.</summary>
public sealed class HoldfastXPQuestAction(QuestNumber xp) : StatQuestAction
{
    protected override void Change(Stat stat) => stat.ChangeExperience(xp.ValueFor(Quest));
}

public sealed class HeroExperienceQuestAction(QuestNumber experience) : QuestAction
{
    public override void Execute() => GameManager.Instance?.AddExperience(experience.ValueFor(Quest), Quest?.Title);
}

/// <summary>Gold that is paid is scaled by the reward multiplier; gold that is taken is not.</summary>
public sealed class CoinsQuestAction(QuestNumber value, MoneyOperation operation = MoneyOperation.Add) : QuestAction
{
    public override void Execute()
    {
        if (GameManager.Instance is not { } game) return;
        int gold = value.ValueFor(Quest);
        if (operation == MoneyOperation.Add) game.EarnGold(QuestRewardManager.ScaleGoldReward(gold));
        else game.SpendGold(gold);
    }
}

/// <summary>The hero knows it at once, and is told so after the words that say what it is for.</summary>
/// <param name="craftingBlueprint">Looked up when the action runs.</param>
public sealed class LearnBlueprintQuestAction(Func<CraftingBlueprint?> craftingBlueprint) : QuestAction
{
    public override void Execute()
    {
        if (craftingBlueprint() is not { } blueprint) return;
        GameManager.Instance?.AddSpecialBlueprint(blueprint._ID);
        if (Quest is { } quest && QuestAlertUI.Instance is { } words) words.AfterWordsOn(quest, Tell);
        else Tell();

        void Tell() => InventoryManager.langDatabase.collectionFull.Show(
            blueprint.nameLocalize,
            Translations.Find($"Items_Desc/Item_{blueprint._ID}") ?? blueprint.description,
            Translations.Find("Inventory/BlueprintLearned_Label") ?? " ");
    }
}
