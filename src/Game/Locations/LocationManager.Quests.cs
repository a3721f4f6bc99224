/*
 * Removes a quest's enemies and things from a place. In the open place the live objects go
 * together with their saved states; for another place the stored record is loaded, sifted by text
 * and saved again.
 */
using Tavrel.Game.Characters;
using Tavrel.Game.Core;

namespace Tavrel.Game.Locations;

/// <summary>Takes away what a quest had brought into a place.</summary>
public sealed partial class LocationManager
{
    /// <summary>
    /// The closing quote belongs to the mark, so "Quest_1" doesn't also match "Quest_10".
    /// </summary>
    private const string QUEST_EXPRESSION = "\"questName\":\"{0}\"";

    public void RemoveQuestEntityFromSave(string questID, SceneName scene)
    {
        if (Record?.sceneName == scene) RemoveFromOpenPlace(questID);
        else RemoveFromRecord(QUEST_EXPRESSION.Replace("{0}", questID), scene);
    }

    private static void RemoveFromOpenPlace(string quest)
    {
        if (LocationSettings.Instance is not { } place) return;
        // Gathered into an array first, so that destroying them can't disturb the lists being
        // searched.
        Component[] theirs =
        [
            .. place.EnemyBaseControllers.OfType<EnemyCharacterController>().Where(enemy => enemy.QuestName == quest),
            .. place.Interactables.Where(thing => thing.QuestName == quest),
        ];
        foreach (var one in theirs)
        {
            one.Object.Get<ISaveable>()?.Remove();
            one.Object.Destroy();
        }
    }

    private static void RemoveFromRecord(string mark, SceneName scene)
    {
        if (GlobalSettingsLocations.Instance?.GetSettingLocation(scene) is not { } setting) return;
        var record = new LocationSaver { keySavingPP = setting.GetKeyPP(), sceneName = scene };
        // Without a readable record nothing is written, so none is created here.
        if (!record.Load()) return;
        Sift(record.dynamicObjects);
        Sift(record.staticObjects);
        Sift(record.additionalData);
        record.Save();

        void Sift<T>(Dictionary<T, string?> entries) where T : notnull
        {
            // Runs over a copy because entries are removed on the way. Null entries stay, since
            // they mark things that are gone.
            foreach (var (key, value) in entries.ToArray())
                if (value?.Contains(mark) == true) entries.Remove(key);
        }
    }
}
