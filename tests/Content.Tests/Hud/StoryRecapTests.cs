/*
 * Checks that a hero who comes back after a day away is told where his quest stands, by a passing
 * line in a place and by a StoryRecap window on the map, and that map notices opened together are
 * shown one after the other.
 */
namespace Tavrel.Content.Tests.Hud;

public class StoryRecapTests
{
    private const string Tollside = nameof(SceneName.Second_Isle_Behind_the_bridge);

    /// <summary>
    /// Gives an empty text when nobody talks or the line is hidden, so it can be polled at any
    /// time.
    /// </summary>
    private static string Said => Status.Instance?.PassingTalk is { line.IsActive: true } talk ? talk.line.News.Text : "";

    [Fact]
    public void Whoever_comes_back_after_a_pause_is_told_where_he_stands_in_the_story()
    {
        using var game = new Playthrough(Tollside, onDisk: true, prepare: () =>
        {
            PlayerPrefsExtend.SetFloat("LVL", 30);
            PlayerPrefsX.SetBool(FirstSight.KeyOf(SceneName.Second_Isle_Behind_the_bridge), true);
        });
        QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(SparePartsForOwen.QuestId));
        string story = Translations.Format($"Quest/{SparePartsForOwen.QuestId}/Summary");
        game.Restart();
        game.Wait(5);
        // An ordinary restart must stay silent, which leaves the day that passes next as the cause
        // of the recap.
        Assert.NotEqual(story, Said);
        game.Date.Pass(86400); // the last save is that old when he comes back
        game.Crash();
        game.Until(() => Said == story, 10);
        game.Restart();
        game.Date.Pass(86400);
        game.Crash("MapScene");
        game.Until(() => World.Find<StoryRecap>() != null, 5);
        Assert.StartsWith(story, World.Find<StoryRecap>()!.words.Text);
    }

    [Fact]
    public void Notices_on_the_map_take_turns()
    {
        using var game = new Playthrough("MapScene");
        game.Wait(1);
        StoryRecap first = MapNotice.Open<StoryRecap>(StoryRecap.Template), second = MapNotice.Open<StoryRecap>(StoryRecap.Template);
        game.Wait(1);
        Assert.Equal(1, first.Object.Need<ElementGroup>().Opacity);
        Assert.Equal(0, second.Object.Need<ElementGroup>().Opacity);
        // Nothing is clicked: the first notice must go by itself before the second may appear.
        game.Until(() => second.Object.Need<ElementGroup>().Opacity == 1, 12);
        Assert.True(first.IsDestroyed);
    }
}
