/*
 * Declares a quest in which a bait is laid, the player hides and two named guards are killed.
 * Register gives the guards the names that the kill step asks for, and adds to the leader a
 * component that sends PatrolWhistleBlown on his death. The script set up in Write answers that
 * message by spawning more people and playing the whistle, so it is the death itself that calls
 * them, not the end of the step.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The patrol comes back for its beer. Its leader's whistle calls the wrong people.</summary>
[ContentModule]
internal sealed class TheWhistle() : QuestStory("Main_adv_HuntTheHunters_3")
{
    private const string Leader = "PatrolLeader", Orderly = "PatrolOrderly", Blown = "PatrolWhistleBlown";

    /// <summary>He falls with the whistle in his mouth.</summary>
    public static void Register()
    {
        Named.Register(Leader, Breed.Guard, also: static leader => leader.Add<SendMessageOnDeath>(last => last.messages = [Blown]));
        Named.Register(Orderly, Breed.Guard);
    }

    protected override void Write()
    {
        // Whoever lies in wait is left alone.
        StartsInStory(order: 240, level: 5, after: "Main_adv_HuntTheHunters_2", chapter: "05", rules: option => option with { flagNotSpawnBoss = true });

        Go("Location", SceneName.LevelRocksEasy);
        // The bottles, the beer left among them and the kill step all use the point (6, -8), so
        // the patrol is met where the bait lies. Move one and the others must follow.
        var row = Prop("Block", QuestProps.Bottles, At(6, -8, turn: 135), "Verb/Use", seconds: 2);
        row.Stays = true;
        Bring("Bait", row, Food_Beer)
            .From(Box("Cooler", Containers.FoodCrate, At(16, -14.4f), Food_Beer)).Leaves(Scenery(QuestProps.Beer, At(6, -8, turn: 135)));
        Stand("Hide", At(-6, 13), seconds: 3, radius: 2.5f).Unseen();
        Kill("KillLeader", At(6, -8), Named.One(Leader), Named.One(Orderly));
        Search("Satchel", Box("Satchel", Containers.Suitcase, At(7.6f, -9.4f), Resources_JailersWhistle, Resources_PatrolMap)
            .LooksLike(ContainerShapes.Satchel));

        Reward(experience: 250, gold: 5, Resources_ArmorRepairKit);

        Script<SpawnerQuestObjects>((script, set) =>
        {
            var tea = SpawnPlan.Lay("Tea break", 1, plan => plan.Staff(Breed.Walker, 2, 2, plan.Area(-4, 0, 3), trade: Trade.Miner));
            script.spawnQuestSettings = [new(SceneName.LevelRocksEasy, [new(Tier.T1, tea)])];
            set.Root.Upon(Blown, script.SpawnObjects);
            set.Root.Upon(Blown, () => Acting.Sound("whistle"));
        });
    }
}
