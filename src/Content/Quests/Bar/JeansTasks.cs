using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Quests.BarTraces;
using static Tavrel.Engine.Models.Paints;

namespace Tavrel.Content.Quests;

/// <summary>Jean makes a calendar of a year in which nobody runs.</summary>
internal sealed class JeansTasks(string name) : BarTask(name, TypeCharacter.JeanBrightside)
{
    protected override void List()
    {
        Quest("HoldStill", () =>
        {
            Stand("Want", At("Jean's wall"), seconds: 15);
            Month(0, Teal);
        });
        Quest("FashionPlot", () =>
        {
            Lends(Clothes_HospitalGown, Clothes_AGROfficerCap);
            In(SceneName.Second_Isle_Behind_the_bridge);
            Stand("Want", At(-36, -6), seconds: 15, radius: 4).Wearing(Clothes_HospitalGown, Clothes_AGROfficerCap).Between(18, 21);
            Month(1, Orange);
        });
        Quest("PiratesBackInStyle", () =>
        {
            ItemSet[] wardrobe = [Clothes_JollyRogerJacket, Clothes_NotFortheWeatherBreeches, Clothes_StinkyBoots];
            Lends(wardrobe);
            Bring("Want", Resident(nameof(TypeCharacter.Butch)), wardrobe);
            Month(2, Red);
        });
        Quest("LeaveAsYouCame", () =>
        {
            In(SceneName.LevelJungleMedium);
            var sleeper = Extra(At(-28.4f, 14.2f, turn: 70), Sleeper);
            var towel = At(-26.8f, 13, turn: 70);
            var bag = Scenery(Handbag, towel);
            Use("Want", Prop("Towel", Towel, towel, "Verb/LayBagOn", seconds: 2)).Sneaking().With(sleeper);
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
    }

    /// <summary>A crocodile who isn't on duty.</summary>
    private static SceneObject Sleeper(Vector3 place)
    {
        var species = Bestiary.SpeciesOf(Breed.Crocodile, Tier.T1);
        var crocodile = new SceneObject("Sleeping crocodile") { LocalPosition = place, LocalRotation = Euler.Of(70) };
        crocodile.Add<Creature>(body => body.Model = species.Model);
        crocodile.Add<Animator>(animator => animator.Controller = species.Machine);
        return crocodile;
    }

    private void Month(int month, Vector3 sky) => Leaves(Picture(sky), -9.9f + month * 0.8f, 6.8f, lift: 1);
}
