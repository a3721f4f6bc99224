/*
 * Writes a three-step side quest: reach the station, kill three storemen there, search the crate
 * for four brews. The kill and the search each end by sending a message, and the station gets one
 * helper for each message, both holding the id of TopOfTheFoodChain. The home scene gets a helper
 * that pairs this quest's id with that of the quest it starts after.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>More Brew for a hero who is short of it: the Observers impounded a crate, and their storemen count it daily.</summary>
internal sealed class Stocktaking() : QuestStory(QuestId)
{
    public const string QuestId = "Optional_InventoryControl";

    /// <summary>
    /// Counted and Short are each used by a step and by a helper; if the two uses differed, the
    /// helper would hold a message that no step here sends.
    /// </summary>
    private const string Counted = "BrewCounted", Short = "BrewIsShort", Brewed = "Main_adv_Island_Alchemy_5";

    protected override void Write()
    {
        StartsByScript(level: 24, after: Brewed);

        Go("Location", SceneName.Abandoned_observer_station);
        Kill("Storemen", At(23, -24), (Trade.Storeman, 3)).ThenSends(Counted);
        Search("Crate", Box("Impounded", Containers.SupplyCrate, At(21, -27))).Gives((Resources_DevilsBrew, 4)).ThenSends(Short);

        Reward(experience: 300);
        Furnish(SceneName.Home, site => site.Ground.Add<OnSpitQuestDestroyer>(script =>
        {
            script.firstQuestt = Id;
            script.QuestID = Brewed;
        }));
        Furnish(SceneName.Abandoned_observer_station, site =>
        {
            site.Ground.Add<TopOfEvolutionQuestHelper>(script =>
                { script.QuestMessage = Counted; script.firstOptionalQuest = TopOfTheFoodChain.QuestId; });
            site.Ground.Add<MessagesQuestActivator>(script =>
                { script.QuestMessage = Short; script.firstOptionalQuest = TopOfTheFoodChain.QuestId; });
        });
    }
}
