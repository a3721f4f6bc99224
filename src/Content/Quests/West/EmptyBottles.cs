using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>An AGR patrol is followed up the Steps by the bottles that it drops. All are years old.</summary>
internal sealed class EmptyBottles() : QuestStory("Main_adv_HuntTheHunters_2")
{
    protected override void Write()
    {
        StartsInStory(order: 230, level: 5, chapter: "05");

        Go("Location", SceneName.LevelRocksEasy);
        Use("FirstBottle", Bottle("Road", At(24, -20)));
        Use("SecondBottle", Bottle("Fork", At(4, -2)));
        Use("ThirdBottle", Bottle("Rails", At(-19, 9.6f)));
        var bearer = Person(TypeCharacter.BottleBearer, At(-17, 12.6f, turn: 150), Bearing.Kneeling, name: "Finch");
        bearer.StandsUpAt = "FinchGetsUp";
        bearer.TellsHisNameIn(Talk("Bearer", bearer));
        Kill("KillForeman", At(-23, 20), (Trade.Miner, 2)).ThenSends(bearer.StandsUpAt);
        Search("Orders", Box("Kit", Containers.SupplyCrate, At(-21, 21.6f), Food_Beer)).With(bearer);

        Reward(experience: 150, gold: 5, Heal_FirstAidKit);
        GoesOnWith("Main_adv_HuntTheHunters_3");

        Script<SimpleQuestHelper>((script, set) =>
        {
            script.quest = Id;
            script.questObjects = set.Group("Patrol's halt",
                (Stock.Stool, -24.4f, 19, 40), (Stock.Stool, -21.6f, 18.8f, 300), (QuestProps.DispatchCase, -23, 18.4f, 20));
        });

        // The Overtimer leaves the hero ten minutes for the trail.
        Furnish(SceneName.LevelRocksEasy, site => site.Ground.GetInChildren<ResourceLocationMiniBossSpawner>()!.Object
            .Add<NewBossTimerActivator>(script =>
            {
                script.QuestID = Id;
                script.newTimerFloat = 600;
            }));
    }

    private QuestThing Bottle(string name, Spot spot) => Prop(name, QuestProps.Bottles, spot, "Verb/LookInto", seconds: 1);
}
