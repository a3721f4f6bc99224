/*
 * Plays the friends window against a server with practice rivals: find one, add, remove and add
 * again.
 */
namespace Tavrel.Content.Tests.Online;

public class FriendsTests
{
    [Fact]
    public void A_friend_who_was_removed_can_be_asked_again()
    {
        using var server = new TestServer(new() { PracticeRivals = true });
        using var game = new Playthrough("MapScene", furnish: server.Connect);
        game.Click("FriendsButton");
        game.Click("SearchTabButton");
        game.Do("type Ernest");
        game.Click("SearchButton");
        // The second round is the real check: AddButton must be back without a new search.
        for (int time = 0; time < 2; time++)
        {
            game.Click("AddButton");
            game.Click("FriendsTabButton");
            game.Click("RemoveButton");
            game.Click("SearchTabButton");
        }
    }
}
