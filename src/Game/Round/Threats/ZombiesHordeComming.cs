using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Round;

/// <summary>
/// A whole shift marches to Home for a day, and crosses it as a wave if the hero is there or sees it arrive on the chart:
/// see <see cref="ZombieWaveControl"/>. The next one sets out when the chart is opened again.
/// </summary>
public sealed class ZombiesHordeComming() : March(ZombieWaveControl.SetOutKey, GameManager.SECONDS_IN_DAY)
{
    public Vector3 Gathering, HomePoint;

    /// <summary>Shown while they wait for the hero at Home.</summary>
    public SceneObject AtHome = null!;

    protected override void Started()
    {
        if (PlayerPrefsX.GetBool(ZombieWaveControl.UnderWayKey))
        {
            WaitAtHome();
            return;
        }
        SetOut(Gathering, HomePoint);
        if (SecondsLeft > 0) return;
        PlayerPrefsX.SetBool(ZombieWaveControl.PassedKey, true); // nobody was in
        Collapse();
        SetOut(Gathering, HomePoint);
    }

    protected override void Begin(DateTime now)
    {
        base.Begin(now);
        GameManager.WriteTimestamp(ZombieWaveControl.ArrivalKey, now.AddSeconds(GameManager.SECONDS_IN_DAY));
    }

    protected override void Arrive()
    {
        PlayerPrefsX.SetBool(ZombieWaveControl.UnderWayKey, true);
        WaitAtHome();
    }

    private void WaitAtHome()
    {
        Collapse();
        AtHome.SetActive(true);
    }
}
