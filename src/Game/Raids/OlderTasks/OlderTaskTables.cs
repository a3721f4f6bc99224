/*
 * Holds the fixed tables from which QuestOld builds its task list: twenty errands first, then the
 * raider's tasks. Errand and RaiderTasks turn a row number into a task, and the rows name places
 * and items by their position in locations and items. Those positions tie the tables together, so
 * moving an entry gives other tasks a different place or item. Errands leave part of their content
 * to chance, which is why QuestOld saves them and looks the drawn place and item up here again
 * when it reloads the list.
 */
using Tavrel.Game.Core;
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Raids.QuestGroup;
using static Tavrel.Game.Raids.QuestType;

namespace Tavrel.Game.Raids;

/// <summary>The places, items and tasks of <see cref="QuestOld"/>. Tasks are stored under their index, so the order never changes.</summary>
public static class OlderTaskTables
{
    /// <summary>
    /// Errands take the indices 0 to 19 and the raider's tasks start at 20. The two fixed tables
    /// must match this number: fixedItems needs Errands - 5 entries and fixedLocations Errands -
    /// 10. Raising it also shifts the index of each raider's task.
    /// </summary>
    public const int Errands = 20;

    /// <summary>
    /// The first six entries are the draw for errands 0 to 4, and the whole array is the draw for
    /// errands 5 to 9, so a new entry at the end joins only the second. A title can occur twice, as
    /// LargeMilitaryBunker does, so a stored place is recognised by title and scene together.
    /// </summary>
    public static readonly QuestLocation[] locations =
    [
        At("Pinery", "Level02", DifficultyType.Easy, SceneName.LevelJungleEasy),
        At("FarCliffs", "Level03", DifficultyType.Easy, SceneName.LevelRocksEasy),
        At("ForestFar", "Level02", DifficultyType.Medium, SceneName.LevelJungleEasy),
        At("HighRidge", "Level03", DifficultyType.Medium, SceneName.LevelRocksEasy),
        At("ForestChared", "Level02", DifficultyType.Hard, SceneName.LevelJungleEasy),
        At("DeepRavine", "Level03", DifficultyType.Hard, SceneName.LevelRocksEasy),
        At("LargeMilitaryBunker", "bunker_01", DifficultyType.None, SceneName.Military_bunker),
        At("LargeMilitaryBunker", "bunker_01_floor1", DifficultyType.None, SceneName.Military_bunker),
        At("TentTown", "TentTown", DifficultyType.None, SceneName.Flooded_Village),
        At("RadarStationCenter", "CKS_floor1", DifficultyType.None, SceneName.Station_\u0421ontrol_\u0421entre),
        At("RadarStationCenter", "CKS", DifficultyType.None, SceneName.Abandoned_observer_station),
    ];

    /// <summary>
    /// Errands 0 to 4 draw from positions 0 to 6, fixedItems points at 8 to 15, and the raider's
    /// rows at 16 to 29. Errand 12, for example, reads fixedItems[7], which is 8, and so asks for
    /// Resources_Gunlock.
    /// </summary>
    public static readonly OlderTaskItem[] items =
    [
        new(Clothes_ExperimentalHelmet, 175), new(Clothes_ExperimentalBoots, 176), new(Clothes_ExperimentalBodyArmor, 177),
        new(Clothes_ExperimentalPants, 178), new(Resources_WeaponParts, 179), new(Resources_RustyWeaponParts, 180),
        new(Resources_SteelWeaponParts, 181), new(Resources_TitaniumWeaponParts, 182), new(Resources_Gunlock, 188),
        new(Resources_RustyGunlock, 185), new(Resources_SteelGunlock, 186), new(Resources_TitaniumGunlock, 189), new(Resources_Butt, 190),
        new(Resources_RustyButt, 187), new(Resources_SteelButt, 191), new(Resources_TitaniumButt, 183),
        new(Heal_FirstAidKit), new(Food_PineappleJuice), new(Furniture_Juicer), new(Furniture_StoneWorkbench), new(Weapons_GearAxe),
        new(Trash_EmptyDrinkCan), new(Weapons_LastJudgment), new(Resources_CocoaBeans), new(Resources_UniversalMultitool),
        new(Resources_AnimalBones), new(Resources_IronOre), new(Weapons_BoneAx), new(Resources_KeyCard), new(Resources_Note),
    ];

