/*
 * Names the ways to use a thing, the signs over it, the tools it asks for and the means of travel.
 */
namespace Tavrel.Game.Core;

/// <summary>
/// None is 5 here and PickUp is 0, so an unset field means PickUp; set None explicitly.
/// </summary>
public enum InteractionType
{
    PickUp,
    Mining,
    Felling,
    Interacting,
    Chest,
    None,
    WreckingWalls,
    InteractingELock,
    WreckingInterior,
    Throw,
    Sit,
}

/// <summary>The sign over a thing that can be used.</summary>
public enum InteractionTypeIcons { Hand_PickUp, Wrench_Craft, Dialoge_Talk, Fire_SetFire, Search }

public enum RequiredInstrument
{
    None,
    StoneAxe,
    IronAxe,
    StonePickaxe,
    IronPickaxe,
    CircularSaw,
    FlameCutter,
    FireAxe,
    FirePickaxe,
    PlumberTongs,
    DevilsBrew,
    CopperAxe,
    CopperPickaxe,
    LegendarySteelAxe,
    LegendarySteelPickaxe,
    LegendaryTitanAxe,
    LegendaryTitanPickaxe,
    SteelAxe,
    SteelPickaxe,
    TitanAxe,
    TitanPickaxe,
}

public enum Transport { None, Boat, JohnysBoat, ATV }
