using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The patrol comes back for its beer. Its leader's whistle calls the wrong people.</summary>
internal sealed class TheWhistle() : QuestStory("Main_adv_HuntTheHunters_3")
{
    protected override void Write()
    {
        StartsInStory(order: 240, level: 5, after: "Main_adv_HuntTheHunters_2", chapter: "05");

        Go("Location", SceneName.LevelRocksEasy);
        Bring("Bait", Prop("Block", QuestProps.Bottles, At(6, -8), "Verb/Use", seconds: 2), Food_Beer)
            .From(Box("Cooler", Containers.FoodCrate, At(16, -14.4f), Food_Beer));
        Go("Hide", At(2, 17), radius: 3.5f);
        Kill("KillLeader", At(6, -8), new Squad(PatrolLeader.Key, 1));
        Search("Satchel", Box("Satchel", Containers.Suitcase, At(7.6f, -9.4f), Resources_JailersWhistle, Resources_PatrolMap)
            .LooksLike(ContainerShapes.Satchel));

        Reward(experience: 250, gold: 5, (Heal_Bandages, 3));

        Script<SpawnerQuestObjects>((script, set) =>
        {
            var tea = SpawnPlan.Lay("Tea break", 1, plan => plan.Staff(Breed.Walker, 2, 2, plan.Area(-4, 0, 3), trade: Trade.Miner));
            script.spawnQuestSettings = [new(SceneName.LevelRocksEasy, [new(Tier.T1, tea)])];
            set.Root.Upon(PatrolLeader.Blown, script.SpawnObjects);
            set.Root.Upon(PatrolLeader.Blown, () => Acting.Sound("whistle"));
        });
    }
}

/// <summary>A guard who falls with the whistle in his mouth.</summary>
[ContentModule]
internal static class PatrolLeader
{
    public const string Blown = "PatrolWhistleBlown";

    public static string Key(Tier tier) => $"Quests/PatrolLeader_{tier}";

    public static void Register()
    {
        foreach (var tier in Bestiary.Tiers)
            Catalogue.Add(Key(tier), () => EnemyTemplate.Build(Bestiary.SpeciesOf(Breed.Guard, tier))
                .Add<SendMessageOnDeath>(last => last.messages = [Blown]).Object);
    }
}
