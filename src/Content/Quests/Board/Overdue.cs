/*
 * Sends the hero to find three magazines in one scene and hand them in at Home, and while the
 * quest is active hides as many there as he still lacks.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Three magazines are fetched back from the boxes of Prop Wood.</summary>
internal sealed class Overdue() : NoticeStory("Callboard_Overdue")
{
    private const int Copies = 3;

    protected override void Write()
    {
        HangsOnBoard(AnnouncementType.Beige);

        Go("Location", SceneName.LevelJungleEasy);
        Rummage("Find", (Resources_FashionMagazine, Copies), neededAt: At(3, 3));
        HandIn("Return", (Resources_FashionMagazine, Copies));

        Reward(experience: 300, gold: 5, (Food_Cocoa, 2));
        Furnish(SceneName.LevelJungleEasy, _ =>
        {
            // Copies at home count too: with one there and one in the bag, 3 - 2 = 1 is hidden.
            int lacking = Copies - (int)QuestItems.Count((int)Resources_FashionMagazine, withHome: true);
            if (Running is not { State: QuestState.Active } || lacking < 1) return;
            new SceneObject(Id).Add<AddBlueprintPicesToContainer>(hidden => hidden.ItemSetting = new(Resources_FashionMagazine, lacking));
        });
    }
}
