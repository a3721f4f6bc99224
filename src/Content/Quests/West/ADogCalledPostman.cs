using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>The AGR has Marina's dog, and has given him a rank. He leaves during the fight about him.</summary>
internal sealed class ADogCalledPostman() : QuestStory(QuestId)
{
    public const string QuestId = "Main_DogRaid";

    protected override void Write()
    {
        // The camp's script starts it. The list is for a hero who has left before that.
        StartsInStory(order: 290, level: 9, after: "Main_adv_HuntTheHunters_2_new", chapter: "05");

        Go("LocationThird", SceneName.LevelRocksMedium);
        var dog = Extra(At(4.4f, 28.4f), place =>
        {
            var postman = Dog.Build();
            postman.Position = place;
            postman.Yaw = 205;
            return postman;
        });
        dog.Vanishes = true;
        Talk("FindAgr", Person(AGRFighter2, At(2, 1), Bearing.Hurt, name: "Handler")).With(dog);
        var kennel = Prop("Chain", QuestProps.Kennel, At(5.4f, 30.4f), "Verb/Open", seconds: 2.5f);
        Use("FindDog", kennel).With(dog);
        Defend("FirstWave", At(8, 19), (Trade.Miner, 2), Breed.Runner).With(dog);
        Defend("SecondWave", At(-8, 31), Breed.Guard, (Breed.Wolf, 2)).Gives(Resources_DogCollar);

        In(SceneName.LevelJungleMedium);
        Talk("Return", Resident(MarinaInTheCage.MarinaAtHome)).Until("TolikQuests:ReturnToMarinaHunters:0");

        Reward(experience: 700, gold: 5, (Food_Jerky, 4));

        // The post office is on his round, unless he is being walked home.
        In(SceneName.Home);
        Script<SimpleQuestCheck>((script, _) =>
        {
            script.FirstQuestID = Id;
            if (QuestUtilities.IsQuestActive(WalkingPostmanHome.QuestId)) return;
            script.questObject = Catalogue.Make(Followers.Postman)!.Off();
            script.questObject.LocalPosition = new(-16, 0, -5);
            script.questObject.Add<StartFollowCharacter>();
            var postman = script.questObject.Need<FollowerCharacterController>();
            postman.TakeID("Postman at home");
            postman.DrawsEnemies = false;
            postman.StartHealth = QuestCompanion.HealthAt(GameManager.Instance?.LVL ?? 1);
        });
    }
}
