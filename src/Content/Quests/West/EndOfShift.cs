using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Nobody ever rang the end of the shift. The siren is dug out and sounded, and the quarrymen sit down.</summary>
internal sealed class EndOfShift() : QuestStory("Main_LarsonObsessiveIdea")
{
    private const string Jane = "Larson at her bus", Cleared = "LarsonsCampIsQuiet", Sounded = "SirenHasSounded";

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
        Use("GetItem", Prop("Scrap", Stock.Tyres, At(-1.6f, -13), "Verb/DigUp", seconds: 4));
        var siren = Prop("Siren", QuestProps.Siren, At(camp.X, camp.Y), "Verb/Use", seconds: 4);
        Use("Dialogue", siren);
        var crew = Extra(At(camp.X, camp.Y), SeatedCrew);
        Pause("Listen", seconds: 8).With(siren, crew);
        Watch("FirstDialogue", Sounded, "LarsonIdeaSecondDialogueActivated").With(siren, crew);
        Script<LarsonObsessiveIdeaQuestHelper>((script, set) =>
        {
            script.QuestMessage = Cleared;
            script.SecondQuestMessage = Sounded;
            script.Camp = set.Group("Larson's diggings", (Stock.Floodlight, -7.6f, -6.4f, 140), (Stock.CableDrum, 0.6f, -9, 30));
            script.BodiesSecondLocation = set.Bodies(Cultist, new Vector2(-7, -13));
            script.PileOfTrash = set.Group("Spill of scrap", (PropModels.Debris, -1.6f, -13, 20));
        });

        Talk("Report", larson);

        Reward(experience: 2100, gold: 40, (Resources_WeaponRepairKit, 2));
    }

    /// <summary>Nine of them on their blocks, in a half ring that faces the siren.</summary>
    private static SceneObject SeatedCrew(Vector3 siren)
    {
        var crew = new SceneObject("Seated crew") { LocalPosition = siren };
        crew.Sounds("alarm");
        for (int i = 0; i < 9; i++)
        {
            float bearing = -40 + i * 22;
            var offset = Vector3.Transform(Vector3.UnitZ, Euler.Of(bearing)) * (3.6f + i % 2 * 1.2f);
            crew.Stand(Stock.Stool, offset, bearing);
            Staff.Posed(i % 3 == 2 ? Trade.Storeman : Trade.Miner, siren + offset, bearing + 180, Postures.Seated).Into(crew);
        }
        return crew;
    }
}
