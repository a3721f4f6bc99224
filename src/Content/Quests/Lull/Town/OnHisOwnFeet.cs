/*
 * Leads the sign-painter from his cage to the hospital and there lets him correct the sign at the
 * lift. Write lists the steps, and its Script block puts up the prisoner with a shut and an open
 * cage. Bringing the key sends Unlocked, which the helper holding both cages is given. Lift is no
 * step but is handed to Furnish for the hospital; it asks the journal how far the quest is, and
 * shows the painter and his sign accordingly.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// The sign-painter has come about his head. He walks past fourteen ambulances and into the General on his own feet, and there finds a sign that
/// has been wrong for three years.
/// </summary>
internal sealed class OnHisOwnFeet() : QuestStory("Side_RedIsForDanger_2")
{
    private const string Caged = "Sign-painter in the cage", Painting = "Sign-painter at the lift";
    private const string Unlocked = "SignPainterIsLetOut", Corrected = "LiftIsCorrected";
    private const float CageTurn = 230;

    private static readonly Vector2 cage = new(27.4f, -13.6f), lift = new(2.6f, 20.4f);

    private static readonly StateMachine brushwork = new()
    {
        States =
        [
            new("Paints", new()
            {
                Name = "painting", Seconds = 2.4f, Loops = true,
                Motion = (share, pose) =>
                {
                    // One whole sine a loop, 0 at both ends, so that the motion repeats without a
                    // jump.
                    float stroke = MathF.Sin(share * MathF.Tau);
                    // Has to come first, since the bends below are added to the pose that is
                    // already there.
                    Postures.Idle.Sample(0, pose);
                    pose[Bone.ArmR] += new Bend(112 + 16 * stroke, 8);
                    // Runs against the arm: at a quarter of the loop the arm is at its highest, 26
                    // + 102 = 128, and the elbow at its straightest, 26 - 18 = 8.
                    pose[Bone.ElbowR] += new Bend(26 - 18 * stroke);
                    pose[Bone.Head] += new Bend(-14, 0, 6 * stroke);
                },
            }),
        ],
    };

    protected override void Write()
    {
        In(SceneName.Flooded_Village);
        StartsWith(Prop("Sign", QuestProps.ThisWay, At(2.2f, -36.6f, turn: 170), "Verb/Read"), level: 28, after: "Side_RedIsForDanger");

        Go("Location", SceneName.GhostTownHospital);
        var arrows = Scenery(QuestProps.RedArrow, At(8.4f, -29, turn: 75), At(13.4f, -26.6f, turn: 60), At(18.4f, -23, turn: 60),
            At(23.4f, -18.4f, turn: 40));
        var prisoner = Resident(Caged);
        Talk("Find", prisoner).With(arrows);
        Search("Key", Box("Tin", Containers.ToolChest, At(19.6f, -20.4f, turn: 220), Resources_CageKey).LooksLike(ContainerShapes.Strongbox));
        Bring("Hooospital", prisoner, Resources_CageKey).ThenSends(Unlocked);
        // Taken from the cage's own place and turn, so that the companion still starts at the door
        // if the cage is moved.
        var outside = StageSet.DoorOf(cage, CageTurn);
        var painter = Companion(Person(SignPainter, At(outside.X, outside.Y, turn: CageTurn)));
        Escort("Lead Hospital", painter, At("EnterToHospital")).Until("Survivor:Escaped");
        Script<RedIsforDangerQuestHelper>((script, set) =>
        {
            script.QuestMessage = Unlocked;
            // Both cages get the same place and turn, or the door would seem to jump when one
            // takes the other's place.
            script.eventDoor = set.Cage("Shut cage", cage, CageTurn);
            script.ussualDoor = set.Cage("Open cage", cage, CageTurn, isOpen: true);
            script.Survivor = set.Prisoner(Caged, SignPainter, cage, CageTurn);
            set.Zone(new(10, 24.6f), radius: 5);
        });
        Reminder("LocationAgain", QuestNodeState.Active);

        Go("Survivor", SceneName.Hospital);
        Bring("Lift", Resident(Painting), Resources_Paint).From(Box("Store", Containers.ToolChest, At(-5, 19.4f, turn: 90), Resources_Paint))
            .ThenSends(Corrected);
        Reward(experience: 1350, gold: 10, (Resources_Paint, 3), Heal_Hyperstimulator);
        Furnish(SceneName.Hospital, Lift);
    }

    /// <summary>The sign painter is at work as long as his quest is. What he has written stays.</summary>
    private void Lift(Site site)
    {
        var set = new StageSet(site, new SceneObject("Lift, corrected"));
        var journal = new JournalQuest(Id);
        var steps = set.Group("Painter's steps", (QuestProps.StepStool, lift.X + 0.9f, lift.Y + 0.5f, 10));
        var hands = steps.Add<Animator>(animator => animator.Controller = brushwork);
        var painter = set.Figure(Painting, SignPainter, lift, turn: 20).Into(steps);
        // His own animator is off because his pose comes from hands, which sits on the steps and
        // plays brushwork.
        painter.Need<Animator>().Enabled = false;
        painter.Need<Creature>().PosedBy = hands;
        // The Lift step sends this message when the paint has been brought.
        painter.Add<UssualMovingAnimatorController>(script => script.QuestMessage = Corrected);
        var sign = set.Group("Correction", (QuestProps.OneDay, lift.X + 0.7f, lift.Y + 1.1f, 180));
        Cues.Put(set.Root, cues =>
        {
            // He is a child of the steps and comes and goes with them. The sign is a group of its
            // own, so it stays whenever Lift is past, whether they are shown or not.
            cues.While(journal.At("Survivor", "Lift") | journal.Successful, steps);
            cues.While(journal.Past("Lift"), sign);
        });
    }
}
