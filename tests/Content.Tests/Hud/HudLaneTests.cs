/*
 * Crowds the HUD with messages and checks where they end up and in which order they come. The
 * layout tests choose a size of HUD, show the messages, set an enemy on the hero and let the
 * layout settle for a moment. Boxes are then taken by BoxIn in the coordinates of one common
 * parent, so that they can be compared with each other and with parts of the screen.
 */
namespace Tavrel.Content.Tests.Hud;

/// <summary>Messages over the picture while somebody hunts the hero.</summary>
public sealed class HudLaneTests : AtTheHud
{
    [Theory]
    [InlineData(1280, 720, HudSize.Size.Usual)]
    [InlineData(1280, 720, HudSize.Size.Large)]
    [InlineData(1920, 1080, HudSize.Size.Usual)]
    [InlineData(1920, 1080, HudSize.Size.Large)]
    [InlineData(2560, 1080, HudSize.Size.Usual)]
    [InlineData(2560, 1080, HudSize.Size.Large)]
    public void In_a_fight_no_message_lies_over_another_or_in_the_middle(int width, int height, HudSize.Size size)
    {
        InterfaceSystem.Current.Resize(width, height);
        HudSize.Chosen = size;
        var enemy = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(Hero.Position + new Vector3(2, 0, 2)).Need<EnemyCharacterController>();
        // Sets him on the hero. The fight has to be on before the messages are shown, since the
        // layout under test is that of a fight.
        enemy.movementController!.HasTakenDamage = true;
        game.Until(() => Hero.IsPressed, 2);
        Hud.JoysticTutorial!.SetActive(false); // he has come this far
        InventoryManager.langDatabase.itemCannotBeUsed.Show("Bandages", "", "Nothing hurts");
        InventoryManager.langDatabase.collectionFull.Show("", "", "The bag is full");
        Hud.QuestMessageText!.Show("He is digging, with his back to me. The blast didn't bother him, and neither did the dust.", 9);
        Hud.StateHeroText!.Show("I could eat the menu, and then whoever wrote it.", 9);
        Hud.GearAdvice!.Text = "Fire axe";
        Hud.GearAdvice.Object.SetActive(true);
        Hud.AddItemInfo("First-aid kit", 1);
        Hud.AddMessage("Read: Label on a Drawer: Rat would notice you. Once more, if you mean it.");
        Hud.AddItemInfo("Bandages", 3);
        Hud.AddExpInfo(102);
        game.Wait(1.8f);

        var screen = Hud.QuestMessageText.Object.Parent!.Area();
        (string Name, SKRect Box)[] shown =
        [
            .. new Component[] { Hud.EnemyPanel!, Hud.QuestMessageText, Hud.StateHeroText, Hud.GearAdvice, Hud.AttackButton!, Hud.InteractionButton!, Hud.HeroHP! }
                .Concat(Hud.ItemFeed!.Pool).Concat(Hud.EXPFeed!.Pool).Concat(World.FindAll<NoticeMessageUI>())
                .Where(static part => part.IsActive).Select(part => (part.Object.Name, part.Object.Area().BoxIn(screen))),
        ];
        // Guards against an empty success: a message that didn't come up would be missing from the
        // list and overlap nothing.
        Assert.InRange(shown.Length, 12, 13);
        // The part kept free runs from 30 to 70 percent of the width and from 25 to 80 percent of
        // the height.
        var middle = SKRect.Create(screen.Width * 0.3f, screen.Height * 0.25f, screen.Width * 0.4f, screen.Height * 0.55f);
        foreach (var (index, (name, box)) in shown.Index())
        {
            Assert.False(box.IntersectsWith(middle), $"{name} lies in the middle: {box} of {screen.Size}");
            // Compares with the earlier ones only, so each pair is tested once: 12 parts make 66
            // pairs.
            foreach (var (other, place) in shown.Take(index)) Assert.False(box.IntersectsWith(place), $"{name} lies over {other}: {box}, {place}");
        }
    }

    /// <summary>The longest that is said in passing. It is read while the picture is full of people.</summary>
    [Theory, InlineData(HudSize.Size.Usual), InlineData(HudSize.Size.Large)]
    public void What_is_said_stands_in_the_same_place_in_calm_and_in_a_fight(HudSize.Size size)
    {
        HudSize.Chosen = size;
        Hud.JoysticTutorial!.SetActive(false);
        Hud.PassingTalk!.Show(SpokenLine.Read("<Rick>Nobody turned a head. Five of us went down on two dead men's tickets. "
            + "Up there I pass for one of the late shift until I hit somebody. Down here I don't."), "Still on Strike", static () => { });
        game.Wait(0.5f);
        var line = Hud.PassingTalk.line.Area;
        var screen = line.Object.Parent!.Area();
        var place = line.BoxIn(screen);
        Assert.Equal(screen.Width / 2, place.MidX, 1f);
        Assert.InRange(place.Bottom, 0, screen.Height * 0.3f); // up is up here
        foreach (string part in (string[])["Health", "Hunger/Percent", "Water/Percent", "ButtonAuto"])
            Assert.False(place.IntersectsWith(screen.Object.Child(part)!.Area().BoxIn(screen)), part);
        var enemy = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(Hero.Position + new Vector3(2, 0, 2)).Need<EnemyCharacterController>();
        enemy.movementController!.HasTakenDamage = true;
        game.Until(() => FightWatch.IsOn, 2);
        // Gives the line time to move, if the fight moves it. IsSeen then rules out comparing the
        // place of a line that was put away.
        game.Wait(0.6f);
        Assert.True(line.IsSeen);
        Assert.Equal(place, line.BoxIn(screen));
    }

    [Fact]
    public void A_new_level_is_told_after_the_task_that_brought_it()
    {
        var done = Catalogue.Make(DiaryPopUp.Template)!.Need<DiaryPopUp>();
        done.ShowTask("Clean Side Down");
        State.SaveExperience(500);
        var sign = Hud.LevelSign!;
        game.Wait(3);
        Assert.False(sign.IsRead);
        // done isn't assigned again, so this turns true through the type's own ==, which reports a
        // pop-up that has gone as null. The level's sign then has one second to follow.
        game.Until(() => done == null, 3);
        game.Until(() => sign.IsRead, 1);
    }
}
