using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>The trader's boat: it stays two hours, is gone for one, and comes back somewhere else with fresh stock. Quests can call it.</summary>
public sealed class SaltyWitchManager() : MovingLocationManager("SaltyWitchDeathTime", "SaltyWitchLocationNumber"), IQuestListener
{
    /// <summary>Seconds for which it is gone.</summary>
    private const int ENABLE_DELAY = 3600;

    /// <summary>Seconds for which it stays.</summary>
    private const int DEATH_DELAY = 7200;

    /// <summary>Seconds for which it stays when a quest has called it.</summary>
    private const int QUEST_LOCATION_TIMELIFE = 1800;

    private bool isInit;
    private QuestMessage? earlyCall;

    /// <summary>Counts as three more spots, once the bridge stands.</summary>
    public DynLocTemplate? secondIslandLocation;

    public void Init()
    {
        if (BridgeManager.IsRepaired && secondIslandLocation != null) Locations.AddRange(Enumerable.Repeat(secondIslandLocation, 3));
        if (!Place.ShowUntil(DeathTime)) StartRoutine(ReturnAt(DeathTime + ENABLE_DELAY));
        isInit = true;
        if (earlyCall != null) Heard(earlyCall);
    }

    /// <summary>An event can call while the map is still opening; that call is answered at the start.</summary>
    public void Heard(QuestMessage message)
    {
        earlyCall = isInit ? null : message;
        if (!isInit) return;
        StopRoutines();
        if (Now < DeathTime || Place.HasHero) LiveUntil(Now + (message.Value is int seconds and >= 1 ? seconds : QUEST_LOCATION_TIMELIFE));
        else Return(QUEST_LOCATION_TIMELIFE);
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, "ShowLocation", nameof(LocationNameKey.SaltyWitch));

    protected override void SwitchedOff() => QuestBus.Leave(this);

    private IEnumerator<Wait> ReturnAt(long date)
    {
        while (Now < date) yield return Wait.RealSeconds(1);
        Return(DEATH_DELAY);
    }

    private void Return(int lifeTime)
    {
        MoveTo(GetRandomNumberExcept(LocationNumber));
        LiveUntil(Now + lifeTime);
        Place.Location.GetConfiguration.ClearRecords();
        if (GameManager.Instance is not { } game) return;
        game.GenarateTheShop(game.capShop);
        game.GenarateScavenger("");
    }
}
