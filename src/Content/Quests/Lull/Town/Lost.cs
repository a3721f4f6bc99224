/*
 * Builds one row of steps: Write sets the start, PortLull adds the street, General the hospital,
 * and Write closes with the report. The order of these calls is therefore the order of the quest.
 * Both methods first list the steps and then put up the people for them in a Script block, under
 * the same constant names. In the hospital, finished steps send messages by which the controller
 * there learns how far the hero is.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// The register says who is owed, and not where to send it. Four couriers were on their way with the next of kin, and none has arrived. When Port
/// Lull goes in at nine, one lies in the street, and a line of pages leads to the General. There another has sold his part, for the sake of a
/// single page.
/// </summary>
internal sealed class Lost() : QuestStory(QuestId)
{
    public const string QuestId = "Main_Lost";

    private const string Trolleys = "Courier among the trolleys", Ward = "Courier in the ward", ByTheLift = "Courier by the lift",
        Early = "Billy, early",
        Street = "Courier in the street";

    private const string SecondIsFound = "SecondCourierIsFound", IsBandaged = "SecondCourierIsBandaged", GuardsAreGone = "GuardsOfTheLiftAreGone";

    private static readonly Vector2 street = new(-14, -0.6f);

    /// <summary>Each lies under something, since the wind comes up the street.</summary>
    private static readonly (string Node, Vector2 At)[] pages =
        [("FirstPage", new(-5.4f, -1)), ("SecondPage", new(6, -2.2f)), ("ThirdPage", new(17, -0.6f))];

    protected override void Write()
    {
        StartsByScript("Main", level: 33, after: ThePromise.QuestId);
        StartsInStory(order: 820, NeverByLevel, chapter: "10");
        Begins(SceneName.Flooded_Village, with: TypeCharacter.AgataMarkus);

        PortLull();
        General();

        In(SceneName.Flooded_Village);
        // She is put up by KeepYourEyesOpen, whose agenda for her also holds this quest's id; here
        // she is only looked up by name.
        Talk("Report", Resident(KeepYourEyesOpen.Agata));
        Reward(experience: 3000, gold: 15, Heal_Hyperstimulator, (Food_StrikeBiscuits, 4));
    }

    private void PortLull()
    {
        Go("LocationFirst", Places.PortLull.Id);
        var clock = Use("Clock", Resident("Clock"));
        // Drops whatever conditions Use has given the node, so that the step goes by the empty
        // streets and not by the clock being used.
        clock.Node.Conditions.Clear();
        // Where there are no Commuters the lookup gives null, and null == true is false, so the
        // step goes on waiting.
        clock.Node.Conditions.Add(new TestQuestCondition(_ => World.Find<Commuters>()?.IsOffTheStreets == true));

        // Fifteen pages from x -11.6 to 34.6, one each 3.3 metres, while the sine lets z swing
        // between -2.3 and -0.3. The body and the three page steps share this one trail, so it has
        // to be made before them.
        var trail = Scenery(QuestProps.Page, [.. Enumerable.Range(0, 15)
            .Select(i => At(street.X + 2.4f + i * 3.3f, -1.3f + MathF.Sin(i * 2.1f), turn: i * 73))]);
        Use("FirstBody", Prop("Satchel", QuestProps.Satchel, At(street.X + 1, street.Y - 0.6f))).Shows(Street).With(trail);
        Together([.. pages.Select(page => (Action)(() =>
        {
            // The node's name also names the thing, so that each step asks for its own page.
            var lying = Takeable(page.Node, QuestProps.PagesUnderAStone, At(page.At.X, page.At.Y));
            Use(page.Node, lying).With(trail);
        }))]);
        Talk("SecondNpc", Resident(Early)).Shows(Early);
        Script<LostGhostTownController>((script, set) =>
        {
            script.FirstBody = set.Mute(Street, LostRebel, street, 70, Bearing.Dead);
            script.Billy = set.Figure(Early, Billy, new(26, 3.4f), 200);
        });
    }

    private void General()
    {
        Go("SecondLocation", SceneName.Hospital);
        Talk("FindFourthNpc", Resident(Trolleys)).ThenSends(SecondIsFound);
        // Kept for two steps, the talk and the bandaging. The cabinet with the kit is about nine
        // metres from where he lies.
        var patient = Resident(Ward);
        Talk("FindThirdNpc", patient);
        Bring("BringFirstAid", patient, Heal_FirstAidKit)
            .From(Box("Cabinet", Containers.MedicineCabinet, At(24.4f, -11.4f, turn: 200), Heal_FirstAidKit))
            .ThenSends(IsBandaged);
        Talk("FindFifthNpc", Resident(ByTheLift));
        Defend("KillAgrs", At(0, 10), (Breed.Guard, 2), Squad.Armed(Breed.Guard, 1)).ThenSends(GuardsAreGone);
        // He is somebody to talk to in one step and an enemy in the next, so the talk has to stay
        // before the fight.
        var hobbs = Person(Hobbs, At(2.6f, 30.4f, turn: 200));
        Talk("Hobbs", hobbs);
        Kill("KillRebel", At(0, 30), Turncoats.Turned(Hobbs));
        Use("LastPart", Takeable("LastPart", QuestProps.PagesUnderAStone, At(1.4f, 32)));
        Script<LostHospitalRebelController>((script, set) =>
        {
            // The numbers don't follow the steps: SecondIsFound is sent first, by FindFourthNpc,
            // then IsBandaged by BringFirstAid, and GuardsAreGone after the fight.
            script.QuestMessage = IsBandaged;
            script.SecondQuestMessage = SecondIsFound;
            script.ThirdQuestMessage = GuardsAreGone;
            script.Billy = set.Figure("Billy in the hall", Billy, new(-3.4f, -26), 140);
            script.FourthNPC = set.Figure(Trolleys, WoundedRebelSet4, new(-0.6f, -3), 150, Bearing.Hurt);
            script.ThirdNPC = set.Figure(Ward, SecondLostRebel, new(15.6f, -12.4f), 160, Bearing.Hurt,
                $"{LostRebelController.MESSAGE_LOST_QUESTS}:{LostRebelController.PARAMETR_SPEAK_WITH_FIRSTREBEL}");
            // Listens for the same message as the script around it, so the one step with the
            // first-aid kit reaches both.
            script.ThirdNPC.Add<LostRebelController>(patient => (patient.quest_1, patient.QuestMessage) = (Id, IsBandaged));
            script.FifthNPC = set.Figure(ByTheLift, WoundedRebel, new(-4, 18), 130, Bearing.Hurt);
        });
    }
}
