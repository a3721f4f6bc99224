/*
 * Plays the follower character through a running game: spawned by a quest, he follows, fights,
 * falls, is helped up, takes a weapon and obeys quest messages. Each test starts with Spawn, which
 * copies a template and ties it to the active quest under the name "Rick", whatever the template,
 * so messages and the Rick lookup reach him or the dog alike. Tests then drive the hero, the
 * windows or the message bus, and wait on game time with Until before they assert. Several restart
 * or crash the game in between, to check what was saved and not merely what is in memory.
 */
using static Tavrel.Game.Characters.FollowerCharacterController;

namespace Tavrel.Content.Tests.Npcs;

public sealed class FollowerTests : OnStage
{
    /// <summary>
    /// Looked up afresh at each use, so it also works after a scene change or restart has replaced
    /// the object. Assert.Single fails on none and on two, so each use also checks that exactly one
    /// follower exists.
    /// </summary>
    private static FollowerCharacterController Rick => Assert.Single(World.FindAll<FollowerCharacterController>());
    private static float Gap => Vector3.Distance(Rick.Position, Hero.Position);
    private static NpcUI Window => ItemWindows.Get<NpcUI>()!;

    [Theory]
    [InlineData(null)]
    [InlineData(ItemName.Weapons_BoneAx)]
    [InlineData(ItemName.Weapons_HuntingRifle)]
    [InlineData(ItemName.Weapons_AK74)]
    public void He_follows_fights_with_what_he_holds_and_follows_again(ItemName? weapon)
    {
        // Without a weapon, null becomes item 0, and the checks on a held weapon below are passed
        // over.
        Spawn(health: 2000).EquipWeaponItem((uint)(weapon ?? 0));
        if (Rick.inventoryWeapon is { } held) Assert.Equal(WeaponStats.Of(held).Damage / 2, Rick.weaponDamage);
        Send("FOLLOW_MAIN_CHARACTER:Rick");
        game.WalkTo(new(10, 0, -16));
        game.Until(() => Gap < 2.3f, 5);

        // Twice Rick minus the hero is the hero's mirror image beyond Rick: with the hero at X 10
        // and Rick at X 8, the foe appears at X 6. So Rick stands between the two when the fight
        // starts.
        var foe = Catalogue.Template(Bestiary.Key(Breed.Walker))!.Copy(Rick.Position * 2 - Hero.Position).Need<EnemyCharacterController>();
        game.Until(() => foe.IsDead, 25);
        Assert.True(weapon is null || Rick.inventoryWeapon!.durability > 0);
        game.WalkTo(new(20, 0, -20));
        game.Until(() => Gap < 2.3f, 6);
    }

    [Fact]
    public void A_dog_that_waits_sits_down_until_it_is_called()
    {
        var dog = Spawn(key: Followers.Postman);
        // Taken right after Spawn, while the dog is still on its feet; both later bounds are
        // shares of this height. A tail at 0.6 must sink below 0.42 to count as sitting, and be
        // back between 0.51 and 0.78 when walking.
        float standing = Rump();
        game.Until(() => Rump() < 0.7f * standing, 10);
        dog.StartFollowMainCharacter();
        game.WalkTo(new(10, 0, -16));
        Assert.InRange(Rump(), 0.85f * standing, 1.3f * standing);

        float Rump() => dog.Object.Need<Creature>().Joint(Bone.Tail).Y;
    }

