/*
 * Builds the state machine in which the hero works, searches, sits and reads a plan. Two tables
 * pair clip states with the triggers that enter them, a third joins these with sitting down and
 * reading, and Machine spreads the joined table into its states, triggers and transitions. The
 * tables differ in how a state ends: a swing follows itself until Interacting drops, while a deed
 * has a transition to Idle with no condition.
 */
namespace Tavrel.Content.Gathering;

/// <summary>The part of the hero's state machine in which he works, searches and sits.</summary>
internal static class WorkStates
{
    /// <summary>The state in which he picks something up.</summary>
    public const string PickUp = "Pick up";

    /// <summary>Each follows itself for as long as he goes on.</summary>
    private static readonly (ClipState State, string[] Triggers)[] swings =
    [
        (new("Chop", WorkClips.Chop), ["FellingTrigger", "AxeWreckingTrigger"]),
        (new("Mine", WorkClips.Mine), ["MiningTrigger", "PickAxeWreckingTrigger", "InteriorWreckingTrigger"]),
        (new("Cut", WorkClips.Cut),
            ["CircularSawWreckingTrigger", "FlameCutterWreckingTrigger", "CircularSawWreckingInteriorTrigger", "FlameCutterWreckingInteriorTrigger"]),
        (new("Throw", WorkClips.Throw), ["ThrowTrigger"]),
    ];

    /// <summary>
    /// A new line here is enough to give a state, its triggers and its way back to Idle. Machine
    /// also names Search and the wave in transitions of their own, so that Moving ends them early.
    /// </summary>
    private static readonly (ClipState State, string[] Triggers)[] deeds =
    [
        (new(PickUp, WorkClips.PickUp), ["PickupTrigger"]),
        (new("Activate", WorkClips.Activate), ["ActivateTrigger", "ActivatePult"]),
        (new(WorkClips.Wave.Name, WorkClips.Wave), ["WaveTrigger"]),
        (new("Kneel", WorkClips.Kneel), ["KneelTrigger"]),
        (new("Search", WorkClips.Search) { Tag = PlayerMainCharacterController.SearchingTag, SpeedBy = "InteractionSpeed" }, ["SurveyTrigger"]),
    ];

    /// <summary>
    /// Static fields are set from the top down, so this must stay below the two tables it spreads
    /// and above Machine, which would otherwise find it null.
    /// </summary>
    private static readonly (ClipState State, string[] Triggers)[] all =
        [.. swings, .. deeds, (new("Sit down", WorkClips.SitDown), ["SitTrigger"]), (new("Read plan", WorkClips.ReadPlan), ["BlueprintTrigger"])];

    /// <summary>
    /// The joined table gives eleven states and eighteen triggers, each trigger with a transition
    /// from "*". FellingTrigger gets "&amp; !" and the recovery flag added, because swings.Contains
    /// finds its line; PickupTrigger stands alone. Sit and Get up have no trigger and are reached
    /// by way of Sit down.
    /// </summary>
    public static readonly StateMachine Machine = new()
    {
        States = [.. all.Select(one => one.State), new("Sit", WorkClips.Sit), new("Get up", WorkClips.GetUp)],
        Triggers = [.. all.SelectMany(one => one.Triggers)],
        Transitions =
        [
            .. from one in all from trigger in one.Triggers
               select new Transition("*", one.State.Name, swings.Contains(one) ? $"{trigger} & !{Recovery.Flag}" : trigger,
                   trigger == "SitTrigger" ? 0.3f : 0.08f),
            .. swings.Select(one => new Transition(one.State.Name, "Idle", "!Interacting")),
            .. swings.Select(one => new Transition(one.State.Name, one.State.Name, "end", 0)),
            .. deeds.Select(one => new Transition(one.State.Name, "Idle")),
            new("Search", "Idle", "Moving", 0.05f),
            new(WorkClips.Wave.Name, "Idle", "Moving", 0.1f),
            new("Search", "Crouch", "Sneaking", 0.2f),
            new("Sit down", "Get up", "!Sitting", 0.2f),
            new("Sit down", "Sit"),
            new("Sit", "Get up", "!Sitting", 0.2f),
            new("Get up", "Idle", "Moving", 0.15f),
            new("Get up", "Idle"),
            new("Read plan", "Idle", "!Interacting"),
        ],
    };
}
