namespace Tavrel.Content.Tests.Quests;

public class HastyReaderTests
{
    [Fact]
    public void Words_outlast_the_keys_of_the_fight_before_them_but_not_for_long()
    {
        using var game = new Playthrough();
        QuestAlertUI Talk() => QuestAlertUI.Instance!;
        Talk().ShowAlert("Quest/NotEnough");
        game.Until(() => Talk().IsVisible, 2);
        game.Press(Key.Escape);
        Assert.True(Talk().IsVisible);
        game.Wait(0.5f);
        game.Press(Key.Escape);
        Assert.False(Talk().IsVisible);

        game.Wait(1);
        Talk().ShowAlert("Quest/NotEnough");
        game.Until(() => Talk().IsVisible, 2);
        float hammered = 0;
        for (; Talk().IsVisible; hammered += 0.2f)
        {
            game.Press(Key.Space);
            game.Wait(0.1f);
        }
        Assert.InRange(hammered, 0.9f, 1.6f);
    }
}
