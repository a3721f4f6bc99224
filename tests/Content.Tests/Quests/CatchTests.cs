/*
 * Runs a small quest of its own through the real quest book and journal, and checks when a step's
 * count goes up and when it falls back to zero. Begin starts the quest and leaves just the named
 * step active, so that each test drives one objective by bus messages, damage, place or clock.
 * Done reads that step's counter from the running quest.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Quests;

/// <summary>Under which a deed counts, and what undoes it.</summary>
public sealed class CatchTests
{
    private readonly Trial trial = new();

    [Fact]
    public void A_deed_counts_only_while_all_catches_hold_and_a_broken_one_undoes_it()
    {
        using var game = Begin("Kill");
        Fell();
        Assert.Equal(0, Done("Kill"));
        Playthrough.Wear(Weapons_Crutch);
        Fell();
        Fell();
        Assert.Equal(2, Done("Kill"));

        // Damage wipes the two kills counted so far, since the step is marked Unhurt. The dead rat
        // below does the same to the next one.
        PlayerMainCharacterController.Instance!.TakeDamage(5, DamageType.Hit);
        Assert.Equal(0, Done("Kill"));
        Fell();
        QuestBus.Send(null, "EnemyDead:Rat:Home");
        Assert.Equal(0, Done("Kill"));
        for (int kills = 0; kills < 3; kills++) Fell();
        Assert.Equal(QuestNodeState.True, trial.Running!.GetNode("Kill")!.State);

        static void Fell() => QuestBus.Send(null, "EnemyDeadForQuest:Clerk:");
    }

    [Fact]
    public void Standing_counts_in_its_hours_and_begins_again_when_he_walks_off()
    {
        using var game = Begin("Stand");
        var spot = ((Objective)trial.Running!.GetNode("Stand")!.Objective!).Target!.Value;
        // The time is a fraction of the day: 0.5 is noon, outside 23 to 5, while 1/24 is one in
        // the morning and inside.
        GameManager.Instance!.CurrentTimeOfDay = 0.5f;
        game.PutHero(spot);
        game.Wait(3);
        Assert.Equal(0, Done("Stand"));
        GameManager.Instance.CurrentTimeOfDay = 1 / 24f;
        game.Wait(3);
        Assert.InRange(Done("Stand"), 2, 4);
        game.PutHero(spot + new Vector3(6, 0, 0));
        game.Wait(1.5f);
        Assert.Equal(0, Done("Stand"));
    }

    private int Done(string node) => trial.Running!.GetCounter(node)!.Value;

    private Playthrough Begin(string step)
    {
        var game = new Playthrough(furnish: () => QuestBook.Add(trial));
        var quest = QuestJournal.Instance!.StartQuest(trial.Definition)!;
        // Silently, so that clearing the steps sets nothing off before the chosen one is made
        // active.
        foreach (var node in quest.Nodes) node.SetState(QuestNodeState.Inactive, informListeners: false);
        quest.GetNode(step)!.SetState(QuestNodeState.Active);
        return game;
    }

    private sealed class Trial() : QuestStory("Test_Trial")
    {
        protected override void Write()
        {
            StartsByScript();
            Hunt("Kill", 3).Using(Weapons_Crutch).Unhurt().Sparing(Breed.Rat);
            In(SceneName.Home);
            Stand("Stand", At(-14, -8), seconds: 10).Between(23, 5);
        }
    }
}
