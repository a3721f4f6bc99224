using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A match has been going on for three years, because nobody has a whistle.</summary>
internal sealed class FullTime() : NoticeStory("Callboard_FullTime")
{
    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Dark_grey);

        In(SceneName.LevelRocksEasy);
        Search("Whistle", Box("Kit", Containers.Suitcase, At(30.4f, -14), Resources_JailersWhistle));
        Go("Pitch", At(-1.6f, -8), radius: 5);
        Consume("Blow", Resources_JailersWhistle);
        Defend("Teams", Around(13), (Trade.Miner, 3), (Trade.Patient, 2));

        Reward(experience: 400, gold: 5, (Food_Beer, 3));
    }
}
