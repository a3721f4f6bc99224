using Kestrin.Holdfast;

namespace Tavrel.Game.Store;

/// <summary>Where things wait for the hero that he has no room for.</summary>
public static class StoreMailBox
{
    /// <param name="_saveStore">Otherwise it is written with the store's next save.</param>
    public static void NewMailItem(int _item, int _number, bool _saveStore, IReadOnlyList<WeaponModification>? modifications = null)
    {
        StoreSaver.Current.AddMail(_item, _number, modifications);
        if (_saveStore) StoreSaver.Current.Save();
    }
}
