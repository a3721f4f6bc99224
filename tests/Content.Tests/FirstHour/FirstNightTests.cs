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
}
