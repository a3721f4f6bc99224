/*
 * Checks how things are handed to somebody: through the popup with its button, and through
 * QuestItems, which counts and takes them. The base class supplies the running game and what is
 * being said. Speech, searching and the popup wait for one another, so the later tests watch the
 * order in which they appear.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Quests;

public sealed class HandOverTests : InAConversation
{
    [Fact]
    public void A_hand_over_takes_all_or_nothing_and_completes_once()
    {
        int completed = 0;
        Playthrough.Give(Food_Bananas, 3);
        Playthrough.Give(Food_Beer);
        GiveQuestItemsPopup.Open([(Food_Bananas, 2), Food_Beer], () => completed++);
        game.Wait(0.3f);
        var popup = World.Find<GiveQuestItemsPopup>()!;
        Assert.False(PlayerMainCharacterController.Instance!.TakesOrders); // or he would ask for it a second time
        Assert.True(PausesThePlayer.IsAnyOn); // or he would be struck meanwhile
        // The beer goes after the popup has opened. The button must count again, and must leave
        // the 3 bananas alone when the beer is missing.
        InventoryManager.RemoveItem(Food_Beer, 1);
        game.Click("OK");
        Assert.Equal(0, completed);
        Assert.Equal(3, Playthrough.Count(Food_Bananas));
        Assert.True(game.Sees("Missing"));

        Playthrough.Give(Food_Beer);
        popup.OnOk();
        // A second confirmation before the popup is gone must do nothing: 3 − 2 leaves 1 banana,
        // and a second taking would have asked for more than that.
        popup.OnOk();
        Assert.Equal(1, completed);
        Assert.Equal(1, Playthrough.Count(Food_Bananas));
        Assert.Equal(0, Playthrough.Count(Food_Beer));
    }

    [Fact]
    public void Whoever_wants_bandages_takes_the_better_kind_for_those_that_are_missing()
    {
        Playthrough.Give(Heal_Bandages);
        Playthrough.Give(Heal_DisinfectantBandages, 2);
        Assert.True(QuestItems.Serve([(Heal_Bandages, 2)]));
        // Two are wanted and there is one plain bandage. It goes first, one of the better kind
        // fills the gap, and the other of the two stays.
        QuestItems.Take((Heal_Bandages, 2));
        Assert.Equal(0, Playthrough.Count(Heal_Bandages));
        Assert.Equal(1, Playthrough.Count(Heal_DisinfectantBandages));
    }

    [Fact]
    public void What_is_handed_over_may_lie_in_the_pocket_of_a_hero_with_a_full_bag()
    {
        // The bandages go into the pocket before the bag is filled with hatchets, so the pocket is
        // the only place where they can be found.
        InventoryManager.SetCurrentSkillbarItem(Playthrough.Give(Heal_DisinfectantBandages, 2));
        while (InventoryWindow.Instance!.inventory.GetEmptySlotsCount() > 0) Playthrough.Give(Weapons_Hatchet);
        Assert.True(QuestItems.AreAtHand([(Heal_Bandages, 2)]));
        QuestItems.Take((Heal_Bandages, 2));
        // Both were taken, and a used-up stack leaves the pocket empty instead of staying there
        // with a count of zero.
        Assert.Null(InventoryManager.GetCurrentSkillbarItem());
    }

    [Fact]
    public void What_somebody_asks_for_is_taken_only_when_he_has_asked()
    {
        Alerts.ShowAlert("<Rick>Have you any water?");
        // Opened while the line is still waiting to be said. The popup holds back until the line
        // has been read and closed with the key.
        GiveQuestItemsPopup.Open([Food_Beer], () => { });
        game.Until(() => Said == "Rick: Have you any water?", 2);
        Assert.Null(World.Find<GiveQuestItemsPopup>());
        game.Wait(1);
        game.Press(Key.Space);
        game.Until(() => World.Find<GiveQuestItemsPopup>() != null, 3);
    }

    [Fact]
    public void Nobody_asks_for_anything_while_he_searches_something()
    {
        var box = Catalogue.Template(Containers.SupplyCrate)!.Copy(PlayerMainCharacterController.Instance!.Position + Vector3.UnitX);
        game.Wait(1);
        // Gives the hero something to find, so that the search leads to an open window.
        box.Need<BoxTrigger>().AddItem((int)Food_Beer, 1);
        game.Press(GameKeys.Interact);
        game.Until(static () => PlayerMainCharacterController.Instance!.IsSearching, 2);
        Alerts.ShowAlert("<Rick>Have you any water?");
        GiveQuestItemsPopup.Open([Food_Beer], () => { });
        game.Until(static () => InventoryWindow.Instance!.window.isVisible, 4);
        // The window is open and the line is still unsaid. Taking everything ends the search, and
        // then the talk begins.
        Assert.Equal("", Said);
        game.Press(GameKeys.TakeAll);
        game.Until(() => Said == "Rick: Have you any water?", 3);
    }
}
