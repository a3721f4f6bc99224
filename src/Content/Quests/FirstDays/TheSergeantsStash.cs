using static Kestrin.Holdfast.ItemName;
using static Tavrel.Content.Tutorial.HomeOfTheFirstDays;

namespace Tavrel.Content.Quests;

/// <summary>Through two rockfalls to the arms of a sergeant who was shot. Cadavers don't shoot.</summary>
internal sealed class TheSergeantsStash() : GuidedStory(Stash)
{
    private const string Exploded = "KarstCaveRock:Exploded", SecondWall = "Cave rockfall", Chest = "Sergeant's stash";

    protected override void Write()
    {
        StartsInFirstDays(order: 80);
        OnStart(new MessageQuestAction("DestroyBag"));

        In(SceneName.Home);
        Go("ReachCave", At(-25.6f, -5.4f), radius: 6).Sends("RickStaffMove");
        Use("DestroyStones", Resident(Rockfall)).Until(Exploded).OnDone(new BuildNavMeshQuestAction());
        Travel("Location", SceneName.Small_Cave_4_T1_CopyToQuest, "MapArrowActivated").Sends("RickStaff").ThenSends("ArrivedToKarstCave");
        Use("SecondWall", Resident(SecondWall)).Until(Exploded).OnDone(new BuildNavMeshQuestAction());
        Go("FindSergeant", At(-3.4f, 22)).ThenSends("ChestFound");
        Take("OpenStash", Chest, Weapons_Bat).ThenSends("RickStaff_Opened");
        Travel("ReturnHome", SceneName.Home, "HomeArrowSergeant").ThenSends("ArrivedHomeSergeant");
        Talk("Report", Resident(WoundedRick));

        Reward(experience: 250, gold: 10);
        Furnish(SceneName.Small_Cave_4_T1_CopyToQuest, site =>
        {
            var quest = new JournalQuest(Id);
            var wall = site.Rockfall(new(0, 9), 180).Object.Off();
            wall.Name = SecondWall;
            site.Container(Containers.WeaponCase, -1.6f, 24.6f, Chest, 170)
                .Holding((Weapons_Bat, 1), (Clothes_RegularBackpack, 1), (Clothes_ReinforcedJeans, 1), (Clothes_BootsReinforced, 1), (Heal_Bandages, 4))
                .Add<SealedChestDestroyer>(script => script.QuestMessage = "StashIsGone");
            Cues.Put(new SceneObject(Id), cues =>
            {
                cues.AtStart.If(quest.At("Location", "SecondWall")).Show(wall);
                cues.AtStart.If(quest.Successful).Send("StashIsGone");
            });
        });
    }
}
