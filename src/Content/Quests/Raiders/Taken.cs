/*
 * Stages a trap in two scenes: the hero forces a lock in the jungle, then has to break out of the
 * prison. Forcing the lock sends the Opened message, which both CageQuestController and
 * CaptiveQuestMessage are given to work with. The cage is built twice, shut and open, and both
 * stand below one parent. Baited polls the journal and shows that parent only during the steps
 * OpenCage and Escape, so those node names must match in the steps and in the scripts.
 */
namespace Tavrel.Content.Quests;

/// <summary>A man in a cage calls for help. He is bait, and whoever lets him out wakes in the Ice House.</summary>
internal sealed class Taken() : QuestStory(CaptiveQuestContoller.QuestID)
{
    private const string Cage = "Bait cage", Opened = "OptionalCaptiveCageOpened";

    private static readonly Vector2 spot = new(-35, 14);

    protected override void Write()
    {
        StartsByScript("Side", level: 6);
        Go("Location", SceneName.LevelJungleEasy);
        var bait = Person(TypeCharacter.CaptiveNPC, At(spot.X, spot.Y, turn: 135));
        // The lock lies 1.3 east and 1.3 south of the cage's middle, about 1.84 metres out in the
        // direction of 135 degrees, which is where the door faces.
        Use("OpenCage", Prop("Lock", QuestProps.Padlock, At(spot.X + 1.3f, spot.Y - 1.3f, turn: 135), "Verb/Force", seconds: 1.5f))
            .With(bait).ThenSends(Opened);
        // Nothing to do here but be carried off: the step is done as soon as the current scene is
        // the prison.
        Step("Escape", new Objective.Wait(), new TestQuestCondition(_ => new Spot(SceneName.Prison).IsHere));
        In(SceneName.Prison);
        Step("Escape2", new Objective.BreakOut(), On("Escaped:FromPrison"));
        Reward(experience: 400, gold: 5);

        Furnish(SceneName.LevelJungleEasy, site =>
        {
            // The scripts sit on this outer object and the cages below it, so Baited can switch
            // the cages off without switching off itself.
            var scripts = new SceneObject(Cage);
            var cages = new SceneObject("Cages", scripts);
            SceneObject shut = site.Bars(spot, 135, "Shut").Cage.Off(), open = site.Bars(spot, 135, "Open").Cage.Off();
            shut.SetParent(cages);
            open.SetParent(cages);
            open.Child("Door")!.LocalAngles = new(0, QuestFixtures.OpenCageDoor, 0);
            // Being a child of the open cage, the guard can't be seen before that cage is shown.
            // His place is relative to it: 3.4 along its z axis, turned 185 degrees, so roughly
            // back towards it.
            Npc.Person(TypeCharacter.AGRFighter2, new(0.3f, 0, 3.4f), turn: 185, Bearing.Holding).SetParent(open, keepPlace: false);
            scripts.Add<Baited>(baited => { baited.cages = cages; baited.shut = shut; });
            scripts.Add<CageQuestController>(cage =>
            {
                cage.QuestMessage = Opened;
                cage.QuestID = Id;
                cage.Node = "OpenCage";
                cage.SecondCage = shut;
                cage.ThirdCage = open;
            });
            scripts.Add<CaptiveQuestMessage>(captive => captive.QuestMessage = Opened);
            scripts.Add<KidnappersBlow>(blow => blow.Node = "Escape");
        });
    }

    /// <summary>The cage, and the guard who steps out behind the hero, are only there while the quest waits for them.</summary>
    private sealed class Baited : Component
    {
        public SceneObject cages = null!, shut = null!;

        protected override void Started() => StartRoutine(Follow());

        /// <summary>In real time, since a conversation stops the game's.</summary>
        private IEnumerator<Wait> Follow()
        {
            while (true)
            {
                cages.SetActive(IsAt("OpenCage") || IsAt("Escape"));
                // Left alone during Escape; repeating it there would bring the shut cage back
                // after the cage script has changed it.
                if (IsAt("OpenCage")) shut.SetActive(true);
                yield return Wait.RealSeconds(0.25f);
            }
        }

        /// <summary>
        /// A missing journal, quest or node counts as not active, so the cages stay hidden.
        /// </summary>
        private static bool IsAt(string node) =>
            QuestJournal.Instance?.FindQuest(CaptiveQuestContoller.QuestID)?.GetNode(node)?.State == QuestNodeState.Active;
    }
}

internal static partial class QuestProps
{
    /// <summary>A lock that is only hooked in.</summary>
    public static readonly Model Padlock = new(() => new MeshKit().Paint(Paints.Brass).Box(new(0, 1, -0.6f), new(0.26f, 0.24f, 0.1f), 0.03f)
        .Paint(Paints.Steel).Tube(new(0, 1.1f, -0.6f), new(0, 1.3f, -0.72f), 0.035f, 0.035f), loose: true);
}
