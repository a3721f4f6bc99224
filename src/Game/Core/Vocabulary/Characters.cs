/*
 * Names who can stand in the world, by character, by side and by kind, along with the hero's own
 * traits and states. All but StateHero are plain enums whose numbers follow from the order of
 * their members, save where one is set by hand. StateHero pairs a state with the text that tells
 * of it.
 */
namespace Tavrel.Game.Core;

/// <summary>
/// No member has a number of its own, so one put in the middle shifts all that follow; a new one at
/// the end leaves the others as they are.
/// </summary>
public enum TypeCharacter
{
    None,
    Hero,
    Brannoc,
    Survivor,
    FellowInMisery,
    Assistant,
    UNKnown,
    Adventurer,
    Rick,
    Scientist,
    Cultist,
    CorporalAGR,
    Jack,
    Larson,
    Smuggler,
    Marina,
    OldRoss,
    CaptiveSmuggler,
    Alchemist,
    Pierre,
    TonyPickaxe,
    RebelRid,
    RebelKayle,
    RebelNewHope,
    DrunkJoe,
    SmugglerGotShot,
    TheBittenOne,
    Smith,
    Observer,
    Stewardess,
    MarineWounded,
    HarrySteelRat,
    CultistFromThePit,
    Johnny,
    JeanBrightside,
    SullenJim,
    BarmenBar,
    MarineWoundedQuestion,
    Medic,
    AgataMarkus,
    FamilyMan,
    Tolik,
    AGRFighter,
    AGRFighterWounded,
    TolikWounded,
    SurvivorMissfortune,
    SurvivorDyingSkeletons,
    CaptiveNPC,
    CaptiveAGR,
    DyingAGR,
    Billy,
    LostRebel,
    SecondLostRebel,
    WoundedRebel,
    Schultz,
    Stolz,
    CaptiveNPCSecond,
    BuriedAliveFirst,
    BuriedAliveSecond,
    BuriedAliveThird,
    AGRFighter2,
    MatthewWounded,
    Matthew,
    WoundedRebelSet4,
    RickWithWeaponNew,
    RickWithWeaponWoundedNew,
    SmuglerSecond,
    Joshua,
    Lisa,
    BuddyLarson,
    Butch,
    WildmanDialogue,
    CharleyWilliams,
    GhostMan,
    Magpie,
    Penny,
    Buller,
    Juja,
    Shepherd,
    Wilma,
    Owen,
    Jackdaw,
    Pell,
    Nan,
    Vale,
    Ripley,
    Hermit,
    Guide,
    Deserter,
    BottleBearer,
    Lineman,
    Controller,
}

/// <summary>
/// All is -1, so Player is 0 and is what an unset field holds.
/// </summary>
public enum Faction { All = -1, Player, Kadavr, Wild, Survivor }

/// <summary>
/// The numbers jump: Slimmy is 14, Crocodile 25, and Robot at the end 29.
/// </summary>
public enum Classification
{
    None,
    Animal,
    Kadavr,
    AGR,
    Cultist,
    Smuggler,
    Wildman,
    Marauder,
    Crawling,
    Shaman,
    Runner,
    Big,
    Fat,
    Miniboss,
    Slimmy,
    Crocodile = 25,
    Behemoth,
    Insect,
    Rat,
    Robot,
}

/// <summary>How far somebody or something has come. T0 lies below none.</summary>
public enum Tier { T0 = -1, None, T1, T2, T3, T4, T5, T6, T7 }

public enum MainCharacterBodyType { Male, Female }

public enum StateHeroEnum { None, Hungry, Thirsty, Quest }

/// <summary>A line that tells how the hero fares.</summary>
public sealed class StateHero(StateHeroEnum state, string text)
{
    public StateHeroEnum state = state;
    public string text = text;

    /// <summary>
    /// For a line that belongs to no particular state.
    /// </summary>
    public StateHero(string text) : this(StateHeroEnum.None, text) { }
}
