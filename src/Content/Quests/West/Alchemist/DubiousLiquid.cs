using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Dr Powderpill gives a flask for the collar, and is spared or not what it has recorded.</summary>
internal sealed class DubiousLiquid() : QuestStory("Main_adv_Island_Alchemy_3")
{
    protected override void Write()
    {
        StartsInStory(order: 380, level: 15, after: "Main_adv_Island_Alchemy_2", chapter: "06");

        Go("Location", SceneName.Singing_Caves);
        var doctor = Person(Scientist, At(-26.4f, -10.4f, turn: 130), name: "Powderpill");
        doctor.Vanishes = true; // Briefly has him at the same spot from then on.
        Talk("Offer", doctor);
        Either(
            () => Answer("Truth", doctor).Gives(Heal_Biostimulator),
            () => Answer("Magnetism", doctor).Gives((Resources_Chemicals, 2)));
        Deal("Deal", doctor, Resources_SensorMetalCollar);

        Reward(experience: 1600, gold: 5, Resources_FlaskofDubiousLiquid);
    }
}
