/*
 * Follows the hero into the prison and out again, and checks when the bait that leads there is
 * laid. Kidnap does the abduction: it sends the quest signal, strikes the hero and waits for the
 * prison scene. The tests then look at the loot box, the guards and the stored keys, through
 * restarts, a crash and a death. The bait tests set the quest states and the CaptiveQuest flag
 * themselves and visit Home, where the flag is used up.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Raids;

public sealed class PrisonTests : IDisposable
{
    private readonly Playthrough game = new("LevelJungleEasy", onDisk: true);

    private static PlayerMainCharacterController Hero => PlayerMainCharacterController.Instance!;

    /// <summary>
    /// Empty slots are null and fall out through OfType. The sorting makes the comparison
    /// independent of the order in the box.
    /// </summary>
    private static ItemName[] Boxed => [.. World.Find<PrisonPlayerLootBox>()!.LootInteractionObject.boxTrigger!.items.OfType<InventoryItemBase>()
        .Select(item => (ItemName)item.ID).Order()];

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_box_holds_the_dearer_two_thirds_of_what_he_had_when_he_fell_through_crash_and_death()
    {
        Give(Heal_FirstAidKit);
        QuestBus.Send(this, "OptionalCaptiveActivated");
        // The kit is in the bag at the first signal but gone before the abduction, and it must not
        // turn up in the box. What counts is what he has when he is taken.
        InventoryManager.RemoveItem(Heal_FirstAidKit, 1);
        ItemName[] carried = [Resources_Wood, Resources_Sandstone, Weapons_Pistol, Weapons_Revolver, Weapons_AK74, Weapons_HuntingRifle];
        foreach (var item in carried) Give(item);
        Wear(Clothes_CombatReefer);
        Kidnap();
        // Seven things are carried, the coat included. Two thirds of seven is 4.67 and five are
        // kept, so only the wood and the sandstone at the front of the list are lost.
        ItemName[] kept = [.. carried[2..].Append(Clothes_CombatReefer).Order()];
        Assert.Equal(kept, Boxed);
        Assert.Empty(InventoryManager.GetItemInventory().Concat(InventoryManager.GetAllCurrentEquippableItemsInventory()));

        game.Crash();
        // Remembered to show that death brings him back to the same building, not to a newly drawn
        // one.
        int building = PlayerPrefsExtend.GetInt(PrisonLocationBehaviour.NumberKey);
        Assert.Equal(kept, Boxed);
        Assert.Empty(InventoryManager.GetItemInventory());

        Hero.Die();
        game.Wait(3);
        game.Click("Resurrect");
        game.Wait(0.5f);
        game.Arrive("Prison");
        Assert.Equal(kept, Boxed);
        Assert.Equal(building, PlayerPrefsExtend.GetInt(PrisonLocationBehaviour.NumberKey));
        Assert.Equal(4, World.FindAll<EnemyCharacterController>().Count);
    }

    [Fact]
    public void The_guards_go_off_duty_for_the_pineapples_of_the_cold_store_and_the_exit_ends_it()
    {
        Kidnap();
        game.Restart();
        Assert.Null(World.Find<PrisonPlayerLootBox>());
        var fruit = game.Nearest<RaidBenchObject>(bench => bench.ObjectName.EndsWith("FruitStore")).LootInteractionObject.boxTrigger!;
        // As many pineapples as the cold store holds, added up over its stacks. An empty slot
        // counts as zero.
        Give(Food_Pineapple, (int)fruit.items.Sum(item => item?.currentStackSize ?? 0));

        var post = World.Find<PrisonGuardPost>()!;
        game.PutHero(post.Position - Vector3.UnitX);
        game.Wait(1);
        game.Use(post.Object.Need<InteractionObject>(), () => World.Find<PrisonSecurityDealPopupBehaviour>() != null);
        game.Wait(0.5f);
        game.Click("Hand over");
        game.Wait(0.5f);
        // The deal must hold in the reloaded prison too, so the guards are counted only after this
        // restart.
        game.Restart();
        Assert.Empty(World.FindAll<EnemyCharacterController>());

        game.PutHero(new(3, 0, -15));
        game.Leave("Exit to MapScene", "MapScene");
        // Leaving by the exit ends the event and clears the stored loot, after which the way home
        // is open.
        Assert.False(PlayerPrefsX.GetBool("PrisonEventActive"));
        Assert.Equal("", PlayerPrefsExtend.GetString(PrisonLocationBehaviour.LootKey));
        game.Travel("Home", "Home");
    }

    /// <summary>
    /// The limit lies between the two levels: at 11 the bait is laid, at 12 it no longer is.
    /// </summary>
    [Theory]
    [InlineData(11, true)]
    [InlineData(12, false)]
    public void After_a_death_the_bait_is_laid_for_a_young_hero_whose_fence_stands(int level, bool isLaid)
    {
        GameManager.Instance!.SaveLVL(level, fireEvents: false);
        // Set without telling the listeners, so that nothing else in the game answers to the
        // repaired fence.
        QuestJournal.Instance!.AddQuest(QuestDatabase.FindAnywhere("Main_RepairFence"))!.SetState(QuestState.Successful, informListeners: false);
        PlayerPrefsX.SetBool("CaptiveQuest", true);
        game.Visit("Home");
        game.Wait(3);
        game.Listen();
        Assert.Equal(isLaid, QuestUtilities.IsQuestActive(CaptiveQuestContoller.QuestID));
        // The flag is used up even when no bait was laid, so one death is judged only once.
        Assert.False(PlayerPrefsExtend.HasKey("CaptiveQuest"));
    }

    [Fact]
    public void The_bait_cage_stands_only_while_its_quest_waits_for_it()
    {
        Assert.Equal(0, Cages());
        var quest = QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(CaptiveQuestContoller.QuestID))!;
        game.Listen();
        Assert.Equal(1, Cages());
        quest.SetState(QuestState.Failed);
        game.Listen();
        Assert.Equal(0, Cages());

        // Both the model and the active state are checked, because the cage prop may be present
        // but hidden.
        static int Cages() =>
            World.Find<CageQuestController>()!.Object.GetAllInChildren<Prop>().Count(prop => prop.IsActive && prop.Model == PropModels.Cage);
    }

    [Fact]
    public void After_an_escape_only_some_deaths_lay_the_bait_again()
    {
        var laid = Enumerable.Range(0, 8).Select(_ =>
        {
            // The quest is removed and entered again as successful, so every round starts from the
            // same finished escape.
            QuestJournal.Instance!.DeleteQuest(CaptiveQuestContoller.QuestID);
            QuestJournal.Instance.AddQuest(QuestDatabase.FindAnywhere(CaptiveQuestContoller.QuestID))!
                .SetState(QuestState.Successful, informListeners: false);
            PlayerPrefsX.SetBool("CaptiveQuest", true);
            game.Visit("Home");
            game.Wait(3);
            return QuestUtilities.IsQuestActive(CaptiveQuestContoller.QuestID);
        });
        // The sequence is lazy and Take stops it as soon as both outcomes have occurred. With no,
        // no, yes only three rounds are played, and eight are the limit.
        Assert.Equal(2, laid.Distinct().Take(2).Count());
    }

    [Fact]
    public void A_place_to_clear_is_not_cleared_by_an_empty_prison()
    {
        var quest = QuestJournal.Instance!.StartQuest(QuestDatabase.FindAnywhere(ResourceLocationMiniBossSpawner.questID))!;
        game.Listen();
        Kidnap();
        // Sends the guards away, so no foe is standing. The quest to clear another place must
        // still be active after that.
        World.Find<PrisonGuardPost>()!.Heard(default!);
        game.Listen();
        Assert.Equal(0, QuestFoes.Standing);
        Assert.True(QuestUtilities.IsQuestActive(quest.Id));
    }

    /// <summary>
    /// The signal has to come before the blow. The blow itself does no damage, so the hero arrives
    /// with his health untouched by it.
    /// </summary>
    private void Kidnap()
    {
        QuestBus.Send(this, "OptionalCaptiveActivated");
        Hero.TakeDamage(0, DamageType.None);
        game.Until(() => game.Here == "Prison");
        game.Arrive("Prison");
    }
}
