using Tavrel.Game.Core;

namespace GlobalMap;

/// <summary>The cargo ship, which anchors somewhere for a while when a quest calls it.</summary>
public sealed class CargoShipManager() : MovingLocationManager("CargoShipDeathTime", "CargoShipLocationNumber"), IQuestListener
{
    /// <summary>Seconds, for a call that names none.</summary>
    private const int QuestLocationTimeLife = 1800;

    private bool _isInit;

    /// <summary>A further spot, for when the bridge stands.</summary>
    public DynLocTemplate? secondIslandLocation;

    public void Init()
    {
        if (_isInit) return;
        _isInit = true;
        if (BridgeManager.IsRepaired && secondIslandLocation != null) Locations.Add(secondIslandLocation);
        if (Now >= DeathTime) DeathTime = 0;
        if (!Place.ShowUntil(DeathTime))
        {
            PlayerPrefsExtend.DeleteKey("ShowLabEnter");
            Place.Location.GetConfiguration.ClearRecords();
        }
        QuestBus.Listen(this, "ShowLocation", nameof(LocationNameKey.FieldLaboratory));
    }

    public void Heard(QuestMessage message) => CreateOrUpdateLocation(message.Value is int seconds ? seconds : QuestLocationTimeLife);

    public void CreateLocation(long timeLife)
    {
        Init();
        CreateOrUpdateLocation(timeLife);
    }

    /// <summary>Calls it for so many seconds. While it is there, a call can only make it stay longer. It doesn't sail off with the hero.</summary>
    public void CreateOrUpdateLocation(long locationTimeLife)
    {
        long old = DeathTime, death = Now + locationTimeLife;
        if (old > Now && death <= old) return;
        bool stays = old >= 1 && old != Now && death > Now || Place.IsHeld;
        if (!stays) MoveTo(Chance.Range(0, Locations.Count));
        LiveUntil(death);
    }

    protected override void SwitchedOff() => QuestBus.Leave(this);
}
