/*
 * Works the windows of mechanisms and vehicles. Assemble, Sail and UpgradeTheBike each walk up to
 * an object and wait until its window is open before they click in it. PutPartsIn fills and
 * finishes whichever mechanism window is open, and does nothing without one, so Attempt can also
 * call it after every step.
 */
namespace Tavrel.Content.Tests.Playing;

/// <summary>Putting a mechanism together, and taking the boat out.</summary>
internal sealed partial class Newcomer
{
    private void Assemble(string objectName, Func<bool> isOver)
    {
        // The object may appear a moment late, so he gives it a second before relying on it.
        Linger(1, () => World.FindObject(objectName) != null);
        var works = World.FindObject(objectName)!;
        UseOn(works.Need<CraftObject>(), () => works.Need<MechanismTrigger>().isInWindow);
        // If the window didn't open, the step stays active and Play tries again.
        if (!works.Need<MechanismTrigger>().isInWindow) return;
        game.Wait(0.3f);
        PutPartsIn();
        Linger(30, isOver);
    }

    /// <summary>Fills the tank of the boat at home from his bag, and sails there.</summary>
    private void Sail(SceneName to)
    {
        if (!TravelTo("Home")) return;
        TransportTrigger? Berth() => World.FindAll<TransportTrigger>().Find(vehicle => vehicle.transport == Transport.Boat);
        Linger(1, () => Berth() != null);
        var boat = Berth()!;
        UseOn(boat.Object.Need<CraftObject>(), () => boat.isInWindow);
        game.Wait(0.3f);
        // Without fuel in the bag he skips the filling and sets off with what the tank holds.
        if (Bag.Find((uint)ItemName.Resources_Biofuels) is { } fuel)
        {
            Handle("double", fuel);
            game.Click("FillUp");
        }
        game.Click("Travel");
        // The map has to be there before its card can be read, and the journey comes before he
        // goes in.
        game.Arrive(Map);
        Settle();
        game.ReadCard(Atlas.Entry(to).name);
        game.Journey("Drive");
        game.GoIn(Atlas.Entry(to).name, GameManager.Scenes[to], Settle);
        Linger(12, () => QuestWindows.IsAnyVisible);
    }

    /// <summary>Puts the quad bike together first, if nobody has.</summary>
    private void UpgradeTheBike(QuestStory story, Func<bool> isOver)
    {
        if (UpgradeObjective.Bike == null && FourWheels.Wreck is { } wreck)
        {
            // The objective is made only to list the parts of the finished bike, so that he
            // gathers the same as for a quest's own step.
            if (!Obtain(new Objective.Assemble("", ItemName.VehiclesCompleted_ATVCompleted).Needs, story)) return;
            UseOn(wreck.GetInChildren<InteractionObject>()!, () => ItemWindows.Existing<MechanismUI>() is { window.isVisible: true });
            PutPartsIn();
        }
        if (!Obtain(new UpgradeObjective().Needs, story)) return;
        // The bike is looked up again, since it may have come into being only just now.
        Linger(1, () => UpgradeObjective.Bike != null);
        if (UpgradeObjective.Bike is not { } bike) return;
        UseOn(bike.Object.Need<CraftObject>(), () => bike.isInWindow);
        game.Wait(0.3f);
        game.Click("Upgrade");
        game.Wait(1);
        // The click on Upgrade leads to a mechanism window, so the parts go in as they do for the
        // first assembly.
        PutPartsIn();
        Linger(4, isOver);
    }

    private void PutPartsIn()
    {
        if (ItemWindows.Existing<MechanismUI>() is not { window.isVisible: true }) return;
        game.Click("Fill");
        game.Click("Finish");
        game.Wait(1);
    }
}
