using Tavrel.Game.Core;
using Tavrel.Game.Raids;

namespace Tavrel.Game.Round;

/// <summary>Raiders who were refused come to Home in three hours, unless they are paid to turn round.</summary>
public sealed class RaidersComming() : March("RaideriesIsComming", 10800)
{
    private const float ShortOf = -150;

    /// <summary>Where they come from if they never had a camp on the chart.</summary>
    public Vector3 FirstCamp;

    private static Vector3 Camp => PlayerPrefsX.GetVector3("RaidersVector3Position");

    public void Ask() => ThreatPopup.Open(ThreatPopup.Raiders, () => SecondsLeft, CancelRaidersAttack);

    public void CancelRaidersAttack() => Arrive();

    /// <summary>The hero is told once, and may read it again on their counter.</summary>
    protected override void Begin(DateTime now)
    {
        base.Begin(now);
        StartRoutine(AskOnOpenSheet());
    }

    private IEnumerator<Wait> AskOnOpenSheet()
    {
        yield return Wait.Until(() => CurrentLocation.Instance is { IsSpread: true });
        Ask();
    }

    protected override void Started()
    {
        if (QuestOld.RaiderStatus != RaiderStatus.Refused)
        {
            Collapse();
            return;
        }
        var camp = Camp == default ? FirstCamp : Camp;
        SetOut(from: Recalculate(default, camp, ShortOf), to: Recalculate(camp, default, ShortOf));
    }

    protected override void Arrive()
    {
        if (QuestOld.RaiderStatus == RaiderStatus.Refused) QuestOld.RaiderStatus = RaiderStatus.Attacked;
        Collapse();
    }
}
