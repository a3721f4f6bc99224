using System.Globalization;
using Tavrel.Game.Core;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Locations;

/// <summary>Something that stands there either whole or broken. The broken one carries what is repaired.</summary>
public sealed record RepairPair(SceneObject Repaired, SceneObject Broken);

/// <summary>Breaks some bridges by chance whenever the place begins anew, and remembers which have been repaired since.</summary>
public sealed class RepairObjectsController : Component
{
    private const char Between = ':', Within = '/';

    private string saveState = "";

    public float EnableBrokenProbability = 0.5f;
    public bool OnlyOneAtTime;

    /// <summary>Add new ones at the end: their numbers are stored.</summary>
    public List<RepairPair> ListOfObjects = [];

    public string SaveName { get; private set; } = "";

    /// <summary>For the reaction of the broken object, when the hero has repaired it.</summary>
    /// <param name="state">Not used: it counts as whole from then on.</param>
    public void OnRepair(SceneObject broken, bool state = false)
    {
        int repaired = ListOfObjects.FindIndex(pair => pair.Broken == broken);
        Remember(string.Join(Between, saveState.Split(Between).Select(entry => Number(entry) == repaired ? $"{repaired}{Within}false" : entry)));
    }

    public void EnableBroken(RepairPair repair)
    {
        repair.Repaired.SetActive(false);
        repair.Broken.SetActive(true);
        repair.Broken.GetInChildren<InteractionObject>()?.CanInteract = true;
    }

    public void LoadBridgesState(string saveState)
    {
        foreach (string entry in saveState.Split(Between))
            if (entry.Split(Within) is [_, var flag] && bool.TryParse(flag, out bool isBroken) && isBroken
                && ListOfObjects.ElementAtOrDefault(Number(entry)) is { } repair) EnableBroken(repair);
    }

    protected override void Started()
    {
        SaveName = GameManager.GetActiveSceneName() + "/BrokenBridges";
        foreach (var repair in ListOfObjects)
        {
            repair.Broken.SetActive(false);
            repair.Broken.GetInChildren<InteractionObject>()?.CanInteract = false;
        }

        if (LocationManager.Instance is { isNew: true }) Remember(BreakSome());
        else
        {
            Remember(PlayerPrefsExtend.GetString(SaveName));
            LoadBridgesState(saveState);
        }
    }

    private string BreakSome()
    {
        string state = "";
        for (int i = 0; i < ListOfObjects.Count; i++)
        {
            if (EnableBrokenProbability <= Chance.Unit) continue;
            EnableBroken(ListOfObjects[i]);
            state += $"{i}{Within}true{(i < ListOfObjects.Count - 1 ? Between : "")}";
            if (OnlyOneAtTime) break;
        }
        return state;
    }

    private void Remember(string state) => PlayerPrefsExtend.SetString(SaveName, saveState = state);

    private static int Number(string entry) => int.TryParse(entry.Split(Within)[0], CultureInfo.InvariantCulture, out int number) ? number : -1;
}
