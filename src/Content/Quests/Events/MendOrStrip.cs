/*
 * Writes an event that forks: after the hatch is opened, the hero either mends the drone and opens
 * its chest, or strips it and takes the parts. Steps end on messages from the scene, and Reached
 * then records the new state in one counter, whose name and states come from DroneHunt_Controller.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Quests.DroneHunt_Controller;

namespace Tavrel.Content.Quests;

/// <summary>An Observers' drone is down. Mended, it leaves its case; stripped, it yields parts, and a colleague fetches the cargo.</summary>
internal sealed class MendOrStrip() : QuestStory(DroneDown.Quest)
{
    /// <summary>
    /// Both what the toolbox holds beside the screwdriver and what mending costs, so the box alone
    /// pays for that branch: three wirings and one tape.
    /// </summary>
    private static readonly ItemSet[] parts = [(Resources_Wiring, 3), Resources_DuctTape];

    protected override void Write()
    {
        Definition.Counters.Add(new(Counter, HasChest));
        TurnsUp(SceneName.Event_DroneHunt, DroneDown.MapKey, level: 8);
        Go("Cargo", At(2, -1)).Until(DefendBoxControler.CargoFound);
        Search("Screwdriver", Box("Toolbox", Containers.ToolChest, At(-15, 11), [Trash_Screwdriver, .. parts]))
            .OnDone(Reached(HasScrewdriver)).ThenSends("ScrewdriverFined");
        Bring("Hatch", Resident(DroneDown.Drone), Trash_Screwdriver).Until("ScrewdriverUsed").OnDone(Reached(IsOpen)).ThenSends("EnableBrokenDrone");
        Either(
            () =>
            {
                Bring("Mend", Resident(DroneDown.Rotor), parts).Until("DroneRepaired").OnDone(Reached(HasChest));
                Use("Chest", Resident(DroneDown.Chest));
            },
            () =>
            {
                Use("Strip", Resident(DroneDown.Battery)).Until("DroneBroken").OnDone(Reached(IsStripped));
                Use("Parts", Resident(DroneDown.Parts));
            });

        Reward(experience: 190, gold: 5);
    }

    private static SetCounterQuestAction Reached(int state) => new(Counter, state);
}
