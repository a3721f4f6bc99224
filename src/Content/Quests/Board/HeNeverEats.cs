using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A miner goes to the pit three years after his last shift, and his wife would like him to sit down.</summary>
internal sealed class HeNeverEats() : NoticeStory("Callboard_HeNeverEats")
{
    private const string Lunch = "MrAbelHasHisLunch";

    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.White);
        OnStart(new HoldfastItemQuestAction(Food_Sandwich, 1));

        In(SceneName.LevelRocksEasy);
        var abel = Extra(At(15.4f, 25), MrAbel);
        Kill("Gang", At(11, 26), (Trade.Miner, 3)).With(abel);
        Bring("Lunch", Prop("Block", Stock.Stool, At(14, 23.8f), "Verb/Use", seconds: 1), Food_Sandwich).With(abel).ThenSends(Lunch);
        Search("Medal", Box("Things", Containers.Sacks, At(12.6f, 26.4f), Resources_CompanyMedal));
        HandIn("Return", Resources_CompanyMedal);

        Reward(experience: 350, gold: 10, (Food_MeatPie, 2));
    }

    /// <summary>He stands about until there is lunch. Then he sits down, and is gone.</summary>
    private static SceneObject MrAbel(Vector3 place)
    {
        const float Turn = 150;
        var scene = new SceneObject("Mr Abel") { LocalPosition = place };
        var working = Staff.Posed(Trade.Miner, place, Turn, Idles.Sway).Into(scene);
        var block = place - Vector3.Transform(Vector3.UnitZ, Euler.Of(Turn)) * 0.6f;
        scene.Stand(Stock.Stool, block - place, Turn);
        var resting = Staff.Posed(Trade.Miner, block, Turn, Postures.Seated).Into(scene).Off();
        resting.Add<DissolveTimelineMobs>(end => end.dissolveTimeline = resting.Add<DissolveEnemyHelper>(dissolve =>
        {
            dissolve.visualMeshs = [resting.Need<Creature>()];
            dissolve.dissolveParticles = Signs.Ashes;
            dissolve.startParticleAfter = 3;
        }));
        return scene.Upon(Lunch, () =>
        {
            working.SetActive(false);
            resting.SetActive(true);
        });
    }
}
