/*
 * Plays single steps of one quest on the jungle maps: the guards' case, the crocodile with its
 * satchel, the way to the cage and the fight that follows. Each test writes the progress that
 * comes before the quest, sets the journal to a step with TestQuests.StartAt and only then
 * restarts into the level, so that the scene is entered with that step already active. What the
 * quest brings may take a while to appear, so it is waited for with Until before it is looked at.
 */
namespace Tavrel.Content.Tests.Quests;

public class TheManInTheCageTests
{
    private const string Id = "Main_adv_HuntTheHunters_I", Fight = "KillTheWaveOfKadavrs";

    /// <summary>
    /// The living enemies that carry the quest's name, looked up anew at each call. An array kept
    /// in a variable goes on holding the fallen, while the next call leaves them out.
    /// </summary>
    private static EnemyCharacterController[] Comers =>
        [.. World.FindAll<EnemyCharacterController>().Where(enemy => enemy.QuestName == Id && !enemy.IsDead)];

    /// <summary>
    /// The case must offer the piece of the two that he doesn't wear: with the thoracic armour on
    /// it holds the trousers, and with the T-shirt, which is neither of them, it holds the thoracic
    /// armour.
    /// </summary>
    [Theory]
    [InlineData(ItemName.Clothes_ThoracicTireArmor, ItemName.Clothes_TirereinforcedPants)]
    [InlineData(ItemName.Clothes_ReinforcedTshirt, ItemName.Clothes_ThoracicTireArmor)]
    public void The_guards_case_holds_three_flares_and_no_second_armour_like_the_heros(ItemName worn, ItemName found)
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        Playthrough.Wear(worn);
        TestQuests.StartAt(Id, Fight);
        game.Restart("LevelJungleEasy");
        game.Until(() => GuardsCase() != null);
        // A second restart, so that the contents checked below are those that have lasted through
        // leaving and entering the scene.
        game.Restart();
        game.Until(() => GuardsCase() != null);

        ItemName[] choice = [ItemName.Clothes_ThoracicTireArmor, ItemName.Clothes_TirereinforcedPants];
        Assert.Equal([found], choice.Where(item => GuardsCase()!.ExistItem((int)item)));
        var gun = GuardsCase()!.items.Single(item => item?.ID == (uint)ItemName.Weapons_FlareGun)!;
        // The flares are counted as the gap between full and present durability, so three flares
        // mean a durability three below the maximum.
        Assert.Equal(3, gun.MaxDurability - gun.durability);

