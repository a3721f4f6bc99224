/*
 * Names kinds of task, their states and message prefixes; None comes first in each, so an unset
 * value means none.
 */
namespace Tavrel.Game.Core;

/// <summary>
/// Numbers follow the order, so a member put in the middle renumbers those after it.
/// </summary>
public enum TaskType
{
    None,
    VisitToLocation,
    MinedResources,
    CraftItems,
    CompleteAdventureQuests,
    CookFood,
    Eat,
    KillEnemy,
    FindPutBackPack,
    Grow,
    KillAllOnLocation,
    DamageDeal,
    DamageDealOnLocation,
    DamageDealEnemy,
    DamageDealFromInvisibility,
    NumberOfShots,
    NumberOfShotsFromInvisibility,
    Drink,
    UseMedicine,
    FindPutBackPackResources,
    FindPutBackPackFood,
    FindPutBackPackMedicine,
    CraftMedicine,
    DisassembleTrash,
    HitLongRangeWeapon,
    HitMeleeWeapon,
}

public enum GameTaskState { None, Active, Completed }

public enum MessagePrefix { None, Start, End, Ghost }
