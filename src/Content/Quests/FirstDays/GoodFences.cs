using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The hole in the yard's fence is mended before the eyes of the man who counts prisoners. His colleagues have to take the road.</summary>
internal sealed class GoodFences() : GuidedStory("Main_RepairFence")
{
    private const string Gap = "Fallen fence";

    /// <summary>From the middle of the hole to where he waits outside.</summary>
    private static readonly Vector2 outside = new(1.7f, -2.2f);

    protected override void Write()
    {
        StartsInStory(order: 140, level: 3, chapter: "02");

        In(SceneName.Home);
        Fetch("Nails", Box("Tin", Containers.ToolChest, At(1.6f, -14.4f), (Resources_Nails, 4)).Holding(Resources_WeaponRepairKit));
        Gather("Wood", (Resources_Wood, 4), Gatherables.Pine);
        Repair("RepairFence", Resident(Gap), (Resources_Wood, 4), (Resources_Nails, 4))
            .OnDone(new CallQuestAction(_ => Traveller.Place(new(PostOffice.Hole.X, 0, PostOffice.Hole.Y + 1.3f)))); // or the fence might shut him out
        var road = At(-25, -4.8f);
        Breathe("Ready", road);
        ComingInSight(WithBandages(Defend("Road", road, (Breed.Guard, 2))));

        Reward(experience: 150, gold: 5);
        OnSuccess(new SendLootByMailQuestAction(QuestBook.MailedLoot));
        Furnish(SceneName.Home, site =>
        {
            var quest = new JournalQuest(Id);
            var gap = site.Spot(Gap, PostOffice.Hole, 0, room: 2);
            var fallen = new SceneObject("Fallen", gap);
            var standing = new SceneObject("Standing", gap).Off();
            foreach (int side in (int[])[-1, 1])
            {
                var lying = fallen.Part("Boards", Stock.Fences[0]);
                lying.LocalPosition = new(side * 0.95f, 0.08f, 0);
                lying.LocalAngles = new(80, side * 9, 0);
                standing.Stand(Stock.Fences[(side + 1) / 2], new(side * 0.95f, 0, 0), 0);
            }
            gap.Broken("YardFence", ItemManager.database[Resources_Wood].icon!, Id, RepairOptions.Set1).CanInteract = false;
            var scripts = new SceneObject(Id);
            scripts.Add<RepairFenceQuestHelper>(script =>
            {
                script.QuestID = Id;
                script.FallenFence = fallen;
                script.StandingFence = standing;
                script.Interaction = gap;
            });

            var post = PostOffice.Hole + outside;
            site.Reserve(post, 2.4f);
            site.Reserve(post + new Vector2(2.6f, -2.6f), 3); // no tree between him and the player
            var guard = site.Person(TypeCharacter.AGRFighter, post.X, post.Y, 340).Chats().Off();
            Cues.Put(scripts, cues =>
            {
                var isOpen = quest.Active & !quest.Past("RepairFence");
                cues.While(isOpen, fallen);
                cues.While(!isOpen, standing);
                cues.Always(row => row.If(quest.Active).Show(guard)); // he waits for the others until the hero has gone
                cues.Always(row => row.If(!isOpen).Usable(guard, false)); // there is a fence between them
            });
        });
    }
}
