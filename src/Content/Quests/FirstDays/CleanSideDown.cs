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
        var herbs = Gather("Herbs", Resources_Herbs, Gatherables.Herbs);
        var cloth = Fetch("Cloth", Box("Washing", Containers.Sacks, At(-19.4f, -15.4f), (Resources_Cloth, 2)));
        InPlaceOf("Start/1", "HasHerbs/1", Has(herbs));
        InPlaceOf("Start/1", "HasBoth/1", Has(herbs, cloth));
        Hinted(Repair("Dress", Resident(WoundedRick), (Resources_Cloth, 2), Resources_Herbs), ("PositiveButton", "Dress"));

        Reward(experience: 120);
        Furnish(SceneName.Home, site =>
        {
            PutSleeper(site);
            var arm = new SceneObject("Rick's arm");
            arm.Add<FirstAidSpawnItems>();
            var wound = arm.NeedsRepair(RepairOptions.Set17, ItemManager.database[Heal_Bandages].icon!, Id, uniqueName: Id);
            arm.Add<FirstAidRepairWindow>(script =>
            {
                script.FirstQuestMessage = "RickFirstAid";
                script.repairTrigger = wound;
            });
            var film = Dressing(new SceneObject("Dressing Rick's arm"), [Term("Dress/Under"), Term("Dress/Round"), Term("Dress/Counts")]);
            Cues.Put(arm, cues => cues.On(Id, "Repaired").Do(() =>
            {
                StepUpToRick();
                film.Object.SetActive(true);
            }));
        });
    }

    /// <summary>The key reaches him from the doorway, and the hero's hands don't: he kneels down on the side of that arm.</summary>
    private static void StepUpToRick()
    {
        const float Beside = 1.15f, Before = 0.2f, Room = 0.4f;
        var rick = World.FindObject(WoundedRick)!;
        if (NavQuery.Nearest(rick.Position + rick.Right * Beside + rick.Forward * Before, Room, out var place)) Traveller.Place(place, rick);
    }

    /// <summary>
    /// From near by, since it is a small thing in a large house, and from above the walls: the hero kneels down to it, and the cloth goes round his arm.
    /// </summary>
    private static CutScene Dressing(SceneObject root, string[] words)
    {
        const float Begins = 0.9f, IsDone = 4.4f, Seconds = 5.6f;
        var film = new CutSceneBuilder(root.Off(), Seconds).Follow(static time => (BetweenThem(), new(Pitch: 58, Distance: 20 - time * 0.3f, FieldOfView: 12.5f)))
            .Caption(0.3f, words[0]).Caption(2, words[1]).Caption(3.7f, words[2])
            .Cue(0.1f, static () => PlayerMainCharacterController.Instance!.KneelBy(World.FindObject(WoundedRick)!, IsDone)).Scene;
        film.Moves += static time =>
        {
            float round = Math.Clamp((time - Begins) / (IsDone - Begins), 0.02f, 1);
            World.FindObject(RicksDressing)?.LocalScale = new(round, 1, 1);
        };
        film.Released += static () => World.FindObject(RicksDressing)?.LocalScale = Vector3.One;
        return film;

        static Vector3 BetweenThem() => (World.FindObject(WoundedRick)!.Position + PlayerMainCharacterController.Instance!.Position) / 2;
    }

    /// <summary>One of last night's customers has lain down in the washing, and gets up when the hero comes for the cloth.</summary>
    private void PutSleeper(Site site)
    {
        var sleeper = site.Ambush(Bestiary.Key(Breed.Walker, Tier.T1, Trade.Patient), -20.6f, -17.2f, 60, "Patient in the washing", within: 2.8f).Object.Off();
        bool isTold = false;
        Cues.Put(sleeper, cues => cues.OnHeroEnter.If(() => !isTold && sleeper.GetInChildren<EnemyCharacterController>() is { IsDead: false })
            .Do(() => isTold = true).Say("Quest_Popup/Home/InTheWashing"));
        Cues.Put(new SceneObject("Washing day"), cues => cues.Always(row => row.If(new JournalQuest(Id).At("Herbs", "Cloth")).Show(sleeper)));
    }
}
