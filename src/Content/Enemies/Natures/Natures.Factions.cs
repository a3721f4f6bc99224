/*
 * Describes the human breeds who are still alive, most of them through Person, which fills in what
 * they share, so that each arm adds only guns, missiles or a special attack. Natures.Of asks for
 * them after the bosses and the late shift, and changes some of them again by tier. What is set
 * here is therefore only a start: from the fourth tier on, for example, a Cultist's call gives way
 * to a slam.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Enemies;

/// <summary>The living at their posts. Those of them who roam in gear of their own are <see cref="Bots"/>.</summary>
internal static partial class Natures
{
    /// <summary>
    /// Null means that the breed is not one of these, and sends Natures.Of on to the beasts. Each
    /// list of guns has five rows, one for each tier, and a list that isn't empty makes its owner
    /// count as ranged. Probationer has his run from the first tier on, because it is given here
    /// and not in the switch on tiers.
    /// </summary>
    private static Nature? OfTheLiving(Breed breed) => breed switch
    {
        Breed.Guard => Person(Cast.Guard with { Habit = Postures.Upright }, Idles.CheckWatch, "raider", "", Blows.Shot("Rifle")) with
        {
            Guns =
            [
                [Weapons_HomemadeRifle], [Weapons_HomemadeRifle, Weapons_HuntingRifle], [Weapons_HuntingRifle], [Weapons_SVD],
                [Weapons_LargecaliberRifle],
            ],
        },
        Breed.Smuggler => Person(Cast.Smuggler with { Tool = null, Habit = Postures.Upright }, Idles.Count, "raider", "", Blows.Shot("Handgun")) with
        {
            Guns =
            [
                [Weapons_HomemadeRevolver], [Weapons_SmugglingPistol, Weapons_ServiceRevolver], [Weapons_Pistol, Weapons_Revolver],
                [Weapons_NavalPistol, Weapons_RareGun], [Weapons_SpecialForcesPistol, Weapons_TitaniumGun],
            ],
            Extra = Specialities.Luggage,
        },
        Breed.Marauder => Person(Uniforms.Marauder, Idles.Heave, "raider", "", Blows.Shot("Crossbow")) with
        {
            Guns =
            [
                [Weapons_HomemadeCrossbow], [Weapons_HomemadeCrossbow], [Weapons_HuntingCrossbow], [Weapons_HuntingCrossbow],
                [Weapons_TitaniumCrossbow],
            ],
            Extra = Specialities.Luggage,
        },
        Breed.Striker => Person(Uniforms.Striker, Idles.Scan, "raider", "hit-club", Blows.Overhead, Blows.Swipe),
        Breed.Assistant => Person(Uniforms.Assistant, Idles.Count, "assistant", "glass-breaks", Blows.Throw) with
        {
            Throws = Missile.Spit("swing-light"), Special = new(Blows.Ring, 1.1f, 0.8f), Extra = Specialities.Call("alarm"),
        },
        Breed.Cultist => Person(Uniforms.Cultist, Idles.Kneel, "preacher", "hit-club", Blows.Overhead, Blows.Jab) with
            { Special = new(Blows.Ring, 1.2f, 0.6f), Extra = Specialities.Call("preacher-idle") },
        Breed.Probationer => Person(Uniforms.Probationer, Idles.Fidget, "preacher", "hit-punch", Blows.Jab, Blows.Swipe)
            .AtARun(new(WindUp: 1, Recovery: 1.8f, Every: 5, Force: 0.7f)),
        Breed.Wildman => Person(Uniforms.Wildman, Idles.Crouch, "wildman", "hit-club", Blows.Throw) with { Throws = Missile.Stone },
        Breed.Observer => new(Gaits.Walk, 1.5f, [Idles.Count], [], Voice.Of("assistant"), "") { Outfit = Uniforms.Observer },
        _ => null,
    };

    /// <summary>
    /// Idles.Breathe must stay first, since the first idle is also the stance between two blows;
    /// the pastime fills both other places. Observer is built without this, because he walks and
    /// has no blows.
    /// </summary>
    private static Nature Person(Outfit outfit, Clip pastime, string voice, string impact, params Blow[] blows) =>
        new(Gaits.Run, 2.4f, [Idles.Breathe, pastime, pastime], blows, Voice.Of(voice), impact) { Outfit = outfit };
}
