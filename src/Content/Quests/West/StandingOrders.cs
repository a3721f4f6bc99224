/*
 * Sets a short scene around a fallen messenger: the log is looked into, the woodcutters are
 * killed, he is heard out and his orders are read. Write holds both the steps and, at its end, the
 * two scripts that go with them. Listens follows the fight and Bolts follows the talk, and the
 * messenger's own script is set to the same pair. Read is what the closing step and the first
 * script share.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>The AGR's messenger has come off his bicycle. What he carries is no secret: he has been delivering it for three years.</summary>
internal sealed class StandingOrders() : QuestStory("Main_adv_HuntTheHunters_1")
{
    private const string Fallen = "Fallen messenger", Listens = "MessengerListens", Bolts = "MessengerBolts", Read = "OrdersRead";

    private static readonly Vector2 crash = new(1.6f, -14.6f);

    protected override void Write()
    {
        StartsInStory(order: 260, level: 6, after: "Main_adv_RedFlag_1", chapter: "05");

        Go("Location", SceneName.LevelJungleEasy);
        // The bicycle is kept in a variable because three separate steps ask for it by With, while
        // the talk between them does not.
        var bicycle = Scenery(Stock.Bicycle, At(4, -13, turn: 70));
        Use("Trap", Prop("Log", Stock.Log, At(5.8f, -11), "Verb/LookInto", seconds: 1)).With(bicycle);
        Kill("Clear", At(-2, -14), (Trade.Woodcutter, 3)).With(bicycle).ThenSends(Listens);
        Talk("Speak", Resident(Fallen)).ThenSends(Bolts);
        var orders = Prop("Case", QuestProps.DispatchCase, At(0.6f, -16.6f), "Verb/Read", seconds: 1.5f);
        Use("Orders", orders).With(bicycle);
        Watch("LastDialogue", Read, "LastDialogue_Activated");

        Reward(experience: 250, gold: 5, Weapons_AdvancedMachete);

        Script<SimpleGetMessageQuestHelper>((script, _) => script.QuestMessage = Read);
        Script<HideObjectWithInactiveQuestNode>((script, set) =>
        {
            var messenger = set.Figure(Fallen, AGRFighter2, crash, 120, Bearing.Hurt).RunsOff("Activate", new(3, -29));
            // The usual talk is switched off, and ButtonInteraction, added next, is given the
            // messages of this quest instead.
            messenger.Need<NPC_InteractionObject>().Enabled = false;
            messenger.Add<ButtonInteraction>(talk =>
            {
                talk.QuestID = Id;
                talk.QuestMessage = Listens;
                talk.SecondQuestMessage = Bolts;
            });
            script.QuestID = Id;
            // These are step names from above, up to and including Speak. A step renamed there
            // must be renamed here as well, since plain strings are not checked by the compiler.
            script.nodesArray = ["Location", "Trap", "Clear", "Speak"];
            script._object = messenger;
        });
    }
}
