using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>The house is too quiet without Rick. A radio is put up, and a lighthouse keeper answers with the weather.</summary>
internal sealed class LongWave() : QuestStory("Main_adv_RadioSetUp")
{
    protected override void Write()
    {
        StartsInStory(order: 320, level: 10, after: FollowInRicksWakeQuestHelper.QUEST_KEY, chapter: "03");

        In(SceneName.LevelJungleMedium);
        Search("FindRadio", Box("Driver", Containers.Suitcase, At(17, 4.2f), Resources_Radio, (Resources_Wiring, 2)));

        In(SceneName.Home);
        Craft("Cabinet", Furniture_HomeRadio);
        Build("PutUp", Furniture_HomeRadio);
        Pause("WarmUp", seconds: 4);

        Reward(experience: 700, gold: 5, (Food_TeaCup, 2));
        Script<QuestRadioMessage>((script, _) => script.firstMessage = "Quest_Popup/MainQuests/RadioSetUp/message");
    }
}
