using Tavrel.Game.Hero;
using Tavrel.Game.Locations;
using Tavrel.Inventory;

namespace Tavrel.Game.Core;

/// <summary>Keeps the items of one window, box or stand.</summary>
public interface ICollectionSaver
{
    /// <param name="anyway">Also what hasn't changed.</param>
    void Save(bool anyway);
}

/// <summary>When the progress reaches the disk, and what is gathered for it.</summary>
public sealed partial class GameManager
{
    /// <summary>Real seconds. No more than these are lost when the power fails.</summary>
    public const float SecondsBetweenSaves = 30;

    private static readonly PerRun<List<ICollectionSaver>> savers = new(() => []);

    /// <summary>In the order in which they save.</summary>
    public static List<ICollectionSaver> CollectionSavers => savers.Value;

    /// <summary>Brings all items to the store, and the store to the disk.</summary>
    public void SaveInventory()
    {
        PlayerPrefsExtend.Save();
        QuestBus.Send(Object, "SaveInventory");
    }

    /// <summary>Forgets the records of the bag, of what is worn and of the pocket. The things themselves stay.</summary>
    public void DeleteInventory()
    {
        foreach (var saver in CollectionSavers.OfType<ObjectSaverLoader>())
            if (saver.IsOfHero) PlayerPrefsExtend.DeleteKey(saver.saveName);
    }

    /// <summary>
    /// Things move between the hero and the place. Both are written before every flush, whoever asks for it, so that the disk never
    /// holds a thing in both or in neither.
    /// </summary>
    internal void WriteDownItems()
    {
        GameSaver.storeSaver?.Save();
        foreach (var saver in CollectionSavers.ToArray())
        {
            if (saver is Destroyable { IsDestroyed: true }) continue;
            try
            {
                saver.Save(anyway: false);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{saver} could not save its items");
            }
        }
        LocationManager.Instance?.SaveLocation();
    }

    /// <summary>Journeys and deaths take several frames and save by themselves; a save in their middle would hold half of one.</summary>
    private static IEnumerator<Wait> SaveNowAndThen()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SecondsBetweenSaves);
            do yield return Wait.EndOfFrame;
            while (LocationLoader.Instance is { IsWorked: true } || PlayerMainCharacterController.Instance is { IsDead: true });
            TimeLastSaveOnDevice = CurrentDate;
            PlayerPrefsExtend.Save();
        }
    }
}
