using Tavrel.Content.Tests.FirstHour;
using Tavrel.Content.Tests.Story;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.West;

/// <summary>Each boss is fought with keys, by a hero without skills in gear that the benches gave him a tier ago.</summary>
public sealed class BossFightTests
{
    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    [Fact]
    public void The_tollman_falls_to_whoever_steps_back_from_the_pole_and_calls_each_of_his_queue_once()
    {
        using var game = AtTheToll(seed: 2);
        new Newcomer(game, isCareful: true).FightTheTollman();
        Assert.Null(TollmanObjective.Boss);
        game.Wait(10);
        Assert.DoesNotContain(World.FindAll<EnemyCharacterController>(), enemy => !enemy.IsDead);
        Assert.InRange(Count(Resources_DevilsBrew), 4, 10);
    }

    [Fact]
    public void Who_falls_to_the_tollman_finds_his_things_at_the_bus_stop_and_wins_the_second_try()
    {
        using var game = AtTheToll(seed: 1);
        GameManager.Instance!.reanimator = 0;
        var rash = new Newcomer(game, isCareful: true) { IgnoresWarnings = true };
        rash.FightTheTollman();
        Assert.True(Hero.IsDead);
        rash.Settle();

        game.Restart($"{TheToll.Id}");
        game.Wait(1);
        game.Restart();
        var remains = game.Nearest<InteractionObject>(thing => thing.ObjectVerb == "Verb/Recover");
        Assert.All(World.FindAll<EnemyCharacterController>(), enemy => Assert.True(Vector3.Distance(enemy.Position, remains.Position) > 15));
        var wiser = new Newcomer(game, isCareful: true);
        wiser.Play(QuestBook.Find(TheTollQuest.QuestId)!);
        Assert.Equal(0, wiser.Diary["deaths"]);
    }

    private static Playthrough AtTheToll(int seed)
    {
        var game = new Playthrough("Home", seed, story: true, prepare: () => Outfitter.WriteProgress(QuestBook.Find(TheTollQuest.QuestId)!));
        var quest = QuestBook.Find(TheTollQuest.QuestId)!;
        new LaunchQuestQuestAction(quest.Id).Execute();
        new Newcomer(game, isCareful: true).Settle();
        foreach (var node in quest.Running!.Nodes.Where(node => node.Objective is not (null or TollmanObjective))) node.SetState(QuestNodeState.True, false);
        quest.Running.GetNode("KillBoss")!.SetState(QuestNodeState.Active, false);
        Dress();
        Give(Resources_DevilsBrew, 14);
        game.Restart($"{TheToll.Id}");
        return game;
    }

    private static void Dress()
    {
        foreach (var piece in (ItemName[])[Weapons_HomemadeSword, Clothes_FootballHelmet, Clothes_ThoracicTireArmor, Clothes_TirereinforcedPants,
            Clothes_TirereinforcedBoots]) Wear(piece);
        Give(Weapons_Bat);
        Give(Heal_Bandages, 6);
    }
}
