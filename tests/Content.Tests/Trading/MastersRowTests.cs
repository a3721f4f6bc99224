/*
 * Walks through the town's row in one game: Lisa's table must open her trade window, and a shelf
 * gives up its bell only to a hero with the postbag. The bell must then stand at home after a
 * restart there, so the order of steps matters.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Trading;

public sealed class MastersRowTests
{
    [Fact]
    public void Lisa_deals_at_her_table_and_the_postbag_fetches_the_bell_home()
    {
        using var game = new Playthrough("Town_of_Masters");
        game.Use(World.FindObject("Lisa's table")!.Need<TraderObject>(), () => ItemWindows.Existing<TraderUIC>()?.window.isVisible == true);
        game.Press(Key.Escape);
        game.Wait(0.5f);

        var shelf = World.FindAll<SimpleInteractionObject>().Single(thing => thing.ObjectName == "Thing/Uncollected");
        Ask();
        Assert.True(shelf.Object.Child("Bell")!.IsActive);
        Playthrough.Give(Clothes_Postbag);
        Ask();
        Assert.False(shelf.Object.Child("Bell")!.IsActive);

        game.Restart("Home");
        Assert.Contains(World.FindAll<SimpleInteractionObject>(), thing => thing.ObjectName == "Thing/CounterBell");

        // Uses the shelf and presses space four times, half a second apart, to get through the
        // talk; the bell is checked only after that.
        void Ask()
        {
            shelf.ApplyInteraction();
            for (int line = 0; line < 4; line++)
            {
                game.Wait(0.5f);
                game.Press(Key.Space);
            }
        }
    }
}
