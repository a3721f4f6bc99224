/*
 * Runs a routine that waits a second, asks the server if a backend is configured, and then waits
 * an hour before the next round. Read parses the answer, and ApplyToLocalPrefs writes season
 * number and dates to the keys that BattlePassController reads. The two meet only in those stored
 * keys: the controller picks up a new number at its next FollowSeason.
 */
using System.Globalization;
using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace Tavrel.Game.LiveOps;

/// <summary>Asks the server once an hour which season runs, and stores the answer for the <see cref="BattlePassController"/>.</summary>
public sealed class BattlePassServerConfig : Component
{
    public sealed class BPConfigResponse
    {
        public string? status, season_number, season_name, start_date, end_date;
    }

    private const float checkInterval = 3600, Timeout = 15;

    /// <summary>A date that can't be read leaves the stored one as it is.</summary>
    public static void ApplyToLocalPrefs(BPConfigResponse reply)
    {
        // Moves the season into the past, so that its state becomes Completed. The number and the
        // progress stay stored.
        if (reply.status == "disabled")
        {
            var start = LiveOpsConfig.Now.AddYears(-1);
            UtilityDateTime.SetDateTimeToPrefs(BattlePassController.StartKey, start);
            UtilityDateTime.SetDateTimeToPrefs(BattlePassController.EndKey, start.AddDays(1));
            return;
        }
        string stored = PlayerPrefsExtend.GetString(BattlePassController.SeasonKey);
        if (!string.IsNullOrEmpty(reply.season_number) && reply.season_number != stored)
        {
            // Must run before the new number is stored, because it deletes SeasonKey too. With no
            // number stored there is no last season to clear.
            if (stored != "") BattlePassController.ClearSave();
            PlayerPrefsExtend.SetString(BattlePassController.SeasonKey, reply.season_number);
            PlayerPrefsX.SetBool(BattlePassController.FirstTasksKey, true);
        }
        // Dates are stored even if the number is unchanged, so a running season can be moved or
        // lengthened.
        StoreDate(BattlePassController.StartKey, reply.start_date);
        StoreDate(BattlePassController.EndKey, reply.end_date);
    }

    protected override void Started() => StartRoutine(LoadConfig());

    private static void StoreDate(string key, string? text)
    {
        // Text with a time zone offset is converted to local time; text without one keeps its
        // clock reading.
        if (DateTime.TryParse(text, CultureInfo.InvariantCulture, out var date)) UtilityDateTime.SetDateTimeToPrefs(key, date);
    }

    private static IEnumerator<Wait> LoadConfig()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (BackEnd.IsConfigured)
            {
                var asked = BackEnd.Get($"api/battlepass/get_config.php?player_id={BackEnd.Escape(BackEnd.PlayerId)}", Timeout);
                yield return Wait.For(asked);
                Read(asked.Result);
            }
            // A backend that isn't configured yet is also looked at again only after this wait.
            yield return Wait.RealSeconds(checkInterval);
        }
    }

    private static void Read(WebAnswer answer)
    {
        // After an unreadable answer the routine goes on, and the next round asks again.
        try
        {
            if (answer.Succeeded) ApplyToLocalPrefs(JsonHelper.ReadRecord<BPConfigResponse>(answer.Body));
            else Log.Warn("[BattlePassServer] Request failed: " + answer.Error);
        }
        catch (Exception error) when (error is System.Text.Json.JsonException or InvalidOperationException or FormatException)
        {
            Log.Warn("[BattlePassServer] Parse error: " + error.Message);
        }
    }
}
