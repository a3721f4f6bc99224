/*
 * Walks the hero through two scenes: helpers are freed at the cave entrance, then Larson is untied
 * in Far Caves and escorted out. Write lists the steps in playing order, while Yawn, Hold and Post
 * place the figures, props and scripts those steps need. The two sides are tied together by shared
 * strings: a step sends a message through ThenSends, and a scene script is handed the same
 * constant to listen for. Object names work likewise, so a figure must carry the name its step
 * asks for.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Larson's people are found in the Yawn and she in Far Caves, where she is not ready to leave.</summary>
internal sealed class LarsonAndOtherProblems() : QuestStory("Main_LarsonAndOtherProblems_new")
{
    /// <summary>
    /// These are object names, used once where a step asks for a Resident and once where the figure
    /// or post is placed. A change has to reach both places, which is why they are constants.
    /// </summary>
    private const string Buddy = "Buddy, hiding", Tied = "Larson's post";
    private const string Told = "BuddyHasTold", Freed = "AssistantsAreFree", Reached = "LarsonIsReached", Untied = "LarsonIsUntied";
    /// <summary>
    /// It names the scene object made in Hold and is also the part after the colon in the messages
    /// that change her state, so the two must stay equal.
    /// </summary>
    private const string Pose = "LarsonsPose";

    /// <summary>
    /// The mouth is the centre of the exit zone, the point the freed helpers run to and the goal of
    /// the escort. Larson, her pose, the slab and the pillar are all placed from post, so moving it
    /// moves the whole group.
    /// </summary>
    private static readonly Vector2 mouth = new(15.4f, -22), post = new(-3, 12);

    protected override void Write()
    {
        StartsInStory(order: 410, level: 16, after: "Main_MysteriousDisappearance", chapter: "06");

        Go("LocationThird", SceneName.CaveEntrance2);
        Talk("FindFirstAssisatant", Resident(Buddy)).ThenSends(Told);
        // The circle takes in both captives: Jackdaw at (0.4, 25.4) is about 3.8 from its centre
        // and the uncle at (4.4, 26) about 4.7, both under 7.
        Go("FindSecondAssistant", At(2, 22), radius: 7);
        Kill("KillAssistantSectarians", At(3, 24), (Breed.Cultist, 2));
        // Freed goes out after the second fight, not after the first, so the helper script hears
        // of it when both groups have been dealt with.
        Defend("KillAssistantSectariansSecond", At(12, 19), Breed.Cultist, Breed.Crawler).ThenSends(Freed);
        Script<LarsonAndOtherProblemsQuestHelper>(Yawn);

        In(SceneName.Far_Caves);
        var larson = Companion(Person(Larson, At(post.X, post.Y, turn: 140)));
        // The pose is built by a callback that captures larson, because Hold needs her follower
        // and her NpcId, which are read later than this line runs.
        var pose = Extra(At(post.X, post.Y), place => Hold(larson, place));
        var slab = Prop("Slab", QuestProps.Slab, At(post.X + 1, post.Y - 1.1f, turn: 140), "Verb/LookInto", seconds: 1);
        Go("FindLarson", At(post.X, post.Y), radius: 7).With(larson, pose, slab).ThenSends(Reached);
        // Two messages leave here: Untied is for the pillar's controller, and the one ending in
        // the pose's name turns Larson from standing tied to lying.
        Talk("Untie", Resident(Tied)).ThenSends(Untied).ThenSends($"{NpcEvents.SET_LYING}:{Pose}");
        Defend("FirstWave", At(-18, 5), (Breed.Cultist, 2), Trade.Miner);
        Defend("SecondWave", At(16, 8), Breed.Preacher, (Breed.Runner, 2));
        Use("SecondWaveIsAliveCheck", slab).With(pose).ThenSends($"{NpcEvents.SET_DECORATOR_DISABLED}:{Pose}");
        // Post here is the method below, not the field post, which differs from it by one capital
        // letter.
        Furnish(SceneName.Far_Caves, Post);

        In(SceneName.CaveEntrance2);
        Together(
            () => Escort("RescueLarsonFromCaveEntrance", larson, to: At(mouth.X, mouth.Y)).Until("LarsonAndOtherProblems:Escaped"),
            () => Go("RescueLarsonFarCaves", SceneName.CaveEntrance2));
        Reminders("FirstExit", "SecondExit", "ThirdExit", "FourthExit");

        Reward(experience: 1800, gold: 5, (Resources_Credit, 600), Weapons_NailGun);
    }

    private void Yawn(LarsonAndOtherProblemsQuestHelper script, StageSet set)
    {
        Vector2 jackdaw = new(0.4f, 25.4f), uncle = new(4.4f, 26);
        script.QuestMessage = Told;
        script.SecondQuestMessage = Freed;
        set.Zone(mouth, radius: 5);
        script.FirstAssistant = set.Figure(Buddy, BuddyLarson, new(-22, -17), 60, Bearing.Kneeling, "LarsonProblems:SpeakWithFirstCaptive");
        // Each captive is placed twice on one spot, tied and free, and the script holds both. Both
        // free ones are given the mouth to run to, and each its own message name.
        script.SecondAssistantFirst = set.Mute("Jackdaw, tied", Jackdaw, jackdaw, 160, Bearing.Tied);
        script.SecondAssistantSecond = set.Mute("Jackdaw, free", Jackdaw, jackdaw, 160).RunsOff("SecondAssistantEscaped", mouth);
        script.ThirdAssistantFirst = set.Mute("Her uncle, tied", CaptiveNPC, uncle, 200, Bearing.Tied);
        script.ThirdAssistantSecond = set.Mute("Her uncle, free", CaptiveNPC, uncle, 200, Bearing.Standing)
            .RunsOff("SecondAssistantFamilyEscaped", mouth);
        set.Script<CaptiveLarsonAndOtherProblemsController>((talk, _) => talk.quest_1 = Id);
    }

    /// <summary>Larson stands tied, and afterwards lies by the slab.</summary>
    private SceneObject Hold(QuestCompanion larson, Vector3 place)
    {
        var decorator = new SceneObject(Pose) { LocalPosition = place }.Add<NpcStateDecorator>();
        // The routine runs on after Hold has returned, so the object is handed back before its
        // state has been set.
        decorator.StartRoutine(OnceSheIsThere());
        return decorator.Object;

        IEnumerator<Wait> OnceSheIsThere()
        {
            while (larson.Follower == null) yield return Wait.Frame;
            // The journal is asked because the message from Untie is sent when that step ends, and
            // a pose built later would miss it. With Untie behind the hero she starts lying,
            // otherwise standing tied.
            bool isUntied = new JournalQuest(Id).Past("Untie").Holds;
            decorator.SetQuestReference(Running, Pose, larson.NpcId, isUntied ? NpcEvents.SET_LYING : NpcEvents.SET_STAND_TIED);
        }
    }

    private void Post(Site site)
    {
        // The pillar stands a little off her own place: (-3, 12) plus the offset gives (-3.25,
        // 12.3).
        var pillar = site.Spot(Tied, post + new Vector2(-0.25f, 0.3f), 140, room: 1);
        pillar.Part("Post", QuestProps.Post);
        pillar.Usable<NPC_InteractionObject>("Quest/Larson/Untie", "NPCs/" + Role.Of(Larson).NameKey, talk =>
        {
            talk.MaximumInteractionDistance = 2.2f;
            talk.Enabled = false;
        });
        pillar.Add<PillarNpcController>(script =>
        {
            script.QuestID = Id;
            script.QuestMessage = Reached;
            script.SecondQuestMessage = Untied;
        });
    }
}
