/*
 * Puts together a side quest in which the hero brings a striker a first aid kit, beats off one
 * attack and leads him out of the cave. It leans on its neighbours for its places: the companion
 * starts at the lodging of NamelessAndSecure and leaves by the exit of StrayedOut, so moving
 * either moves this escort too.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Item two on the striker's agenda is daylight, for and against. He is led out past all the cameras, slowly, waving.</summary>
internal sealed class Troglodyte() : QuestStory(QuestId)
{
    public const string QuestId = "Side_Troglodyte", Striker = "Striker behind the wall";

    private static readonly Vector2 lodging = NamelessAndSecure.Lodging;

    protected override void Write()
    {
        In(SceneName.Nameless_cave);
        StartsWith(Resident(Striker), level: 24, after: NamelessAndSecure.QuestId);
        Bring("Bring FirstAid", Resident(Striker), Heal_FirstAidKit)
            .From(Box("Cabinet", Containers.MedicineCabinet, At(-24.6f, -4, turn: 90), Heal_FirstAidKit));
        Defend("Second item", At(-9, 13), (Trade.Miner, 3), (Breed.Preacher, 1));
        var rebel = Companion(Person(LostRebel, At(lodging.X, lodging.Y)));
        Escort("Escape from cave", rebel, At(StrayedOut.WayOut.X, StrayedOut.WayOut.Y)).Hides(Striker).ThenGoes();

        Reward(experience: 1200, gold: 5, Clothes_StrikeLeaderTrousers);
    }
}
