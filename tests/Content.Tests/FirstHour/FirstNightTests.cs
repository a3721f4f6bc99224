using Tavrel.Content.Tests.Quests;
using Tavrel.Content.Tests.Story;

namespace Tavrel.Content.Tests.FirstHour;

public class FirstNightTests
{
    private const string Id = "Main_YourDefenseSecond";

    [Theory]
    [InlineData("ComeToRick", true), InlineData("FirstCustomers", false), InlineData("KillAll", false)]
    public void Nobody_reads_the_notice_board_while_customers_come(string step, bool isOffered)
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, step);
        game.Restart("Home");
        game.Wait(1);
        Assert.Equal(isOffered, World.Find<Callboard_IteractionObject>()!.CanInteract);
    }

    [Fact]
    public void It_gets_light_only_after_the_words_that_are_still_to_come()
    {
        const float Night = 0.95f, Morning = 0.3f;
        using var game = new Playthrough();
        GameManager.Instance!.CurrentTimeOfDay = Night;
        game.Press(GameKeys.Bag);
        game.Wait(1);
        QuestAlertUI.Instance!.ShowAlert("Quest_Popup/Rick/PastMe");
        new TimeLapse(Morning, isAfterAll: true).Execute();
        game.Wait(5);
        Assert.True(GameManager.Instance.CurrentTimeOfDay >= Night);

        game.Press(GameKeys.Bag);
        game.Until(() => QuestAlertUI.Instance.IsVisible, 5);
        Assert.True(GameManager.Instance.CurrentTimeOfDay >= Night);
        QuestAlertUI.Instance.Next();
        game.Until(() => GameManager.Instance.CurrentTimeOfDay < Night, 5);
        var hero = PlayerMainCharacterController.Instance!;
        Assert.False(hero.TakesOrders, "he does nothing in the dark");
        game.Until(() => hero.TakesOrders, 5);
    }

    [Fact]
    public void It_stays_light_until_a_fight_is_over()
    {
        const float Morning = 0.25f;
        using var game = new Playthrough();
        GameManager.Instance!.CurrentTimeOfDay = 0.5f;
        var hero = PlayerMainCharacterController.Instance!;
        var enemy = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(hero.Position + 4 * Vector3.UnitX).Need<EnemyCharacterController>();
        new TimeLapse(Morning, isAfterAll: true).Execute();
        game.Wait(5);
        Assert.True(GameManager.Instance.CurrentTimeOfDay > 0.5f, "nobody is struck in the dark");

        enemy.TakeDamage(9999, DamageType.Hit);
        game.Until(() => GameManager.Instance.CurrentTimeOfDay is >= Morning and < Morning + 0.01f, 12);
    }
}
