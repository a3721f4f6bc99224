/*
 * Lays out a quest in two places as a row of steps, from the talk with the spokesman by way of
 * three notebooks and a burning to the bow and the reward. The Script blocks between the steps put
 * up the figures and helpers that these steps need. Step and figure find each other by constants
 * such as Spokesman, Missing and Pyre, so each has to be the same on both sides. Using the pyre
 * runs OnThePyre, which films the body made in the same block and destroys it when the film ends.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>One of the twenty has stayed behind in Shift End. His notebooks lie open on stones, and he had helped.</summary>
internal sealed class WhoObservesTheObservers() : QuestStory(QuestId)
{
    public const string QuestId = "Main_adv_WhoObservesTheObservers";

    private const string Spokesman = "Observer who may not ask", Missing = "Missing Observer", Pyre = "Pyre in Shift End", Burning = "Burn Body", Thanked = "ObserversHaveBowed";

    private const float AcrossTheView = 45;

    /// <summary>
    /// Other things are placed from these two: the notebook comes to (-30, -6.4) and the tea to
    /// (-26, -7.2), so whoever moves a spot moves what lies beside it.
    /// </summary>
    private static readonly Vector2 body = new(-31.4f, -5), pyre = new(-28.6f, -6.8f);

    protected override void Write()
    {
        StartsByScript("Main", level: 26, after: StillOnStrike.QuestId);
        StartsInStory(order: 710, NeverByLevel, chapter: "09");
        Begins(SceneName.Old_Ross_Cave, with: TypeCharacter.OldRoss);

        In(SceneName.Second_Isle_Behind_the_bridge);
        var spokesman = Resident(Spokesman);
        // This talk ends with :1 and the one on return with :2, so that the first can't settle the
        // second, though both are with the same man.
        Talk("First Location1", spokesman).Until("ObsQuests:ReturnToObs:1");
        Script<WhoObservesTheObserversQuestHelper>((script, set) =>
        {
            script.QuestID = script.quest_0 = Id;
            script.Observers = set.Figure(Spokesman, Observer, new(-6.4f, 3.4f), 170, Bearing.Holding, "ObsQuests:SpeakWithObs").MakesSmallTalk();
        });

        Go("Second Location", SceneName.AbandonedMinersVillage);
        Notes("Notes1", At(-8.6f, -9.6f));
        Notes("Notes2", At(-20.6f, -4.6f));
        Notes("Notes3", At(-25.4f, -11.4f));
        Defend("Spawn Enemy", At(-9.4f, -8.4f), (Trade.Miner, 3), Breed.Runner, Breed.Bruiser).Shows(Missing);
        Use("Find Body", Prop("Coat", QuestProps.OpenNotebook, At(body.X + 1.4f, body.Y - 1.4f), "Verb/Read", seconds: 1.5f));
        Use(Burning, Resident(Pyre)).Until("BoneireLit:" + Id).Leaves(Scenery(QuestProps.TeaForTwo, At(pyre.X + 2.6f, pyre.Y - 0.4f)));
        Script<BurntBodyController>((script, set) =>
        {
            script.QuestID = Id;
            script.BurntBody = set.Group(Missing);
            var dead = set.Mute("Body", Observer, body, AcrossTheView, Bearing.Dead);
            dead.Into(script.BurntBody);
            var fire = set.Site.Bonfire(pyre, Id, PropModels.Bier, AcrossTheView);
            // Half of 1.4 is 0.7 seconds, so the fire starts while the picture is still dark.
            fire.startLightDelay = OnThePyre.SecondsOfDark / 2;
            fire.Object.Add<OnThePyre>(burns => burns.Body = dead);
            // The offsets are turned by the same 45 degrees as body and bier, and so stay along
            // him if that angle changes.
            foreach (float side in (float[])[-0.45f, 0.45f]) // on the near side of him
                new SceneObject("Flames", fire.fireParticles) { LocalPosition = Vector3.Transform(new(0.3f, 0, side), Euler.Of(AcrossTheView)) }
                    .Emit(ParticleStyle.Fire, rate: 48, extent: new(0.3f, 0, 0.3f));
            // Asked anew at each call. Without a running quest or this node null is compared with
            // Active, which gives false.
            fire.IsDue = () => Running?.GetNode(Burning)?.State == QuestNodeState.Active;
            fire.Object.Name = Pyre;
            fire.Object.Into(script.BurntBody);
        });

        In(SceneName.Second_Isle_Behind_the_bridge);
        Talk("Return to the Observer", spokesman).Until("ObsQuests:ReturnToObs:2");
        string early = Term("TooEarly");
        Await("Thanks", Thanked).With(Extra(At("Observers"), row => TheyBow.Film(row, early, over: Thanked), Thanked));
        Reward(experience: 1800, gold: 10, Resources_ObserversLens, (Resources_ObserversNotebook, 1));
    }

    /// <summary>
    /// Names the prop after its node, as Notes1Book for Notes1, so that the three books don't share
    /// a name.
    /// </summary>
    private void Notes(string node, Spot spot) => Use(node, Prop(node + "Book", QuestProps.OpenNotebook, spot, "Verb/Read", seconds: 1));

    /// <summary>It gets dark while the hero lays him on the logs. Then he burns with them, and nothing is left of him.</summary>
    private sealed class OnThePyre : EventOnApplyInteraction
    {
        public const float SecondsOfDark = 1.4f;

        private const float Seconds = 7, Burns = 3, HasBurnt = 6, OnTheLogs = 0.36f, IsLeft = 0.3f;

        /// <summary>
        /// Has to be set before OnApply; the callback of Add does it.
        /// </summary>
        public SceneObject Body = null!;

        public override void OnApply()
        {
            var film = new CutSceneBuilder(new SceneObject("On the pyre").Off(), Seconds).FadeIn(1.2f, after: SecondsOfDark)
                .Cue(0, StepAside).Look(0, Position, Seconds, distance: 0.5f);
            film.Scene.Moves += time =>
            {
                // Stays 0 until second 3 and 1 from second 6. At 4.5 it is 0.5: he lies 0.18 above
                // the ground instead of 0.36, at 0.65 of his size.
                float burnt = Math.Clamp((time - Burns) / (HasBurnt - Burns), 0, 1);
                Body.Position = Position + Vector3.UnitY * (OnTheLogs * (1 - burnt));
                Body.LocalScale = new(float.Lerp(1, IsLeft, burnt)); // behind the flames he is only seen to become less
            };
            film.Scene.Ended += Body.Destroy;
            // Comes last, since the root was made switched off: the film begins with both handlers
            // in place.
            film.Root.SetActive(true);
        }

        /// <summary>The hero stands at the end of the logs, and hides nothing of him.</summary>
        private void StepAside()
        {
            const float AtTheEnd = 1.7f;
            Traveller.Place(Position + Object.Forward * AtTheEnd, Object);
        }
    }
}
