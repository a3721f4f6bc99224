/*
 * Checks that stored preferences survive restarts, spoilt files, a locked database and a second
 * game in the same folder. Each test gets a temporary folder, which the constructor opens. Restart
 * opens it again as a new run would, and Spoil harms a file in one of four ways. Values count as
 * stored after Flush; Finish is called where a test must know that the writing is over.
 * Preferences is static, so Dispose closes it before the folder is deleted.
 */
using System.Diagnostics;
using Microsoft.Data.Sqlite;

namespace Tavrel.Engine.Tests.Storage;

public sealed class PreferencesTests : IDisposable
{
    private readonly TemporaryFolder folder = new();

    public PreferencesTests() => Preferences.Open(folder.Path);

    public void Dispose()
    {
        Preferences.Close();
        folder.Dispose();
    }

    /// <summary>
    /// Opening again drops what was set but not flushed and reads the rest from the file.
    /// </summary>
    private void Restart() => Preferences.Open(folder.Path);

    [Fact]
    public void Values_of_every_kind_come_back_after_a_restart()
    {
        Preferences.SetInt("int", int.MinValue);
        Preferences.SetFloat("float", 0.47f);
        Preferences.SetFloat("nothing", float.NaN);
        Preferences.SetText("text", "жук\n\"'; DROP TABLE preferences");
        Preferences.SetInt("gone", 1);
        Preferences.Flush();
        // The key is already in the file, so the next flush has to remove it there and not just in
        // memory.
        Preferences.Delete("gone");
        Preferences.SetText("kind", "a text");
        Preferences.SetInt("kind", 5);
        Preferences.Flush();
        Preferences.SetInt("never flushed", 1);
        Restart();

        Assert.Equal(int.MinValue, Preferences.GetInt("int"));
        Assert.Equal(0.47f, Preferences.GetFloat("float"));
        Assert.True(float.IsNaN(Preferences.GetFloat("nothing")));
        Assert.Equal("жук\n\"'; DROP TABLE preferences", Preferences.GetText("text"));
        Assert.Equal(5, Preferences.GetInt("kind"));
        // A value of another kind counts as missing, so the fallback is returned and the 5 is not
        // turned into text.
        Assert.Equal("other", Preferences.GetText("kind", "other"));
        Assert.False(Preferences.Has("gone"));
        Assert.False(Preferences.Has("never flushed"));

        // Deleting everything and setting a key go out in one flush. The order must hold, or the
        // new value would be deleted too.
        Preferences.DeleteAll();
        Preferences.SetInt("int", 2);
        Preferences.Flush();
        Restart();
        Assert.Equal(2, Preferences.GetInt("int"));
        Assert.False(Preferences.Has("text"));
    }

    /// <summary>
    /// SQLite takes an empty or missing file for a new database without complaint, so these two
    /// have to be noticed as a loss, just like a damaged one.
    /// </summary>
    [Theory]
    [InlineData("damaged")]
    [InlineData("emptied")]
    [InlineData("missing")]
    [InlineData("cut short")]
    public void An_unreadable_file_costs_no_more_than_the_time_since_the_copy(string fault)
    {
        Preferences.SetInt("Gold", 25);
        Preferences.Flush();
        Preferences.Close();
        Spoil("progress.db", fault);

        Restart();
        // The value was flushed in the very first run, so the copy has to exist by the time that
        // run is closed.
        Assert.Equal(StorageTrouble.EarlierCopyUsed, Preferences.Trouble);
        Assert.Equal(25, Preferences.GetInt("Gold"));
        Preferences.SetInt("Gold", 26);
        Preferences.Flush();
        Restart();
        // The trouble is reported once. After it the file has been replaced and opens normally.
        Assert.Equal(StorageTrouble.None, Preferences.Trouble);
        Assert.Equal(26, Preferences.GetInt("Gold"));
    }

    [Fact]
    public void A_value_that_was_damaged_for_days_comes_from_the_copy_of_an_earlier_one()
    {
        Preferences.SetText("Home", "a full house");
        Preferences.Flush();
        Restart();
        Preferences.SetText("Home", "a full ho");
        Preferences.Flush(); // this run's copy takes the place of the last, which is kept as the older one
        Restart();
        // The database itself is readable and the newer copy holds the short text as well. Only
        // the caller can tell that the value is wrong, and ReportDamage then looks for a different
        // one in the older copy.
        Assert.Equal("a full house", Preferences.ReportDamage("Home").Text);
    }

