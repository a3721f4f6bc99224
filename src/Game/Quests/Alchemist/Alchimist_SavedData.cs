namespace Tavrel.Game.Quests;

public enum FindAlchemistQuestState { None, Active, Done }

/// <summary>No request yet; one is running; the last has ended; the next is due.</summary>
public enum SupplyQuestState { None, Active, InActive, TimeToStart }

/// <summary>All that is stored of the alchemist and the medic. Dates are seconds since 1970; 0 is never.</summary>
public sealed class Alchimist_SavedData
{
    /// <summary>The bridge has been mended.</summary>
    public bool canRunAlchemist;

    /// <summary>The hero has been in the lab, and has not stood at its door since.</summary>
    public bool toSpawnNearAlchemistDoor;

    public long alchemistQuestTimeStarted;
    public int alchemistExchangesNumber;
    public uint[] alchemistQuestItemsID = [], alchemistQuestItemsSize = [];
    public long timeLastVizitAlchemist;
    public List<uint> alchemistGotRewardID = [];
    public FindAlchemistQuestState alchemistFindQuestState;
    public SupplyQuestState alchemistSupplyQuestState;

    public long medicQuestTimeStarted;
    public int medicExchangesNumber;
    public uint[] medicQuestItemsID = [], medicQuestItemsSize = [];
    public List<uint> medicGotRewardID = [];
    public SupplyQuestState medicSupplyQuestState;
}
