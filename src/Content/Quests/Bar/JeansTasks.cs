/*
 * Declares Jean's quests: standing for a picture, often in lent clothes, and bringing things to
 * him or to others. Many of them end with Month, which works out a place in the row from a number
 * and hangs a Picture there with a sky of the given colour. The numbers 0 to 12 are each used once
 * over the whole of List, so a new month needs a free number, or it hangs in the same place as
 * another. Sleeper builds the one creature that a quest here puts into a scene.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Quests.BarTraces;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>Jean makes a calendar of a year in which nobody runs.</summary>
internal sealed class JeansTasks(string name) : BarTask(name, TypeCharacter.JeanBrightside)
{
    /// <summary>From the middle of his wall to either end.</summary>
    private const float Wall = 4;

    protected override void List()
    {
        Quest("HoldStill", () =>
        {
            // The radius is half the wall's length, so that the player may stand anywhere along it
            // and not just at its middle.
            Stand("Want", At("Jean's wall"), seconds: 15, radius: Wall);
            Month(0, Teal);
        });
        Quest("FashionPlot", () =>
        {
            Lends(Clothes_HospitalGown, Clothes_AGROfficerCap);
            In(SceneName.Second_Isle_Behind_the_bridge);
            // What is worn must be what was lent above; the clothes are listed twice, and a change
            // to one list needs the other.
            Stand("Want", At(-36, -6), seconds: 15, radius: 4).Wearing(Clothes_HospitalGown, Clothes_AGROfficerCap).Between(18, 21);
            Month(1, Orange);
        });
        Quest("PiratesBackInStyle", () =>
        {
            // One array serves both the loan and the delivery, so the two can't drift apart when a
            // piece of clothing is changed.
            ItemSet[] wardrobe = [Clothes_JollyRogerJacket, Clothes_NotFortheWeatherBreeches, Clothes_StinkyBoots];
            Lends(wardrobe);
            Bring("Want", Resident(nameof(TypeCharacter.Butch)), wardrobe);
            Month(2, Red);
        });
        Quest("LeaveAsYouCame", () =>
        {
            In(SceneName.LevelJungleMedium);
            // Sleeper is passed as a method, not called: it is run with the place when the extra
            // is needed.
            var sleeper = Extra(At(-28.4f, 14.2f, turn: 70), Sleeper);
            // Kept in a variable because the bag goes to the same spot: the player lays it on the
            // towel, and it must lie just there afterwards.
            var towel = At(-26.8f, 13, turn: 70);
            var bag = Scenery(Handbag, towel);
            Use("Want", Prop("Towel", Towel, towel, "Verb/LayBagOn", seconds: 2)).Sneaking().With(sleeper);
            // The bag is named only from this step on. Had the step before named it too, it would
            // lie on the towel before anybody had put it there. The sleeper belongs to both steps
            // and so stays where it was.
            Talk("Item", Host).With(sleeper, bag);
            Month(3, Leaf);
        });
        Quest("AMirrorForLisa", () =>
        {
            Lends(Resources_Mirror);
            In(SceneName.Town_of_Masters);
            Bring("Want", Resident(nameof(TypeCharacter.Lisa)), Resources_Mirror);
            Month(4, Pink);
        });
        Quest("JuneInUniform", () =>
        {
            Lends(Clothes_AGROfficerCoat, Clothes_AGROfficerCap);
            In(SceneName.AbandonedMinersVillage);
            Stand("Want", At("Washing green"), seconds: 15).Wearing(Clothes_AGROfficerCoat, Clothes_AGROfficerCap);
            Month(5, Mustard);
        });
        Quest("PaintTheSky", () =>
        {
            Fetch((Resources_Paint, 2));
            Month(6, Paints.Sky);
        });
        Quest("AHatForPip", () =>
        {
            Lends(Clothes_Cowboyhat);
            In(SceneName.Flooded_Village);
            // No Month follows, so this quest adds nothing to the row; the same goes for the plain
            // errands.
            Bring("Want", Resident(nameof(TypeCharacter.Pip)), Clothes_Cowboyhat);
        });
        Quest("SilkOrSailcloth", () => Fetch(Resources_Sailcloth));
        Quest("MinersSunday", () =>
        {
            Lends(Clothes_MinersHelmet, Clothes_MinersJacket);
            In(SceneName.Second_Isle_Behind_the_bridge);
            Stand("Want", At("Owen"), seconds: 20).Wearing(Clothes_MinersHelmet, Clothes_MinersJacket);
            Month(8, Leaf);
        });
        Quest("BackIssues", () => Fetch((Resources_FashionMagazine, 3)));
        Quest("PearlsForNan", () =>
        {
            Lends(Resources_PearlNecklace);
            In(SceneName.Second_Isle_Smugglers_bay);
            Bring("Want", Resident(nameof(TypeCharacter.Nan)), Resources_PearlNecklace);
        });
        Quest("TheLongCoat", () =>
        {
            Lends(Clothes_ObserversRaincoat);
            In(SceneName.Second_Isle_Behind_the_bridge);
            Stand("Want", At("ObserversPlato"), seconds: 20).Wearing(Clothes_ObserversRaincoat);
            Month(9, Stone);
        });
        Quest("Glass", () => Fetch((Resources_Glass, 4)));
        Quest("ClogsAtTheLab", () =>
        {
            Lends(Clothes_InstituteClogs, Clothes_InstituteCoat);
            In(SceneName.Abandoned_mine);
            Stand("Want", At(-22, 14), seconds: 15).Wearing(Clothes_InstituteClogs, Clothes_InstituteCoat);
            Month(10, Mint);
        });
        Quest("ARibbonOfRope", () => Fetch((Resources_Rope, 4)));
        Quest("SnowInTheBar", () =>
        {
            Lends(Clothes_SantasHat);
            In(SceneName.Second_Isle_Smugglers_bay);
            Stand("Want", At("Shipyard"), seconds: 20).Wearing(Clothes_SantasHat);
            Month(11, Paints.Red);
        });
        Quest("HerOldBoots", () =>
        {
            Lends(Clothes_MinersBoots);
            In(SceneName.Flooded_Village);
            Bring("Want", Resident(nameof(TypeCharacter.Dora)), Clothes_MinersBoots);
        });
        Quest("LipsOfTheLaw", () => Fetch(Resources_Lipstick));
        Quest("FullMoonNoMoon", () =>
        {
            In(SceneName.Second_Isle_Smugglers_bay);
            Stand("Want", At("Shipyard"), seconds: 15).Between(23, 3);
            Month(12, Violet);
        });
        Quest("ButtonsForButch", () => Fetch((Resources_BrassButton, 3)));
        Quest("AtTheLamp", () =>
        {
            In(SceneName.GhostTownHospital);
            Stand("Want", At("Relatives"), seconds: 20).Between(22, 4);
            // Fills the gap between 6 and 8. The number decides the place, not the order of the
            // quests, so this picture comes late and still hangs in the middle.
            Month(7, Pitch);
        });
        Quest("TheDoctorsScissors", () =>
        {
            In(SceneName.Hospital);
            var scissors = Takeable("Scissors", Handbag, At("EmployeeHospital"));
            Use("Want", scissors).Sneaking();
        });
        Quest("TheWrongDoor", () =>
        {
            Lends(Clothes_FlatCap);
            In(SceneName.Second_Isle_Ghost_town);
            Stand("Want", At("Eighties"), seconds: 15, radius: 4).Wearing(Clothes_FlatCap);
        });
        Quest("AMirrorForJean", () =>
        {
            Fetch(Resources_Mirror);
            // Hung apart from the months, at z 5.6 and not 6.8, so it can share the x of month 0.
            // TheLastPicture goes beside it, 0.8 farther along, the same step as in the row.
            Leaves(Picture(Ivory), -9.9f, 5.6f, lift: 1);
        });
        Quest("TheLastPicture", () =>
        {
            Stand("Want", At("Jean's wall"), seconds: 18, radius: Wall);
            Leaves(Picture(Brass), -9.1f, 5.6f, lift: 1);
        });
    }

    /// <summary>A crocodile who isn't on duty.</summary>
    private static SceneObject Sleeper(Vector3 place)
    {
        // Model and animations are taken from the same species, so that the body fits the
        // movements it is given.
        var species = Bestiary.SpeciesOf(Breed.Crocodile, Tier.T1);
        // Only a position is handed in, so the turn is set here again; keep it equal to the one
        // given to At in LeaveAsYouCame.
        var crocodile = new SceneObject("Sleeping crocodile") { LocalPosition = place, LocalRotation = Euler.Of(70) };
        crocodile.Add<Creature>(body => body.Model = species.Model);
        crocodile.Add<Animator>(animator => animator.Controller = species.Machine);
        return crocodile;
    }

    /// <summary>
    /// Month 0 hangs at x -9.9, month 3 at -7.5 and month 12 at -0.3. A frame is 0.66 wide, so a
    /// step of 0.8 leaves 0.14 between neighbours.
    /// </summary>
    private void Month(int month, Vector3 sky) => Leaves(Picture(sky), -9.9f + month * 0.8f, 6.8f, lift: 1);
}
