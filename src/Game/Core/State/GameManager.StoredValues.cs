using System.Globalization;
using Tavrel.Inventory;

namespace Tavrel.Game.Core;

/// <summary>Small values that are read and written where they are stored.</summary>
public sealed partial class GameManager
{
    private const string DateFormat = "M/d/yyyy h:mm:ss tt";
    public static readonly TimeSpan LongestDoubleExperience = TimeSpan.FromDays(14);

    /// <summary>The date of the last save on this device, to compare with a copy elsewhere.</summary>
    public static long TimeLastSaveOnDevice
    {
        get => PlayerPrefsExtend.GetDate("TimeLastSaveDevice");
        set => PlayerPrefsExtend.SetDate("TimeLastSaveDevice", value);
    }

    /// <summary>Stays on this device.</summary>
    public static string VersionApp
    {
        get => Preferences.GetText("VersionApp");
        set => Preferences.SetText("VersionApp", value);
    }

    public static bool DoRestartHeroAfterDeath
    {
        get => PlayerPrefsExtend.GetInt("DeleteInventoryAfterDeath") == 1;
        set => PlayerPrefsExtend.SetInt("DeleteInventoryAfterDeath", value ? 1 : 0);
    }

    /// <summary>The start of the hero's present life.</summary>
    public DateTime dateLiveInGame
    {
        get
        {
            if (!PlayerPrefsExtend.HasKey("dateLiveInGame")) WriteTimestamp("dateLiveInGame", TrustedClock.Now);
            return ReadTimestamp("dateLiveInGame", TrustedClock.Now);
        }
        set => WriteTimestamp("dateLiveInGame", value);
    }

    /// <summary>Until then experience counts twice; never more than 14 days ahead.</summary>
    public DateTime ExperienceTime
    {
        get
        {
            string text = PlayerPrefsExtend.GetString("ExperienceTime", "1/1/2000");
            if (!DateTime.TryParse(text, CultureInfo.InvariantCulture, out var until)) return new(2000, 1, 1);
            if (until > TrustedClock.Now + LongestDoubleExperience) ExperienceTime = until = TrustedClock.Now + LongestDoubleExperience;
            return until;
        }
        set
        {
            var latest = TrustedClock.Now + LongestDoubleExperience;
            PlayerPrefsExtend.SetString("ExperienceTime", (value > latest ? latest : value).ToString(DateFormat, CultureInfo.InvariantCulture));
        }
    }

    public static void SetCurrentLocationName(LocationName name) => PlayerPrefsExtend.SetInt("LocationNameID", (int)name);

    public static LocationName GetCurrentLocationName(bool withGlobalMap) => withGlobalMap && Tavrel.Engine.Objects.Scenes.Active.Name == "MapScene"
        ? LocationName.GlobalMap
        : (LocationName)PlayerPrefsExtend.GetInt("LocationNameID", (int)LocationName.Home);

    /// <param name="otherwise">For a date that was never stored, or can't be read.</param>
    public static DateTime ReadTimestamp(string key, DateTime otherwise)
    {
        string text = PlayerPrefsExtend.GetString(key, "0");
        if (text == "0") return otherwise;
        try
        {
            return UtilityDateTime.FromText(text);
        }
        catch (Exception error) when (error is FormatException or OverflowException or ArgumentException)
        {
            Log.Error(error, $"The date stored under {key}");
            return otherwise;
        }
    }

    public static void WriteTimestamp(string key, DateTime date) => PlayerPrefsExtend.SetString(key, UtilityDateTime.ToText(date));

    /// <summary>Notes whether a kind of radio message has been sent.</summary>
    public void RadioMsg(RadioWave kind, int send)
    {
        char[] flags = GetRadioMsg().ToCharArray();
        int at = (int)kind - 1;
        if (at < 0 || at >= flags.Length) return;
        flags[at] = send > 0 ? '1' : '0';
        PlayerPrefsExtend.SetString("RadioMsg", new(flags));
    }

    public string GetRadioMsg() => PlayerPrefsExtend.GetString("RadioMsg", "0100011");
}
