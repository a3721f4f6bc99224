/*
 * Fits out the site Home for the tutorial quests, and adds one reminder at the site Alchimist.
 * Register hands the Atlas a callback for each; the one for Home puts the plants and the crate,
 * and goes on to Furnish only if the quest book has givers. Furnish makes the script objects and
 * passes them to PutRick, PutRockfall and CloseLetterbox. Rick's two figures and the two rockfalls
 * are put switched off, and Cues show or hide them by the state of the quests whose ids stand at
 * the top. The controllers get the same ids and objects.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tutorial;

/// <summary>What the first days share at Home: Rick, the rockfall on the road, the means for an axe, and the tutorials' scripts.</summary>
[ContentModule]
internal static class HomeOfTheFirstDays
{
    /// <summary>
    /// These are object names: GuidedStory finds the seated Rick by WoundedRick, to measure how
    /// near the hero is to him.
    /// </summary>
    public const string Rick = "Rick at the door", WoundedRick = "Rick at the table", RicksDressing = "Rick's dressing", Rockfall = "Charged rockfall";
    /// <summary>
    /// Quest ids. The cues test them through Journal, and the controllers below get them as plain
    /// strings, so a changed id has to match the quest's own.
    /// </summary>
    public const string KitchenTable = "New_Main_000_Start_Dialogue", NightCounter = "Main_YourDefenseSecond", FirstAid = "NewMain_CraftFirstAid",
        FirstFire = "New_Main_CraftBonfire", FirstAxe = "NewMain_CraftAxe", Axe = "Main_CraftNewAxe", Stakes = "Main_OperationStakes", Stash = "New_Main_CacheOfTheDeadSergeant",
        RowFourteen = "New_Main_08_FallPoint", ManInTheCage = "Main_adv_HuntTheHunters_I";

    /// <summary>The step of a task in which Rick tells what it is about.</summary>
    public const string Summons = "ToRick";

    /// <summary>
    /// Both the name of a point and the end of the message that sends Rick running there, so the
    /// two have to stay one string.
    /// </summary>
    private const string RoundTheBack = "Round the back";
    /// <summary>
    /// What either Rick sends when spoken to. Asked in PutRick listens for the same two constants,
    /// there as message and parameter, here joined by a colon.
    /// </summary>
    private const string Spoken = $"{RickQuestController.MESSAGE_RICK_QUESTS}:{RickQuestController.PARAMETR_SPEAK_WITH_RICK}";

    /// <summary>
    /// On the ground plan: the second number is the world's Z, as GuidedStory compares it with the
    /// hero's X and Z.
    /// </summary>
    public static readonly Vector2 RicksTable = new(-8.3f, 5.2f);

    private static readonly Vector2 rockfall = new(-28.4f, -5.4f), door = new(-8.1f, -1.5f);

    /// <summary>A strip of pillowcase round his forearm.</summary>
    private static readonly Model dressing = new(() => new MeshKit(2611).Paint(Paints.Linen, 0.03f).Loft(10, new(-0.1f, 0.2f, 0.205f), new(0.1f, 0.215f, 0.22f))
        .Paint(Paints.Linen * 0.8f, 0).Loft(10, new(-0.02f, 0.22f, 0.225f), new(0.015f, 0.222f, 0.227f))
        .Paint(Paints.Rgb(0xA8322A), 0).Blob(new(0.1f, 0.03f, 0.03f), new(0.03f, 0.05f, 0.05f), 0.2f, 0), loose: true);

    /// <summary>As he is since the battle on the plane.</summary>
    private static readonly CreatureModel limping = Limping();

    public static void Register()
    {
        Atlas.AddTo(SceneName.Home, site =>
        {
            foreach (var (x, z) in new[] { (-12.4f, -17f), (-7.6f, -18), (-17.6f, -14.6f), (-2.8f, -17.8f), (-17.2f, -17.6f) }) site.Gatherable(Gatherables.Bamboo, x, z);
            foreach (var (x, z) in new[] { (-9.6f, -7.6f), (-12.4f, -7.8f) }) site.Gatherable(Gatherables.Herbs, x, z);
            var crate = PottingCrate.Put(site, -5.6f, -15);
            if (QuestBook.HasGivers) Furnish(site, crate);
        });
        Atlas.AddTo(SceneName.Alchimist, _ =>
            new SceneObject("Brew reminder").Add<QuestItemsMessage>(script => script.firstMessage = "Tutorial/BrewItems"));
    }

    private static JournalQuest Journal(string id) => new(id);

    /// <summary>
    /// The outfit is copied with one more thing to wear, so the role's own list stays as it is.
    /// Both figures of Rick share the resulting model.
    /// </summary>
    private static CreatureModel Limping()
    {
        var whole = Role.Of(TypeCharacter.Rick).Outfit;
        return People.Model(whole with { Wear = [.. whole.Wear, static (kit, outfit) => Trinkets.BoundThigh(kit, outfit, default!)] }, seed: (int)TypeCharacter.Rick);
    }

    private static void Furnish(Site site, SceneObject crate)
    {
        var scripts = new SceneObject("First days");
        // Made before the rest, as the loot tutorial in PutRick and the arrow controller below
        // have to share the same hints.
        var hints = TutorialScreen.InventoryHints();
        PutRick(site, scripts, hints);
        PutRockfall(site, scripts);
        CloseLetterbox(scripts);
        scripts.Add<BoxItemsSpawner>(script => (script.QuestID, script.QuestMessage, script.itemFirst) = (KitchenTable, "TutorialHomeStarted", Trash_EmptyBottle));
        scripts.Add<TrainingNeedSpawn>(script => script.itemName = Weapons_Bat);
        scripts.Add<MessageQuestListener>();
        crate.Add<TutorialCraftQuest>(script =>
        {
            script.PlayerNewSpawnPosition = script.PlayerNewSpawnPositionATV = site.Point("Newcomer's place", new(-2.8f, 1.2f));
            script.PlayerNewSpawnLookAt = site.Point("Newcomer's view", door);
        });

        new SceneObject("Lessons of the plane").Add<LevelStartingTutorial>(script =>
        {
            script.Inventory = TutorialScreen.BagLessons(scripts);
            script.hint = TutorialScreen.Hint(scripts, script.Next);
        });
        var lessons = new SceneObject("Axe and stakes");
        lessons.Add<TutorialArrowController>(script =>
        {
            script.hint = TutorialScreen.Hint(lessons, () => []);
            script.tutorialInventoryHints = hints;
        });
        lessons.Add<ArrowController>(script =>
        {
            script.QuestMessage = "ActivateBuildArrow";
            script.SecondQuestMessage = "DeactivateBuildArrow";
            // The lambda looks at the selected item whenever it is asked, and rings the button
            // only if that item has furniture to set up.
            script.Arrow = TutorialScreen.Hint(lessons, () =>
                InventoryWindow.FurnitureOf(InventoryWindow.Instance?.selected?.item) == null ? [] : [TutorialScreen.Advice("Use", "Piece")]).Object;
        });
        scripts.Add<ArrowController>(script =>
        {
            script.QuestMessage = "KarstKaveExplodeDialogue";
            script.Arrow = TutorialScreen.Hint(scripts, "QuestButton", "Journal", seconds: 8);
            script.Arrow.Need<TutorialHint>().WaitsForPeace = true; // somebody comes through the dust
        });
    }

    /// <summary>Rick stands at the door until the night has cost him his arm, and then sits in the kitchen until he goes after the killers.</summary>
    private static void PutRick(Site site, SceneObject scripts, TutorialInventoryHints hints)
    {
        var standing = site.Person(TypeCharacter.Rick, door.X, door.Y, 150).Answering(Rick, "Rick", Spoken).Walks("Rick").Off();
        standing.Need<Creature>().Model = limping;
        standing.Need<NavAgent>().Avoidance = Avoidance.None; // or the hero could bar his run
        var wounded = site.Person(TypeCharacter.Rick, RicksTable.X, RicksTable.Y, 160, Bearing.Seated).Answering(WoundedRick, "Rick", Spoken).Off();
        wounded.Need<Creature>().Model = limping;
        wounded.Add<StandsOnFloor>();
        wounded.Part("Stool", Stock.Stool).LocalScale = new(1.6f, 1, 1.6f); // his own: the chairs are the player's, who may move them
        // A child of the seated Rick, so it is seen only if he is, besides its own condition of a
        // finished first aid.
        var dressed = new SceneObject(RicksDressing, wounded).Off();
        dressed.Add<BoneAttachment>(mount => { mount.Bone = Bone.ElbowR; mount.Place = new(0.36f, 0.93f, 0); });
        dressed.Part("Bandage", dressing);
        site.Point(RoundTheBack, new(2.6f, 12));
        Cues.Put(scripts, cues =>
        {
            // Holds from the moment the first quest is in the journal until the night quest is
            // past ComeToRick. After that, the rows below take him away.
            cues.Always(row => row.If(Journal(KitchenTable).Present & !Journal(NightCounter).Past("ComeToRick")).Show(standing));
            cues.On("YourDefense_Spawn").Usable(standing, false).Send($"{NpcEvents.MOVEMENT_RUN_TO_POINT}:Rick:{RoundTheBack}");
            cues.On(NpcEvents.MOVEMENT_REACH_POINT, "Rick").Hide(standing);
            // Goes by the quest and not by the run, so he is also gone if the message of his
            // arrival never came.
            cues.Always(row => row.If(Journal(NightCounter).Successful).Hide(standing));
            cues.While(Journal(NightCounter).Successful & !new QuestTest(() => Journal("Main_adv_FollowInRicksWake").Copy != null), wounded);
            cues.While(Journal(FirstAid).Successful, dressed);
            Asked().If(Journal(FirstAid).At("Dress")).Say("Quest_Popup/Rick/Sleeve").Send("RickFirstAid");
            var errand = Journal(ManInTheCage);
            // Of this row and the next two at most one holds: the errand is active and not past
            // FindTheKey, active and past it, or not active. At the summons this row keeps silent,
            // since there Rick tells what the task is about.
            Asked().If(errand.Active & !errand.At(Summons) & !errand.Past("FindTheKey")).Say("Quest_Popup/Rick/Satchel");
            Asked().If(errand.Active & errand.Past("FindTheKey")).Say("Quest_Popup/Rick/Cage");
            Asked().If(!errand.Active & (Journal(Axe).Active | Journal(Stakes).Active | Journal(RowFourteen).Past("Report")))
                .Say("Quest_Popup/Rick/Counting");

            QuestScriptRow Asked() => cues.On(RickQuestController.MESSAGE_RICK_QUESTS, RickQuestController.PARAMETR_SPEAK_WITH_RICK);
        });
        scripts.Add<RickQuestController>(script =>
        {
            script.quest_5 = Stash;
            script.quest_6 = RowFourteen;
            script.quest_7 = KitchenTable;
            script.quest_8 = Stakes;
        });
        scripts.Add<NewTutorialQuestController>(script =>
        {
            script.QuestID = KitchenTable;
            script.SecondQuestID = FirstAid;
            script.ThirdQuestID = Axe;
            script.FourthQuestID = NightCounter;
            // The same message that starts Rick's run in the cues above, so the controller and the
            // cue act on one signal.
            script.QuestMessage = "YourDefense_Spawn";
            script.MarinerUssual = standing;
            script.MarinerWounded = wounded;
            script.FirstOffsetRick = site.Point("Rick's place", RicksTable).Add<MedicalTableController>().Object;
            script.PlayerNewSpawnPosition = site.Point("First arrival", new(-13, -4.4f));
            script.PlayerNewSpawnLookAt = standing;
        });
        new SceneObject("Loot tutorial").Add<TutorialManager>(script =>
        {
            script.QuestId = KitchenTable;
            script.tutorialInventoryHints = hints;
            script.marinerRange = new SceneObject("Range", standing).Add<TriggerRangeHandler>(range => range.UseRange = 3);
            script.hintTemplate = box => TutorialScreen.Sparkle(box).Add<TargetHint>();
        });
    }

    /// <summary>Parcels and prizes can wait until the first night is over and Rick's arm is seen to.</summary>
    private static void CloseLetterbox(SceneObject scripts)
    {
        // Any one of three is enough: the first quest isn't in the journal, the first aid is done,
        // or the quest of the stash has turned up. A game without the first quest therefore has
        // its letterbox open from the start.
        var settled = Journal(KitchenTable).Absent | Journal(FirstAid).Successful | Journal(Stash).Present;
        // Holds is read each time the row runs, so the letterbox follows the journal. If none is
        // found, the assignment is skipped.
        Cues.Put(scripts, cues => cues.Always(row => row.Do(() =>
            World.Find<OpenLetterboxOnApplyInteraction>()?.Object.Need<InteractionObject>().CanInteract = settled.Holds)));
    }

    private static void PutRockfall(Site site, SceneObject scripts)
    {
        var plain = site.Spot("Road rockfall", rockfall, 90, room: 2.6f).Off();
        plain.Part("Rocks", PropModels.Rockfall).Block(new(4.6f, 2, 2.3f), new(0, 1, 0));
        plain.Usable<SimpleInteractionObject>("Verb/LookInto", "Thing/Rockfall", look =>
        {
            look.singleUse = false;
            look.IgnoreAuto = true;
            look.MaximumInteractionDistance = 2.8f;
        });
        plain.Add<RickMessageHelper>();
        plain.Add<ObjectDestroyer>(script => script.QuestMessage = "DestroyBag");
        var fuse = site.Rockfall(rockfall, 90);
        var charged = fuse.Object.Off();
        charged.Name = Rockfall;
        // Reaches half a metre farther than the fuse can be used from. As a child of the charged
        // rocks it is there only with them, and there is nothing to ring once the fuse has been
        // touched.
        new SceneObject("Near", charged).Volume(fuse.MaximumInteractionDistance + 0.5f).Add<BossHint>(script =>
        {
            script.QuestMessage = "InterractArrow";
            script.interactionArrow = TutorialScreen.Hint(scripts, () => fuse.IsUntouched ? [TutorialScreen.Advice("Interact", "Fuse")] : []).Object;
        });

        scripts.Add<KarstCaveQuestController>(script =>
        {
            script.QuestID = KitchenTable;
            script.SecondQuestID = NightCounter;
            script.ThirdQuestID = Stash;
            script.QuestMessage = "KarstCaveRock";
            script.UssualKarstCaveRock = plain;
            script.ExplodedKarstCaveRock = charged;
        });
        var fence = PutFence();
        var shortCut = site.Placed(PostOffice.ShortCut);
        Cues.Put(scripts, cues =>
        {
            // With the kitchen quest in the journal and no stash quest, the rocks are plain, and
            // they stay so while Rick explains at ToRick. At ReachCave and DestroyStones they are
            // charged. Past those steps neither test holds.
            QuestTest isUncharged = Journal(KitchenTable).Present & (Journal(Stash).Absent | Journal(Stash).At(Summons)), isCharged = Journal(Stash).At("ReachCave", "DestroyStones");
            cues.While(isUncharged, plain);
            cues.Always(row => row.If(isCharged).Show(charged));
            // In either state the fence goes up and the short cut goes, or there would be a way
            // round the rocks.
            cues.Always(row => row.If(isUncharged | isCharged).Show(fence).Hide(shortCut));
        });
    }

    /// <summary>Nobody gets round the rocks while it stands. It shuts the footbridge too. Whoever comes home from his first journey finds it gone.</summary>
    private static SceneObject PutFence()
    {
        var fence = new SceneObject("Fence by the road").Off();
        // Between x -34 and -25 the line runs at z -2.4, three metres from the middle of the rocks
        // at -5.4. The remainder takes the kinds of fence in turn: with three kinds, pieces 0 to 4
        // would get 0, 1, 2, 0, 1.
        foreach (var (index, (at, turn)) in Arrangements.Pieces(1.9f, [new(-51, 2.2f), new(-38, 2.2f), new(-34, -2.4f), new(-25, -2.4f), new(-22, -0.4f)]).Index())
            fence.Stand(Stock.Fences[index % Stock.Fences.Length], new(at.X, 0, at.Y), turn);
        fence.Stand(Stock.RoadBarrier, new(PostOffice.FootbridgeHead.X, 0, PostOffice.FootbridgeHead.Y), 54)
            .Block(new(3.6f, 1, 0.45f), new(0, 0.5f, 0)); // from rope to rope
        return fence;
    }
}
