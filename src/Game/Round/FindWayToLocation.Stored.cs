using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;

namespace Tavrel.Game.Round;

/// <summary>The journey is stored with the date at which it begins, so that it goes on while the game is closed, and after a crash.</summary>
public sealed partial class FindWayToLocation
{
    private const int WalkNotification = 1000;
    private const string MovingKey = "IsMapMoving", TargetKey = "SaveLocalNameQuit", RunKey = "GoImageBoolRun", DriveKey = "GoImageBoolDrive",
        ElapsedKey = "ElapsedTime", DateKey = "SystemDateTimeNow", StartKey = "positionOfCurrentLocation";

    /// <summary>The id of the place that a stored journey leads to; empty without one.</summary>
    public static string StoredTarget => PlayerPrefsX.GetBool(MovingKey) ? PlayerPrefsExtend.GetString(TargetKey) : "";

    /// <summary>Goes on with the stored journey, which has been paid. It ends at once if its time has passed.</summary>
    public void Resume()
    {
        start = PlayerPrefsX.GetVector3(StartKey);
        PlayerPathType type;
        if (PlayerPrefsX.GetBool(RunKey)) type = PlayerPathType.Run;
        else if (PlayerPrefsX.GetBool(DriveKey)) type = GameManager.Instance!.travelTransport == Transport.Boat ? PlayerPathType.Boat : PlayerPathType.ATV;
        else type = PlayerPathType.Walk;
        Begin(type, StoredSeconds());
    }

    public static void Forget() => PlayerPrefsX.SetBool(MovingKey, false);

    protected override void Paused(bool isPaused)
    {
        if (!IsWorking) return;
        if (isPaused)
        {
            Reminders.Schedule(WalkNotification, SecondsLeft, "Walk_Message", "Walk_Title");
            return;
        }
        PlatformServices.Notifications.CancelAll();
        ElapsedTime = StoredSeconds();
    }

    /// <summary>Seconds that the hero has been under way. A clock that went back takes nothing away.</summary>
    private static float StoredSeconds()
    {
        var now = TrustedClock.UtcNow;
        double since = (now - GameManager.ReadTimestamp(DateKey, now)).TotalSeconds;
        return Math.Max(0, PlayerPrefsExtend.GetFloat(ElapsedKey)) + (float)Math.Max(0, since);
    }

    private void Store()
    {
        PlayerPrefsX.SetBool(MovingKey, true);
        PlayerPrefsExtend.SetString(TargetKey, nameID);
        PlayerPrefsX.SetBool(RunKey, Type == PlayerPathType.Run);
        PlayerPrefsX.SetBool(DriveKey, Type is PlayerPathType.ATV or PlayerPathType.Boat);
        PlayerPrefsExtend.SetFloat(ElapsedKey, ElapsedTime);
        GameManager.WriteTimestamp(DateKey, TrustedClock.UtcNow);
        PlayerPrefsX.SetVector3(StartKey, start);
    }
}
