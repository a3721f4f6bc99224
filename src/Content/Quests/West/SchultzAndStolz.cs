/*
 * Carries a quarrel between two surveyors through four places and back, with the proof gathered in
 * the jungle. Write declares the steps, and Ridge and the inline callbacks supply the figures for
 * each scene. The Schultz who stands alone and the one beside Stolz are separate figures, both
 * given to the same controller. Settled, sent when the papers are handed over, is the message
 * their talk scripts are set to.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Two surveyors fell out over a centimetre. The papers that settle it also say who pays the AGR.</summary>
internal sealed class SchultzAndStolz() : QuestStory("Main_HuneTheHunters_4_new")
{
    private const string Alone = "Schultz, alone", WalledIn = "Stolz, walled in", Umpire = "Observer at the pegs", Thirsty = "Thirsty guard";
    private const string Reconciled = "Schultz, beside Stolz", HasDrunk = "GuardHasHadHisWater", Settled = "SurveyorsAgree";

    protected override void Write()
    {
        StartsInStory(order: 340, level: 13, after: "Main_adv_HuntTheHunters_3_new", chapter: "03");

        Go("LocationFirst", SceneName.LevelRocksMedium);
        Talk("FindShults", Resident(Alone));
        Script<HuntersFourthController>(Ridge);

        Go("LocationSecond", SceneName.LevelRocksEasy);
        // The wall is shown during the talk through With and then broken in the next step, so both
        // steps must use the same prop. Vanishes takes it away after use.
        var wall = Prop("Wall", Stock.BrokenWalls[0], At(28.6f, 18.6f, turn: 100), "Verb/Break", seconds: 4);
        wall.Vanishes = true;
        Talk("FindStolz", Resident(WalledIn)).With(wall);
        Use("BreakWalls", wall);
        // This is the same controller type as in Ridge, attached for another scene. Here it gets
        // just the one field this scene has a figure for.
        Script<HuntersFourthController>((script, set) => script.StolzRocksEasy = set.Figure(WalledIn, Stolz, new(31, 19.6f), 60, Bearing.Crossed));

        Go("LocationThird", SceneName.LevelRocksMedium);
        Talk("FindObserver", Resident(Umpire));

        Go("LocationFourth", SceneName.LevelJungleMedium);
        // The mark is passed to all three waves by With, so it stays in place after it has been
        // read. The first and third waves share the position (6, -4), and the second is elsewhere.
        var mark = Prop("Benchmark", QuestProps.Benchmark, At(-12, 0), "Verb/Read", seconds: 3);
        Use("TriggerWaves", mark);
        Defend("FirstWave", At(6, -4), (Trade.Clerk, 3)).With(mark);
        Defend("SecondWave", At(-13, 14), (Breed.Runner, 2)).With(mark);
        Defend("ThirdWave", At(6, -4), Breed.Cook, Trade.Clerk).With(mark);
        var guard = Resident(Thirsty);
        Talk("FindFirstAgr", guard);
        Bring("BringWater", guard, Food_WaterBottle).From(Box("Hamper", Containers.FoodCrate, At(-14, 7), Food_WaterBottle)).ThenSends(HasDrunk);
        Search("GetFirstItems", Box("FieldBook", Containers.Sacks, At(-15.6f, 25.4f), Resources_Notes));
        // The radius of 9 takes in the guard of the next step, about 2.2 from the centre, and the
        // accounts, about 3.1 from it.
        Go("FindSecondAgr", At(-33, -8), radius: 9);
        Kill("KillSecondAgr", At(-35, -7), Breed.Guard);
        Search("GetSecondItems", Box("Accounts", Containers.Suitcase, At(-35.4f, -10), Resources_Note));
        Script<AgrHungersFourthController>((script, set) =>
        {
            script.QuestMessage = HasDrunk;
            script.AGR = set.Figure(Thirsty, AGRFighterWounded, new(-13, 25.4f), 170, Bearing.Hurt);
        });

        Go("LocationFirstAgain", SceneName.LevelRocksMedium);
        // It asks for both papers at once: Notes from the field book's box and Note from the
        // accounts' suitcase. They are different items, in spite of the names.
        Bring("BringDetails", Resident(Reconciled), Resources_Notes, Resources_Note).ThenSends(Settled);

        Reward(experience: 1300, gold: 10, Resources_Compass, (Resources_IronPlate, 4), (Resources_GasCanister, 3));
    }

    private void Ridge(HuntersFourthController script, StageSet set)
    {
        script.FirstSchultzRocksMedium = Talking(set.Figure(Alone, Schultz, new(15, 8), 130, sends: "HuntersFourth:SpeakWithSchultz"));
        script.StolzRocksMedium = set.Figure("Stolz, with his back turned", Stolz, new(20.6f, 6), 100, Bearing.Crossed);
        script.Observer = set.Figure(Umpire, Observer, new(20, 10.6f), 200);
        script.SecondSchultzRocksMedium = Talking(set.Figure(Reconciled, Schultz, new(16.4f, 8), 130));
        script.SecondStolzRocksMedium = set.Figure("Stolz, beside Schultz", Stolz, new(18.4f, 9.4f), 170, Bearing.Akimbo);

        // Both Schultzes pass through this local function, so they get the same quest id and the
        // same message. It returns the scene object rather than the controller, as the script's
        // fields need.
        SceneObject Talking(SceneObject schultz) => schultz.Add<ScientistHuntersController>(talk =>
        {
            talk.quest_1 = Id;
            talk.QuestMessage = Settled;
        }).Object;
    }
}
