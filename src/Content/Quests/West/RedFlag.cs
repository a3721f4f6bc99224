/*
 * Has the hero save a wounded passenger in the wood and lead him into a small cave. Write sets out
 * the steps, and Wood gives the controller two versions of the man, one lying and one who can
 * follow. GetsUp is sent when the painkiller has been brought and RunsIn when the cave is reached,
 * and the scripts in Wood are set to those same constants.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>A passenger lies under a red flag in Prop Wood. He is got on his feet and into a cave.</summary>
internal sealed class RedFlag() : QuestStory("Main_adv_RedFlag_1")
{
    private const string Lying = "Passenger under the flag", GetsUp = "PassengerGetsUp", RunsIn = "PassengerRunsIn";

    protected override void Write()
    {
        StartsInStory(order: 250, level: 6, chapter: "05");

        Go("Move to the location", SceneName.LevelJungleEasy);
        var passenger = Resident(Lying);
        Kill("Spawn NPC", At(22, 15), (Breed.Wolf, 2));
        Talk("Speak", passenger).Until("WithSurvivor:Talked");
        var painkiller = Bring("Save survivor", passenger, Heal_PainkillerSyringe)
            .From(Box("Kit", Containers.MedicineCabinet, At(-25, 21), Heal_PainkillerSyringe)).ThenSends(GetsUp);
        // The second line of the talk is replaced when the hero already has the syringe. Has takes
        // the Bring step itself, so the item is named in one place.
        InPlaceOf("Speak/2", "HasPainkiller/1", Has(painkiller));
        Go("LocationCave", At(4, 29), radius: 3).ThenSends(RunsIn);
        Script<SurvivalJungleEasyController>(Wood);

        In(SceneName.Small_Cave_1_T1);
        Talk("Indoors", Person(SurvivorMissfortune, At(8, -5), Bearing.Hurt, name: "Passenger"));

        Reward(experience: 250, gold: 5, (Food_CannedMeat, 3));
        GoesOnWith("Main_adv_HuntTheHunters_1");
    }

    private static void Wood(SurvivalJungleEasyController script, StageSet set)
    {
        script.QuestMessage = GetsUp;
        set.Root.Remarks("ActivateRunningSurvival", "Quest/RedFlag/Stands");
        script.FirstNPC = set.Figure(Lying, SurvivorMissfortune, new(27.4f, 21), 220, Bearing.Hurt).Add<RedFlagDialog>().Object;
        // The place he runs to, (4, 33), lies 4 past the centre of the LocationCave step, whose
        // radius is 3, so he goes on beyond the spot where the hero triggers it.
        script.SecondNPC = set.Companion("Passenger on his feet", SurvivorMissfortune, new(27.4f, 21)).RunsOff("Survivall", new(4, 33))
            .Add<SurvivalRunController>(run => run.QuestMessage = RunsIn).Object;
        script.Cave = set.Group("Lantern at the Pantry", (Stock.Lantern, 6.4f, 31, 180));
    }
}
