/*
 * Checks the text forms that values take on their way to storage or to the player: XML, JSON,
 * paired key and value lists, dates, remaining time, transforms and Roman numerals. Most tests
 * write a value and read it back, some also pin the exact text. The constructor opens preferences
 * in memory for the dates; tests that need scene objects or the log begin a world themselves.
 */
using System.Text.Json;

namespace Tavrel.Game.Tests.Core;

public sealed class EncodingTests
{
    /// <summary>
    /// Mixes a nullable text, an enum, an array and a dictionary, so that one record shows how each
    /// kind is written. The property without a setter must stay out of the JSON.
    /// </summary>
    public sealed class Note
    {
        public string? title;
        public Tier tier = Tier.T1;
        public float[] places = [];
        public Data_Dictionary<string, int> counts;
        public int Ignored => 5;
    }

    public EncodingTests() => Preferences.OpenInMemory();

    [Fact]
    public void Records_as_XML()
    {
        // Covers a character that XML must escape and an empty string that must not come back as
        // null or vanish.
        string list = XMLHelper.Serialize(new[] { "a<b", "" });
        Assert.StartsWith("<?xml version=\"1.0\" encoding=\"utf-16\"?>", list);
        Assert.Contains("  <string>a&lt;b</string>", list);
        Assert.Equal(["a<b", ""], XMLHelper.Deserialize<string[]>(list));

        var note = new Note { places = [0.5f], counts = Data_Dictionary<string, int>.Create(new Dictionary<string, int> { ["x"] = 2 }) };
        // Windows line ends are forced so that reading them is covered on each platform.
        string text = XMLHelper.Serialize(note).ReplaceLineEndings("\r\n");
        Assert.DoesNotContain("title", text);
        Assert.Contains("<tier>T1</tier>", text);
        Assert.Equal(2, Data_Dictionary<string, int>.Create(XMLHelper.Deserialize<Note>(text).counts)["x"]);
        Assert.Throws<InvalidOperationException>(() => XMLHelper.Deserialize<Note>("<Other/>"));
    }

    [Fact]
    public void Records_as_JSON()
    {
        Assert.Equal("""{"Items":[{"title":"Жук","tier":2,"places":[0.5],"counts":{}}]}""",
            JsonHelper.ToJson([new Note { title = "Жук", tier = Tier.T2, places = [0.5f] }]));
        // Unknown members are skipped, and absent ones keep the initial value of their field: tier
        // stays T1 and title stays null.
        var note = JsonHelper.FromJson<Note>("""{"Items":[{"unknown":1,"places":[1,2]}]}""")[0];
        Assert.Equal(Tier.T1, note.tier);
        Assert.Equal(2, note.places.Length);
        Assert.Null(note.title);
        Assert.Throws<JsonException>(() => JsonHelper.FromJson<Note>("no"));
    }

    [Fact]
    public void Dictionaries_as_two_lists()
    {
        // The lists pair up by index. The repeated "a" takes its later value, 3, and the fourth
        // value has no key and is dropped.
        var read = Data_Dictionary<string, int>.Create(new Data_Dictionary<string, int> { keys = ["a", "b", "a"], values = [1, 2, 3, 4] });
        Assert.Equal(new() { ["a"] = 3, ["b"] = 2 }, read);
        Assert.Empty(Data_Dictionary<string, int>.Create(new Data_Dictionary<string, int> { values = [1] }));
    }

    [Fact]
    public void Dates_keep_their_instant_and_kind()
    {
        // DateTime equality ignores Kind, so the kind is compared separately. One date is in
        // winter and one in summer, so a local offset that changes over the year is covered too.
        foreach (var date in new[] { new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc), new DateTime(2026, 7, 2, 3, 4, 5, DateTimeKind.Local) })
        {
            UtilityDateTime.SetDateTimeToPrefs("date", date);
            var read = UtilityDateTime.GetDateTimeFromPrefs("date");
            Assert.Equal(date, read);
            Assert.Equal(date.Kind, read.Kind);
        }

        Assert.Equal(DateTime.MinValue, UtilityDateTime.GetDateTimeFromPrefs("no date"));
    }

    /// <summary>
    /// Fractions are cut, not rounded: 59.9 gives 59 seconds. 3661 is one hour, one minute and one
    /// second, of which the brief form drops the seconds. Zero and NaN give empty text.
    /// </summary>
    [Theory]
    [InlineData(59.9, "00:59 ", "00:59 ")]
    [InlineData(3661, "01:01:01 ", "01:01")]
    [InlineData(86400, "1d 00h 00m ", "1d 00h 00m ")]
    [InlineData(0, "", "")]
    [InlineData(double.NaN, "", "")]
    public void Time_left_as_the_player_reads_it(double seconds, string full, string brief)
    {
        Assert.Equal(full, UtilityDateTime.FormatDateTime(seconds));
        Assert.Equal(brief, UtilityDateTime.FormatDateTime4Digits(seconds));
    }

    [Fact]
    public void Places_in_one_line()
    {
        World.Begin();
        var crate = new SceneObject("Crate") { Position = new(1, -2.5f, 3), Yaw = 90, Scale = new(2, 2, 2) };
        var read = TransformConvert.StringToTransform(TransformConvert.TransformToString(crate))!;
        Assert.Equal(crate.Position, read.Position);
        Assert.Equal(crate.Rotation, read.Rotation);
        Assert.Equal(crate.Scale, read.Scale);
        // Nine numbers follow the T, too few for a whole transform, so the result is null and not
        // a half-filled object.
        Assert.Null(TransformConvert.StringToTransform("T_1_2_3_1_0_0_0_1_1"));
    }

    [Fact]
    public void Small_tools()
    {
        Assert.Equal(["MMMCMXCIX", "IV", ""], new[] { 3999, 4, 0 }.Select(Utility.ToRoman));
        Assert.Throws<ArgumentOutOfRangeException>(() => Utility.ToRoman(-1));
        Assert.Equal("A has 3", StringExtention.Format("{who} has {n}", new object[,] { { "who", "A" }, { "n", 3 } }));

        World.Begin();
        string error = "";
        Log.Logged += (level, text) => error += level == LogLevel.Error ? text : "";
        Assert.Equal(SceneName.Home, EnumUtil.ToEnum<SceneName>("home"));
        Assert.Equal(SceneName._Unknow, EnumUtil.ToEnum<SceneName>("Nowhere"));
        // An unknown name returns _Unknow at once, but its error has not been logged yet; it
        // arrives while the world advances through the next two frames.
        Assert.Equal("", error);
        World.Advance(0.1f);
        World.Advance(0.1f);
        Assert.Contains("Error convert to Enum", error);
    }
}
