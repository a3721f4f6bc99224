using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Tony has dug 212 holes and finished all but the first. It holds a note in his own hand.</summary>
internal sealed class HoleNumberOne() : TonysQuest(QuestId, level: 8, after: "BadSignal1Isle")
{
    public const string QuestId = "TonyPickaxeQuest_Prologue";

    protected override void Tell(QuestThing tony)
    {
        Talk("Meet", tony).Gives(Weapons_Shovel);
        var windbreak = Scenery(TonysProps.Windbreak, At(0.6f, 7.4f, turn: 150));
        windbreak.Stays = true;
        var hole = Heap("Hole", At(1.6f, 5.4f));
        hole.Stays = true;
        Go("Find", hole.Spot).With(windbreak, hole);
        Defend("Bathers", At(15, 5), (Trade.Bather, 2));
        Use("Dig", hole);
        Talk("Return", tony);

        Reward(experience: 350, gold: 5, (Resources_Nails, 20));
    }
}
