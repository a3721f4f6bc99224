/*
 * Plays a hundred random fights in a row in one game and checks that none hangs and that the hero
 * can act again after each. A fight equips him, sets up to three foes on him, lets him fumble with
 * a few keys, and then holds the attack key in rounds until one side is down. If he died he is
 * revived; surviving foes are removed, and bodies that still hold loot are searched. All choices
 * come from one seeded dice, so their order matters.
 */
namespace Tavrel.Content.Tests.Fight;

public sealed class BrawlTests : InTheRing
{
    /// <summary>
    /// The fixed seed repeats the same draws; one draw more or less anywhere shifts those that
    /// follow, and with them the totals checked at the end.
    /// </summary>
    private readonly Random dice = new(7);

    /// <summary>Any weapon against anybody, by a player who hammers on the keys. Afterwards he can walk, and every body can be searched.</summary>
    [Fact]
    public void A_hundred_fights_end_well_or_badly_but_they_end()
    {
        ItemName[] weapons = [.. ItemManager.database.items.OfType<EquippableInventoryItem>()
            .Where(item => item.weaponType != WeaponType.None).Select(item => (ItemName)item.ID)];
        int deaths = 0, bodies = 0;
        for (int fight = 0; fight < 100; fight++)
        {
            Belongings.LoseAll();
            State.SaveHP(dice.Next(10, 100));
            var weapon = Wear(weapons[dice.Next(weapons.Length)]);
            // Leaves 1 to 29 before the maximum, so that a weapon can give out in the middle of a
            // fight; Max keeps weapons with a small maximum from going below 0.
            weapon.durability = Math.Max(0, weapon.MaxDurability - dice.Next(1, 30));
            game.PutHero(default);
            string what = $"fight {fight}, {weapon.name}";
            // One to three foes, 2 to 5 away and up to 3 to either side, of a breed that comes
            // before Goat and of one of the first two tiers.
            EnemyCharacterController[] foes = [.. Enumerable.Range(0, dice.Next(1, 4))
                .Select(_ => Enemy(dice.Next(2, 6), (Breed)dice.Next((int)Breed.Goat), dice.Next(-3, 4), Bestiary.Tiers[dice.Next(2)]))];

            for (int deed = 0; deed < 6 && !Hero.IsDead; deed++) Fumble(weapons);
            for (int round = 0; Array.Exists(foes, foe => foe.Health > 0) && !Hero.IsDead; round++)
            {
                // A round holds the key for at most 2 seconds, so 40 rounds allow about 80 seconds
                // before the fight counts as endless.
                Assert.True(round < 40, $"{what}: no end; he is {Hero.movementController.State} in {Hero.animator.StateName}");
                foreach (var foe in foes) foe.movementController!.HasTakenDamage = true;
                double until = GameTime.Now + 2;
                game.Hold(GameKeys.Attack, () => GameTime.Now > until || Hero.IsDead || Array.TrueForAll(foes, foe => foe.Health <= 0));
            }

            if (Hero.IsDead)
            {
                // Must be there before the revival below starts, which is what brings him back for
                // the next fight.
                State.reanimator = 1;
                deaths++;
                game.Until(() => Status.Instance!.deathPopUp!.IsActive, 1);
                Status.Instance!.ReanimateStart();
            }
            // Survivors go first, or they would keep fighting while he is expected to come to
            // rest.
            foreach (var foe in foes) if (foe.Health > 0) foe.Object.Destroy();
            UntilIdle(5, what);
            foreach (var foe in foes.Where(foe => foe != null))
            {
                if (!IsEmpty(foe))
                {
                    bodies++;
                    Search(foe, what);
                }
                foe.Object.Destroy();
            }
        }
        // Both bounds guard the test itself: too few deaths or bodies would mean that reviving or
        // searching was hardly tried.
        Assert.InRange(deaths, 10, 70);
        Assert.True(bodies > 30);
    }

    private void Fumble(ItemName[] weapons)
    {
        // The draw is 0 to 8, and 6, 7 and 8 fall to the default, so a third of the deeds are
        // attacks.
        switch (dice.Next(9))
        {
            case 0: game.Press(GameKeys.Sneak); break;
            case 1: game.Press(GameKeys.Auto); break;
            case 2: game.Press(GameKeys.Interact); break;
            case 3: game.Do($"hold {"WASD"[dice.Next(4)]} 0.2"); break;
            case 4: Wear(weapons[dice.Next(weapons.Length)]); break;
            case 5: Hero.ApplyForce(Vector3.UnitX, 300); break;
            default: game.Press(GameKeys.Attack); break;
        }
        game.Wait(dice.Next(12) * Playthrough.Frame);
    }

    /// <summary>
    /// A body counts as empty when no slot holds an item, which is also so when it has no slots.
    /// </summary>
    private static bool IsEmpty(EnemyCharacterController body) => body.Object.GetInChildren<BoxTrigger>()!.items.All(static item => item == null);

    private void Search(EnemyCharacterController body, string what)
    {
        var loot = body.Object.GetInChildren<MonsterLootObject>()!;
        game.Until(() => loot.IsActive, 5, $"{what}: the body offers its loot");
        game.PutHero(loot.Position);
        game.Until(() => Hero.interactionTarget != null, 2, $"{what}: there is something to search");
        game.Press(GameKeys.Interact);
        // An earlier press of the key during the fight may have begun the search, so an emptied
        // body is accepted too.
        game.Until(() => InventoryManager.instance!.box!.Shown != null || IsEmpty(body), 5, $"{what}: the body is open, or emptied if he had searched it");
        GameManager.HideInventoryWindows();
        // The caller destroys the body next, so the hero must have let go of it first.
        game.Until(() => IsIdle && Hero.TakesOrders, 3, $"{what}: he has done searching");
    }
}
