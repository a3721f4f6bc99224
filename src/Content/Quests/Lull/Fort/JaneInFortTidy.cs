using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// The AGR has taken Larson to its fort. She has locked her cell from inside, for quiet, and lent out the key. It is all that keeps an engine in the
/// garage from starting, and when that starts, everybody comes.
/// </summary>
internal sealed class JaneInFortTidy() : QuestStory(QuestId)
{
    public const string QuestId = "Main_SalvationOfJaneLarson";

    private const string Cell = "Jane's cell", Prisoner = "Jane in her cell";
    private const string Pulled = "LorryStarts", Unlocked = "JanesCellOpens";

    private static readonly Vector2 cell = new(21, 22), gap = new(-16.4f, -37);

    /// <summary>So far inside the garage that whoever starts it sees it start.</summary>
    private static readonly Vector2 stand = new(26.4f, -10.8f);

    protected override void Write()
    {
        StartsInStory(order: 630, level: 24, after: HelpForOwen.QuestId, chapter: "08");

        Go("Location", SceneName.GRA_Outposts);
        Go("PrisonReached", At("GraPrison"));
        Go("JaneReached", At(cell.X, cell.Y - 2.4f)).Unhunted();
        Go("BarReached", At("GraBar"));
        Kill("ClearBar", At(-22, 17), (Breed.Guard, 2));
        Go("GarageReached", At("GraGarage"), radius: 6);
        Use("GetKey", Prop("Shim", QuestProps.KeyInEngine, At(stand.X, stand.Y), "Verb/Pull", seconds: 1).InSight()).ThenSends(Pulled);

        var engine = Extra(At(stand.X, stand.Y), Engine);
        Defend("Everybody", At("GraBarracksSpawnPoint"), Breed.Guard, (Trade.Storeman, 2)).With(engine);
        Talk("OpenCage", Resident(Prisoner)).Shows(Cell).With(engine).ThenSends(Unlocked);
        var larson = Companion(Person(Larson, At(cell.X, cell.Y - 2.4f)));
        Go("JoinLarson", At(cell.X, cell.Y - 2.4f), radius: 2).Until(SalvationCageController.StartFollow).Hides(Prisoner).With(larson, engine);
        Escort("RescueLarson", larson, At(gap.X, gap.Y)).Until("JaneLarson:Escaped").With(engine);
        Reminders(SalvationOfLarsonQuestHelper.Again);

        Furnish(SceneName.Home, BuddyAtTheCounter);
        Reward(experience: 1500, gold: 10, Weapons_SVD, (Food_RumBottle, 1));
        Script<SalvationOfLarsonQuestHelper>(Prison);
        Script<SalvationCageController>((_, set) =>
        {
            set.Zone(cell - new Vector2(0, 2.4f), radius: 1.6f);
            var open = set.Cage("Jane's open cell", cell, 180, isOpen: true);
            Cues.Put(set.Root, cues => cues.AtStart.If(new JournalQuest(Id).At("JoinLarson", "RescueLarson")).Show(open));
        });
    }

    /// <summary>He has come with the news, and is there when the hero comes home.</summary>
    private static void BuddyAtTheCounter(Site site)
    {
        var buddy = site.Person(BuddyLarson, -4.7f, 2.3f, turn: 20).Chats().Off();
        Cues.Put(new SceneObject("Buddy's news"), cues =>
            cues.AtStart.If(new JournalQuest(HelpForOwen.QuestId).Successful & !new JournalQuest(QuestId).Present).Show(buddy));
    }

    private static void Prison(SalvationOfLarsonQuestHelper script, StageSet set)
    {
        script.QuestMessage = Unlocked;
        script.SecondQuestMessage = Pulled;
        set.Zone(gap, radius: 4);
        script.ussualDoor = set.Site.Placed("Prison cell 2");
        script.eventDoor = set.Cage(Cell, cell, 180);
        set.Prisoner(Prisoner, Larson, cell, 180).Into(script.eventDoor);
        script.Blockers =
            [set.Group("Barriers", (Stock.RoadBarrier, -2.6f, 13, 180), (Stock.RoadBarrier, 8, 1.6f, 90), (Stock.RoadBarrier, 2, -14, 180))];
    }

    /// <summary>The engine rattles, smokes and can be heard on the pier.</summary>
    private static SceneObject Engine(Vector3 place)
    {
        var engine = new SceneObject("Running engine") { LocalPosition = place };
        engine.Sounds("engine", loops: true);
        engine.Emits(ParticleStyle.Smoke, 6, new(0, 1.1f, 0), always: true, push: new(0, 0.6f, 0));
        return engine;
    }
}
