/*
 * Sets up the four who hand out quests in the bar; BarQuestHelper holds the logic and takes each
 * one's message parameter, first repeated place, gate and conversation names. The names are split
 * at spaces, so a piece that is followed by another must end in a space. Places count from 0 and
 * the quest at place 0 has no name, so the name at index n belongs to place n + 1, and an inserted
 * name shifts those after it.
 */
namespace Tavrel.Game.Quests;

/// <summary>The barman. His wishes need no dish: the dishes are his.</summary>
public sealed class BarmenQuestHelper() : BarQuestHelper(PARAMETR_SPEAK_WITH_BARMEN, firstRepeated: 3, isGated: static _ => false,
    "Bar_BoneCollector Bar_TheWetLaw "
    + "Barmen_task0_1 Barmen_task0_2 Barmen_task20_2 Barmen_task0_3 Barmen_task1_1 Barmen_task6_1 Barmen_task1_2 Barmen_task1_3 Barmen_task8_1 "
    + "Barmen_task9_1 Barmen_task2_1 Barmen_task2_2 Barmen_task3_1 Barmen_task4_1 Barmen_task9_2 Barmen_task4_2 Barmen_task20_1 Barmen_task5_1 "
    + "Barmen_task6_2 Barmen_task9_3 Barmen_task7_1 Barmen_task5_2 Barmen_task7_2")
{
    public const string PARAMETR_SPEAK_WITH_BARMEN = "SpeakWithBarmen";
}

/// <summary>
/// The gate covers places 3 to 25 but not 26, that of Harry_task9_3. Place 3 waits for dishes[2],
/// as the base class looks one place back.
/// </summary>
public sealed class HarryQuestHelper() : BarQuestHelper(PARAMETR_SPEAK_WITH_HARRY, firstRepeated: 3, isGated: static place => place is > 2 and < 26,
    "Bar_TheNewDeck Bar_Cadavrocide "
    + "Harry_task7_1 Harry_task0_1 Harry_task5_2 Harry_task1_2 Harry_task0_2 Harry_task2_2 Harry_task8_1 Harry_task0_3 Harry_task1_1 Harry_task4_2 "
    + "Harry_task9_1 Harry_task1_3 Harry_task2_1 Harry_task3_1 Harry_task20_2 Harry_task6_2 Harry_task3_2 Harry_task4_1 Harry_task5_1 "
    + "Harry_task7_2 Harry_task6_1 Harry_task9_2 Harry_task20_1 Harry_task9_3")
{
    public const string PARAMETR_SPEAK_WITH_HARRY = "SpeakWithHarry";
}

/// <summary>
/// Place 0 is gated as well as 3 to 24, because "and" binds tighter than "or".
/// </summary>
public sealed class JeanQuestHelper() : BarQuestHelper(PARAMETR_SPEAK_WITH_JEAN, firstRepeated: 3, isGated: static place => place is 0 or > 2 and < 25,
    "Bar_FashionPlot Bar_PiratesBackInStyle "
    + "Jean_task8_1 Jean_task0_1 Jean_task5_2 Jean_task0_3 Jean_task1_1 Jean_task9_1 Jean_task0_2 Jean_task1_2 Jean_task6_1 Jean_task2_1 "
    + "Jean_task2_2 Jean_task20_2 Jean_task3_1 Jean_task7_2 Jean_task3_2 Jean_task4_1 Jean_task7_1 Jean_task4_2 Jean_task5_1 Jean_task6_2 "
    + "Jean_task9_2 Jean_task20_1 Jean_task9_3")
{
    public const string PARAMETR_SPEAK_WITH_JEAN = "SpeakWithJean";
}

/// <summary>
/// One name precedes the tasks here, so repeating starts at place 2, Jim_task0_1. Place 0 waits for
/// dishes[0] and place 2 for dishes[1].
/// </summary>
public sealed class JimQuestHelper() : BarQuestHelper(PARAMETR_SPEAK_WITH_JIM, firstRepeated: 2, isGated: static place => place != 1,
    "Bar_GunMachine "
    + "Jim_task0_1 Jim_task20_2 Jim_task3_1 Jim_task8_1 Jim_task0_2 Jim_task4_1 Jim_task5_2 Jim_task0_3 Jim_task1_1 Jim_task9_2 Jim_task7_2 "
    + "Jim_task1_2 Jim_task2_1 Jim_task20_1 Jim_task9_3 Jim_task2_2 Jim_task3_2 Jim_task4_2 Jim_task5_1 Jim_task6_1 Jim_task9_1 Jim_task7_1 "
    + "Jim_task6_2")
{
    public const string PARAMETR_SPEAK_WITH_JIM = "SpeakWithJim";
}
