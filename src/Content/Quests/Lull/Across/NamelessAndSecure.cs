/*
 * Builds a side quest in the cave: the hero finds a bare wall, knocks at a hatch in it, fights,
 * and posts through it the stamps he took from a box. TroglodyteQuestHelper gets both this quest
 * and Troglodyte's, so one script serves the two.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Camera 6 watches a bare wall. Behind it lives a striker who has resigned from daylight, and who only talks to an agenda.</summary>
internal sealed class NamelessAndSecure() : QuestStory(QuestId)
{
    public const string QuestId = "Side_NamelessAndSecure";

    public static readonly Vector2 Lodging = new(-20.4f, 22.4f);

    protected override void Write()
    {
        StartsByScript(level: 24, after: StrayedOut.QuestId);

        Go("Location", SceneName.Nameless_cave);
        Go("Wall", At("Bare wall"), radius: 4);
        // Made once and kept, since knocking and posting are done to the same hatch. The two steps
        // between have other targets and take it along by With.
        var wall = Prop("Hatch", QuestProps.Letterslot, At(Lodging.X, Lodging.Y, turn: 150), "Verb/KnockAt", seconds: 1);
        Use("Knock", wall);
        Defend("Neighbours", At(-8, 12), Breed.Runner, Breed.Headcrab, (Trade.Miner, 2)).With(wall);
        Search("Agenda", Box("Minutes", Containers.ToolChest, At(-25, 3, turn: 120), Resources_Stamps)).With(wall);
        Bring("Post", wall, Resources_Stamps);

        Reward(experience: 900, gold: 5, (Food_StrikeBiscuits, 2));
        Script<TroglodyteQuestHelper>((script, set) =>
        {
            script.quest_0 = Id;
            script.quest_1 = Troglodyte.QuestId;
            script.FirstRebel = set.Figure(Troglodyte.Striker, LostRebel, Lodging, 150, Bearing.Seated);
            // The stool stands just where the striker sits, at Lodging with the same turn, so the
            // two pictures of the place fit over each other.
            script.SecondRebel = set.Group("Empty lodging", (Stock.Stool, Lodging.X, Lodging.Y, 150));
        });
    }
}
