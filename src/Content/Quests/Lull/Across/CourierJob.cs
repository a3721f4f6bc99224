/*
 * Leads the hero from a ringing phone to smugglers at a barrier, then to a wounded courier, whom
 * he bandages and escorts to that barrier. Write lists the steps first and then the stage, where
 * Script builds the figures, the zone and the traps. Both halves meet through constants such as
 * Waiting, Wounded and Bandaged, so a change has to reach both.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Smugglers wait for a courier with the ransom for one of theirs. Nobody else was free to bring it, so he carries his own.</summary>
internal sealed class CourierJob() : QuestStory("Side_CourierJob")
{
    private const string Waiting = "Smugglers at the barrier", Wounded = "Wounded courier", Bandaged = "CourierIsBandaged";

    /// <summary>
    /// The barrier is the escort's end, the middle of the zone and the origin of both smugglers, so
    /// they move with it: Waiting stands at (30.4, 8.6).
    /// </summary>
    private static readonly Vector2 barrier = new(29, 8), house = new(9, -22);

    /// <summary>What the courier has laid out on the guards' way to him.</summary>
    private static readonly Vector2[] tips = [new(4.4f, -27.6f), new(5.6f, -25.4f)];

    protected override void Write()
    {
        In(SceneName.Second_Isle_Behind_the_bridge);
        StartsWith(Prop("Phone", QuestProps.RingingPhone, At(-5, -11, turn: 160), "Verb/PickUp"), level: 24, after: BadSignal.QuestId);

        Go("Location", SceneName.AbandonedMinersVillage);
        Talk("FindFirstSmugglers", Resident(Waiting));
        Go("FindSecondHouse", At(house.X, house.Y), radius: 5).Shows(Wounded);
        Defend("FindSecondScmugglers", At(2, -30), (Breed.Guard, 2));
        Bring("Heal", Resident(Wounded), Heal_FirstAidKit)
            .From(Box("Kit", Containers.MedicineCabinet, At(10.4f, -17, turn: 200), Heal_FirstAidKit));
        Watch("GetUp", Bandaged, CourierJobController.GotUp);
        // The courier who walks is another figure than the wounded one, at the same house, so
        // Wounded is hidden here or there would be two of him.
        Escort("Lead", Companion(Person(Courier, At(house.X, house.Y))), At(barrier.X, barrier.Y))
            .Until(CourierJobController.Escaped).Hides(Wounded).ThenGoes();

        Reward(experience: 1300, gold: 15, (Food_RumBottle, 2));
        string waitingStill = Term("Ducked");
        Script<CourierJobController>((script, set) =>
        {
            script.QuestMessage = Bandaged;
            set.Zone(barrier, radius: 5);
            script.Smugglers = set.Group("Smugglers");
            set.Figure(Waiting, Smuggler, barrier + new Vector2(1.4f, 0.6f), 250).Into(script.Smugglers).Need<TakesCover>().Remark = waitingStill;
            set.Mute("Second at the barrier", SmuglerSecond, barrier + new Vector2(2.4f, -1.2f), 280).Into(script.Smugglers);
            // These names repeat the steps from FindSecondHouse on, so that the smugglers are
            // shown when the scene starts amid the quest. A renamed step has to be renamed here
            // too.
            Cues.Put(set.Root, cues => cues.AtStart
                .If(new JournalQuest(Id).At("FindSecondHouse", "FindSecondScmugglers", "Heal", "GetUp", "Lead")).Show(script.Smugglers));
            script.SmugglerWounded = set.Figure(Wounded, Courier, house, 140, Bearing.Hurt);
            foreach (var spot in tips) LayOut(set, spot);
        });
    }

    private static void LayOut(StageSet set, Vector2 spot)
    {
        var tip = set.Site.Jaws(spot);
        tip.DamagePlayer = false; // the hero has to pass there too
        tip.Object.Into(set.Root);
    }
}
