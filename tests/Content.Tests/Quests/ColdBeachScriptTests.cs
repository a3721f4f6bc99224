namespace Tavrel.Content.Tests.Quests;

/// <summary>How the scripts of its side quests leave Cold Beach when the hero comes back.</summary>
public class ColdBeachScriptTests
{
    [Fact]
    public void The_waiter_fetches_his_bag_once_somebody_follows_him()
    {
        using (new Playthrough("ColdBeach")) Assert.NotNull(World.FindObject("Beach bag"));
        using var game = WestScriptTests.Begin("Side_RedGrenadine", "Follow", "ColdBeach", out _);
        Assert.Null(World.FindObject("Beach bag"));
        Assert.NotNull(World.FindObject("Footprints"));
    }
}
