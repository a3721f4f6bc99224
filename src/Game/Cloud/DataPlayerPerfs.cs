using System.IO.Compression;
using System.Text;
using Tavrel.Game.Backend;
using Tavrel.Game.Commerce;
using Tavrel.Game.Core;
using Tavrel.Tournament;

namespace SaveToCloud;

/// <summary>A copy of the progress as it is written.</summary>
public sealed class Data_PlayerPerfs
{
    /// <summary>Seconds since 1970, without the sign.</summary>
    public int timeOfSave;
    public Data_Dictionary<string, float> listFloat;
    public Data_Dictionary<string, string> listString;
    public Data_Dictionary<string, int> listInt;
}

/// <summary>The whole progress at one moment. As a text it is XML, compressed with zlib, in Base64.</summary>
public sealed record DataPlayerPerfs(
    long timeOfSave, Dictionary<string, float> listFloat, Dictionary<string, string> listString, Dictionary<string, int> listInt)
{
    private const int LongestXml = 64 << 20;

    /// <param name="preSaveLocal">First stores what the bag, the place and the quests hold at the moment.</param>
    public static DataPlayerPerfs CreateCurrentState(bool preSaveLocal)
    {
        // A copy is offered when it is newer than the device's progress, so the two get the same date.
        long now = GameManager.TimeLastSaveOnDevice = GameManager.CurrentDate;
        if (preSaveLocal && GameManager.Instance is { } game) game.SaveInventory();
        else PlayerPrefsExtend.Flush();
        return new(now, Values(PlayerPrefsExtend.ListOfKeyFloat, PreferenceKind.Float, value => value.Float),
            Values(PlayerPrefsExtend.ListOfKeyString, PreferenceKind.Text, value => value.Text ?? ""),
            Values(PlayerPrefsExtend.ListOfKeyInt, PreferenceKind.Int, value => value.Int));
    }

    /// <summary>Reads a copy of the progress, packed or as bare XML.</summary>
    /// <returns>None for a text that is empty, or not a whole copy.</returns>
    public static DataPlayerPerfs? CreateFromXML(string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        try
        {
            var record = XMLHelper.Deserialize<Data_PlayerPerfs>(Decompress(text.TrimStart('\uFEFF')));
            return new(unchecked((uint)record.timeOfSave), Data_Dictionary<string, float>.Create(record.listFloat),
                Data_Dictionary<string, string>.Create(record.listString), Data_Dictionary<string, int>.Create(record.listInt));
        }
        catch (Exception error) when (error is InvalidOperationException or ArgumentException or System.Xml.XmlException)
        {
            Log.Warn($"### CreateFromXML() [ {error.Message}]");
            return null;
        }
    }

    /// <summary>May run on any thread.</summary>
    public string SerializeToXML()
    {
        string xml = XMLHelper.Serialize(new Data_PlayerPerfs
        {
            timeOfSave = unchecked((int)timeOfSave),
            listFloat = Data_Dictionary<string, float>.Create(listFloat),
            listString = Data_Dictionary<string, string>.Create(listString),
            listInt = Data_Dictionary<string, int>.Create(listInt),
        });
        using var packed = new MemoryStream();
        using (var packer = new ZLibStream(packed, CompressionLevel.SmallestSize, leaveOpen: true)) packer.Write(Encoding.UTF8.GetBytes(xml));
        return Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>
    /// Replaces all that is stored, in one transaction. Only who this installation is, how the player likes his picture and his keys, the
    /// kills of the week and which prizes he has had stay as they are. Open payments of both are kept: one that the copy still waits for is delivered again, into the older progress.
    /// </summary>
    public void RewritePlayerPerfs()
    {
        var kept = Preferences.All.Where(entry => entry.Key is "VersionApp" or "DeviceId" or ServerManager.UserIdKey or BackEnd.AgreedKey
            or "Language" or "KeyChoices" or "HudSize" or "FullScreen" or "GraphicsQuality"
            || entry.Key.StartsWith(TournamentFlags.Claimed) || TournamentController.StoredKeys.Contains(entry.Key)).ToArray();
        var payments = YooKassaPaymentService.Pending;
        PlayerPrefsExtend.ReplaceAll(() =>
        {
            foreach (var (key, value) in listFloat) PlayerPrefsExtend.SetFloat(key, value);
            foreach (var (key, value) in listString) PlayerPrefsExtend.SetString(key, value);
            foreach (var (key, value) in listInt) PlayerPrefsExtend.SetInt(key, value);
            foreach (var (key, value) in kept)
            {
                if (value.Kind == PreferenceKind.Int) Preferences.SetInt(key, value.Int);
                else Preferences.SetText(key, value.Text);
            }
            YooKassaPaymentService.KeepOpen(payments);
        });
    }

    /// <summary>A key that was listed under one kind and last written as another is copied as what it is.</summary>
    private static Dictionary<string, T> Values<T>(IReadOnlyList<string> keys, PreferenceKind kind, Func<Preference, T> read) => keys
        .Where(key => key != "" && Preferences.All.GetValueOrDefault(key).Kind == kind).ToDictionary(key => key, key => read(Preferences.All[key]));

    private static string Decompress(string text)
    {
        try
        {
            using var unpacker = new ZLibStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
            using var xml = new MemoryStream();
            byte[] block = new byte[1 << 16];
            while (xml.Length < LongestXml && unpacker.Read(block) is > 0 and var length) xml.Write(block, 0, length);
            return Encoding.UTF8.GetString(xml.ToArray());
        }
        catch (Exception error) when (error is FormatException or InvalidDataException)
        {
            return text;
        }
    }
}
