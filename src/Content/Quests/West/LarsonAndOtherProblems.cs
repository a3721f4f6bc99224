using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Larson's people are found in the Yawn and she in Far Caves, where she is not ready to leave.</summary>
internal sealed class LarsonAndOtherProblems() : QuestStory("Main_LarsonAndOtherProblems_new")
{
    private const string Buddy = "Buddy, hiding", Tied = "Larson, tied";
    private const string Told = "BuddyHasTold", Freed = "AssistantsAreFree", Reached = "LarsonIsReached", Untied = "LarsonIsUntied";

    private static readonly Vector2 mouth = new(15.4f, -22), post = new(-3, 12);

    protected override void Write()
    {
        StartsInStory(order: 410, level: 16, after: "Main_MysteriousDisappearance", chapter: "06");

        Go("LocationThird", SceneName.CaveEntrance2);
        Talk("FindFirstAssisatant", Resident(Buddy)).ThenSends(Told);
        Go("FindSecondAssistant", At(2, 22), radius: 7);
        Kill("KillAssistantSectarians", At(3, 24), (Breed.Cultist, 2));
        Defend("KillAssistantSectariansSecond", At(12, 19), Breed.Cultist, Breed.Crawler).ThenSends(Freed);
        Script<LarsonAndOtherProblemsQuestHelper>(Yawn);

        In(SceneName.Far_Caves);
        Go("FindLarson", At(post.X, post.Y), radius: 7).ThenSends(Reached);
        Talk("Untie", Resident(Tied)).ThenSends(Untied);
        var larson = Person(Larson, At(post.X, post.Y, turn: 140), Bearing.Kneeling);
        Defend("FirstWave", At(-18, 5), (Breed.Cultist, 2), Trade.Miner).With(larson);
        Defend("SecondWave", At(16, 8), Breed.Preacher, (Breed.Runner, 2)).With(larson);
        Talk("SecondWaveIsAliveCheck", larson);
        Script<HideObjectWithInactiveQuestNode>(Shore);

        In(SceneName.CaveEntrance2);
        Together(
            () => Escort("RescueLarsonFromCaveEntrance", larson, to: At(mouth.X, mouth.Y)),
            () => Go("RescueLarsonFarCaves", SceneName.CaveEntrance2));
        Reminders("FirstExit", "SecondExit", "ThirdExit", "FourthExit");

        Reward(experience: 1750, gold: 35, Weapons_NailGun);
    }

    private void Yawn(LarsonAndOtherProblemsQuestHelper script, StageSet set)
    {
        Vector2 jackdaw = new(0.4f, 25.4f), uncle = new(4.4f, 26);
        script.QuestMessage = Told;
        script.SecondQuestMessage = Freed;
        set.Zone(mouth, radius: 5);
        script.FirstAssistant = set.Figure(Buddy, BuddyLarson, new(-22, -17), 60, Bearing.Kneeling, "LarsonProblems:SpeakWithFirstCaptive");
        script.SecondAssistantFirst = set.Mute("Jackdaw, tied", Jackdaw, jackdaw, 160, Bearing.Tied);
        script.SecondAssistantSecond = set.Mute("Jackdaw, free", Jackdaw, jackdaw, 160).RunsOff("SecondAssistantEscaped", mouth);
        script.ThirdAssistantFirst = set.Mute("Her uncle, tied", CaptiveNPCSecond, uncle, 200, Bearing.Tied);
        script.ThirdAssistantSecond = set.Mute("Her uncle, free", CaptiveNPCSecond, uncle, 200, Bearing.Standing)
            .RunsOff("SecondAssistantFamilyEscaped", mouth);
        set.Script<CaptiveLarsonAndOtherProblemsController>((talk, _) => talk.quest_1 = Id);
    }

    private void Shore(HideObjectWithInactiveQuestNode script, StageSet set)
    {
        var larson = set.Figure(Tied, Larson, post, 140, Bearing.Tied);
        larson.Need<NPC_InteractionObject>().Enabled = false;
        larson.Add<PillarNpcController>(pillar =>
        {
            pillar.QuestID = Id;
            pillar.QuestMessage = Reached;
            pillar.SecondQuestMessage = Untied;
        });
        larson.Upon(Untied, () => larson.SetActive(false));
        script.QuestID = Id;
        script.nodesArray = ["FindLarson", "Untie"];
        script._object = larson;
    }
}