    [Fact]
    public void A_blow_that_throws_down_and_is_meant_for_him_leaves_the_hero_behind_his_enemy_alone()
    {
        var rick = Spawn(health: 2000);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Bruiser))!.Copy(rick.Position + Vector3.UnitX * 1.6f).Need<EnemyCharacterController>();
        game.Step();
        // The hero ends up 1.4 m beyond the foe and 3 m from Rick, all on one line. Turning the
        // foe to Rick afterwards puts the hero at its back, close enough that a blow striking all
        // around would show in his health.
        game.PutHero(foe.Position + Vector3.UnitX * 1.4f);
        foe.Object.Yaw = Euler.Yaw(rick.Position - foe.Position);
        foe.movementController!.characterToHunt = rick;
        float hero = GameManager.Instance!.HP, his = rick.Health;
        foe.HeavyHit();
        Assert.Equal(hero, GameManager.Instance.HP);
        Assert.True(rick.Health < his);
    }

    [Fact]
    public void In_a_fight_he_gets_out_of_the_way_of_the_hero()
    {
        var rick = Spawn(health: 2000);
        var foe = Catalogue.Template(Bestiary.Key(Breed.Bruiser))!.Copy(rick.Position + Vector3.UnitX * 3).Need<EnemyCharacterController>();
        // Together with the wait below, this makes sure that a fight is on before the hero steps
        // close.
        foe.movementController!.HasTakenDamage = true;
        game.Until(() => Hero.HuntingEnemiesCount > 0, 2);
        // Nobody steers the hero from here on, so the gap can only grow from 0.6 to 0.95 m if Rick
        // moves aside, and he has 0.3 s for it.
        game.PutHero(rick.Position - Vector3.UnitX * 0.6f);
        game.Until(() => Gap > 0.95f, 0.3f);
    }

    [Fact]
    public void The_dog_bites_falls_and_gets_up()
    {
        Spawn(key: Followers.Postman).StartFollowMainCharacter();
        var foe = Catalogue.Template(Bestiary.Key(Breed.Rat))!.Copy(Rick.Position + Vector3.UnitX).Need<EnemyCharacterController>();
        game.Until(() => foe.IsDead, 20);
        // The dog answers to "Rick" because Spawn gives that name to every template. After
        // REANIMATE no new order to follow is sent: he has to take it up again by himself.
        Send("SET_NPC_DEAD:Rick");
        game.Wait(1);
        Send("REANIMATE:Rick");
        game.Until(() => Rick.IsFollowingMainCharacter, 3);
    }

    [Fact]
    public void He_is_not_lost_behind_bars_on_a_journey_or_by_a_restart()
    {
        Spawn(at: new(5, 0, 8)).EquipWeaponItem((uint)ItemName.Weapons_BoneAx);
        // Leaves 150 - 40 = 110 health, a figure that a fresh spawn wouldn't have. It is looked
        // for after the journey, after the restart and after the second spawn.
        Rick.TakeDamage(40, DamageType.None);
        Rick.StartFollowMainCharacter();
        game.Until(() => Gap < 2.3f, 6);

        GoTo(SceneName.LevelRocksEasy);
        game.SendEnemiesHome();
        Assert.InRange(Gap, 0, 3);
        Assert.True(Rick.IsFollowingMainCharacter);
        game.Restart("Home");
        Assert.Equal(110, Rick.Health);
        Assert.Equal((uint)ItemName.Weapons_BoneAx, Rick.inventoryWeapon!.ID);
        Assert.InRange(Gap, 0, 3);

        // A quest that brings him again replaces him.
        Spawn();
        // Spawn asked for 150, so 110 shows that the newcomer took over the state of the one
        // before him, and the lookup of Rick fails if both are still there.
        Assert.Equal(110, Rick.Health);
        Assert.True(Rick.IsFollowingMainCharacter);

        Send(QuestID);
        game.Restart("Home");
        Assert.Empty(World.FindAll<FollowerCharacterController>());
    }

    [Fact]
    public void He_waits_where_the_hero_was_knocked_out()
    {
        Spawn().StartFollowMainCharacter();
        Send("OptionalCaptiveActivated");
        // Once the message is sent, even a blow of 0 is enough to end in the prison scene.
        Hero.TakeDamage(0, DamageType.None);
        game.Until(() => game.Here == "Prison", 60);
        game.Arrive("Prison");
        Assert.Empty(World.FindAll<FollowerCharacterController>());
        GoTo(SceneName.Home);
        // He is found at home again, but no longer following: the hero has to ask him anew.
        Assert.False(Rick.IsFollowingMainCharacter);
    }

    [Fact]
    public void He_falls_once_lies_there_until_the_hero_is_back_and_is_helped_up_for_a_bandage()
    {
        Listen("NPC_INJURED", "NPC_REANIMATED", "NPC_REANIMATE_COMPLETED", "DealRejected");
        Spawn().StartFollowMainCharacter();
        Rick.Armor = 50;
        // The blows land one by one as the sequence is read. The first three take 3 + 1 + 1 of his
        // 150 health. The fourth reports 500, more than the 145 left, so the result isn't cut to
        // what he had. The fifth finds him down and yields 0, and no second NPC_INJURED is heard.
        Assert.Equal([3, 1, 1, 500, 0], new[] { 5, 3, 1, 1000, 7 }.Select(blow => Rick.TakeDamage(blow, DamageType.Hit)));
        Assert.Equal(["NPC_INJURED:Rick"], Heard);
        Assert.Empty(LocationSettings.Instance!.AlliesBaseControllers);
        var where = Rick.Position;

        GoTo(SceneName.LevelRocksEasy);
        // A fallen follower doesn't travel with the hero; he has to be found at home, down and
        // within half a metre of where he fell.
        Assert.Empty(World.FindAll<FollowerCharacterController>());
        GoTo(SceneName.Home);
        Assert.True(Rick.isDied);
        Assert.InRange(Vector3.Distance(Rick.Position, where), 0, 0.5f);

        Heard.Clear();
        Use(Handle);
        // He has no remedy yet, so this click must not close the deal: "Not now" is still there to
        // be clicked, and only the refusal is reported.
        game.Click("Hand over");
        game.Click("Not now");
        game.Wait(0.5f);
        Give(Followers.Remedy, 2);
        Use(Handle);
        // Kept from before the click, so that OnConfirm can be called a second time on the same
        // popup. Of two remedies one must be left, and each message be heard once.
        var popup = World.Find<NpcDealPopupContoller>()!;
        game.Click("Hand over");
        popup.OnConfirm();
        game.Until(() => Rick.IsFollowingMainCharacter, 3);
        Assert.Equal(["DealRejected:Rick:0", "NPC_REANIMATED:Rick", "NPC_REANIMATE_COMPLETED:Rick"], Heard);
        Assert.Equal(1, Count(Followers.Remedy));
        Assert.Equal(150, Rick.Health);
    }

    [Fact]
    public void Better_dressings_out_of_the_pocket_help_him_up_too()
    {
        Spawn().Die();
        // The dressing is made the current skillbar item, and its count falling from 1 to 0 shows
        // that it was the one spent.
        InventoryManager.SetCurrentSkillbarItem(Give(ItemName.Heal_DisinfectantBandages));
        Use(Handle);
        game.Click("Hand over");
        game.Until(() => !Rick.isDied, 3);
        Assert.Equal(0, Count(ItemName.Heal_DisinfectantBandages));
    }

    [Fact]
    public void His_window_arms_him_once_and_gives_back_what_he_was_not_given()
    {
        Spawn();
        Give(ItemName.Resources_Rope);
        var gun = Give(ItemName.Weapons_AK74);
        // An odd durability marks this very gun: finding 7 again after a crash or restart shows
        // that it is the same one and not a new copy.
        gun.durability = 7;
        gun.InstalledWeaponModifications = [gun.WeaponModifications[0].WeaponMod];
        Open();
        // Slot 1 holds the rope, which was given first. The window takes it in but won't let it be
        // given, and closing has to return it to the bag.
        game.Do("drag Inventory/Slot 1 to Follower/Slot 1");
        Assert.False(Window.isEmpty);
        Assert.False(Window.CanGive());
        game.Press(Key.Escape);
        Assert.Equal(1, Count(ItemName.Resources_Rope));

        Open();
        game.Do("drag Inventory/Slot 2 to Follower/Slot 1");
        // Saved while the gun lies in the window, not yet given. After the crash it must be back
        // in the bag, or the player would have lost it.
        PlayerPrefsExtend.Save();
        game.Crash();
        Assert.Equal(7, InventoryManager.Find(gun.ID)!.durability);

        Open();
        // The gun may have come back to another slot, so its place is looked up; index counts from
        // 0 and the slot names from 1.
        game.Do($"drag Inventory/Slot {InventoryManager.Find(gun.ID)!.index + 1} to Follower/Slot 1");
        game.Click("Give");
        game.Click("Follow me");
        // Tries to take the gun back after it was given. The window is locked by then, and the
        // count of 0 after the restart shows that the drag brought nothing.
        game.Do("drag Follower/Slot 1 to Inventory/Slot 5");
        Assert.True(Window.IsLocked);
        Assert.True(game.Sees("Wait here"));
        game.Restart();
        Assert.Equal(0, Count(ItemName.Weapons_AK74));
        Assert.Equal(7, Rick.inventoryWeapon!.durability);
        Assert.Single(Rick.inventoryWeapon.InstalledWeaponModifications!);
        Assert.True(Rick.IsFollowingMainCharacter);
    }

    [Fact]
    public void Whoever_is_met_again_further_on_in_the_quest_still_has_what_he_was_given()
    {
        Spawn().EquipWeaponItem((uint)ItemName.Weapons_BoneAx);
        Send("DESTROY_NPC:Rick:0");
        game.Wait(0.2f);
        var again = Catalogue.Template(Followers.Key(TypeCharacter.Rick))!.Copy(new Vector3(2, 0, -0.5f)).Need<FollowerCharacterController>();
        // The second one bears another name in the same quest, so a weapon remembered under "Rick"
        // alone would not be found.
        again.SetQuestReference(Quest, "Rick below", "", 150, FollowerDeathState.Injured, true, false, null);
        Assert.Equal((uint)ItemName.Weapons_BoneAx, again.inventoryWeapon!.ID);
    }

    [Fact]
    public void What_he_returns_to_a_full_bag_waits_for_room_and_stays_worn()
    {
        Spawn();
        Give(ItemName.Weapons_Machete).durability = 7;
        Open();
        game.Do("drag Inventory/Slot 1 to Follower/Slot 1");
        while (InventoryManager.CanAddItem(ItemManager.database[ItemName.Weapons_BoneAx])) Give(ItemName.Weapons_BoneAx);
        // With no slot free, the machete can't return on closing. It must neither vanish nor be
        // forced in, so the bag still shows none after 1.5 s.
        game.Press(Key.Escape);
        game.Wait(1.5f);
        Assert.Equal(0, Count(ItemName.Weapons_Machete));

        PlayerPrefsExtend.Save();
        // The waiting machete has to outlive a crash. Once one axe makes room it comes by itself,
        // with its durability of 7, exactly once, and with no second copy in the mail.
        game.Crash();
        InventoryManager.RemoveItem((uint)ItemName.Weapons_BoneAx, 1);
        game.Wait(3);
        Assert.Equal(7, InventoryManager.Find((uint)ItemName.Weapons_Machete)!.durability);
        Assert.Equal(1, Count(ItemName.Weapons_Machete));
        Assert.DoesNotContain(StoreSaver.Current.mails, mail => mail.idItem == (int)ItemName.Weapons_Machete);
    }

    [Fact]
    public void Commands_are_obeyed_and_the_last_errand_goes_on_after_a_restart()
    {
        Spawn();
        Send("MOVE_TO_POINT:Rick:Far point");
        Send("SET_TARGETABLE:Rick:1");
        // A value that is neither 0 nor 1 must leave the earlier 1 in force, which is checked
        // after the restart.
        Send("SET_TARGETABLE:Rick:maybe");
        Send("SET_EXCLAMATION_SIGN:Rick:1");
        Send("SET_NPC_DEAD:Somebody else");
        game.Restart();
        // Listening begins only after the restart, so the first arrival heard belongs to the
        // errand that was resumed. The same order given again at the goal must be answered within
        // a second.
        Listen("MOVEMENT_REACH_POINT", "NPC_ALIVE", "NPC_INSTANCE", "NPC_PLAYER_INTERACTED", "NPC_DIED");
        game.Until(() => Heard.Count > 0, 10);
        Assert.True(Rick.EnabledAsTarget);
        Assert.True(Rick.ExclamationSignObject!.IsActive);
        Send("MOVE_TO_POINT:Rick:Far point");
        game.Until(() => Heard.Count > 1, 1);
        Send("GET_STATE:Rick");
        Use(Handle);
        Assert.Equal([.. Enumerable.Repeat("MOVEMENT_REACH_POINT:Rick:Far point", 2), "NPC_ALIVE:Rick", "NPC_INSTANCE:Rick",
            "NPC_PLAYER_INTERACTED:Rick"], Heard);

        // The points go as a list. With "Nowhere" in the middle he must still get from X above 13
        // to X below -5, and not stop at that entry.
        QuestBus.Send(null, "SET_PATROLLING", "Rick", new List<string> { "Far point", "Nowhere", "Target" }, 0);
        game.Until(() => Rick.Position.X > 13, 10);
        game.Until(() => Rick.Position.X < -5, 10);

        Send("DESPAWN_NPC:Rick:0");
        game.Restart();
        Assert.Empty(World.FindAll<FollowerCharacterController>());
        // After the despawn has outlasted a restart, a new spawn starts under the quest's control
        // and inherits no patrol or follow order.
        Assert.Equal(FollowerControlState.QuestControl, Spawn().FollowerState);
        Send("SET_DEATH_STATE:Rick:0");
        Send("SET_NPC_DEAD:Rick");
        Assert.False(Rick.questTrigger!.IsActive);
        Send("DESTROY_NPC:Rick:0");
        // Destroying him must also clear the quest's tags that carry his name, or a later spawn
        // could pick up old state.
        Assert.DoesNotContain(Quest.Tags.Keys, tag => tag.Contains("Rick"));
    }

    private static NPC_FollowerInteractable Handle => Rick.Object.GetInChildren<NPC_FollowerInteractable>()!;

    private void Open()
    {
        Use(Handle);
        // The window takes a moment to appear, and a drag sent before its slot is visible would
        // find nothing to drop on.
        game.Until(() => game.Sees("Follower/Slot 1"), 2);
    }

    /// <summary>
    /// Puts a follower into the active quest as "Rick"; without a key it is Rick's own template. It
    /// asserts that the quest accepted him and lets 0.2 s pass, so callers get one who is already
    /// set up.
    /// </summary>
    private FollowerCharacterController Spawn(int health = 150, Vector3? at = null, string? key = null)
    {
        var follower = Catalogue.Template(key ?? Followers.Key(TypeCharacter.Rick))!.Copy(at ?? new(2, 0, -0.5f)).Need<FollowerCharacterController>();
        Assert.True(follower.SetQuestReference(Quest, "Rick", "", health, FollowerDeathState.Injured, true, false, null));
        game.Wait(0.2f);
        return follower;
    }
}
