/*
 * Checks how progress is kept: PlayerPrefsExtend lists its keys by type next to the values, and
 * PlayerPrefsX packs arrays, longs, vectors and flags into such entries. Both work on the static
 * Preferences, opened here on a temporary folder. Opening that folder again in the middle of a
 * test drops what is in memory and shows what reached the disk.
 */
namespace Tavrel.Game.Tests.Core;

public sealed class StoredProgressTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lull-test-").FullName;

    public StoredProgressTests()
    {
        World.Begin(); // or the bag of the last test is saved along
        Preferences.Open(folder);
    }

    public void Dispose()
    {
        Preferences.Close();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Keys_are_listed_by_use_and_come_back_in_their_order()
    {
        Assert.Equal(7, PlayerPrefsExtend.GetInt("Missing", 7));
        PlayerPrefsExtend.SetInt("B", 1);
        PlayerPrefsExtend.SetInt("A", 2);
        PlayerPrefsExtend.SetInt("Gone", 3);
        PlayerPrefsExtend.SetString("Name", "Ada");
        // B was set as an int, so the default comes back, yet asking for an existing key as a
        // float also lists it among the floats. "Missing", which was read but never existed, is
        // not listed.
        Assert.Equal(0.5f, PlayerPrefsExtend.GetFloat("B", 0.5f));
        // Set past PlayerPrefsExtend, so this key must not turn up in its lists.
        Preferences.SetInt("userID", 5);
        PlayerPrefsExtend.Save();
        // Deleted after the lists were saved, so the stored list still names it; reading the list
        // has to leave it out.
        Preferences.Delete("Gone");
        Preferences.Flush();
        Preferences.Open(folder);

        Assert.Equal(["B", "A"], PlayerPrefsExtend.ListOfKeyInt);
        Assert.Equal(["B"], PlayerPrefsExtend.ListOfKeyFloat);
        Assert.Equal(["Name"], PlayerPrefsExtend.ListOfKeyString);
        PlayerPrefsExtend.DeleteKey("B");
        Assert.Empty(PlayerPrefsExtend.ListOfKeyFloat);
    }

    [Fact]
    public void A_damaged_list_of_keys_loses_neither_keys_nor_the_value_being_set()
    {
        // A list cut off in the middle of its XML. The keys are then found again from the stored
        // values, so Cap is listed although no readable list named it.
        Preferences.SetText("_listOfKeyInt", "<ArrayOfStr");
        Preferences.SetInt("Cap", 12);
        Preferences.Flush();
        Preferences.Open(folder);

        PlayerPrefsExtend.SetInt("Credit", 5);
        PlayerPrefsExtend.Save();
        Preferences.Open(folder);
        Assert.Equal(["Cap", "Credit"], PlayerPrefsExtend.ListOfKeyInt);
        Assert.Equal(5, PlayerPrefsExtend.GetInt("Credit"));
    }

    [Fact]
    public void Packed_values_keep_their_stored_form()
    {
        // 255 characters are the longest text that fits. One of 256 makes the call return false,
        // and nothing is stored under its key.
        string[] texts = ["a|b", "", new string('x', 255)];
        Assert.True(PlayerPrefsX.SetStringArray("texts", texts));
        Assert.Equal(texts, PlayerPrefsX.GetStringArray("texts"));
        Assert.False(PlayerPrefsX.SetStringArray("long", [new string('x', 256)]));
        Assert.False(PlayerPrefsExtend.HasKey("long"));
        PlayerPrefsX.SetStringArray("none", []);
        // The exact text is pinned here and below because values already stored in this form must
        // remain readable.
        Assert.Equal("Aw==|", PlayerPrefsExtend.GetString("none"));
        Assert.Empty(PlayerPrefsX.GetStringArray("none"));

        PlayerPrefsX.SetIntArray("ints", [1, -2]);
        Assert.Equal("AQEAAAD+////", PlayerPrefsExtend.GetString("ints"));
        Assert.Equal([1, -2], PlayerPrefsX.GetIntArray("ints"));

        PlayerPrefsX.SetLong("long", -1);
        Assert.Equal(-1, PlayerPrefsExtend.GetInt("long_lowBits"));
        Assert.Equal(-1, PlayerPrefsExtend.GetInt("long_highBits"));
        // The top bit of the lower half is set, so that half is stored as a negative int. Joining
        // the halves must not spread its sign into the upper one.
        PlayerPrefsX.SetLong("long", 0x1_8000_0001);
        Assert.Equal(0x1_8000_0001, PlayerPrefsX.GetLong("long"));
        PlayerPrefsExtend.DeleteKey("long_highBits");
        // Each half falls back by itself: the upper half, 2, comes from the default, while the
        // lower half is still the stored 0x8000_0001.
        Assert.Equal(0x2_8000_0001, PlayerPrefsX.GetLong("long", 0x2_0000_0000));

        PlayerPrefsX.SetVector3("place", new(1, 2.5f, -3));
        Assert.Equal(new(1, 2.5f, -3), PlayerPrefsX.GetVector3("place"));
        PlayerPrefsX.SetFloatArray("place", [1, 2]);
        // Two floats are no vector, so the result is zero and not a partly filled one.
        Assert.Equal(Vector3.Zero, PlayerPrefsX.GetVector3("place"));
        PlayerPrefsExtend.SetInt("flag", 2);
        // A stored 2 reads as false. The default of true doesn't apply, since the key exists.
        Assert.False(PlayerPrefsX.GetBool("flag", true));
    }

    /// <summary>
    /// Covers empty, cut off, mismatched and undecodable entries. Each must give an empty array for
    /// both element types instead of throwing.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("|")]
    [InlineData("Aw==")]
    [InlineData("AwU=|abc")]
    [InlineData("not base 64|abc")]
    [InlineData("AQ==|")]
    public void Spoilt_lists_read_as_empty(string stored)
    {
        PlayerPrefsExtend.SetString("list", stored);
        Assert.Empty(PlayerPrefsX.GetStringArray("list"));
        Assert.Empty(PlayerPrefsX.GetFloatArray("list"));
    }
}
