/*
 * Has the hero bandage an assistant, hold off a queue while a clock runs, then fetch notes and
 * report to the doctor. Write lays down the steps, and Experiment supplies what they need: the
 * patient, the companion he becomes, and the clock made by Clock. Cues tie both figures to the
 * state of the journal, so the node names Patch and Timer must match those of the steps.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Dr Powderpill's third assistant has seventy-five seconds, and makes more of them than the doctor of three years.</summary>
internal sealed class Briefly() : QuestStory("Side_RecklessExperiments3")
{
    /// <summary>
    /// Links the Patch step to the figure: Experiment gives him this name, and the step looks him
    /// up by it.
    /// </summary>
    private const string Patient = "Assistant on the mat";
    private const int Seconds = 75;

    private static readonly Vector2 mat = new(-28.4f, -12.6f);

    protected override void Write()
    {
        In(SceneName.Singing_Caves);
        var doctor = Person(TypeCharacter.Scientist, At(-26.4f, -10.4f, turn: 130), name: "Powderpill");
        StartsWith(doctor, level: 15, after: "Main_adv_Island_Alchemy_3");

        // One list serves as both the cost of the repair and the cabinet's contents, so the
        // cabinet holds just what the bandage takes.
        ItemSet[] dressing = [(Resources_Cloth, 2), Resources_Herbs];
        // Inactive objects are searched too, because the cue may have the patient switched off
        // when he is looked up.
        Repair("Patch", Machine("Assistant", At(mat.X, mat.Y), _ => World.FindObject(Patient, inactiveToo: true)), dressing)
            .From(Box("Cabinet", Containers.MedicineCabinet, At(-22.4f, -14, turn: 240), dressing)).With(doctor);
        // The pause and the defence are begun as one group, so the queue has to be held while the
        // seconds run.
        Together(
            () => Pause("Timer", Seconds),
            () => Defend("Queue", At(-15, -9), (Trade.Clerk, 3), (Breed.Runner, 1)));
        var notes = Prop("Clipboard", PropModels.Letter, At(-25.4f, -16, turn: 150), "Verb/Read");
        notes.Vanishes = true;
        Use("Notes", notes);
        Talk("Report", doctor);

        Reward(experience: 300, gold: 5, (Heal_StrongArmTier1, 2), Heal_QuickFootTier1);
        Script<QuestRecklessExperiments3Controller>(Experiment);
    }

    private void Experiment(QuestRecklessExperiments3Controller script, StageSet set)
    {
        script.QuestID = Id;
        (script.CanvasTimer, script.TimerText) = Clock();

        var patient = set.Mute(Patient, TypeCharacter.Assistant, mat, 60, Bearing.Lying);
        patient.Stand(Stock.Bedrolls[0], default, 0);
        patient.NeedsRepair(RepairOptions.Set17, "bandage", Id, uniqueName: "Event");
        patient.Usable<QuestObjectAssistantRecklessExperiments3>("Verb/HelpUp", "NPCs/AssistantNameColor", use => use.IgnoreAuto = true);
        // Unlike the patient, a companion is taken out from under the script's object, so hiding
        // that object wouldn't hide him; the cue below has to.
        var assistant = set.Companion("Assistant no. 3", TypeCharacter.Assistant, mat + Vector2.UnitX, damage: 30);
        var quest = new JournalQuest(Id);
        Cues.Put(set.Root, cues =>
        {
            cues.While(quest.At("Patch"), patient);
            // During Patch neither Timer test holds, so he is hidden. He appears with Timer, stays
            // through Notes and Report since Timer is past, and goes when the quest is no longer
            // active.
            cues.Always(row => row.If(quest.Active & (quest.At("Timer") | quest.Past("Timer"))).Show(assistant));
        });
    }

    private static (SceneObject Canvas, Label Time) Clock()
    {
        var canvas = new SceneObject("Assistant's time").Add<Canvas>(canvas => canvas.Order = -1);
        canvas.Object.Add<GivesWayToWindows>();
        var plate = canvas.Put<Surface>("Plate", plate => { plate.Kind = SurfaceKind.Plate; plate.TakesPointer = false; });
        plate.Area.Place(Side.Top, 0, -150, 190, 72);
        var who = plate.Text("Who", TextStyle.Overline, Palette.Dust, "Event_Popup/RecklessExperiments3/popup_message");
        var time = plate.Text("Time", TextStyle.Count, Palette.AmberLit);
        who.Alignment = time.Alignment = Side.Center;
        who.Area.Fill(top: 10, bottom: 38);
        time.Area.Fill(top: 32, bottom: 8);
        // Returned switched off, together with the label, so that the controller can show the
        // clock and write the time.
        return (canvas.Object.Off(), time);
    }
}
