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
            var sleeper = At(-24, -21, turn: 60);
            var stone = Prop("Sleeper", Handbag, sleeper, "Verb/Use", seconds: 2);
            Use("Want", stone).Sneaking();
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

    private void Month(int month, Vector3 sky) => Leaves(Picture(sky), -9.9f + month * 0.8f, 6.8f, lift: 1);
}
