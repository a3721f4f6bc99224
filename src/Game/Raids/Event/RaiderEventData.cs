using Kestrin.Holdfast;
using Tavrel.Game.Core;

namespace RaiderEventSystem;

public enum RaiderOfferStatus { doNotOffer, offered, accepted, denial }

public enum RaiderQuestStatus { doNotTake, inProccesing, complete }

public enum StealStatus { dontNeedToSteal, needToStealAfterAWhile, needToSteal, wasASteal }

public enum LocationStatus { dontCreate, needCreate, needDestroyAfterAWhile, needDestroy, wasDestory }

/// <summary>The state of one bargain. Times are seconds since 1970, and 0 is not yet. Stored field by field in this order.</summary>
public sealed class RaiderEventData
{
    /// <summary>The faction that makes the offer.</summary>
    public RaidFactions allyFaction;

    /// <summary>The faction whose store is robbed.</summary>
    public RaidFactions enemyFaction;

    public RaiderOfferStatus offerStatus;
    public long timeCreatedRaidCamp, timeFirstEnteredAtRaidCamp;
    public bool wasRaidsCampDestroyed;
    public RaiderQuestStatus questStatus;
    public bool showingGiveQuestItemPopup, wereCoordinatesTaken, wasDealWithRaidersFinished, needStartRaidersRevenge;
    public long timeStartRaidersRevenge;
    public bool wasThereRaidersAttack, wasThereRaidersSteal, wereShownItemsStolenByRaiders;
    public long timeCreatedRobberyLocation;
    public bool wasEnteringOnRobberyLocation, wasRobberyLocationDestroyed;
    public long timeStartSurvivorRevenge;
    public bool wasPayedToSurvivor, wasThereSurvivorSteal, wereShownItemsStolenBySurvivor;
}

/// <summary>An event runs while its start is later than the last end.</summary>
public sealed class RaiderEvent_SavedData
{
    public long timeLastStart, timeLastEnd;
    public RaiderEventData data = new();
}

public sealed class RaiderEventSaver : IModuleSaver
{
    public const string keySavingPP = "RaiderEventSaveKey";

    public RaiderEvent_SavedData savedData = new();

    public static RaiderEventSaver Create() => (RaiderEventSaver)(GameSaver.raiderEventSaver ??= new RaiderEventSaver());

    /// <returns>False when there was none that can be read; the record is fresh then.</returns>
    public bool Load()
    {
        var stored = StoredRecord.Read(keySavingPP, JsonHelper.ReadRecord<RaiderEvent_SavedData>);
        savedData = stored is { data: not null } ? stored : new();
        return savedData == stored;
    }

    public void Save() => PlayerPrefsExtend.SetString(keySavingPP, JsonHelper.WriteRecord(savedData));
}
