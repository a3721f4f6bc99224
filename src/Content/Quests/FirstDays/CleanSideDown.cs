using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>Rick is bandaged at the kitchen table.</summary>
internal sealed class CleanSideDown() : GuidedStory(FirstAid)
{
    protected override void Write()
    {
        StartsInFirstDays(order: 50, trainingOnly: true);

        In(SceneName.Home);
        Gather("Herbs", Resources_Herbs, Gatherables.Herbs);
        Fetch("Cloth", Box("Washing", Containers.Sacks, At(-19.4f, -15.4f), (Resources_Cloth, 2)));
        Hinted(Repair("Dress", Resident(WoundedRick), (Resources_Cloth, 2), Resources_Herbs), ("PositiveButton", "Dress"));

        Reward(experience: 120);
        Furnish(SceneName.Home, _ =>
        {
            var arm = new SceneObject("Rick's arm");
            arm.Add<FirstAidSpawnItems>();
            var wound = arm.NeedsRepair(RepairOptions.Set17, ItemManager.database[Heal_Bandages].icon!, Id, uniqueName: Id);
            arm.Add<FirstAidRepairWindow>(script =>
            {
                script.FirstQuestMessage = "RickFirstAid";
                script.repairTrigger = wound;
            });
        });
    }
}
