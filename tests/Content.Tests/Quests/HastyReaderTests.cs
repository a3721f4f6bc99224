namespace Tavrel.Content.Tests.Quests;

public class HastyReaderTests
{
    private static QuestAlertUI Talk => QuestAlertUI.Instance!;

    [Fact]
    public void No_key_of_the_fight_before_it_turns_a_page()
    {
        using var game = new Playthrough();
        Talk.ShowAlert("", [new BodyContent("One."), new BodyContent("Two.")]);
        game.Until(() => Talk.IsVisible, 2);
        List<double> turned = [GameTime.RealNow];
        while (Talk.IsVisible)
        {
            int page = Talk.indexCurrentTextDialogue;
            game.Press(Key.Space);
            game.Wait(0.1f);
            if (Talk.indexCurrentTextDialogue != page) turned.Add(GameTime.RealNow);
        }
        Assert.Equal(3, turned.Count);
        Assert.InRange(turned[1] - turned[0], 0.9, 1.4);
        Assert.InRange(turned[2] - turned[1], 0.9, 1.4);
    }

    [Fact]
    public void Nobody_talks_over_an_open_window_or_in_a_fight()
    {
        using var game = new Playthrough("LevelJungleEasy");
        game.SendEnemiesHome();
        game.Press(GameKeys.Bag);
        Talk.ShowAlert("Quest/NotEnough");
        game.Wait(2);
        Assert.False(Talk.IsVisible);

        var hero = PlayerMainCharacterController.Instance!;
        var foe = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(hero.Position + new Vector3(2, 0, 2)).Need<EnemyCharacterController>();
        foe.movementController!.HasTakenDamage = true;
        game.Press(GameKeys.Bag);
        game.Wait(1);
        Assert.False(Talk.IsVisible);
        foe.TakeDamage(9999, DamageType.Hit);
        game.Until(() => Talk.IsVisible, 2);
    }
}