        static BoxTrigger? GuardsCase() =>
            QuestBook.Find(Id)!.Things.OfType<QuestBox>().Single(box => box.Name == "GuardsCase").Object?.GetInChildren<BoxTrigger>();
    }

    [Fact]
    public void The_crocodile_lies_in_the_mud_until_the_hero_comes_near()
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, "KillCrocodile");
        game.Restart("LevelJungleMedium");
        game.Until(() => Comers.Length > 0);
        game.Wait(1);
        var crocodile = Comers[0];
        // The height of the chest while it lies in wait is the measure for the end of the test,
        // where it must have risen by more than 0.3.
        float below = crocodile.Object.Need<Creature>().Joint(Bone.Chest).Y;
        Assert.False(crocodile.movementController!.isHunting);

        game.PutHero(crocodile.Position + new Vector3(4, 0, 0));
        game.Until(() => crocodile.movementController.isHunting);
        game.Wait(0.1f);
        Assert.True(crocodile.Object.Need<Creature>().Joint(Bone.Chest).Y > below + 0.3f);
    }

    [Fact]
    public void The_satchel_is_in_sight_only_once_the_crocodile_has_brought_it_up()
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        var satchel = QuestBook.Find(Id)!.Things.OfType<QuestBox>().Single(box => box.Name == "Satchel");
        TestQuests.StartAt(Id, "KillCrocodile");
        game.Restart("LevelJungleMedium");
        game.Until(() => Comers.Length > 0);
        // While the crocodile lives the satchel has no object in the scene at all, and it isn't
        // announced as something ahead either.
        Assert.False(satchel.IsSeenAhead);
        Assert.Null(satchel.Object);

        Comers[0].Die();
        game.Until(() => satchel.Object != null);
        var lid = satchel.Object!.Need<ContainerLook>().Lid.Object;
        // Just after the satchel appears its lid must be away from it, either more than half a
        // metre higher or more than a metre off. Once Flung is gone from the satchel, the lid has
        // to be back within a metre.
        Assert.True(lid.Position.Y > satchel.Object.Position.Y + 0.5f || Vector3.Distance(lid.Position, satchel.Object.Position) > 1);
        game.Until(() => satchel.Object!.Get<Flung>() == null);
        Assert.InRange(Vector3.Distance(lid.Position, satchel.Object.Position), 0, 1);
    }

    [Fact]
    public void Whoever_goes_straight_up_to_the_cage_gets_past_the_guards_stakes_unhurt()
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, "FindTheCaptive");
        game.Restart("LevelJungleEasy");
        // With no enemy left, health lost on the way could not be put down to a fight, so the
        // comparison at the end speaks for the stakes.
        foreach (var enemy in World.FindAll<EnemyCharacterController>()) enemy.Object.Destroy();
        game.PutHero(new(-35, 0, 4));
        game.Wait(1);
        float health = GameManager.Instance!.HP;
        // He walks to the goal of the quest's pointer by the path that the game finds for him. A
        // refused path fails here at once, not after the fifteen seconds below.
        Assert.True(PlayerMainCharacterController.Instance!.movementController.MoveTo(World.Find<PointerHandler>()!.goal!.Position, 1));
        game.Until(() => new JournalQuest(Id).Past("FindTheCaptive").Holds, 15);
        Assert.Equal(health, GameManager.Instance.HP);
    }

    [Fact]
    public void Whoever_speaks_to_the_captive_as_he_comes_hears_what_is_wanted()
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, "FindTheCaptive");
        game.Restart("LevelJungleEasy");
        game.SendEnemiesHome();
        game.Wait(1.1f);
        var captive = World.FindObject("Man in the cage")!.Need<NPC_InteractionObject>();
        game.PutHero(captive.GetObjectPoint.Position + new Vector3(0.9f, 0, -0.9f));
        // He speaks without any wait after his arrival, since the words of the step must come even
        // when the two fall together.
        captive.ApplyInteraction();
        game.Until(() => QuestWindows.IsAnyVisible, 3);
        Assert.StartsWith("Don't open it yet.", QuestAlertUI.Instance!.view.messageText.Text);
    }

    [Theory, InlineData(-30.9f, 21.1f), InlineData(-25.9f, 21.6f)]
    public void The_woodcutters_come_to_whoever_waits_behind_either_row_of_stakes(float x, float z)
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, "TimerReSpawnKadavrs");
        game.Restart("LevelJungleEasy");
        game.SendEnemiesHome();
        game.PutHero(new(-29.4f, 0, 24.2f)); // at the guard's case
        game.Wait(8);
        Assert.Empty(Comers);
        game.PutHero(new(x, 0, z));
        // He now stands in the right place but has the bag open, and for eight seconds nobody may
        // come. Only after Hide may the woodcutters appear, again within eight seconds.
        InventoryWindow.Instance!.Show();
        game.Wait(8);
        Assert.Empty(Comers);
        InventoryWindow.Instance.Hide();
        game.Until(() => Comers.Length > 0, 8);
    }

    [Fact]
    public void Once_one_has_fallen_three_more_come_from_the_rear_and_nobody_comes_in_place_of_the_dead()
    {
        using var game = new Playthrough(prepare: () => Outfitter.WriteProgress(QuestBook.Find(Id)!));
        TestQuests.StartAt(Id, Fight);
        game.Restart("LevelJungleEasy");
        game.Until(() => Comers.Length > 0);
        game.Wait(1);
        // Kept as it was before anybody fell, for the count at the end. The test needs at least
        // two comers here, as it kills the first two of them.
        var first = Comers;
        first[0].Die();
        game.Wait(0.8f);
        first[1].Die(); // the quest hears of it only after the others have been called
        game.Until(() => Comers.Length > 1);
        game.Wait(3);
        // Two have died and three have come: out of three at first, four must be left. A
        // substitute for either of the dead would make it more.
        Assert.Equal(first.Length - 2 + 3, Comers.Length);
    }
}
