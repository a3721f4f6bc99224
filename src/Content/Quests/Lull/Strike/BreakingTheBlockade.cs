/*
 * Tells a story quest that leads past three posts, into the hospital for the medicine, and back to
 * the cellar with it. Steps and scenery talk through messages: finishing a step sends one, and
 * whatever was set up with that message answers, guards by running off and the parked car by
 * rolling. Posts builds the guards and the handbrake for the BreakingBlockadeQuestHelper, and Roll
 * moves the car through a Rolling component that removes itself at the end.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>
/// Three posts of the AGR lie round Hospital Square. One falls to a queue that moves, one to a parked car, and the third lets people in and nothing
/// out. What comes out is the post.
/// </summary>
internal sealed class BreakingTheBlockade() : QuestStory(QuestId)
{
    public const string QuestId = "Main_adv_BreakingTheBlockade";

    private const string QueueMoves = "QueueMoves", CarRolls = "ParkedCarRolls", Delivered = "MedicineDelivered";
    private const string Clerk = "Guard with the rule book", Tamsin = "Tamsin at the steps";

    private static readonly Vector2 firstPost = new(17, -16), secondPost = new(24, 8), thirdPost = new(-12, 25);

    protected override void Write()
    {
        StartsByScript("Main", level: 28, after: ThreeAltars.QuestId);
        StartsInStory(order: 730, NeverByLevel, chapter: "09");
        Begins(SceneName.Old_Ross_Cave, with: TypeCharacter.OldRoss);

        Go("Location", SceneName.GhostTownHospital);
        Use("First Checkpoint", Prop("Sign", QuestProps.QueueSign, At(11.4f, -17.4f, turn: 150), "Verb/Turn", seconds: 1).InSight())
            .ThenSends(QueueMoves);
        var queue = Extra(At("Post 1"), _ => Procession.Queue(new(4, -22), firstPost + new Vector2(9, 7)));
        Use("Second Checkpoint", Takeable("Chock", QuestProps.Chock, At(28.4f, 2.2f), seconds: 1).InSight()).With(queue)
            .ThenSends(CarRolls);
        Talk("Third Checkpoint", Resident(Clerk));
        Script<BreakingBlockadeQuestHelper>(Posts);

        Go("Location2", SceneName.Hospital);
        // Gives three kits, the number Tamsin asks for at the end; change the two together.
        Use("ItemHospital", Prop("Parcel", QuestProps.GreatParcel, At("Maternity"), "Verb/Stamp", seconds: 2).InSight())
            .Gives((Heal_FirstAidKit, 3));

        In(SceneName.GhostTownHospital);
        Talk("Salute", Resident(Clerk));

        In(SceneName.Old_Ross_Cave);
        Bring("Item", Resident(Tamsin), (Heal_FirstAidKit, 3)).ThenSends(Delivered);
        Furnish(SceneName.Old_Ross_Cave, site =>
        {
            var set = new StageSet(site, new SceneObject("Ross waits", site.Placed(nameof(OldRoss))));
            set.Root.Add<RossItemQuestHelper>(script =>
            {
                script.QuestID = Id;
                script.QuestMessage = Delivered;
                // Carries the name under which Resident(Tamsin) looks for her.
                script.Ross = set.Figure(Tamsin, Medic, new(2.6f, -3.2f), 200);
            });
        });
        Reward(experience: 2100, gold: 10, Heal_Hyperstimulator, (Food_Soup, 3));
    }

    private void Posts(BreakingBlockadeQuestHelper script, StageSet set)
    {
        script.quest = Id;
        script.BlockPosts = set.Group("Block posts");
        Guards("First Checkpoint", firstPost, QueueMoves, new(36, -18));
        Guards("Second Checkpoint", secondPost, CarRolls, new(36, 20));
        // He has no RunsOff, since the hero talks to him at the third post and again on the way
        // back.
        set.Figure(Clerk, AGRFighter2, thirdPost, 160, Bearing.Holding).Into(script.BlockPosts);
        // The car is looked up when the message comes, not when the set is built.
        new SceneObject("Handbrake", script.BlockPosts).Upon(CarRolls, () => Roll(World.FindObject("Parked car 2")));

        void Guards(string step, Vector2 post, string message, Vector2 to)
        {
            foreach (float side in (float[])[-0.9f, 0.9f])
            {
                // One guard on each side of the post, slightly askew: for (17, -16) they stand at
                // (16.1, -16.36) and (17.9, -15.64).
                var guard = set.Mute("Guard", AGRFighter, post + new Vector2(side, side * 0.4f), 230, Bearing.Crossed).RunsOff(message, to);
                // Whoever enters once the step is past finds the guard gone, since the message
                // that makes him run was sent before.
                Cues.Put(guard.Into(script.BlockPosts), cues => cues.AtStart.If(new JournalQuest(Id).Past(step)).Hide(guard));
            }
        }
    }

    /// <summary>Nobody has checked it for three years.</summary>
    private static void Roll(SceneObject? car)
    {
        if (car == null) return;
        const float Seconds = 2.4f;
        // Stops 1 short of the second post on both axes, at (23, 7), and keeps the car's own
        // height.
        var (from, to) = (car.Position, new Vector3(secondPost.X - 1, car.Position.Y, secondPost.Y - 1));
        var began = GameTime.Now;
        car.Add<Rolling>(rolling => rolling.Moves = () =>
        {
            float share = Math.Clamp((float)(GameTime.Now - began) / Seconds, 0, 1);
            // Squaring makes the car gather speed: after 1.2 of 2.4 seconds share is 0.5 and it
            // has gone a quarter of the way.
            car.Position = Vector3.Lerp(from, to, share * share);
            // Sounds once, since the false returned next makes Rolling destroy itself.
            if (share >= 1) Acting.Sound("rock-breaks");
            return share < 1;
        });
    }

    private sealed class Rolling : Component
    {
        /// <summary>
        /// Must be set as the component is added, for Frame calls it without a check.
        /// </summary>
        public Func<bool> Moves = null!;

        protected override void Frame()
        {
            if (!Moves()) Destroy();
        }
    }
}
