/*
 * Sets up two scenes from the journal's quest step and then moves them on by messages. Each
 * Describe puts the shared radar row first, then start rows that rebuild the scene for the current
 * step, then rows that answer messages. Row order counts, since a start row whose condition holds
 * and that ends in Stop cuts off the start rows below it. In the smuggler's scene the water and
 * the killing both end with the bag shown and his marker hidden.
 */
using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Quests;

/// <summary>Scenes at Tollside that only the mended radar shows.</summary>
public abstract class RadarScript : QuestScript
{
    /// <summary>The first row of their tables.</summary>
    protected void LeaveUntilTheRadarWorks() => AtStart.If(() => !PlayerPrefsExtend.HasKey(GroundLocationMarkerBehaviour.RadarKey)
        || MiniQuestsController.Instance?.IsActiveEventOnLocation(SceneName.Second_Isle_Behind_the_bridge) == true).Hide(Object).Stop();
}

/// <summary>An ambush that has gone wrong: a letter by the road says whom to free.</summary>
public sealed class SomethingGoneWrongQuestHelper : RadarScript
{
    public const string MESSAGE = "SomethingGoneWrong", PARAMETR0 = "StartQuest", PARAMETR1 = "TookLater", PARAMETR2 = "SavedPrisoner";

    public string baseQuest = "";
    public SceneObject? interestPlace, deadSmuggler1, deadSmuggler2, cars, letterExclamationNote, prisoner, letter;

    protected override void Describe()
    {
        var quest = Journal(baseQuest);
        LeaveUntilTheRadarWorks();
        // While the quest is absent the letter can be seen but not used; the StartQuest message
        // makes it usable.
        AtStart.If(quest.Absent).Show(cars, interestPlace, deadSmuggler1, deadSmuggler2, letter)
            .Hide(letterExclamationNote).Usable(letter, false).Stop();
        AtStart.If(quest.Successful).Hide(Object).Stop();
        // Start rows add up: at "Drivers" this one shows the cars and the two dead, and the last
        // one adds the prisoner.
        AtStart.If(quest.Active).Show(cars, deadSmuggler1, deadSmuggler2);
        AtStart.If(quest.At("ToTakeLetter")).Show(letterExclamationNote, letter).Usable(letter);
        AtStart.If(quest.At("Drivers", "ToSavePrisoner")).Show(prisoner);

        On(MESSAGE, PARAMETR0).Hide(interestPlace).Show(letterExclamationNote, letter).Usable(letter);
        On(MESSAGE, PARAMETR1).Show(prisoner).Hide(letterExclamationNote, letter);
    }
}

/// <summary>A dying smuggler asks for water, or for an end.</summary>
public sealed class LastMinutesQuestHelper : RadarScript
{
    public const string MESSAGE = "LastMinutes", PARAMETR_1 = "SpeakWithSmuggler", PARAMETR_2 = "BringWater", PARAMETR_3 = "ChoiceWater",
        PARAMETR_4 = "ChoiceKill", PARAMETR_5 = "Sat", Blood = "Blood";

    private const float timeLifeBlood = 7, delay = 0.15f, AboveGround = 1.1f;

    public static readonly ItemSet[] Wanted = [ItemName.Food_WaterBottle];

    public string baseQuest = "";
    public SceneObject? smuggler, exclamationNoteSmuggler;

    /// <summary>What he had under his blanket.</summary>
    public SceneObject? bag;
    public List<SceneObject> bloodPoints = [];

    protected override void Describe()
    {
        var quest = Journal(baseQuest);
        LeaveUntilTheRadarWorks();
        AtStart.If(quest.Successful).Hide(Object).Stop();
        // At this step the smuggler's part is over, so Stop keeps the next row from showing him
        // and his marker beside the bag.
        AtStart.If(quest.At("ToFindLoot")).Show(bag).Stop();
        AtStart.Show(smuggler, exclamationNoteSmuggler);

        // Stop ends the handling here, so the message that adds the quest does not also reach the
        // water popup below.
        On(MESSAGE, PARAMETR_1).If(quest.Absent).Add(baseQuest).Stop();
        On(MESSAGE, PARAMETR_1).If(quest.At("ToBringWater")).Do(CreateGiveQuestItemPopup);
        On(MESSAGE, PARAMETR_3).Do(CreateGiveQuestItemPopup);
        On(MESSAGE, PARAMETR_2).Show(bag).Hide(exclamationNoteSmuggler);
        On(MESSAGE, PARAMETR_5).Do(() => Fall(push: 0));
        On(MESSAGE, PARAMETR_4).Show(bag).Hide(exclamationNoteSmuggler).Do(Kill);
    }

    /// <summary>
    /// The popup changes nothing in the scene itself: its callback sends BringWater over the bus,
    /// and the row for that message shows the bag.
    /// </summary>
    private void CreateGiveQuestItemPopup() =>
        GiveQuestItemsPopup.Open(Wanted, () => QuestBus.Send(this, $"{MESSAGE}:{PARAMETR_2}"));

    private void Kill()
    {
        // Checked here as well as in Fall, because without a smuggler the sound and the blood must
        // not start either.
        if (smuggler == null) return;
        Fall(push: 200);
        AudioManager.AudioPlayOneShot(new AudioClipInfo { audioClip = Catalogue.Find<SoundClip>("Audio/Enemies/AGR/Death") });
        StartRoutine(RunningBlood());
    }

    /// <summary>
    /// Shared by two messages: "Sat" lets him drop with no push, the killing with a push of 200.
    /// </summary>
    private void Fall(float push)
    {
        if (smuggler == null) return;
        StageScript.Mute(smuggler);
        smuggler.Get<RagdollDie>()?.EnableRagdoll(push, 0, 0, 0);
        smuggler.Get<NavObstacle>()?.Destroy();
    }

    private IEnumerator<Wait> RunningBlood()
    {
        // Marks appear one by one in list order and each lives 7 seconds: the third comes at about
        // 0.3 seconds and goes at about 7.3. OrNone covers a mark that is already gone by then.
        foreach (var point in bloodPoints)
        {
            var mark = Catalogue.Template(Blood)!.Copy(point.Position + new Vector3(0, AboveGround, 0));
            After(timeLifeBlood, () => mark.OrNone()?.Destroy());
            yield return Wait.Seconds(delay);
        }
    }
}
