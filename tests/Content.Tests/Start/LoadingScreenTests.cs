/*
 * Checks that the loading screen between the scenes Tutorial and Home shows the text written for
 * just this pair, looked up under "Journeys/Tutorial/Home", and that Home is then reached within
 * 30 seconds.
 */
namespace Tavrel.Content.Tests.Start;

public sealed class LoadingScreenTests
{
    [Fact]
    public void Between_the_plane_and_home_Rick_tells_of_the_way()
    {
        using var game = new Playthrough(nameof(SceneName.Tutorial));
        game.Wait(1);
        LocationLoader.Instance!.LoadScene(SceneName.Home);
        game.Wait(0.5f);
        Assert.Equal(Translations.Format("Journeys/Tutorial/Home"), LocationLoader.Instance.messageTextComponent!.Text);
        game.Until(static () => Scenes.Active.Name == nameof(SceneName.Home), 30);
    }
}