    [Fact]
    public void Without_a_readable_copy_the_game_says_so_and_begins_anew()
    {
        Preferences.SetInt("Gold", 25);
        Preferences.Flush();
        Preferences.Close();
        Spoil("progress.db", "damaged");
        Spoil("progress.copy.db", "damaged");

        Restart();
        Assert.Equal(StorageTrouble.ProgressUnreadable, Preferences.Trouble);
        Assert.Equal(0, Preferences.GetInt("Gold"));
        // The unreadable file is set aside under another name and not overwritten by the new
        // beginning.
        Assert.True(File.Exists(folder["progress.db.damaged"]));
    }

    [Fact]
    public void What_the_disk_refused_is_written_by_a_later_flush()
    {
        Preferences.SetInt("Gold", 1);
        Preferences.Flush();
        Restart();
        // Without pooling the connection is really closed at the end of the block, which gives up
        // the lock.
        using (var tool = new SqliteConnection($"Data Source={folder["progress.db"]};Pooling=False"))
        {
            tool.Open();
            using var hold = tool.CreateCommand();
            hold.CommandText = "BEGIN EXCLUSIVE";
            hold.ExecuteNonQuery();
            Preferences.SetInt("Gold", 2);
            Preferences.Flush();
            // Flush does not report the failure itself. Finish waits for the writing, after which
            // Trouble is known.
            Preferences.Finish();
            Assert.Equal(StorageTrouble.CannotWrite, Preferences.Trouble);
        }

        // The lock is gone, and this flush must also carry the 2 that was refused, though only
        // "Caps" was set since.
        Preferences.SetInt("Caps", 3);
        Preferences.Flush();
        Restart();
        Assert.Equal(2, Preferences.GetInt("Gold"));
        Assert.Equal(3, Preferences.GetInt("Caps"));
    }

    [Theory]
    [InlineData("damaged")]
    [InlineData("missing")]
    public void A_file_spoilt_while_playing_is_made_anew(string fault)
    {
        if (OperatingSystem.IsWindows()) return; // it lets nobody touch an open file
        Preferences.SetInt("Gold", 1);
        Preferences.Flush();
        Restart();
        Preferences.SetInt("Gold", 2);
        Preferences.Flush();
        // The writing has to be over, or it could come after the harm done in the next line.
        Preferences.Finish();
        Spoil("progress.db", fault);
        Preferences.SetInt("Caps", 3);
        Preferences.Flush();
        Restart();
        Assert.Equal(StorageTrouble.None, Preferences.Trouble);
        // This 2 had already been written and was not set again, so the new file must be made from
        // all the values and not just the changed ones.
        Assert.Equal(2, Preferences.GetInt("Gold"));
        Assert.Equal(3, Preferences.GetInt("Caps"));
    }

    [Fact]
    public void A_folder_that_cannot_be_written_lets_the_game_start_and_is_tried_again()
    {
        // A plain file stands where a folder is needed, so "blocked/data" cannot be created until
        // it is deleted.
        File.WriteAllText(folder["blocked"], "");
        Preferences.Open(folder["blocked/data"]);
        Assert.Equal(StorageTrouble.CannotWrite, Preferences.Trouble);
        File.Delete(folder["blocked"]);
        Preferences.SetInt("Gold", 2);
        Preferences.Flush();
        Preferences.Open(folder["blocked/data"]);
        Assert.Equal(2, Preferences.GetInt("Gold"));
    }

    [Fact]
    public void Two_games_cannot_mix_their_progress()
    {
        // This process has had the folder open since the constructor, so the second program has to
        // stop with a message.
        var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(PreferencesTests).Assembly.Location, "save", folder.Path])
            { RedirectStandardError = true })!;
        // Read to the end before waiting for the exit, as a full pipe would hold up the other
        // program.
        Assert.Contains("in use", game.StandardError.ReadToEnd());
        game.WaitForExit();
    }

    private void Spoil(string name, string fault)
    {
        // "damaged" writes 9000 question marks, which lack the header of a database, and "emptied"
        // leaves a file of zero bytes.
        if (fault == "missing") File.Delete(folder[name]);
        else if (fault == "cut short")
        {
            using var file = File.OpenWrite(folder[name]);
            file.SetLength(file.Length - 3580); // through the last page, which is in use
        }
        else File.WriteAllText(folder[name], fault == "emptied" ? "" : new string('?', 9000));
    }
}
