/*
 * Draws one task from each candidate list, keeps three at random, and stores them as XML beside
 * the time of the next draw. Created takes up the stored list while that time lies ahead; Frame
 * counts totalTime down and draws anew once it falls below zero. GetReward and ReclameFunc both
 * lead to Pay, which marks the task, grants the gold and saves. Each save raises Changed.
 */
using System.Xml.Serialization;
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Game.LiveOps;

public enum DailyTaskType { None, Video, CollectItems, Craft }

/// <summary>
/// XML serialization writes these by name, so renaming one makes stored tasks that use it
/// unreadable.
/// </summary>
public enum DailyTaskStatus { None, Agree, Reward, Success }

public sealed class DailyTask
{
    /// <summary>The number of the list that it was drawn from.</summary>
    [XmlAttribute]
    public int index;
    public string message = "";
    public DailyTaskType type;
    /// <summary>
    /// itemID is the number of an ItemName, so renumbering that enum changes what stored tasks ask
    /// for.
    /// </summary>
    public int itemID, count, countFact;
    public DailyTaskStatus status;
    public int reward;

    /// <summary>
    /// Item tasks count what the bag holds now, so progress falls again when items leave it.
    /// </summary>
    public int Progress => type is DailyTaskType.CollectItems or DailyTaskType.Craft ? (int)InventoryManager.GetItemCount((uint)itemID) : countFact;
    /// <summary>
    /// With a count of 3, carrying 2 is not enough and 3 is. Once paid, the status is Success and
    /// this is false.
    /// </summary>
    public bool CanTake => type == DailyTaskType.Video ? status == DailyTaskStatus.Reward : status == DailyTaskStatus.Agree && Progress >= count;
}

/// <summary>The older daily tasks: carry so many of three items, for gold. The daily tasks have replaced them in the game's scenes.</summary>
public sealed class DailyTasksOld : Component
{
    [XmlRoot("DailyTasks")]
    public sealed class Record
    {
        [XmlArray("Tasks"), XmlArrayItem("task")]
        public List<DailyTask> tasks = [];
    }

    private sealed record GenItem(ItemName itemID, int count);

    private const string TasksKey = "DailyTasks", TimeKey = "DailyTaskTimeNext";
    private const int TasksADay = 3;

    /// <summary>
    /// A list's position, counted from 1, becomes the task's index; the number beside it only picks
    /// the message. The last list makes the Craft tasks with the higher reward, so appending a list
    /// changes which one that is.
    /// </summary>
    private static readonly (int Message, GenItem[] Items)[] candidates =
    [
        (2,
        [
            .. Of([Heal_Biostimulator, Food_CannedMeat, Resources_SweetPotatoFiber, Resources_CornFlour, Resources_CrocodileLeather,
                Resources_IronBar, Resources_RubberParts, Resources_MetalBarrel, Resources_AnimalBones, Resources_GasCanister, Resources_ATVWheel,
                Resources_Transistor], 2, 4),
            .. Of([Heal_Immunostimulant, Heal_Reanimator], 6, 8, 10),
            .. Of([Heal_Neurostimulator], 16, 20),
            .. Of([Heal_PainkillerSyringe], 10, 20),
            .. Of([Weapons_BayonetKnife], 3, 5),
        ]),
        (3,
        [
            .. Of([Food_RumBottle, Food_Eggs, Resources_TitaniumArmBarrel], 10, 20),
            .. Of([Food_RawMeat, Food_Jerky, Food_CookedSweetPotato, Food_OrangeJuice, Food_Beer], 3, 5),
            .. Of([Food_SodaBottle], 4, 8),
            .. Of([Food_Sandwich], 2, 4),
            .. Of([Food_CookedFish], 2, 5),
            .. Of([Resources_ATVEngine, Resources_SteelArmBarrel], 5, 10),
        ]),
        (4,
        [
            .. Of([Resources_UniversalMultitool, Furniture_TableforParsingTier3, Furniture_TableforParsingTier4, Furniture_TableforParsingTier5,
                Furniture_WeaponsShootingDeskTier2, Trash_PieceOfMetalPipe, Clothes_StinkyBoots, Clothes_CarnifexMask, Clothes_BloodstainedJacket,
                Clothes_TorturePants], 2, 3),
        ]),
        (11,
        [
            new(Food_PineappleJuice, 5),
            new(Heal_FirstAidKit, 2),
            .. Of([Furniture_MeltingPlant, Furniture_ImprovedMeltingPlant, Furniture_MedicalTable, Furniture_ArmorsDeskTier2, Resources_XpBoosters],
                1),
        ]),
        (5,
        [
            .. Of([.. From(Clothes_HatoftheRighteous, to: Resources_CadaverTooth), .. From(Resources_Mirror, to: Trash_Microscope)], 1),
        ]),
        (6,
        [
            .. Of([.. From(Trash_Chain, to: Clothes_NotFortheWeatherBreeches), .. From(Clothes_HangmanBoots, to: Clothes_Minekickers)], 1),
            new(Clothes_NotFortheWeatherBreeches, 2),
        ]),
    ];