    /// <summary>Finding the item of the first opens the second.</summary>
    public static readonly (int First, int Second)[] chain = [(0, 1), (2, 3), (2, 4), (8, 9), (10, 11), (12, 13), (14, 15), (14, 16), (18, 19)];

    /// <summary>The items of the errands from 5 on.</summary>
    private static readonly int[] fixedItems = [15, 15, 9, 10, 10, 13, 13, 8, 8, 11, 11, 11, 12, 14, 14];

    /// <summary>The places of the errands from 10 on.</summary>
    private static readonly int[] fixedLocations = [2, 2, 8, 8, 6, 6, 7, 8, 5, 5];

    /// <summary>The target is an index into the locations for <see cref="Kill_All"/>, and into the items for the others.</summary>
    private static readonly (QuestType Type, int Target, int Count, QuestGroup Group, int Price, int Weight)[] raiders =
    [
        (Kill_All, 0, 0, Red, 100, 50), (Kill_All, 1, 0, Red, 100, 40), (Kill_All, 6, 0, Red, 100, 30),
        (Kill_Zikhtel, -1, 5, Yellow, 50, 50), (Craft, 16, 5, Yellow, 50, 30), (Kill_Headcrab, -1, 3, Yellow, 50, 50),
        (Kill_Flush, -1, 5, Yellow, 50, 30), (TakeItem, 18, 1, Yellow, 50, 40), (CompleteQuestAdventurer, -1, 2, Yellow, 50, 50),
        (Craft, 17, 10, Green, 30, 40), (Craft, 20, 1, Green, 20, 50), (Craft, 21, 5, Green, 20, 30), (Craft, 22, 1, Green, 20, 50),
        (TakeItem, 23, 1, Green, 20, 40), (TakeItem, 24, 3, Green, 20, 50), (TakeItem, 25, 3, Green, 15, 40), (TakeItem, 26, 1, Green, 15, 40),
        (TakeItem, 27, 3, Green, 15, 40), (GetCoordinates, -1, 0, None, 15, 40), (ShareLoot, -1, 0, None, 15, 40),
        (Craft, 29, 1, Yellow, 50, 40), (Craft, 28, 1, Yellow, 50, 40), (Craft, 29, 2, Yellow, 50, 40), (Craft, 28, 2, Yellow, 50, 40),
    ];

    /// <summary>Draws what the table leaves open.</summary>
    public static OlderTask Errand(int index) => new(index)
    {
        message = "Quest_Popup/Task_" + index,
        type = index switch { < 5 => Dynamic, < 10 => DynamicLocation, _ => Static },
        location = locations[index switch
        {
            < 5 => Chance.Range(0, 6),
            < 10 => Chance.Range(0, locations.Length),
            _ => fixedLocations[index - 10],
        }],
        item = items[index < 5 ? Chance.Range(0, 7) : fixedItems[index - 5]],
    };

    /// <summary>
    /// A row's position gives both its task index and its text number. Row 4 (Craft, 16, 5) becomes
    /// task 24, asks for five Heal_FirstAidKit and uses Raiders/Quest_2_Description; the three
    /// Kill_All rows before the numbered texts account for the 2 and share their own texts. A row
    /// inserted in the middle therefore renumbers those after it. The query is lazy: each
    /// enumeration makes new tasks, so callers copy it into a list once.
    /// </summary>
    public static IEnumerable<OlderTask> RaiderTasks() => raiders.Select((row, at) => new OlderTask(Errands + at)
    {
        stater = QuestStarter.Raiders, type = row.Type, count = row.Count, group = row.Group, price = row.Price, weight = row.Weight,
        location = row.Type == Kill_All ? locations[row.Target] : null,
        item = row.Type is Craft or TakeItem ? items[row.Target] : null,
        message = row.Type == Kill_All ? $"Raiders/Quest_KillAll_Description_{Chance.Range(1, 3)}" : $"Raiders/Quest_{at - 2}_Description",
        messageShort = row.Type == Kill_All ? "Raiders/Quest_KillAll_Short" : $"Raiders/Quest_{at - 2}_Short",
    });

    /// <summary>
    /// Puts the shared prefix before the title. GetQuestList compares stored text with the title,
    /// so a changed prefix would leave old entries unmatched and their places drawn anew.
    /// </summary>
    private static QuestLocation At(string title, string scene, DifficultyType difficulty, SceneName place) =>
        new("Destinations_Name/" + title, scene, difficulty, place);
}
