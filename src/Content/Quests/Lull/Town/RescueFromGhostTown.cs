/*
 * Lays out a side quest: the hero finds three smugglers in Port Lull, speaks to their foreman and
 * the ghost, and leads them to the gate. Write declares the steps, then gives the script a
 * callback that stages the trio round a sofa. Both halves share the two positions and the
 * foreman's name, by which his step finds the staged figure.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Three smugglers went to rob the last citizen of Port Lull. He has been helping them carry ever since, and they can't get away.</summary>
internal sealed class RescueFromGhostTown() : QuestStory("Side_RescueFromGhostTown")
{
    private const string Foreman = "Smuggler with the sofa", Ghost = nameof(GhostMan), Lamp = "The Ghost, out of breath";

    private static readonly Vector2 flat = new(-25, 25.4f), gate = new(35, -3);

    protected override void Write()
    {
        In(SceneName.Second_Isle_Smugglers_bay);
        StartsWith(Person(SmuglerSecond, At(27.4f, -14.6f, turn: 160)), level: 28);

        Go("Location", PortLull.Id);
        Go("FindHome", At(flat.X, flat.Y - 2.6f), radius: 3.5f);
        Talk("FindNPC", Resident(Foreman));
        Talk("Ghost", Resident(Ghost));
        var foreman = Person(Smuggler, At(flat.X + 1, flat.Y), name: "Smuggler on his way");
        // Looked up only when asked: First throws while Things holds no QuestCompanion, and the
        // escort is declared further down.
        var others = Extra(At(flat.X, flat.Y), _ => Procession.Behind(
            () => Things.OfType<QuestCompanion>().First().Follower.OrNone()?.Object, [SmugglerGotShot, SmuglerSecond]));
        others.Vanishes = true;
        Escort("Lead", foreman, At(gate.X, gate.Y)).Until("Smugglers:Escaped").Hides("Smugglers").With(others);
        // At (31, -1.6) he stands about 4.2 from the gate, inside the zone of radius 5 set below.
        Talk("Lamp", Person(GhostMan, At(gate.X - 4, gate.Y + 1.4f, turn: 90), name: Lamp)).Hides(Ghost);

        Reward(experience: 1300, gold: 10, (Resources_SilverSpoon, 3), (Food_RumBottle, 2));
        Script<RescueFromGhostTownController>((script, set) =>
        {
            script.Smugglers = set.Group("Smugglers", (Stock.Sofa, flat.X + 1.8f, flat.Y + 1.4f, 60));
            set.Figure(Foreman, Smuggler, flat + new Vector2(0.6f, 0.4f), 150, Bearing.Holding).Into(script.Smugglers);
            set.Mute("Second at the sofa", SmuglerSecond, flat + new Vector2(2.2f, -0.8f), 300, Bearing.Akimbo).Into(script.Smugglers);
            set.Mute("Third at the sofa", SmugglerGotShot, flat + new Vector2(-2.6f, -0.8f), 100, Bearing.Crossed).Into(script.Smugglers);
            set.Zone(gate, radius: 5);
            // Where the scene starts with the quest already at this step, the ghost at home is
            // hidden, so he isn't seen twice.
            Cues.Put(set.Root, cues => cues.AtStart.If(new JournalQuest(Id).At("Lamp")).Hide(set.Site.Placed(Ghost)));
        });
    }
}
