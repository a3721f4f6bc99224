/*
 * Lays out a cave-entrance quest as a run of steps: fight, treat a hurt man, guard him while he
 * paints, then lead him to the cave mouth. Write declares the steps in playing order, and the
 * Script callback sets up the hurt figure and the zone at the mouth that go with them. Steps and
 * scene meet through shared names, messages and points, so these constants tie both halves
 * together.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>A tall man goes to paint a better warning under a low roof.</summary>
internal sealed class RedIsForDanger() : NoticeStory("Side_RedIsForDanger")
{
    private const string Lying = "Sign-painter under the low roof", GetsUp = "SignPainterGetsUp", Gone = "Survival:Escaped";

    private static readonly Vector2 place = new(-15.4f, 13.4f), mouth = new(15.4f, -21);

    private static readonly Model redSign = Lettering.Board("LOW ROOF/10 KNOW", Paints.Red, Paints.Paper);

    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Red, level: 11);

        Go("Move to the location", SceneName.CaveEntrance2);
        Kill("Spawn Survivor", At(place.X, place.Y), (Breed.Crawler, 3));
        var lying = Resident(Lying);
        Talk("Speak", lying);
        // One array is both his demand and the chest's contents, so the chest covers the demand
        // however the array is edited.
        ItemSet[] needs = [Resources_Paint, (Heal_Bandages, 2)];
        Bring("Save survivor", lying, needs).From(Box("PaintBox", Containers.ToolChest, At(-20, -12, turn: 200), needs));
        Watch("Stand", GetsUp, "Survival:Activated");

        var painter = Companion(Person(TypeCharacter.SignPainter, At(place.X, place.Y, turn: 140)));
        var sign = Scenery(redSign, At(-10.8f, 10.8f, turn: 140));
        sign.Stays = true;
        Defend("Paint", At(-4, -4), (Trade.Miner, 2), Breed.Runner).With(painter);
        // Gone is added to the node's own condition list, since the sign is attached first and the
        // chain then ends in the node.
        Escort("Lead", painter, to: At(mouth.X, mouth.Y)).With(sign).Node.Conditions.Add(On(Gone));

        Reward(experience: 400, gold: 5, Clothes_FootballHelmet, (Resources_Paint, 4));
        Script<RedIsForDangerCaveEntranceQuestHelper>((script, set) =>
        {
            script.QuestMessage = GetsUp;
            script.FirstNPC = set.Figure(Lying, TypeCharacter.SignPainter, place, 150, Bearing.Hurt);
            set.Zone(mouth, radius: 5);
        });
    }
}
