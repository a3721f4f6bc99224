using Tavrel.Game.Core;

namespace SaveToCloud;

public static class CloudSaveController
{
    public const string SaveName = "MainSaveSlot";

    public static SavingStatus Status => GPG_LoadSaveController.Existing?.GetSavingStatus() ?? SavingStatus.none;

    /// <summary>Writes a copy of the progress in a moment. Not in the first tutorial: a new game must not replace an old copy at once.</summary>
    public static void SaveGame(bool preSaveToLocal)
    {
        if (!PlayerPrefsX.GetBool("FlagTutorial", false) && !PlayerPrefsExtend.IsReplaced) GPG_LoadSaveController.Existing?.Save(preSaveToLocal);
    }
}
