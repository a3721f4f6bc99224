using Kestrin.Holdfast;
using Tavrel.Game.Interaction;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>A script of the Field Laboratory that hides something there, as soon as the place is laid out.</summary>
public abstract class LaboratoryScript : QuestScript
{
    /// <summary>The name of the object in which a late worker keeps her things.</summary>
    public const string Laborant = "Laborant_1(Clone)";

    protected override Listening Listens => Listening.FromCreation;

    protected void PutIntoLocker(int item) => Put(item, things => things.Find(thing => thing.Object.Name == Laborant));

    /// <summary>A box that has one already gets no second.</summary>
    protected void Put(int item, Func<List<InteractionObject>, InteractionObject?> choose) => StartRoutine(WhenLaidOut(item, choose));

    private static IEnumerator<Wait> WhenLaidOut(int item, Func<List<InteractionObject>, InteractionObject?> choose)
    {
        while (LocationManager.Instance is not { isInitializationCompleted: true }) yield return Wait.Seconds(0.5f);
        while (LocationSettings.Instance is not { Interactables.Count: > 0 }) yield return Wait.Seconds(2);
        var chosen = choose([.. LocationSettings.Instance!.Interactables]);
        if (chosen.OrNone()?.Object.GetInChildren<BoxTrigger>() is not { } box || box.ExistItem(item)) yield break;
        box.AddItem(item, 1);
        chosen!.CanInteract = true;
        (chosen as ContainerObject)?.Save();
    }
}
