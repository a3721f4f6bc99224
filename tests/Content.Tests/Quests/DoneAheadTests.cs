using Tavrel.Content.Tests.Story;
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Quests;

/// <summary>Players do things before anybody asks for them, and speak to people in the middle of a fight.</summary>
public class DoneAheadTests
{
    [Theory]
    [InlineData(0, 0, "out of the garden"), InlineData(1, 0, "that green stuff of yours"), InlineData(1, 2, "You've got both")]
    public void Nobody_asks_for_what_the_hero_has_and_the_journal_keeps_what_was_said(int herbs, int cloth, string words)
    {
        using var game = new Playthrough();
        if (herbs > 0) Playthrough.Give(Resources_Herbs, herbs);
        if (cloth > 0) Playthrough.Give(Resources_Cloth, cloth);
        MiniQuestsController.Instance!.AddQuest(HomeOfTheFirstDays.FirstAid);
        Assert.Contains(words, Said());
        Playthrough.Give(Resources_Herbs, 1);
        game.Wait(2);
        Assert.Contains(words, Said());
    }

    [Fact]
    public void Last_words_wait_until_nobody_is_at_the_heros_throat()
    {
        const string Id = "Main_SearchForRebelsAbandonedStation", Step = "FindFifthNpcSecondLocation";
        using var game = new Playthrough("LevelRocksMedium", prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, Step);
        game.Restart("LevelRocksMedium");
        game.SendEnemiesHome();
        var dying = ((Objective.Use)QuestBook.Find(Id)!.Running!.GetNode(Step)!.Objective!).Thing;
        game.PutHero(dying.Object!.Position + new Vector3(1, 0, 0), dying.Object);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(dying.Object.Position + new Vector3(3, 0, 0)).Need<EnemyCharacterController>();
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => PlayerMainCharacterController.Instance!.IsPressed, 3);
        dying.Interaction!.ApplyInteraction();
        Assert.Equal(QuestNodeState.Active, State());
        foe.TakeDamage(9999, DamageType.Hit);
        game.Wait(0.2f);
        dying.Interaction.ApplyInteraction();
        Assert.Equal(QuestNodeState.True, State());

        QuestNodeState State() => QuestBook.Find(Id)!.Running!.GetNode(Step)!.State;
    }

    private static string Said() => QuestBook.Find(HomeOfTheFirstDays.FirstAid)!.Running!.GetContents(QuestContentCategory.Dialogue).OfType<BodyContent>().First().Text;
}
