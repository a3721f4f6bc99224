using System.Globalization;
using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>Sets the date of the next tornado, and shows it crossing the map to Home during its last two hours.</summary>
public sealed class TornadoMarker : Component
{
    public const int TornadoLifeTime = 7200;

    private const string Key = "TornadoAppearTime";

    private static readonly TimeSpan interval = TimeSpan.FromDays(3);

    /// <summary>The cell where it sets out.</summary>
    public int tornadoSendingPlace;
    public BaseLocation tornadoArrivalPlace = null!;

    /// <summary>The label that moves, and its countdown.</summary>
    public SceneObject marker = null!;
    public ClockFace timer = null!;
    public MapLine line = null!;

    /// <summary>In UTC. Now, when none is stored that can be read.</summary>
    public static DateTime TornadoAppearTime
    {
        get => DateTime.TryParse(PlayerPrefsExtend.GetString(Key), CultureInfo.InvariantCulture, out var date) ? date : TrustedClock.UtcNow;
        set => PlayerPrefsExtend.SetString(Key, value.ToString("M/d/yyyy h:mm:ss tt", CultureInfo.InvariantCulture));
    }

    public void Init()
    {
        DateTime arrival = TornadoAppearTime, now = TrustedClock.UtcNow;
        Log.Detail($"Дата следующего торнадо {arrival}");
        if (arrival <= now)
        {
            arrival += interval * (Math.Floor((now - arrival) / interval) + 1);
            while (Chance.Range(0, 2) == 1) arrival += interval;
            TornadoAppearTime = arrival;
        }
        StopRoutines();
        Show([]);
        StartRoutine(Approach((long)(arrival - DateTime.UnixEpoch).TotalSeconds));
    }

    /// <summary>Moves the tornado along. Its place follows from the date, so it is right after a pause too.</summary>
    private IEnumerator<Wait> Approach(long arrival)
    {
        while (GameManager.CurrentDate < arrival - TornadoLifeTime) yield return Wait.RealSeconds(1);
        var points = GlobalMap.Instance!.Pathfinding.CreatePathByCellNumbers(tornadoSendingPlace, tornadoArrivalPlace.GridCellId);
        if (points.Length == 0) yield break;
        Show(points);
        while ((timer.Seconds = arrival - GameManager.CurrentDate) > 0)
        {
            int next = 0;
            float covered = Polyline.Length(points) * MapPath.ShareOfTime(arrival - TornadoLifeTime, arrival);
            marker.Need<MapLabel>().Point = Polyline.Advance(points, ref next, points[0], covered);
            yield return Wait.RealSeconds(1);
        }
        Show([]);
    }

    private void Show(Vector3[] points)
    {
        line.Points = points;
        marker.SetActive(points.Length > 0);
    }
}
