/*
 * Leads the hero along three finds of bottles to a kneeling bearer, a foreman to be killed and a
 * box of orders. Register stores the foreman under the key by which the Kill step asks for him,
 * and his death sends the message at which the bearer stands up. Write also adds a timer to the
 * mini-boss spawner of the same scene.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>An AGR patrol is followed up the Steps by the bottles that it drops. All are years old.</summary>
[ContentModule]
internal sealed class EmptyBottles() : QuestStory("Main_adv_HuntTheHunters_2")
{
    private const string Foreman = "Foreman";

    /// <summary>
    /// The with expression makes a changed copy of Cast.Miner, so other miners keep their own look.
    /// </summary>
    public static void Register() => Named.Register(Foreman, Breed.Walker, Trade.Miner, Cast.Miner with
    {
        Figure = new(Shoulders: 1.2f, Belly: 1.6f, Limbs: 1.1f, Height: 1.08f), Shirt = Paints.Paper, Wear = [Clothes.Waistcoat, Clothes.Tie, Hats.Bowler],
    });

    protected override void Write()
    {
        StartsInStory(order: 230, level: 5, chapter: "05");

        Go("Location", SceneName.LevelRocksEasy);
        Use("FirstBottle", Bottle("Road", At(24, -20)));
        Use("SecondBottle", Bottle("Fork", At(4, -2)));
        Use("ThirdBottle", Prop("Rails", QuestProps.BottlesAndAGap, At(-19, 9.6f), "Verb/LookInto", seconds: 1));
        var bearer = Person(TypeCharacter.BottleBearer, At(-12.2f, 15.7f, turn: 220), Bearing.Kneeling, name: "Finch");
        // Has to be set before the Kill step below, which reads it as the message to send.
        bearer.StandsUpAt = "FinchGetsUp";
        bearer.TellsHisNameIn(Talk("Bearer", bearer));
        Kill("KillForeman", At(-23, 20), Named.One(Foreman), Trade.Miner).ThenSends(bearer.StandsUpAt);
        Search("Orders", Box("Kit", Containers.SupplyCrate, At(-21, 21.6f), Food_Beer)).With(bearer);

        Reward(experience: 150, gold: 5, Resources_ArmorRepairKit);
        GoesOnWith("Main_adv_HuntTheHunters_3");

        Script<SimpleQuestHelper>((script, set) =>
        {
            script.quest = Id;
            // The stools and the case are set around (-23, 20), where the foreman is fought.
            script.questObjects = set.Group("Patrol's halt",
                (Stock.Stool, -24.4f, 19, 40), (Stock.Stool, -21.6f, 18.8f, 300), (QuestProps.DispatchCase, -23, 18.4f, 20));
        });

        // The Overtimer leaves the hero ten minutes for the trail.
        Furnish(SceneName.LevelRocksEasy, site => site.Ground.GetInChildren<ResourceLocationMiniBossSpawner>()!.Object
            .Add<NewBossTimerActivator>(script =>
            {
                script.QuestID = Id;
                // In seconds.
                script.newTimerFloat = 600;
            }));
    }

    /// <summary>
    /// Shared by the first two finds. The third has another model and is written out in full.
    /// </summary>
    private QuestThing Bottle(string name, Spot spot) => Prop(name, QuestProps.Bottles, spot, "Verb/LookInto", seconds: 1);
}
