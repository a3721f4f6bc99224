using Neighbor;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Raids;

/// <summary>
/// The root of a neighbour's place. What has happened to his house is decided before the place is opened, since with most of it
/// the whole place begins anew; the house is then built in the first frame.
/// </summary>
public sealed class NeighborLocation : Component
{
    public const string Files = "Neighbor/Building", BuildingKey = "NeighborBuildingNumber_", StepKey = "NeighborStepNumber_",
        StateKey = "NeighborLastState_";

    private static readonly PerRun<ActionNeighborBase?> chosen = new(() => null);

    /// <summary>What has happened to the house where the hero is, or is going.</summary>
    public static ActionNeighborBase? Chosen => chosen.Value;

    private static string Neighbour => GameManager.Instance?.CurrentNeighbor ?? "";

    public static int BuildingOf(string name) => PlayerPrefsExtend.GetInt(BuildingKey + name);
    public static int StepOf(string name) => PlayerPrefsExtend.GetInt(StepKey + name);

    /// <summary>The name of the last action that did more than build on; empty after <see cref="NextStep"/>.</summary>
    public static string LastStateOf(string name) => PlayerPrefsExtend.GetString(StateKey + name);
    public static bool IsCompletelyPassed(string name) => PlayerPrefsExtend.HasKey(PassedKey(name));
    public static bool IsNextStepExists(int number, int step) => Catalogue.Has($"{Files}{number}/Step{step + 1}");

    /// <summary>0 for one who was never visited.</summary>
    public static long LastOpenTime(string name) => PlayerPrefsX.GetLong(TimeKey(name));
    public static void SetLastOpenTime(string name) => PlayerPrefsX.SetLong(TimeKey(name), GameManager.CurrentDate);

    /// <summary>The hero is on his way to that scene.</summary>
    internal static void Choose(SceneName scene)
    {
        chosen.Value = null;
        if (GameManager.Instance is not { } game) return;
        var plot = NeighborPlot.Of(scene);
        game.CurrentNeighbor = plot?.Neighbour ?? "";
        if (plot == null) return;
        chosen.Value = PlayerPrefsExtend.HasKey(BuildingKey + Neighbour) ? ChooseLater(plot) : plot.FirstAction;
        if (chosen.Value == plot.FirstAction) SetLastOpenTime(Neighbour);
        chosen.Value.Prepare(Neighbour);
        if (chosen.Value.BeginsAnew) LocationSaver.ClearSave(scene);
    }

    /// <summary>Forgets a neighbour. The next one begins on a place that is as new.</summary>
    public static void RemoveNeighborLocationSaves(string name)
    {
        foreach (string key in (string[])[BuildingKey + name, StepKey + name, StateKey + name, TimeKey(name), PassedKey(name)])
            PlayerPrefsExtend.DeleteKey(key);
    }

    protected override void Started() => Chosen?.Action(Neighbour, Object.Need<NeighborLocationBuilder>());

    private static ActionNeighborBase ChooseLater(NeighborPlot plot)
    {
        if (LastOpenTime(Neighbour) == 0) SetLastOpenTime(Neighbour);
        long passed = GameManager.CurrentDate - LastOpenTime(Neighbour);
        int step = StepOf(Neighbour);
        string lastState = LastStateOf(Neighbour);
        float chance = Chance.Unit;
        bool nextExists = IsNextStepExists(BuildingOf(Neighbour), step);
        if (!nextExists) PlayerPrefsExtend.SetInt(PassedKey(Neighbour), 1);

        var possible = Array.FindAll(plot.Actions, action =>
            passed >= action.Cooldown && step >= action.MinimumStep && (action is NextStep || action.Name != lastState)
            && (nextExists || !action.MustBeNextStep) && action.Probability >= chance);
        if (possible.Length == 0)
        {
            if (!nextExists) PlayerPrefsExtend.SetString(StateKey + Neighbour, plot.DefaultAction.Name);
            return plot.DefaultAction;
        }

        var action = Chance.Of(possible);
        SetLastOpenTime(Neighbour);
        PlayerPrefsExtend.SetString(StateKey + Neighbour, action is NextStep ? "" : action.Name);
        return action;
    }

    private static string TimeKey(string name) => $"Neighbor{name}LastOpenTime";
    private static string PassedKey(string name) => name + "LocationIsCompletelyPassed";
}
