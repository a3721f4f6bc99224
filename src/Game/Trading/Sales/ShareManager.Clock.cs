using Tavrel.Game.Core;

namespace Tavrel.Inventory;

/// <summary>The clock of the sales. With an address to ask, setting the machine's clock moves no sale.</summary>
public sealed partial class ShareManager
{
    private const string OffsetKey = "IncrementTime";

    /// <summary>Any page whose answer carries a date. Empty: the machine's clock serves.</summary>
    public string GLOBAL_TIME_URL = "";

    /// <summary>0 until it has been asked for.</summary>
    private long globalTime;

    public long CurrentDateGlobal => globalTime != 0 ? globalTime : DeviceTime;

    /// <summary>The machine's date, corrected by the difference that was last measured.</summary>
    private static long DeviceTime => GameManager.CurrentDate + PlayerPrefsExtend.GetInt(OffsetKey);

    public void CheckGlobalTime()
    {
        if (GLOBAL_TIME_URL.Length > 0) StartRoutine(GetGlobalTime());
    }

    private IEnumerator<Wait> GetGlobalTime()
    {
        var request = PlatformServices.Web.Send(new(GLOBAL_TIME_URL));
        yield return Wait.For(request);
        if (request.Result is { Succeeded: true, Date: { } date })
        {
            globalTime = date.ToUnixTimeSeconds();
            PlayerPrefsExtend.SetInt(OffsetKey, (int)(globalTime - GameManager.CurrentDate));
            Log.Detail($"Global UTC time: {date.UtcDateTime:G}  ({globalTime})");
        }
        else Log.Detail($"Global UTC time: not connection  ({globalTime = DeviceTime})");
    }

    private void Tick()
    {
        if (globalTime != 0) globalTime++;
    }
}
