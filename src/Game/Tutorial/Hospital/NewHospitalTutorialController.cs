/*
 * Opens a new game with the waking scene, then turns quest messages into thought bubbles, progress
 * reports and further messages. Describe declares these reactions, and its start rules tell a
 * finished hospital, a quest under way and a quest not yet given apart. Wake plays the cutscene
 * and places the hero when it ends. The smaller components work on their own: one shows the use
 * hint, one enables Rick and one dresses the hero.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Backend;
using Tavrel.Game.Characters;
using Tavrel.Game.Core;
using Tavrel.Game.Hero;
using Tavrel.Game.Interface;
using Tavrel.Game.Items;
using Tavrel.Game.Locations;
using Tavrel.Game.Quests;

namespace Tavrel.Game.Tutorial;

/// <summary>The opening of a new game, and what the hero thinks on his way out of the hospital.</summary>
public sealed class NewHospitalTutorialController : QuestScript, ILesson
{
    private const string Bubble = "Quest_Popup/Main/NextNewHospitalTutorial/";
    /// <summary>
    /// Counted from the end of the cutscene, when the first bubble is added.
    /// </summary>
    private const float SecondsToSecondBubble = 2.7f;

    public string QuestMessage = "", SecondQuestMessage = "", MacheteShouldBeFoundMessage = "", BandagesMessage = "", MacheteBoxMessage = "",
        KadavrMessage = "", ExitMessage = "", ExitFromSecondRoom = "", RightWay = "", SecondFloor = "", DisabledKadavrMessage = "",
        MetRickMessage = "", ExitLocationMessage = "", ToNodeExitMessage = "", QuestID = "";

    /// <summary>Heard, and not answered.</summary>
    public string SpawnAgrMessage = "", WrongWayBeginning = "", WrongWayFinish = "";

    public SceneObject? PlayerNewSpawnPositionFirst, PlayerNewSpawnPosition, PlayerNewSpawnLookAt, PointLight, NodeExit;
    public CutScene WakingUpTimeline = null!;

    public void ItemUsed(ItemName item)
    {
        // Passes the use of bandages on as a quest message, so that quests can wait for it.
        if (item == ItemName.Heal_Bandages) QuestBus.Send(this, "TutorialBandages:Used");
    }

    protected override void Describe()
    {
        // The flag defaults to true, so a game that has never stored it counts as unfinished. The
        // lesson is begun ahead of the condition, whatever the flag says.
        AtStart.Do(() => Lessons.Begin(this)).If(() => !PlayerPrefsX.GetBool("FlagTutorialHospital", true)).Stop();
        // Wake switches this light on only when the cutscene ends. A game resumed with the quest
        // active does not pass through Wake, so the light is shown here.
        AtStart.If(Journal(QuestID).Active).Show(PointLight).Stop();
        AtStart.If(Journal(QuestID).Absent).Do(Report("start", 1)).Add(QuestID).Do(Wake);

        On(QuestMessage).Say(Bubble + "bubble_03").Do(Report("startFirstFight", 2));
        On(SecondQuestMessage).Say(Bubble + "bubble_04").Do(Report("bandagesChest", 3));
        // The report numbers follow the course of the lesson and not the order of these lines:
        // machete is 5, bandagesUsed below it is 4.
        On(MacheteShouldBeFoundMessage).Do(Report("machete", 5)).Wait(0.5f).Say(Bubble + "bubble_06");
        On(BandagesMessage).Do(Report("bandagesUsed", 4)).Say(Bubble + "bubble_05");
        On(MacheteBoxMessage).Say(Bubble + "bubble_07");
        On(KadavrMessage).Say(Bubble + "bubble_08").Do(Report("firstKadavr", 6)).Wait(3.2f).Say(Bubble + "bubble_09");
        On(DisabledKadavrMessage).Say(Bubble + "bubble_11");
        On(ExitMessage).Do(Report("exitFromMorgue", 7));
        On(SecondFloor).Wait(2).Say("Quest_Popup/Main/NewHospitalTutorial/bubble_10_01");
        On(MetRickMessage).Do(Report("metRick", 8)).Wait(1).Send("RickStartRunning");
        On(ExitLocationMessage).Do(Report("finish", 9)); // the flags of the end are stored by HospitalDischarge
        On(ExitFromSecondRoom).Say(Bubble + "out_0");
        On(RightWay).Send("GotToChestArrow");
        On(ToNodeExitMessage).Show(NodeExit);
        foreach (string message in (string[])[SpawnAgrMessage, WrongWayBeginning, WrongWayFinish]) On(message);
    }

    /// <summary>
    /// Returns an action and reports nothing yet, because Describe runs before the events it
    /// describes. Report("machete", 5) later logs HospitalTutorial_machete and sends that name with
    /// the text 5. Without an analytics instance only the log line is written.
    /// </summary>
    private static Action Report(string state, int id) => () =>
    {
        Log.Detail("HospitalTutorial_" + state);
        GameAnaliticsManager.Instance?.Tutorial("HospitalTutorial_" + state, $"{id}");
    };

    private void Wake()
    {
        HeroSpawn.MoveTo(PlayerNewSpawnPositionFirst);
        // Subscribed before the timeline's object is switched on below, so that its end cannot be
        // missed. The hero is moved twice: to the first position for the scene, and to the second,
        // with a point to look at, when it is over.
        WakingUpTimeline.Ended += () =>
        {
            HeroSpawn.MoveTo(PlayerNewSpawnPosition, PlayerNewSpawnLookAt);
            PointLight?.SetActive(true);
            Status.Instance?.AddQuestMessage(Bubble + "bubble_01");
            After(SecondsToSecondBubble, () => Status.Instance?.AddQuestMessage(Bubble + "bubble_02"));
        };
        WakingUpTimeline.Object.SetActive(true);
    }
}

/// <summary>Points at the use key for two seconds, the first time that the hero comes near.</summary>
public sealed class InteractionHospital : QuestScript
{
    public SceneObject? InteractionHint;

    protected override void Describe() => OnHeroEnter.Show(InteractionHint).Wait(2).Hide(InteractionHint);

    protected override void VolumeLeft(Collider other)
    {
        // Only what carries the Traveller tag ends the hint; other colliders may leave without
        // using it up.
        if (other.Object.Tag != Traveller.Tag) return;
        InteractionHint.OrNone()?.SetActive(false);
        // With the object gone the hint cannot come up on a second visit. Leaving within the two
        // seconds hides it at once, by the line above.
        Object.Destroy();
    }
}

/// <summary>Rick obeys quests from three seconds after the start.</summary>
public sealed class RickActivator : Component
{
    public void ActivateRick() => Object.Need<Quest_NpcController>().Enabled = true;

    protected override void Started() => After(3, ActivateRick);
}

/// <summary>Dresses the hero once, in things that have been worn before.</summary>
public sealed class StartingClothes : Component
{
    private const string GivenKey = "flagClothesStart";

    public bool flagWear;
    public ItemName[] idCloths = [];
    public int minDurability = 10, maxDurability = 20;

    protected override void Frame()
    {
        // Tries again each frame until the inventory has loaded, as pieces can only be added to it
        // then. Without flagWear there is nothing to wait for.
        if (flagWear && !InventoryManager.wasInventoryLoaded) return;
        Enabled = false;
        // HospitalDischarge sets this key back to false when the hero leaves the location, so a
        // component with flagWear that starts after that dresses him again.
        if (!flagWear || PlayerPrefsX.GetBool(GivenKey)) return;
        foreach (var item in idCloths)
        {
            var piece = ItemPieces.Restore((int)item, 1, Chance.Range(minDurability, maxDurability), 0, null);
            // A piece is put on only if the inventory has accepted it.
            if (InventoryManager.AddItem(piece)) BoxUI.PutOn(piece);
        }
        PlayerPrefsX.SetBool(GivenKey, true);
    }
}
