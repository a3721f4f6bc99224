namespace Tavrel.Content.Enemies;

/// <summary>A body and a way to fight; a row of bestiary.tsv.</summary>
public enum Breed
{
    Walker, Runner, Cook, Spitter, Bruiser, Rat, Wolf, Crocodile, Goat, Crawler, Preacher, Overtimer, FastOvertimer, NightGuest,
    Behemoth, Insect, Zikhtel, Headcrab, Flush, Robot, Pig, Gull, Guard, Smuggler, Marauder, Striker, Assistant, Cultist, Wildman, Observer,
    Tollman, Dancer, Volunteer, Concierge, Probationer,
}
