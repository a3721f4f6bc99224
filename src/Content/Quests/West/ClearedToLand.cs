/*
 * Has the hero take three bearings, mend a relay and talk to its lineman. TakeBearing pairs each
 * step with a QuestBadSignalController and a zone at the same place, and the step ends on a
 * message made of the quest's id, the word Bearing and the number. One more controller serves the
 * repair, whose message Mended calls OnMiniMap.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A false signal blanks the small map on the Steps. Its relay, once mended, carries the Tower's voice.</summary>
internal sealed class ClearedToLand() : QuestStory("BadSignal1Isle")
{
    private const string Mended = "RelayMended";

    private static readonly Vector2[] bearings = [new(29, 10), new(-8, -25), new(-22, 8)];

    protected override void Write()
    {
        StartsInStory(order: 270, level: 7, after: "Main_adv_HuntTheHunters_1", chapter: "05");

        In(SceneName.LevelRocksEasy);
        // Numbers start at 1, so bearings[1] at (-8, -25) becomes the step Bearing2 and waits for
        // a message that ends in ":Bearing:2".
        Together([.. bearings.Select((at, index) => (Action)(() => TakeBearing(index + 1, at)))]);
        ItemSet[] parts = [(Resources_Wiring, 3), Resources_DuctTape];
        Repair("RepairRelay", Machine("Relay", QuestProps.Relay, At(12, 23.6f), RepairOptions.Set5, Resources_Radio), parts)
            .From(Box("Lineman", Containers.ToolChest, At(4, 20), parts)).ThenSends(Mended);
        var lineman = Person(TypeCharacter.Lineman, At(7, 21.6f, turn: 110));
        lineman.TellsHisNameIn(Talk("Lineman", lineman));

        Reward(experience: 300, gold: 5, (Resources_Battery, 2));

        Script<QuestBadSignalController>((script, set) =>
        {
            script.questsId = Id;
            script.nodeId = "RepairRelay";
            // This object is there only to listen for Mended.
            new SceneObject("Small map").Upon(Mended, QuestBadSignalController.OnMiniMap);
        });
    }

    private void TakeBearing(int number, Vector2 at)
    {
        Go($"Bearing{number}", At(at.X, at.Y)).Until($"{Id}:Bearing:{number}");
        Script<QuestBadSignalController>((script, set) =>
        {
            script.questsId = Id;
            script.nodeId = $"Bearing{number}";
            script.messageParam = "Bearing";
            script.messageValue = number;
            set.Zone(at, radius: 3);
            set.Group("Aerial", (QuestProps.Aerial, at.X + 1, at.Y + 1, 0)).SetActive(true);
        });
    }
}
