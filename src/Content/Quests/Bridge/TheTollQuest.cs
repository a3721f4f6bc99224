/*
 * Writes a main quest in two places: the ridge, where a bell leads to the Shepherd, and the toll,
 * where the Tollman must fall. Steps and scenery are tied by messages: a step sends one, and
 * components placed by OnTheRidge and AtTheToll hold the same constant. Write queues the
 * furnishing of both places, and Gang builds the group that the ridge's bell trigger and cutscene
 * share.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The Shepherd's bell leads to the bridge, where the Tollman has to be reminded that he is dead.</summary>
internal sealed class TheTollQuest() : QuestStory(QuestId)
{
    public const string QuestId = "Main_RiftGuardian";

    private const string GangInSight = "ShepherdInSight", Met = "ShepherdMet", TollmanInSight = "TollmanInSight", Won = "TollmanAtRest";
    private const int RollNote = 30;

    protected override void Write()
    {
        StartsInStory(order: 520, level: 24, after: "Main_adv_Island_Alchemy_5", chapter: "04");

        Go("Location", SceneName.LevelRocksMedium);
        Go("FollowBell", At(22, 21), radius: 6).ThenSends(GangInSight);
        Talk("FirstTimeline", Person(TypeCharacter.Shepherd, At("Shepherd"))).Gives((Resources_DevilsBrew, 4)).ThenSends(Met);

        Go("Bridge", TheToll.Id);
        var shepherd = Person(TypeCharacter.Shepherd, At(-13, -20, 240), name: "Bystander");
        shepherd.Vanishes = true;
        Go("Queue", At(-2, -13), radius: 6).With(shepherd);
        // Sends, not ThenSends: the message must go out as the step begins, because it is the cue
        // held by the second timeline, and the step waits for that timeline to be over.
        Await("SecondTimeline", ShepherdTimelineActivator.SecondIsOver).Sends(TollmanInSight);
        // A missing boss alone proves nothing, since there is none before the fight either. So the
        // condition also wants the bridge to be the active scene and the loading screen to exist
        // and be hidden; otherwise the step could end while the place is still loading.
        Step("KillBoss", new TollmanObjective(), new TestQuestCondition(_ =>
            Scenes.Active.Name == nameof(SceneName.Final_boss_fight_on_the_bridge) && LocationLoader.Instance is { IsShown: false }
            && TollmanObjective.Boss == null)).With(shepherd);
        // Won goes out three seconds after the kill, and both helpers that AtTheToll gives this
        // message hear of the victory only then.
        Pause("Fall", seconds: 3).ThenSends(Won);

        Reward(experience: 1800, gold: 10, Weapons_TollBarrier);
        Furnish(SceneName.LevelRocksMedium, OnTheRidge);
        string first = Term("TooEarly/1"), second = Term("TooEarly/2"), advice = Term("Advice/1"), empty = Term("NoBrew/1");
        // Same place and turn as the Bystander of the steps above; move the two together.
        Furnish(TheToll.Id, site => site.Shepherd(site.Person(TypeCharacter.Shepherd, -13, -20, 240), size: 9, first, second, QuestId));
        Furnish(TheToll.Id, site => AtTheToll(site, advice, empty));
        string keptSafe = Term("KeptSafe/1");
        Furnish(TheToll.Id, site => site.Point("Lost property office", new(-18.6f, -20.4f)).Add<LostProperty>(office =>
        {
            // A delegate, so the boss is looked up whenever the office asks, not once while the
            // site is furnished, when the fight may not have begun.
            office.IsFightOpen = () => TollmanObjective.Boss != null;
            office.Crate = site.Container(Containers.SupplyCrate, -15.6f, -18.2f, "Lost property")
                .Holding((Weapons_AdvancedMachete, 1), (Heal_FirstAidKit, 2), (Heal_Bandages, 4));
            // Differs from the first filling: brew and bandages come again, the machete and the
            // first aid kits do not.
            office.Refill = [(Resources_DevilsBrew, 4), (Heal_Bandages, 4)];
            office.Remark = keptSafe;
        }));
        Furnish(SceneName.Home, site => site.Ground.Add<ShepherdQuestCleaner>());
    }

    private static void OnTheRidge(Site site)
    {
        // Built first, because the bell trigger takes it as its parent for sound and the
        // cutscene's cue plays its SoundSource.
        var gang = Gang(site);
        site.Point("Shepherd's bell", new(16, 20)).WithRoundVolume(9).Add<ShepherdSoundTrigger>(script =>
        {
            script.soundParent = gang;
            script.soundObject = new("One stroke", script.Object);
            // Switched off before it gets a sound that plays on start, so the stroke does not ring
            // while the ridge is being furnished.
            script.soundObject.SetActive(false);
            HazardParts.Sounds(script.soundObject, "handbell").PlaysOnStart = true;
            script.QuestMessage = Met;
        });
        site.Ground.Add<ShepherdTimelineActivator>(script =>
        {
            script.QuestMessage = GangInSight;
            script.firstTimeline = new CutSceneBuilder(new SceneObject("Gang in sight").Off(), seconds: 6)
                .Look(0, new(29.6f, 0, 30.6f), seconds: 1.5f)
                .Caption(1.2f, "Toll/Gang_1").Caption(3.4f, "Toll/Gang_2").Cue(1.5f, () => gang.Need<SoundSource>().Play()).Root;
        });
        site.Ground.Add<ShepherdLocationCleaner>(script => script.QuestMessage = Met);
        site.Ground.Add<ShepherdLetterController>(script =>
        {
            // The controller and the letter must carry the same note number, hence the constant.
            script.NoteId = RollNote;
            script.letter = site.Letter(new(26.6f, 28), RollNote).Object;
            script.letter.SetActive(false);
        });
    }

    private static void AtTheToll(Site site, string advice, string empty)
    {
        site.Ground.Add<ShepherdTimelineActivator>(script =>
        {
            script.SecondMessage = script.ThirdMessage = TollmanInSight;
            // Times count from the start of the scene: the view moves to the Tollman at 3.8, he
            // calls out at 5 and swings at 6.6. Each cue looks for the boss when it fires, and
            // does nothing if there is none.
            script.secondTimeline = new CutSceneBuilder(new SceneObject("Tollman in sight").Off(), ShepherdTimelineActivator.SecondLasts)
                .Look(0, new(-8, 0, 2), seconds: 2).Caption(1.5f, "Toll/Sight_1")
                .Look(3.8f, new(-0.6f, 1.6f, 11), seconds: 1.6f, distance: 0.65f).Caption(5, "Toll/Sight_2")
                .Cue(5, () => TollmanObjective.Boss?.enemyAudioController?.PlayHeroSpotted())
                .Cue(6.6f, () => TollmanObjective.Boss?.animator.SetTrigger("Attack1Trigger")).Caption(7.9f, "Toll/Sight_3").Root;
            script.secondMessage = advice;
            // Another way to end the SecondTimeline step: once this object is switched on, it
            // waits two seconds and sends the very message that the step awaits. It is switched
            // off before the cue is put on it, so nothing is sent during furnishing.
            script.message = new("Scene was cut short");
            script.message.SetActive(false);
            Cues.Put(script.message, cues => cues.AtStart.Wait(2).Send(ShepherdTimelineActivator.SecondIsOver));
        });
        site.Ground.Add<ShepherdQuestHelper>(script => script.FirstQuestMessage = Won);
        site.Ground.Add<TheOtherSideQuestHelper>(script =>
        {
            script.QuestMessage = Won;
            script.quest = OneForLater.QuestId;
            script.secondQuestMessage = script.ThirdQuestMessage = OneForLater.Paid;
            script.secondQuest = HalfABridge.QuestId;
        });
        new SceneObject("Brew reminder").Add<OptionalQuestMessage>(script =>
        {
            script.firstMessage = empty;
            script.interactionArrow = site.Decorate(TheToll.PaintedArrow, new(0, -11.6f), 0).Object;
            script.interactionArrow.SetActive(false);
        });
    }

    /// <summary>Some of Gang 7, who wait behind the wall of the fold, and the bell that keeps them there.</summary>
    private static SceneObject Gang(Site site)
    {
        var gang = site.Point("Gang 7", new(30, 33));
        // The miners and the bell hang on this object, so they stay hidden and silent until it is
        // switched on.
        gang.SetActive(false);
        var miner = Bestiary.SpeciesOf(Breed.Walker, Tier.T1, Trade.Miner).Model;
        // Two staggered rows, each man turned 7 degrees further: the first stands at (26, 32.6)
        // turned 170, the second at (27.5, 33.3) turned 177, the sixth at (33.5, 33.3) turned 205.
        for (int i = 0; i < 6; i++) site.Put(miner, 26 + i * 1.5f, 32.6f + i % 2 * 0.7f, 170 + i * 7, Idles.Sway).Object.SetParent(gang);
        site.Take(30, 34, 4);
        var bell = HazardParts.Sounds(gang, "handbell");
        bell.Far = 90;
        gang.Add<Background_Sound>(repeat => { repeat.Background_Sound_Audio = bell; repeat.MinSeconds = 4; repeat.MaxSeconds = 6; });
        return gang;
    }
}
