using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Raids;

public enum QuestType
{
    Dynamic, DynamicLocation, Static, TakeItem, Kill_All, Kill_Zikhtel, Kill_Headcrab, Kill_Flush, CompleteQuestAdventurer, Craft, GetCoordinates,
    ShareLoot,
}

/// <summary>Open, locked, accepted, found, done.</summary>
public enum QuestStatus { In, Out, Agree, TakeItem, Success }

public enum QuestStarter { None, Adventurer, Raiders }

public enum QuestGroup { None, Red, Yellow, Green }

/// <param name="title">A term.</param>
/// <param name="scene">Its name in stored tasks.</param>
/// <param name="place">The scene that stands for it.</param>
public sealed record QuestLocation(string title, string scene, DifficultyType difficulty, SceneName place)
{
    public bool IsHere => Scenes.Active.Name == GameManager.Scenes[place];
    public bool Exists => GlobalSettingsLocations.Instance?.GetTypeSceneName(place) is not (null or TypeScene._unknow);
}

/// <param name="index">The item's number.</param>
/// <param name="blueprint">The number that is stored beside it.</param>
public sealed record OlderTaskItem(int index, int blueprint)
{
    public OlderTaskItem(ItemName item, int blueprint) : this((int)item, blueprint) { }
    public OlderTaskItem(ItemName item) : this((int)item, (int)item) { }
}

/// <summary>An errand of Jill's, or a task of the raider who comes to the home. Its progress is stored under its index.</summary>
public sealed class OlderTask(int index)
{
    /// <summary>Terms.</summary>
    public string message = "", messageShort = "";

    public QuestType type = QuestType.Static;
    public QuestLocation? location;
    public OlderTaskItem? item;
    public QuestStarter stater = QuestStarter.Adventurer;
    public QuestGroup group;

    /// <summary>How many things it asks for.</summary>
    public int count;

    /// <summary>The gold for which it can be skipped.</summary>
    public int price;

    /// <summary>How often the task is drawn, beside the weights of the others.</summary>
    public int weight;

    public int Index => index;

    public QuestStatus status
    {
        get => (QuestStatus)PlayerPrefsExtend.GetInt("QuestStatus_" + index);
        set => PlayerPrefsExtend.SetInt("QuestStatus_" + index, (int)value);
    }

    public int countFact
    {
        get => PlayerPrefsExtend.GetInt("QuestCountFact_" + index);
        set => PlayerPrefsExtend.SetInt("QuestCountFact_" + index, value);
    }

    /// <summary>In UTC; none for a text that is no date.</summary>
    public DateTime? Deadline
    {
        get => QuestDates.FromText(PlayerPrefsExtend.GetString("QuestTime_" + index));
        set => PlayerPrefsExtend.SetString("QuestTime_" + index, value is { } date ? QuestDates.ToText(date) : "");
    }

    public bool IsRunning => status is QuestStatus.Agree or QuestStatus.TakeItem;
    public bool IsRaiders => stater == QuestStarter.Raiders;

    /// <summary>One of those that the raider hands out, and not a step of his deal.</summary>
    public bool IsRaidersJob => IsRaiders && type is not (QuestType.GetCoordinates or QuestType.ShareLoot);

    public InventoryItemBase? Item => item == null ? null : ItemPieces.Definition(item.index);

    /// <summary>How far he has come.</summary>
    public int Have
    {
        get
        {
            if (status == QuestStatus.Success) return count;
            if (type == QuestType.TakeItem) return (int)InventoryManager.GetItemCount((uint)item!.index);
            return countFact;
        }
    }

    public void Reopen()
    {
        status = QuestStatus.In;
        Deadline = null;
    }

    /// <summary>The text of a term, with this task's place, item and counts in it.</summary>
    public string Fill(string term)
    {
        string place = location == null ? "" : Translations.Format(location.title), thing = Item?.nameLocalize ?? "";
        return Translations.Fill(Translations.Format(term), ("location", place), ("item", thing), ("count", count), ("countFact", Have));
    }

    /// <summary>What was drawn for it. Its progress is stored as it changes.</summary>
    public void Save()
    {
        PlayerPrefsExtend.SetInt("QuestType_" + index, (int)type);
        PlayerPrefsExtend.SetString("QuestLocation_" + index, location?.title ?? "");
        PlayerPrefsExtend.SetString("QuestScene_" + index, location?.scene ?? "");
        PlayerPrefsExtend.SetInt("QuestDifficulty_" + index, (int)(location?.difficulty ?? 0));
        PlayerPrefsExtend.SetInt("QuestItem_" + index, item?.index ?? -1);
        PlayerPrefsExtend.SetInt("QuestBlueprint_" + index, item?.blueprint ?? -1);
    }
}
