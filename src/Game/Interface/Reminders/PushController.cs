using Tavrel.Game.Core;
using Tavrel.Game.LiveOps;

namespace Tavrel.Game.Interface;

/// <summary>Schedules the reminders when the game is put aside, and cancels them when it is taken up again.</summary>
public sealed class PushController : Component
{
    public const string FirstTimeKey = "ItsMyFirstTime";

    /// <summary>The numbers of reminders that only call the player back lie below this.</summary>
    public const int FirstOfNews = 1000;

    private const int Minute = 60, Hour = 3600, DailyReward = 300;

    private static readonly (int Id, int Seconds, string Message)[] forNewPlayers =
    [
        (15, 15 * Minute, "ZombieAttack_Message"), (30, 30 * Minute, "SOSFromAnotherBase_Message"), (60, Hour, "HumanitarianAid_Message"),
        (2, 2 * Hour, "NightIsComming_Message"),
    ];

    private static readonly (int Id, int Seconds, string Message)[] forAll =
    [
        (24, 24 * Hour, "Starving_Message"), (48, 48 * Hour, "MilitaryTruck_Message"), (72, 72 * Hour, "FindWeapon_Message"),
        (96, 96 * Hour, "NightIsComming_Message"), (120, 120 * Hour, "NightIsComming_Message"),
    ];

    private bool ItsFirstTimePlay;

    protected override void Started()
    {
        PlatformServices.Notifications.CancelAll();
        ItsFirstTimePlay = PlayerPrefsX.GetBool(FirstTimeKey);
    }

    protected override void Paused(bool isPaused)
    {
        if (!isPaused)
        {
            PlatformServices.Notifications.CancelAll();
            return;
        }
        if (ItsFirstTimePlay) PlayerPrefsX.SetBool(FirstTimeKey, false);
        foreach (var (id, seconds, message) in ItsFirstTimePlay ? [.. forNewPlayers, .. forAll] : forAll) Reminders.Schedule(id, seconds, message);

        // At noon of the next day.
        if (DailyRewardController.Instance?.WasTakenRewardToday() == true)
            Reminders.Schedule(DailyReward, 36 * Hour - GameManager.CurrentDateLocal % (24 * Hour), "TakeDailyReward_Message");
    }
}
