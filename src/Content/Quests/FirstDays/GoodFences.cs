using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The fence is mended, and Home has an inside.</summary>
internal sealed class GoodFences() : GuidedStory("Main_RepairFence")
{
    private const string Gap = "Fallen fence";

    protected override void Write()
    {
        StartsInStory(order: 140, level: 3, chapter: "02");

        In(SceneName.Home);
        Fetch("Nails", Box("Tin", Containers.ToolChest, At(1.6f, -14.4f), (Resources_Nails, 4)));
        Gather("Wood", (Resources_Wood, 4), Gatherables.Pine);
        Repair("RepairFence", Resident(Gap), (Resources_Wood, 4), (Resources_Nails, 4))
            .OnDone(new CallQuestAction(_ => Traveller.Place(new(-20.1f, 0, -1.6f)))); // or the fence might shut him in against the house

        Reward(experience: 150, gold: 5);
        OnSuccess(new SendLootByMailQuestAction(QuestBook.MailedLoot));
        Furnish(SceneName.Home, site =>
        {
            var gap = site.Spot(Gap, new(-20.1f, -0.2f), 0, room: 2);
            var fallen = new SceneObject("Fallen", gap);
            var standing = new SceneObject("Standing", gap).Off();
            foreach (int side in (int[])[-1, 1])
            {
                var lying = fallen.Part("Boards", Stock.Fences[0]);
                lying.LocalPosition = new(side * 0.95f, 0.08f, 0);
                lying.LocalAngles = new(80, side * 9, 0);
                standing.Stand(Stock.Fences[(side + 1) / 2], new(side * 0.95f, 0, 0), 0);
            }
            gap.Broken("FallenFence", ItemManager.database[Resources_Wood].icon!, Id, RepairOptions.Set1).CanInteract = false;
            new SceneObject(Id).Add<RepairFenceQuestHelper>(script =>
            {
                script.QuestID = Id;
                script.FallenFence = fallen;
                script.StandingFence = standing;
                script.Interaction = gap;
            });
        });
    }
}
