/*
 * Declares one quest as a list of steps, then stages its scene through a script. Write gives the
 * quest its place in the story first, then the steps, the reward and the script. Steps and script
 * are tied together by strings: the defence sends ComesRound, the delivery sends Dies, and the
 * script is handed the same two constants.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Larson's bus is empty and her tea warm. The guard who was to watch her tells who came.</summary>
internal sealed class TheKettleWasOn() : QuestStory("Main_MysteriousDisappearance")
{
    public static readonly (Model, float, float, float) Bus = (Stock.DoubleDecker, 19, -16.4f, 100);

    private const string Witness = "Larson's guard", ComesRound = "LarsonsGuardComesRound", Dies = "LarsonsGuardDies";

    protected override void Write()
    {
        StartsInStory(order: 400, level: 16, after: "Main_adv_Island_Alchemy_3", chapter: "06");

        Go("LocationFirst", SceneName.LevelRocksMedium);
        Use("FindBus", Prop("Kettle", QuestProps.Kettle, At(17, -21), "Verb/LookInto", seconds: 1.5f))
            .OnDone(new CallQuestAction(_ => Acting.Sound("kettle-whistle")));
        Defend("KillKadavres", At(29, -15), (Trade.Miner, 3), Breed.Preacher).ThenSends(ComesRound);
        Bring("BringBeer", Resident(Witness), Food_Beer).From(Box("Coolant", Containers.ToolChest, At(13.6f, -19.4f), Food_Beer)).ThenSends(Dies);

        Reward(experience: 1500, gold: 5, (Resources_Credit, 350), (Resources_Wiring, 6));

        Script<AgrLarsonController>((script, set) =>
        {
            script.QuestMessage = Dies;
            script.SecondQuestMessage = ComesRound;
            script.LarsonCar = set.Group("Larson's empty bus", Bus, (Stock.Candles, 21, -21, 0));
            script.Bodies = set.Bodies(Cultist, new(22.6f, -22.6f), new(14.6f, -24.6f));
            // Both guards take the same spot and heading, so the one lying and the one hurt pass
            // for a single man; move them together. Only the second bears the Witness name, by
            // which the beer step finds him.
            script.AGRFirst = set.Mute("Guard, out cold", DyingAGR, new(20.4f, -25), 140, Bearing.Lying);
            script.AGRSecond = set.Figure(Witness, DyingAGR, new(20.4f, -25), 140, Bearing.Hurt);
        });
    }
}