    public List<DailyTask> taskList = [];

    /// <summary>Seconds until they are drawn anew.</summary>
    public float totalTime;

    public event Action? Changed;

    public static DailyTasksOld? Instance => World.Find<DailyTasksOld>();

    /// <summary>
    /// Counts the tasks not yet paid: three after a draw, two once one of them is paid.
    /// </summary>
    public int NumberTasks() => taskList.Count(task => task.status is DailyTaskStatus.Agree or DailyTaskStatus.Reward);

    /// <summary>The items stay in the bag.</summary>
    public void GetReward(DailyTask task)
    {
        if (task.CanTake) Pay(task);
    }

    /// <summary>
    /// Pay is passed as the callback, so gold comes only when ShowVideo calls it. The result is
    /// that of ShowVideo and doesn't say whether anything was paid.
    /// </summary>
    public bool ReclameFunc(DailyTask task) => AdManager.ShowVideo(AdManager.RewardType.DailyTask, () => Pay(task));

    public void GenDailyTasksList()
    {
        // Stored first because SetTotalTime reads it back. Otherwise totalTime would stay below
        // zero and Frame would draw again on every frame.
        UtilityDateTime.SetDateTimeToPrefs(TimeKey, TrustedClock.UtcNow.AddDays(1));
        SetTotalTime();
        // Six lists give six tasks, of which three are removed at random. The rest keep their
        // order, and no two come from the same list.
        taskList = [.. candidates.Select((candidate, i) => Draw(i + 1, candidate.Message, Chance.Of(candidate.Items)))];
        while (taskList.Count > TasksADay) taskList.Remove(Chance.Of(taskList));
        SaveDailyTasksList();
    }

    protected override void Created()
    {
        // Comes first, since the remaining time decides whether the stored list still counts. If
        // that time has passed or no record can be read, a new list is drawn and a new day starts.
        SetTotalTime();
        if (totalTime >= 0 && StoredRecord.Read(TasksKey, XMLHelper.Deserialize<Record>) is { } stored) taskList = stored.tasks;
        else GenDailyTasksList();
    }

    protected override void Frame()
    {
        // Counts by game time between draws; the clock is read again only in SetTotalTime.
        if ((totalTime -= GameTime.Delta) < 0) GenDailyTasksList();
    }

    /// <summary>
    /// Pairs each item with each target: two items with targets 2 and 4 give four rows. An item
    /// with more targets therefore fills more rows of its list.
    /// </summary>
    private static IEnumerable<GenItem> Of(ItemName[] items, params int[] targets) =>
        items.SelectMany(_ => targets, (item, target) => new GenItem(item, target));

    /// <summary>
    /// Both ends are included, by the numeric order of ItemName. A value added between them becomes
    /// a possible task.
    /// </summary>
    private static IEnumerable<ItemName> From(ItemName first, ItemName to) => Enum.GetValues<ItemName>().Where(item => item >= first && item <= to);

    /// <summary>
    /// Index 6, the last list, gives a Craft task worth 10 gold; indexes 1 to 5 give CollectItems
    /// tasks worth 5, before scaling.
    /// </summary>
    private static DailyTask Draw(int index, int message, GenItem row) => new()
    {
        index = index, message = "Quest_Popup/DailyQuest_" + message, itemID = (int)row.itemID, count = row.count, status = DailyTaskStatus.Agree,
        type = index == candidates.Length ? DailyTaskType.Craft : DailyTaskType.CollectItems, reward = index == candidates.Length ? 10 : 5,
    };

    private void Pay(DailyTask task)
    {
        // Without a game manager nothing changes, so the task can still be paid later. Success is
        // set before the gold is granted, and a second call stops here.
        if (task.status == DailyTaskStatus.Success || GameManager.Instance is not { } game) return;
        task.status = DailyTaskStatus.Success;
        game.EarnGold(QuestRewardManager.ScaleGoldReward(task.reward));
        SaveDailyTasksList();
    }

    private void SaveDailyTasksList()
    {
        PlayerPrefsExtend.SetString(TasksKey, XMLHelper.Serialize(new Record { tasks = taskList }));
        Changed?.Invoke();
    }

    private void SetTotalTime()
    {
        // With no stored time, next is the earliest possible date. The remaining time is then far
        // below zero, and Created draws a list.
        DateTime now = TrustedClock.UtcNow, next = PlayerPrefsExtend.HasKey(TimeKey) ? UtilityDateTime.GetDateTimeFromPrefs(TimeKey) : default;
        // No wait is longer than a day. A stored time 30 hours ahead, as after the clock was set
        // back, is cut to 24 hours and totalTime becomes 86400.
        if (next > now.AddDays(1)) UtilityDateTime.SetDateTimeToPrefs(TimeKey, next = now.AddDays(1));
        totalTime = (float)(next - now).TotalSeconds;
    }
}
