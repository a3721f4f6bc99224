/*
 * Runs the rescue of three buried people and the altar that follows. Describe first lays down,
 * through CheckPits, how a place looks for the stage at which it is entered, then adds the rows
 * that answer messages while the hero is there. The first and third person go from found, through
 * a wave and digging, to being given an item; the second gets up as soon as he is dug up. Each
 * rescue ends with a message that the person has escaped.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Characters;
using Tavrel.Game.Interaction;

namespace Tavrel.Game.Quests;

/// <summary>
/// Three people have been buried alive, each in a place of his own, and in a fourth stands the altar of those who did it. The one script serves
/// all four: what a place doesn't have stays unset.
/// </summary>
public sealed class PickAxeOfFreedomQuestHelper : StageScript
{
    public const string MESSAGE = "PickAxeOfFreedom";
    /// <summary>
    /// The text is the parameter that Hear waits for and, where CheckPits passes it, also the name
    /// of a quest stage, so a changed value must match both.
    /// </summary>
    public const string PARAMETR_1_FIRSTNPC = "FoundFirstPit", PARAMETR_2_FIRSTNPC = "DigUpFirstPit", PARAMETR_3_FIRSTNPC = "HealFirstMan",
        PARAMETR_4_FIRSTNPC = "InteractingWithFirstMan", PARAMETR_5_FIRSTNPC = "FirstWaveEnd";
    /// <summary>
    /// Two steps suffice here: this heap is never locked and this person needs no item.
    /// </summary>
    public const string PARAMETR_1_SECONDNPC = "FoundSecondPit", PARAMETR_2_SECONDNPC = "DigUpSecondPit";
    public const string PARAMETR_1_THIRDNPC = "FoundThirdPit", PARAMETR_2_THIRDNPC = "DigUpThirdPit", PARAMETR_3_THIRDNPC = "HealThirdMan",
        PARAMETR_4_THIRDNPC = "InteractingWithThirdMan", PARAMETR_5_THIRDNPC = "SecondWaveEnd";

    /// <summary>
    /// Both count from the start of the StandUp clip.
    /// </summary>
    private const float SecondsToComeRound = 9, SecondsToStandUp = 2.5f;

    public static readonly ItemSet FirstNeeds = ItemName.Heal_FirstAidKit, ThirdNeeds = ItemName.Food_WaterBottle;

    public SceneObject? Altar;
    public SceneObject? pitFirst, earthAbovePitFirst, FirstInteraction, FirstNpc;
    public SceneObject? pitSecond, earthAbovePitSecond, SecondNpc;
    public SceneObject? pitThird, earthAbovePitThird, ThirdInteraction, ThirdNpc;

    /// <summary>Where the person runs to who has just been dug up.</summary>
    public SceneObject? wayOut;

    protected override void Describe()
    {
        LeaveUnlessRunning();
        CheckPits();

        Hear(PARAMETR_1_FIRSTNPC).Show(FirstNpc);
        // CheckPits locks this heap at the start; the end of the wave unlocks it.
        Hear(PARAMETR_5_FIRSTNPC).Usable(earthAbovePitFirst);
        Hear(PARAMETR_2_FIRSTNPC).Show(FirstInteraction);
        // The popup gets the healing message as its callback, so the next row runs only once that
        // message is sent.
        Hear(PARAMETR_4_FIRSTNPC).Do(() => GiveQuestItemsPopup.Open([FirstNeeds], () => SendQuestMessage(PARAMETR_3_FIRSTNPC)));
        // Escape isn't used for the first man: he sets out after the full 9 seconds instead of
        // 2.5, and this row doesn't hide him afterwards.
        Hear(PARAMETR_3_FIRSTNPC).Hide(FirstInteraction).Play("StandUp", FirstNpc).Wait(SecondsToComeRound).Do(() => SetOut(FirstNpc))
            .Wait(0.5f).Send(MESSAGE + ":FirstNpcEscaped");

        Hear(PARAMETR_1_SECONDNPC).Show(SecondNpc);
        Escape(Hear(PARAMETR_2_SECONDNPC), SecondNpc).Send(MESSAGE + ":SecondNpcEscaped");

        Hear(PARAMETR_1_THIRDNPC).Show(ThirdNpc);
        Hear(PARAMETR_5_THIRDNPC).Usable(earthAbovePitThird);
        Hear(PARAMETR_2_THIRDNPC).Show(ThirdInteraction);
        Hear(PARAMETR_4_THIRDNPC).Do(() => GiveQuestItemsPopup.Open([ThirdNeeds], () => SendQuestMessage(PARAMETR_3_THIRDNPC)));
        // The interaction is hidden before Escape adds its steps, so it is gone when the clip
        // starts.
        Escape(Hear(PARAMETR_3_THIRDNPC).Hide(ThirdInteraction), ThirdNpc).Send(MESSAGE + ":ThirdNpcEscaped");
    }

    /// <summary>
    /// For stages entered after the digging, when the heap has to be put into its dug state without
    /// the hero's work.
    /// </summary>
    private static void Uncover(SceneObject? earth) => earth.OrNone()?.Need<ExcavationPitOnDuringInteraction>().ChangedState(1, 0);

    /// <summary>Puts the place as the journal says. Heaps with company can only be dug once it has been seen off.</summary>
    private void CheckPits()
    {
        StartingAt("LocationFirst", PARAMETR_1_FIRSTNPC, "FirstWave", PARAMETR_2_FIRSTNPC).Show(pitFirst, earthAbovePitFirst, FirstNpc)
            .Usable(earthAbovePitFirst, false);
        StartingAt(PARAMETR_3_FIRSTNPC).Show(pitFirst, FirstNpc, FirstInteraction).Do(() => Uncover(earthAbovePitFirst));
        // Entered between digging and dialogue, the place shows only the empty pit, as the man
        // isn't brought back.
        Conclude(PARAMETR_3_FIRSTNPC, "FirstDialogue").Show(pitFirst);

        StartingAt("LocationSecond", PARAMETR_1_SECONDNPC, PARAMETR_2_SECONDNPC).Show(pitSecond, earthAbovePitSecond, SecondNpc);
        Conclude(PARAMETR_2_SECONDNPC, "SecondDialogue").Show(pitSecond);
        StartingAt("KillNpc").Show(pitSecond);

        StartingAt("LocationThird", "FindThirdPit", "SecondWave").Show(pitThird, earthAbovePitThird, ThirdNpc).Usable(earthAbovePitThird, false);
        // Kept apart from the row above so that the heap isn't locked, since only another
        // SecondWaveEnd would unlock it here.
        StartingAt(PARAMETR_2_THIRDNPC).Show(pitThird, earthAbovePitThird, ThirdNpc);
        StartingAt("GiveThirdWater").Show(pitThird, ThirdNpc, ThirdInteraction).Do(() => Uncover(earthAbovePitThird));

        StartingAt("Locationfourth").Show(Altar);
        StartingAt("FindHouse", "KillEnemyFirst", "KillEnemySecond").SetNode(QuestID, "FourthExit", QuestNodeState.Active).Show(Altar);
    }

    /// <summary>If somebody had been dug up when the game was left, the quest doesn't wait for him.</summary>
    private QuestScriptRow Conclude(string dugUp, string dialogue) =>
        AtStart.If(Staged.Past(dugUp) & !Staged.Past(dialogue)).SetNode(QuestID, dialogue, QuestNodeState.True);

    private QuestScriptRow Hear(string parameter) => On(MESSAGE, parameter);

    private void SendQuestMessage(string parameter) => QuestBus.Send(this, $"{MESSAGE}:{parameter}");

    /// <summary>
    /// Adds the getaway to a row: he runs after 2.5 seconds and is hidden 6.5 seconds later, 9 in
    /// all. What the caller chains on, such as the escape message, comes after that.
    /// </summary>
    private QuestScriptRow Escape(QuestScriptRow row, SceneObject? man) => row.Play("StandUp", man).Wait(SecondsToStandUp).Do(() => SetOut(man))
        .Wait(SecondsToComeRound - SecondsToStandUp).Hide(man);

    /// <summary>
    /// Without a movement controller or a way out he stays where he is, but the row goes on, so the
    /// quest still gets its message.
    /// </summary>
    private void SetOut(SceneObject? man)
    {
        if (man.OrNone()?.Get<NpcMovementController>() is not { } legs || wayOut == null) return;
        legs.Enabled = true;
        legs.RunToPoint(wayOut);
    }
}
