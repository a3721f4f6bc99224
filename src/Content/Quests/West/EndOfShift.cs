/*
 * Sends the hero from Larson to her old camp, where he holds off two waves, digs out a siren and
 * sounds it, and then back to her to report. The siren runs on two messages: SirenSounds sends
 * Wound when its scene starts and RunsDown when it ends, and the sound and the lamp set up in
 * Siren follow the same pair. RunsDown also ends the Listen step, so all of them stop together.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Nobody ever rang the end of the shift. The siren is dug out and sounded, and the quarrymen sit down.</summary>
internal sealed class EndOfShift() : QuestStory("Main_LarsonObsessiveIdea")
{
    /// <summary>
    /// Jane names the figure made in the first script and is also what Resident asks for, so both
    /// have to use this constant.
    /// </summary>
    private const string Jane = "Larson at her bus", Cleared = "LarsonsCampIsQuiet", Sounded = "SirenHasSounded";
    private const string Wound = "SirenIsWound", RunsDown = "SirenRunsDown";
    private const float SirenSeconds = 8;

    private static readonly Vector2 camp = new(-5, -10);

    protected override void Write()
    {
        StartsInStory(order: 420, level: 17, after: "Main_LarsonAndOtherProblems_new", chapter: "06");

        Go("LocationFirst", SceneName.LevelRocksMedium);
        var larson = Resident(Jane);
        Talk("Idea", larson);
        Script<LarsonObsessiveIdeaQuestHelper>((script, set) =>
        {
            script.LarsonCar = set.Group("Larson's bus", TheKettleWasOn.Bus);
            script.Bodies = set.Group("Her guard's grave", (PropModels.Grave, 24, -24, 140));
            script.Larson = set.Figure(Jane, Larson, new(17.4f, -21), 150, sends: "LarsonIdea:SpeakWithLarsonIdea");
            set.Script<LarsonIdeaDialogueController>((talk, _) => talk.quest_0 = Id);
        });

        Go("LocationSecond", SceneName.LevelRocksEasy);
        Go("ReachedCamp", At(camp.X, camp.Y));
        Defend("FirstWave", At(-14, 6), (Trade.Miner, 4));
        Defend("SecondWave", At(12, -9), Breed.Bruiser, (Trade.Storeman, 2)).ThenSends(Cleared);
        Use("GetItem", Prop("Scrap", QuestProps.ScrapHeap, At(-1.6f, -13), "Verb/DigUp", seconds: 4).InSight());
        // Kept in a variable because the two steps after the winding hold it too, so that the
        // siren does not vanish once it has been used.
        var siren = Prop("Siren", QuestProps.Siren, At(camp.X, camp.Y), "Verb/Wind", seconds: 4);
        Use("Dialogue", siren);
        // Held by both Listen and FirstDialogue, so the crew stays seated after the siren's scene,
        // which belongs to Listen alone.
        var crew = Extra(At(camp.X, camp.Y), SeatedCrew);
        Await("Listen", RunsDown).With(siren, crew, Extra(At(camp.X, camp.Y), SirenSounds, RunsDown));
        Watch("FirstDialogue", Sounded, "LarsonIdeaSecondDialogueActivated").With(siren, crew);
        // The same helper type as at Larson's bus, but set up for the second location, with other
        // fields filled.
        Script<LarsonObsessiveIdeaQuestHelper>((script, set) =>
        {
            script.QuestMessage = Cleared;
            script.SecondQuestMessage = Sounded;
            script.Camp = set.Group("Larson's diggings", (Stock.Floodlight, -7.6f, -6.4f, 140), (Stock.CableDrum, 0.6f, -9, 30));
            // Put into the camp's group so that the light is shown and hidden with it.
            set.Site.Lamp(-6.4f, 2.4f, -7.8f, new(3.4f, 3.6f, 3.2f), 9).Object.Into(script.Camp);
            script.BodiesSecondLocation = set.Bodies(Cultist, new Vector2(-7, -13));
            script.PileOfTrash = set.Group("Spill of scrap", (PropModels.Debris, -1.6f, -13, 20));
        });
        Script<QuestAudioControl>(Siren);
        Script<SimpleQuestCheck>((script, set) =>
        {
            script.FirstQuestID = Id;
            script.questObject = set.Group("Larson's siren", (QuestProps.Siren, camp.X, camp.Y, 160));
            // The signpost joins the siren's group, so the two appear together.
            set.Site.Put(Lettering.Signpost("DAILY/SIREN"), camp.X + 1.2f, camp.Y - 0.4f, 160).Into(script.questObject).WithRemarks("Verb/Read", "DailySiren");
        });

        Talk("Report", larson);

        Reward(experience: 2000, gold: 5, (Resources_Credit, 700), (Resources_WeaponRepairKit, 2), (Resources_GasCanister, 3));
    }

    /// <summary>The siren is heard all over the pit, and its lamp burns until it has run down.</summary>
    private static void Siren(QuestAudioControl script, StageSet set)
    {
        script.type = QuestAudioSourceParent.Self;
        script.mixerGroup = MixerGroup.Sound;
        script.audioClip = Audio.Clip("siren");
        script.messagePlay = Wound;
        script.messageStop = RunsDown;
        var lamp = set.Root.Add<TweenEffect>(lamp =>
        {
            lamp.enabled = true;
            // Built switched off, so the lamp is dark until Wound starts the effect.
            lamp.TweenEffectObject = set.Site.Lamp(camp.X, 1.8f, camp.Y, new(7, 1.4f, 0.6f), 12, 0.6f).Object.Off();
        });
        set.Root.Upon(Wound, lamp.StartTweenEffect);
        set.Root.Upon(RunsDown, lamp.StopTweenEffect);
    }

    /// <summary>The picture is dark while they come down from the face.</summary>
    private static SceneObject SirenSounds(Vector3 siren)
    {
        var scene = new CutSceneBuilder(new SceneObject("End of shift").Off(), SirenSeconds).FadeIn(3)
            .Look(0, siren + new Vector3(1, 0, 2), seconds: 6, distance: 0.7f)
            .Caption(0.4f, "Quest/Siren/Sounds").Caption(4, "Quest/Siren/Sit");
        // Switched on last, as the root is built off: the first cue is due at second 0 and must be
        // in place before the scene runs. RunsDown follows at second 8.
        scene.Cue(0, () => QuestBus.Send(scene.Root, Wound)).Cue(SirenSeconds, () => QuestBus.Send(scene.Root, RunsDown)).Root.SetActive(true);
        return scene.Root;
    }

    /// <summary>Nine of them on their blocks, in a half ring that faces the siren.</summary>
    private static SceneObject SeatedCrew(Vector3 siren)
    {
        var crew = new SceneObject("Seated crew") { LocalPosition = siren };
        for (int i = 0; i < 9; i++)
        {
            // Steps of 22 degrees run from -40 for the first man through 48 for the fifth to 136
            // for the last, 176 degrees in all.
            float bearing = -40 + i * 22;
            // Even numbers sit 3.6 from the siren and odd ones 4.8, which staggers the ring.
            var offset = Vector3.Transform(Vector3.UnitZ, Euler.Of(bearing)) * (3.6f + i % 2 * 1.2f);
            crew.Stand(Stock.Stool, offset, bearing);
            // The stool's offset is local to the crew, but the man is posed at a world position,
            // hence siren + offset. Adding 180 turns him towards the middle. Numbers 2, 5 and 8
            // are storemen and the other six miners.
            Staff.Posed(i % 3 == 2 ? Trade.Storeman : Trade.Miner, siren + offset, bearing + 180, Postures.Seated, look: i).Into(crew);
        }
        return crew;
    }
}
