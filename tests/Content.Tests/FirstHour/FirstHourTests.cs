namespace Tavrel.Content.Tests.FirstHour;

public class FirstHourTests
{
    /// <summary>
    /// To tune the game by whole hours, name a player, a seed, a file for his diary and, for more than one hour, the minutes:
    /// <c>LULL_HOUR="rash 7 /tmp/diary.txt" dotnet test tests/Content.Tests --filter FirstHour</c>
    /// </summary>
    [Fact]
    public void A_newcomer_gets_from_the_morgue_to_his_second_homecoming_and_is_better_off()
    {
        string[]? asked = Environment.GetEnvironmentVariable("LULL_HOUR")?.Split(' ');
        using var game = new Playthrough(GameContent.FirstScene, int.Parse(asked?[1] ?? "1"));
        var player = new Newcomer(game, isCareful: asked?[0] != "rash");
        var diary = player.Diary;
        try
        {
            player.Begin();
            if (asked == null) player.Trip(minutes: 4);
            else while (diary.Minutes < int.Parse(asked.ElementAtOrDefault(3) ?? "57")) player.Trip();
            diary.Note($"END {player.Condition}\nstored: {Newcomer.List(Newcomer.Stored)}");
        }
        finally
        {
            if (asked != null) File.WriteAllText(asked[2], diary + "\n");
        }

        Assert.True(diary.Snags.Count == 0 && diary["laid to rest"] > 1 && Newcomer.Stored.Count() > 3, diary.ToString());
        Assert.True(PlayerPrefsX.GetBool("Hint_Attack") && PlayerPrefsX.GetBool("Hint_Sneak"), "he was told how to strike and how to walk low");
    }
}
