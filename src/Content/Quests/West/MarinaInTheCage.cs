/*
 * Tells a rescue that goes from the camp to the cave, on to the jailer for a key, back to the cave
 * and home to the camp. Write declares the steps, and Camp, Cave and one inline callback fill the
 * helper scripts of the three scenes. Most people appear as several figures on or near one spot,
 * one for each state, and the scripts are given all of them. Messages and figure names shared
 * between steps and scripts join the two, so a string changed on one side must be changed on the
 * other.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Tolik is bandaged, Marina found in a cage in the Yawn, its key got for a beer, and she is walked home.</summary>
internal sealed class MarinaInTheCage() : QuestStory("Main_adv_HuntTheHunters_2_new")
{
    public const string MarinaAtHome = "Marina at the camp";

    private const string HurtTolik = "Tolik, hurt", CagedMarina = "Marina in the cage", Jailer = "Jailer by the jeep";
    /// <summary>
    /// Each is sent or awaited by a step in Write and set as a script's message in the scene where
    /// it matters.
    /// </summary>
    private const string Bandaged = "TolikBandaged", JailerDies = "JailerHasHadHisBeer", Unlocked = "MarinasCageUnlocked";
    private const string Reunion = "MarinaMeetsTolik";
    private const float CageTurn = 150;

    private static readonly Vector2 cage = new(-6, 3.6f), mouth = new(15.4f, -21), camp = new(27, 19);

    protected override void Write()
    {
        StartsInStory(order: 280, level: 8, after: "BadSignal1Isle", chapter: "05");

        Go("LocationFirst", SceneName.LevelJungleMedium);
        Go("FindCamp", At(camp.X, camp.Y), radius: 6);
        var tolik = Resident(HurtTolik);
        Talk("FirstSpeak", tolik);
        var bandages = Bring("BringBandages", tolik, (Heal_Bandages, 2))
            .From(Box("BusKit", Containers.MedicineCabinet, At(19, 2), (Heal_Bandages, 2))).ThenSends(Bandaged);
        // The line HasBandages/1 stands in for FirstSpeak/2 when Has(bandages) holds, so the step
        // must be declared first and kept in a variable. The beer below is handled in the same
        // way.
        InPlaceOf("FirstSpeak/2", "HasBandages/1", Has(bandages));
        Script<HuntTheHuntersSecondQuestHelper>(Camp);

        Go("LocationSecond", SceneName.CaveEntrance2);
        Go("FindHouse", At("GuardRoom"));
        Talk("FindMarina", Resident(CagedMarina));
        Script<HuntTheHuntersSecondCaveEntrance>(Cave);

        Go("LocationThird", SceneName.LevelRocksMedium);
        var jailer = Resident(Jailer);
        Talk("FindAgr", jailer).InPeace();
        var beer = Bring("BringBear", jailer, Food_Beer).From(Box("Confiscated", Containers.FoodCrate, At(-27, 1), Food_Beer)).InPeace();
        InPlaceOf("FindAgr/2", "HasBeer/1", Has(beer));
        // JailerDies is named here and again in the controller's QuestMessage just below. The step
        // that looks for the key comes after it, so the kitbag is searched once this sitting is
        // over.
        SitWith("GetKey", jailer, JailerDies, "ActivateAgrLoot");
        Search("Key", Box("Kitbag", Containers.Sacks, At(-6, -18), Resources_CageKey));
        Script<AgrHuntTheHuntersSecondController>((script, set) =>
        {
            script.QuestMessage = JailerDies;
            script.AGR = set.Figure(Jailer, DyingAGR, new(-9.4f, -15.4f), 140, Bearing.Hurt);
        });

        In(SceneName.CaveEntrance2);
        // The door is worked out from the same cage and turn as the freed Marina's starting place
        // in Cave, so padlock, cages and Marina shift together when cage or CageTurn changes.
        var door = StageSet.DoorOf(cage, CageTurn);
        var padlock = Prop("Lock", QuestProps.Padlock, At(door.X, door.Y, CageTurn), "Verb/Unlock", seconds: 2);
        padlock.Vanishes = true;
        // The padlock takes the part of the person to whom things are brought: the key is the
        // item, and Unlocked then goes to the cave's script.
        Bring("OpenCage", padlock, Resources_CageKey).ThenSends(Unlocked);
        // This wait uses the prefix MarinaHunter, the same as the controllers on the freed Marina
        // in Cave. The later wait at the camp uses MarinaHunters, with an s, and the two are
        // different messages.
        Go("MoveToExit", At(mouth.X, mouth.Y)).Until("MarinaHunter:Escaped");
        Defend("RunAway", At(6, -8), Breed.Guard, (Breed.Rat, 2));

        Go("LocationFirstAgain", SceneName.LevelJungleMedium);
        // MarinaIsHome is written out here and again on the companion's stop script in Camp. There
        // is no constant behind it, so both must be edited together.
        Go("MoveToPointCamp", At(camp.X, camp.Y)).Until("MarinaHunters:Camp").ThenSends("MarinaIsHome");
        Watch("Reunion", Reunion, "MarinaTimelineMessage");

        Reward(experience: 700, gold: 5, Weapons_HomemadeCrossbow, (Food_Soup, 2));
    }

    private void Camp(HuntTheHuntersSecondQuestHelper script, StageSet set)
    {
        const string ToTolik = "TolikQuests:SpeakWithTolik";
        Vector2 his = new(29.6f, 21), hers = new(28.4f, 20.2f);
        // Both fields get the id of the dog's quest and not of this one. The conversation
        // controller at the end of Camp is given both ids.
        script.SecondQuestID = script.quest = ADogCalledPostman.QuestId;
        script.QuestMessage = Bandaged;
        script.SecondQuestMessage = Reunion;
        set.Zone(camp, radius: 5);
        script.Tent = set.Group("Empty kennel", (QuestProps.Kennel, 23.4f, 22.6f, 140));
        script.Bodies = set.Bodies(AGRFighter, new(24, 17.6f), new(31.6f, 17.4f), new(24.6f, 12));
        // The first two Toliks share one position and differ in bearing, name and the message they
        // send. The third is turned by 50 more, to 250, as is the Tolik in the cutscene.
        script.FirstTolik = set.Figure(HurtTolik, TolikWounded, his, 200, Bearing.Hurt);
        script.SecondTolik = set.Figure("Tolik, bandaged", Tolik, his, 200, Bearing.Kneeling, ToTolik);
        script.ThirdTolik = set.Figure("Tolik at the pot", Tolik, his, 250, sends: ToTolik);
        script.MarinaSecond = set.Figure(MarinaAtHome, Marina, hers, 100, sends: "TolikQuests:SpeakWithMarinaHunters");

        var marina = script.MarinaFirst = set.Companion("Marina on her way home", Marina, new(36, -12.6f)).Listens();
        // Her talk is switched off from the start, since the companion is there to be led home and
        // not to be spoken to.
        marina.Need<NPC_InteractionObject>().Enabled = false;
        marina.Add<MarinaHuntTheHuntersStopFollow>(stop =>
        {
            stop.QuestMessage = "MarinaIsHome";
            stop.Marker = marina.Note();
        });

        // Marina walks past him to the kennel, and only then comes back.
        script.Timeline = set.Group("Reunion");
        set.Mute("Tolik", Tolik, his, 250, Bearing.Akimbo).Into(script.Timeline);
        // Marina starts at (27, 17), two short of the camp's centre, and reaches (24.4, 21.4) at
        // 1.6 seconds. The same point is repeated at 2.8 to make her stand still, just as the
        // second caption begins. At 4.7 she is at hers, where MarinaSecond is placed, so a change
        // to these times or to hers should keep them in step.
        new CutSceneBuilder(script.Timeline, HuntTheHuntersSecondQuestHelper.ReunionSeconds)
            .Look(0, new(26.6f, 0, 20.6f)).Caption(0.2f, "Quest/Reunion/Kennel").Caption(2.8f, "Quest/Reunion/Tolik")
            .Move(set.Mute("Marina", Marina, camp, bearing: Bearing.Standing),
                (0, new(camp.X, 0, camp.Y - 2)), (1.6f, new(24.4f, 0, 21.4f)), (2.8f, new(24.4f, 0, 21.4f)), (4.7f, new(hers.X, 0, hers.Y)));

        set.Script<TolikHuntTheHuntersSecondController>((talk, _) =>
        {
            talk.quest_0 = Id;
            talk.quest_1 = ADogCalledPostman.QuestId;
        });
    }

    private static void Cave(HuntTheHuntersSecondCaveEntrance script, StageSet set)
    {
        script.QuestMessage = Unlocked;
        set.Zone(mouth, radius: 5);
        // All three cages take the same place and turn, and the third differs by being open. The
        // script holds them as separate states of one cage.
        script.firstCage = set.Cage("Locked cage", cage, CageTurn);
        script.secondCage = set.Cage("Cage to unlock", cage, CageTurn);
        script.thirdCage = set.Cage("Marina's open cage", cage, CageTurn, isOpen: true);
        script.FirstMarina = set.Prisoner(CagedMarina, Marina, cage, CageTurn, bearing: Bearing.Hurt);
        script.FirstMarina.Volume(4.5f).Add<MarinaController>();
        var marina = script.SecondMarina = set.Companion("Marina, free", Marina, StageSet.DoorOf(cage, CageTurn));
        marina.Add<StopFollowController>(stop => stop.QuestMessage = "MarinaHunter");
        // She runs to a point about 8 beyond the mouth's centre, which lies outside the zone of
        // radius 5 around it.
        marina.RunsOff("MarinaHunter", new(16, -29));
    }
}
