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
        enemy.movementController!.HasTakenDamage = true;
        game.Until(() => Hero.IsPressed, 2);
        Hud.JoysticTutorial!.SetActive(false); // he has come this far
        InventoryManager.langDatabase.itemCannotBeUsed.Show("Bandages", "", "Nothing hurts");
        InventoryManager.langDatabase.collectionFull.Show("", "", "The bag is full");
        Hud.QuestMessageText!.Show("He is digging, with his back to me. The blast didn't bother him, and neither did the dust.", 9);
        Hud.StateHeroText!.Show("I could eat the menu, and then whoever wrote it.", 9);
        Hud.GearAdvice!.Text = "Fire axe";
        Hud.GearAdvice.Object.SetActive(true);
        for (uint i = 1; i <= 3; i++) Hud.AddItemInfo("First-aid kit " + i, i);
        Hud.AddExpInfo(102);
        game.Wait(1.8f);

        var screen = Hud.QuestMessageText.Object.Parent!.Parent!.Area();
        (string Name, SKRect Box)[] shown =
        [
            .. new Component[] { Hud.EnemyPanel!, Hud.QuestMessageText, Hud.StateHeroText, Hud.GearAdvice, Hud.AttackButton!, Hud.InteractionButton!, Hud.HeroHP! }
                .Concat(Hud.ItemFeed!.Pool).Concat(Hud.EXPFeed!.Pool).Concat(World.FindAll<NoticeMessageUI>())
                .Where(static part => part.IsActive).Select(part => (part.Object.Name, part.Object.Area().BoxIn(screen))),
        ];
        Assert.InRange(shown.Length, 12, 13);
        var middle = SKRect.Create(screen.Width * 0.3f, screen.Height * 0.25f, screen.Width * 0.4f, screen.Height * 0.55f);
        foreach (var (index, (name, box)) in shown.Index())
        {
            Assert.False(box.IntersectsWith(middle), $"{name} lies in the middle: {box} of {screen.Size}");
            foreach (var (other, place) in shown.Take(index)) Assert.False(box.IntersectsWith(place), $"{name} lies over {other}: {box}, {place}");
        }
    }

    [Fact]
    public void What_others_say_goes_to_the_edge_for_a_fight()
    {
        Hud.PassingTalk!.Show(SpokenLine.Read("<Rick>You are early. We see candidates at eight, one after the other. Have you brought a photograph?"), "", static () => { });
        game.Wait(0.5f);
        var line = Hud.PassingTalk.line.Area;
        var screen = line.Object.Parent!.Parent!.Area();
        Assert.Equal(screen.Width / 2, line.BoxIn(screen).MidX, 1f);
        var enemy = Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(Hero.Position + new Vector3(2, 0, 2)).Need<EnemyCharacterController>();
        enemy.movementController!.HasTakenDamage = true;
        game.Until(() => FightWatch.IsOn, 2);
        game.Wait(0.6f);
        Assert.True(line.IsSeen);
        Assert.InRange(line.BoxIn(screen).Right, 0, screen.Width / 3);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void What_is_said_is_at_the_edge_while_somebody_who_hasnt_noticed_the_hero_is_in_view(bool isSaidBefore)
    {
        if (isSaidBefore) Say();
        Catalogue.Template(Bestiary.Key(Breed.Cook))!.Copy(Hero.Position + new Vector3(0, 0, 6)).Yaw = 0; // with his back to the hero
        game.Wait(0.5f);
        if (!isSaidBefore) Say();
        Assert.False(FightWatch.IsOn);
        var line = Hud.QuestMessageText!.Area;
        Assert.True(line.IsSeen);
        var screen = line.Object.Parent!.Parent!.Area();
        Assert.InRange(line.BoxIn(screen).Right, 0, screen.Width / 3);

        void Say()
        {
            Hud.AddQuestMessage("No current. This door stays shut.");
            game.Wait(0.5f);
        }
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
        game.Until(() => done == null, 3);
        game.Until(() => sign.IsRead, 1);
    }
}
