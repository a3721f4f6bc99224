/*
 * Sets up two hurt men in a jungle: the stranger by the pond, who gives the quest and takes gifts,
 * and a bitten man, who is spoken to first and brought rum last. Write lays down the steps, Accept
 * builds the two gift steps, and Lie places the stranger and rules when he can be used. Lie
 * repeats the node names Water and Splint, so rename them in both places.
 */
using static Kestrin.Holdfast.ItemName;
using static Tavrel.Game.Core.TypeCharacter;

namespace Tavrel.Content.Quests;

/// <summary>Two hurt men within earshot. Each wants no help for himself, because somebody else needs it more.</summary>
internal sealed class SomebodyElse() : QuestStory("Side_1_SomeoneElse")
{
    /// <summary>
    /// Brings is the first half of a message and Accept adds the gift, so the Water step waits for
    /// HeroGoneToFellowInMisery:WithWater.
    /// </summary>
    private const string Stranger = "Stranger by the pond", Brings = "HeroGoneToFellowInMisery:";

    private static readonly Vector2 pond = new(0.6f, -32), washing = new(8, -23.4f);

    protected override void Write()
    {
        In(SceneName.LevelJungleEasy);
        StartsWith(Resident(Stranger), level: 4);
        Definition.IsAbandonable = false;
        // A lambda, so that IsOnOffer is read whenever the condition is asked, not once while the
        // quest is being written.
        Definition.OfferCondition = () => IsOnOffer;
        Definition.OfferContents.AddRange(Lines("Offer"));
        Definition.ConditionsNotMetContents.AddRange(Lines("NotYet"));

        var bitten = Person(TheBittenOne, At(washing.X, washing.Y, turn: 190), Bearing.Kneeling);
        bitten.Stays = true;
        Talk("Else", bitten);
        Accept("Water", "WithWater", Food_WaterBottle);
        Defend("Thanks", At(12, -17), (Trade.Woodcutter, 3));
        Accept("Splint", "BandagesAndBamboo", Heal_Bandages, Resources_Bamboo);
        Search("Bottle", Box("LastDance", Containers.FoodCrate, At(6.4f, 6, turn: 160), Food_RumBottle));
        Bring("Cheers", bitten, Food_RumBottle);

        Reward(experience: 210, gold: 5, Heal_FirstAidKit, (Food_Chocolate, 2));
        Furnish(SceneName.LevelJungleEasy, Lie);
    }

    /// <summary>The stranger looks at what the hero has with him, and takes what he needs just then.</summary>
    private void Accept(string node, string gift, params ItemSet[] items) => Bring(node, Resident(Stranger), items).Until(Brings + gift)
        .OnDone([.. items.Select(set => new CallQuestAction(_ => QuestItems.Take(set)))]);

    private void Lie(Site site)
    {
        var quest = new JournalQuest(Id);
        site.Reserve(pond, 3);
        var stranger = site.Person(FellowInMisery, pond.X, pond.Y, 150);
        stranger.Name = Stranger;
        stranger.Add<QuestGiverFellowInMisery>(giver => giver.QuestIds = [Id]);
        // Once the quest has succeeded he just chats. Returning here keeps the gift interaction
        // and its cue from being added as well.
        if (quest.Successful.Holds)
        {
            stranger.Chats();
            return;
        }

        var talk = stranger.Usable<FellowInMiseryInteraction>("Verb/TalkTo", "NPCs/FellowInMiseryNameColor", _ => { });
        // He can be used before and after the quest, and during it only at the two gift steps.
        // While Thanks is being fought, for example, Active holds and At does not, so CanInteract
        // is false.
        Cues.Put(stranger, cues => cues.Always(row => row.Do(() => talk.CanInteract = !quest.Active.Holds || quest.At("Water", "Splint").Holds)));
    }
}
