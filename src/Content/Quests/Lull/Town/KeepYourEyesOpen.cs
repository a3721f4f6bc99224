using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// The Insurer will say that Lull has no post, and Agata wants its own paper against that. It lies in the control room of the General, behind cameras
/// that blink, and others that don't.
/// </summary>
[ContentModule]
internal sealed class KeepYourEyesOpen() : QuestStory(QuestId)
{
    public const string QuestId = "Main_KeepYourEyesOpen";

    /// <summary>Agata, as she sits in Low Lull from then on.</summary>
    public const string Agata = "Agata at her cabinets";

    private const string Passed = "OldCamerasPassed", Noticed = "ObserverSeesHats", Shy = "Shy Observer", Back = "Observer who came back";

    /// <summary>What Agata has to ask, in this order.</summary>
    private static readonly string[] agenda = [QuestId, ThePromise.QuestId, Lost.QuestId];

    private static readonly JournalQuest journal = new(QuestId);

    /// <summary>East or west of the corridor, in the wards.</summary>
    private const float NurseFrom = 13, SecondsToRead = 1.5f;

    private const string Nurse = "NightNurse";

    private static readonly Vector2 corner = new(-0.8f, 21.6f), crossing = new(0, 9.4f);

    /// <summary>
    /// By number: where they hang, which way they look, how far, and the step in which they get a hat. The first four watch a corridor from wall to wall.
    /// </summary>
    private static readonly (int Number, Vector2 At, float Turn, float Reach, string? Hat)[] cameras =
    [
        (1, new(2.1f, -7.7f), 224, 2.1f, null), (2, new(1.6f, 4.5f), 212, 2.1f, null), (3, new(3.4f, 8.9f), 70, 2.4f, "Cameras"),
        (4, new(-3.4f, 11.1f), 250, 2.4f, "CamerasWest"), (5, new(-3, 18.6f), 90, 2.3f, "CamerasLift"), (6, new(2.4f, 30), 270, 2.4f, null),
        (7, new(-6.8f, 27), 20, 2, null),
    ];

    /// <summary>The steps in which he gets past the old cameras, in the order of their numbers.</summary>
    private static readonly string[] passed = ["FirstEnter", "SecondEnter"];

    protected override void Write()
    {
        StartsByScript("Main", level: 32, after: TheRegister.QuestId);
        StartsInStory(order: 800, NeverByLevel, chapter: "10");
        Begins(SceneName.Flooded_Village, with: TypeCharacter.AgataMarkus);

        Go("Location", SceneName.Hospital);
        Kill("Spawn Mobs", At(0, -18.6f), (Trade.Patient, 2), Breed.Runner);
        // Both ends reach as far as the light between them.
        Cross(passed[0], At(0, -17.2f), At(0, -3.2f), radius: 4).UnseenBy(ReportingCamera.MessageOf(1));
        Cross(passed[1], At(0, -5.2f), At(0, 8.8f), radius: 4).UnseenBy(ReportingCamera.MessageOf(2));
        Use("Destination", Prop("Reports", QuestProps.Applications, At(1, 5.6f), "Verb/Fold", seconds: 2).InSight()).ThenSends(Passed);
        Together([.. cameras.Where(camera => camera.Hat != null).Select(camera => (Action)(() => PutHatOn(camera.Hat!, camera.At, camera.Turn)))]);

        Go("Observer", At(crossing.X, crossing.Y), radius: 4).Shows(Shy).ThenSends(Noticed);
        Talk("Good morning", Resident(Back));
        Use("Control room", Prop("Cabinet", QuestProps.ClaimsCabinet, At(5.4f, 31.6f, turn: 250), "Verb/Open", seconds: 1).InSight())
            .OnDone(new HoldfastItemQuestAction(Resources_HospitalKeyCard, -1)); // which heroes of older saves carry
        Script<KeepYourEyesOpenCameraSwitcher>(Cameras);
        Script<ObserverQuestHelper>(Visitor);

        In(SceneName.Flooded_Village);
        Talk("Report", Resident(Agata));
        Reward(experience: 2100, gold: 10, Heal_Hyperstimulator, (Resources_WeaponRepairKit, 2));
        Script<AgataFloodedVillageController>((script, set) =>
        {
            script.QuestID = TheRegister.QuestId;
            script.quests = agenda;
            script.AgataFloodedVillage = set.Group("Agata's office", (Stock.FilingCabinets, corner.X - 0.4f, corner.Y + 1.2f, 170));
            var agata = set.Figure(Agata, AgataMarkus, corner, 150, Bearing.Seated, "AgataFloodedQuests:SpeakWithAgataFlooded");
            agata.Stand(Stock.Chair, default, 0);
            script.exclamationNote = agata.Note();
            agata.Into(script.AgataFloodedVillage);
        });
    }

