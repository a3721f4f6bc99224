using System.Globalization;
using GlobalMap;
using Tavrel.Game.Core;
using Tavrel.Game.Weather;

namespace Tavrel.Game.Quests;

/// <summary>Starts another quest afresh, whatever the journal holds of it.</summary>
public sealed class LaunchQuestQuestAction(string questID) : QuestAction
{
    public string QuestID => questID;

    public override void Execute()
    {
        if (QuestDatabase.FindAnywhere(questID) is not { } definition || QuestJournal.Instance is not { } journal) return;
        journal.DeleteQuest(questID);
        journal.StartQuest(definition);
    }
}

/// <summary>Has a timed place appear, for so many seconds from now, when the map is next opened.</summary>
public sealed class SpawnDynamicLocationQuestAction(LocationNameKey location, int timeExistLocation) : QuestAction
{
    public override void Execute() => DynamicLocationsSpawnList.AddLocationToList(location, GameManager.CurrentDate, timeExistLocation);
}

/// <summary>Paths that the quest has opened can be walked at once.</summary>
public sealed class BuildNavMeshQuestAction : QuestAction
{
    public override void Execute() => NavQuery.Refresh();
}

public enum PP_Type { type_int, type_float, type_string }

public enum PP_Condition { equal, not_equal }

/// <summary>Sends "message:value" when a stored value is, or is not, as given.</summary>
public sealed class ConditionPlayerPrefsValueMessageQuestAction(
    string _PP_key, PP_Type _PP_type, PP_Condition _PP_Condition, string _PP_value, string message, string value) : QuestAction
{
    public override void Execute()
    {
        bool? isEqual = _PP_type switch
        {
            PP_Type.type_int when int.TryParse(_PP_value, CultureInfo.InvariantCulture, out int whole) => PlayerPrefsExtend.GetInt(_PP_key) == whole,
            PP_Type.type_float when float.TryParse(_PP_value, CultureInfo.InvariantCulture, out float real) =>
                PlayerPrefsExtend.GetFloat(_PP_key) == real,
            PP_Type.type_string => PlayerPrefsExtend.GetString(_PP_key) == _PP_value,
            _ => null,
        };
        if (isEqual == null) Log.Warn($"Quest {Quest}: \"{_PP_value}\" is no number to compare {_PP_key} with.");
        else if (isEqual == (_PP_Condition == PP_Condition.equal)) QuestBus.Send(this, $"{message}:{value}");
    }
}

public sealed class SetPlayerPrefsIntValueQuestAction(string key, int value) : QuestAction
{
    public override void Execute() => PlayerPrefsExtend.SetInt(key, value);
}

/// <param name="value">From 0 to 1.</param>
public sealed class SetCurrentTimeOfDayQuestAction(float value) : QuestAction
{
    public override void Execute()
    {
        if (GameManager.Instance is { } game) game.CurrentTimeOfDay = value;
    }
}

/// <param name="weatherType">The name of a weather of this place.</param>
public sealed class SetWatherQuestAction(string weatherType, bool isToggleSmooth) : QuestAction
{
    public override void Execute() => World.Find<EnvironmentController>(inactiveToo: true)?.SetWeather(weatherType, isToggleSmooth);
}
