using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A passenger lies under a red flag in Prop Wood. He is got on his feet and into a cave.</summary>
internal sealed class RedFlag() : QuestStory("Main_adv_RedFlag_1")
{
    protected override void Write()
    {
        StartsInStory(order: 250, level: 6, chapter: "05");

        Go("Move to the location", SceneName.LevelJungleEasy);
        var passenger = Person(TypeCharacter.Survivor, At(27.4f, 21, turn: 220), Bearing.Hurt);
        Kill("Spawn NPC", At(22, 15), (Breed.Wolf, 2)).With(passenger);
        Talk("Speak", passenger);
        Search("FindKit", Box("Kit", Containers.MedicineCabinet, At(-25, 21), Heal_PainkillerSyringe));
        Bring("Save survivor", passenger, Heal_PainkillerSyringe).ThenSends("WithSurvivor:Talked");

        In(SceneName.Small_Cave_1_T1);
        Escort("LocationCave", passenger, to: At(8, -5));

        Reward(experience: 350, gold: 10, (Food_CannedMeat, 3));
    }
}