    /// <summary>Whoever has been seen goes back to where he began, and nobody watches him on the way.</summary>
    private bool IsPassing(string step) => journal.At(step).Holds && Running?.GetCounter(step)?.Value == 1;

    /// <summary>From behind, where it doesn't look.</summary>
    private void PutHatOn(string node, Vector2 camera, float turn)
    {
        var behind = camera - 0.9f * new Vector2(MathF.Sin(turn * Euler.Degree), MathF.Cos(turn * Euler.Degree));
        Use(node, Prop(node + "Stool", QuestProps.StepStool, At(behind.X, behind.Y, turn), "Verb/PutHatOn", seconds: 1.5f));
    }

    private void Cameras(KeepYourEyesOpenCameraSwitcher script, StageSet set)
    {
        script.QuestMessage = Passed;
        script.FirstCameras = set.Group("Old cameras");
        script.SecondCameras = set.Group("New cameras");
        var hats = new SceneObject("Hats on cameras");
        Cues.Put(hats, cues =>
        {
            foreach (var camera in cameras) cues.On(ReportingCamera.MessageOf(camera.Number)).Wait(SecondsToRead).Do(CallTheNurse);
            foreach (var (number, at, turn, reach, node) in cameras)
            {
                bool isOld = number <= passed.Length;
                var eye = ReportingCamera.Put(set.Site, number, at, turn, reach, blinks: isOld)
                    .Into(isOld ? script.FirstCameras : script.SecondCameras);
                if (isOld) eye.Need<ReportingCamera>().IsOnDuty = () => IsPassing(passed[number - 1]);
                if (node == null) continue;
                var overLens = Vector3.Transform(new(-0.25f, 3, 0.1f), Euler.Of(turn));
                var hat = new SceneObject("Hat", hats) { LocalPosition = new Vector3(at.X, 0, at.Y) + overLens, LocalScale = new(1.5f) };
                hat.Part("Hat", QuestProps.FoldedHat);
                cues.While(journal.Past(node), hat);
                cues.While(!journal.Past(node), eye);
            }
        });
        set.Script<KeepYourEyesOpenQuestHelper>((thoughts, _) =>
        {
            string[] reports = [.. cameras.Select(camera => ReportingCamera.MessageOf(camera.Number))];
            (thoughts.QuestMessage, thoughts.SecondQuestMessage, thoughts.ThirdQuestMessage) = (reports[0], reports[1], reports[2]);
            (thoughts.FourthQuestMessage, thoughts.FifthQuestMessage) = (reports[3], reports[4]);
            (thoughts.SixthQuestMessage, thoughts.SeventhQuestMessage) = (reports[5], reports[6]);
        });
    }

    /// <summary>She runs like those who are late, and is as tough as two of them.</summary>
    public static void Register() => Named.Register(Nurse, Breed.Runner,
        looks: Cast.Runner with { Shirt = Paints.Paper, Trousers = Paints.Paper, Wear = [Clothes.Apron, Clothes.Armband], Tool = null },
        also: static nurse => nurse.Need<EnemyCharacterController>().StartHealth *= 2);

    /// <summary>Where nobody else has heard the alarm, a nurse has read the report.</summary>
    private static void CallTheNurse()
    {
        if (PlayerMainCharacterController.Instance is { HuntingEnemiesCount: 0, Position: var hero } && World.Find<Visitors>() == null)
            Visitors.Come(new(hero.X > 0 ? -NurseFrom : NurseFrom, hero.Z < 0 ? -14 : 10), "Quest_Popup/Nurse", Named.One(Nurse));
    }

    private void Visitor(ObserverQuestHelper script, StageSet set)
    {
        script.QuestMessage = Noticed;
        // He is gone before anybody has spoken to him.
        script.Observer = set.Figure(Shy, Observer, crossing, 0, Bearing.Holding, sends: "GreetsShyObserver").RunsOff(ObserverQuestHelper.Runs, new(12, 9.4f));
        var back = set.Figure(Back, Observer, crossing + new Vector2(-0.8f, -1.8f), 60, Bearing.Holding);
        Cues.Put(set.Root, cues =>
        {
            cues.AtStart.If(journal.At("Good morning")).Show(back);
            cues.On(ObserverQuestHelper.ComesBack).Show(back);
        });
    }
}
