/*
 * Takes the hero through the Tower, where he mends a computer and a reactor, speaks into a
 * microphone, destroys the Marshal and leaves. Write lays down the steps, and Tower hands the
 * site's own objects to the StationCentreController. The two are joined by names and messages, so
 * a name changed in one has to be changed in the other. MarshalObjective only points the way,
 * while the end of that step is read from the boss controller.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Computer and reactor are mended so that the Tower can be given a new message. It keeps the old one too.</summary>
internal sealed class BothMessages() : QuestStory(QuestId)
{
    public const string QuestId = "Main_RepairReactor";

    /// <summary>
    /// ReachReactor hides the bubble that Tower makes under the first name. RepairReactor sends the
    /// second, at which Tower's vents begin to smoke.
    /// </summary>
    private const string BridgeBubble = "ThirdTriggerBubble", Boils = "ReactorPoolBoils";

    protected override void Write()
    {
        StartsInStory(order: 470, level: 21, after: "Main_SearchForProtectiveSuit", chapter: "07");

        Go("SecondLocation", TheTower.Id);
        Go("FindComputer", At("Computer"), radius: 3.5f);
        ItemSet[] forComputer = [Resources_RadioValve, Resources_Transistor, (Resources_Wiring, 3)];
        Search("FindItemsForComputer", Box("Spares", Containers.ToolChest, At(-16, 18), forComputer));
        Repair("RepairComputer", Machine("Computer", QuestProps.TowerComputer, At("Computer") with { Turn = 135 }, RepairOptions.Set12,
            Resources_CircuitBoard), forComputer);

        Go("ReachReactor", At("Reactor"), radius: 2).Shows("Bridge", "Ladder").Hides("Obstacle", BridgeBubble);
        ItemSet[] forReactor = [Resources_PressureGauge, (Resources_CopperBar, 3)];
        Search("FindItemsForReactor", Box("Fitter", Containers.SupplyCrate, At(-31, 9), forReactor));
        Repair("RepairReactor", Machine("Valve", QuestProps.ReactorValve, At("Reactor"), RepairOptions.Set15, Resources_PressureGauge), forReactor)
            .ThenSends(Boils);

        // The message sent afterwards is the encounter's ArmedKey, so this step has to come before
        // the one that waits for the Marshal's wreck.
        Use("LocationFirstAgain", Prop("Microphone", QuestProps.Microphone, At(-26, 21), "Verb/Use", seconds: 3).InSight()).Hides("GasTrap")
            .ThenSends(TurretBossEncounter.ArmedKey);
        Step("Marshal", new MarshalObjective(), new TestQuestCondition(_ => TurretBossCharacterController.IsWrecked)).Sends("TowerServiceGate");
        Go("EscapeFromStation", At("Forecourt"), radius: 4);

        Reward(experience: 2300, gold: 15, Weapons_HuntingRifle, (Heal_IodineTablets, 3));
        GoesOnWith("Main_adv_Island_Alchemy_4");
        Script<StationCentreController>(Tower);
        string keptSafe = Term("KeptSafe/1");
        Furnish(TheTower.Id, site => site.Point("Baggage reclaim", new(-19, -31)).Add<LostProperty>(reclaim =>
        {
            // Read anew at each call and not when the site is furnished, so the boss controller
            // has to exist by the time the question is asked.
            reclaim.IsFightOpen = () => TurretBossCharacterController.Instance!.encounterState == TurretBossCharacterController.Encounter.Battle;
            reclaim.Crate = site.Container(Containers.MedicineCabinet, 7, 15.8f, "Crash cabinet").Holding((Heal_FirstAidKit, 1), (Heal_Bandages, 3));
            reclaim.Refill = [(Heal_Bandages, 4)];
            reclaim.Remark = keptSafe;
        }));
    }

    private static SceneObject Bubble(StageSet set, string name, float x, float z)
    {
        // The spot is both the trigger volume and the bubble its own component refers to. It is
        // returned so that the caller can switch it off.
        var bubble = set.Site.Spot(name, new(x, z), 0, room: 0).Volume(radius: 2);
        return bubble.Add<SimpleBubble>(thought => thought.bubble = bubble).Object;
    }

    private static void Tower(StationCentreController script, StageSet set)
    {
        script.FirstQuestID = TheGuide.QuestId;
        script.SecondQuestID = QuestId;

        // These stand there before and after the steps in which they can be used.
        Find("Computer").Part("Computer's cabinet", QuestProps.TowerComputer);
        Find("Reactor").Part("Reactor's valve", QuestProps.ReactorValve);
        set.Site.Decorate(QuestProps.Microphone, new(-26, 21), 180);
        // ShowSmoke is handed over uncalled, so the vents wait for the message.
        set.Root.Upon(Boils, set.Site.Vents(new(-26.6f, 13), new(-19.6f, 13), new(-21, 17), new(-25, 17.4f)).ShowSmoke);
        script.Bridge = Find("Bridge");
        script.Ladder = Find("Ladder");
        script.Obstacle = Find("Obstacle");
        script.GasTrap = Find("GasTrap");
        script.GasTrapSmall = Find("GasTrapSmall");
        script.RadiationTrap = Find("RadiationTrap");
        script.FirstBuble = Bubble(set, "FirstTriggerBubble", -23, -5).Off();
        script.SecondBuble = Bubble(set, "SecondTriggerBubble", -23, 0).Off();
        // Unlike the first two it is left on, as ReachReactor is the step that hides it.
        script.BridgeBuble = Bubble(set, BridgeBubble, -23, 6.4f);
        Bubble(set, "FourthTriggerBubble", 30, -16);

        // A child missing from the Tower's ground stops the set-up with its name, instead of
        // leaving a null in the script.
        SceneObject Find(string name) => set.Site.Ground.Child(name) ?? throw new InvalidOperationException($"The Tower has no {name}.");
    }
}

/// <summary>Wake the Marshal, and destroy it.</summary>
internal sealed record MarshalObjective : Objective
{
    /// <summary>
    /// Null while there is no Marshal, so the objective then has no place to point to.
    /// </summary>
    public override Vector3? Target => TurretBossCharacterController.Instance?.Position;
}
