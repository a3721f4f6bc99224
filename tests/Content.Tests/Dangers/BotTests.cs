/*
 * Checks the armed human opponents: how they fight, what they wear and leave behind, and when they
 * may come again. Most tests enter the drift, put a bot some way off, and wait for a blow, a death
 * or a return. State that has to outlive a scene, such as gear, loot and times of death, is tested
 * by restarting the game or by writing the stored times directly.
 */
namespace Tavrel.Content.Tests.Dangers;

public sealed class BotTests : InTheDrift
{
    [Fact]
    public void Every_bot_comes_from_afar_hurts_the_hero_with_each_of_his_weapons_and_leaves_what_he_wore()
    {
        Enter();
        foreach (var (faction, tier) in Bots.Factions.SelectMany(_ => Bestiary.Tiers, (faction, tier) => (faction, tier)))
            foreach (int weapon in Enumerable.Range(0,
                Catalogue.Template(Bots.Key(faction, tier))!.Need<SurvivorCharacterController>().WeaponItems.Count))
            {
                // The hero carries his wounds from one bout to the next, and without this he would
                // die before all the weapons have been tried.
                Heal();
                var bot = Put<SurvivorCharacterController>(Bots.Key(faction, tier), 22, 0);
                // Overrides the bot's own draw, and has to happen before he arms himself.
                bot.randomWeaponNum = weapon;
                game.Until(() => bot.TotalDealtDamage > 0, 6, $"{faction} {tier} has struck with weapon {weapon}");
                Assert.InRange(bot.currentWeaponDamage, 5, 45);
                Kill(bot);
                // An empty place has the ID 0 and leaves nothing. The rest must turn up in this
                // very order, from head to weapon.
                Assert.Equal(((uint[])[bot.HeadID, bot.BodyID, bot.LegsID, bot.BootsID, bot.WeaponID]).Where(id => id != 0),
                    bot.GetLootItems().Select(item => item.id));
                bot.Object.Destroy();
            }
    }

    [Fact]
    public void The_armour_of_a_bot_is_shown_as_what_it_stops()
    {
        Enter();
        var bot = Put<SurvivorCharacterController>(Bots.Key(Breed.Guard), 22, 0);
        // The bot gets time to dress before his armour is overwritten, and the large health keeps
        // a blow of 100 from killing him.
        game.Wait(0.2f);
        (bot.Health, bot.Armor) = (1000, 40); // whatever he wears
        Assert.InRange(bot.ShownArmor, 10, 80);
        // With a blow of 100, points and percent are the same number, so a shown armour of 30 must
        // let exactly 70 through.
        Assert.Equal(100 - bot.ShownArmor, bot.TakeDamage(100, DamageType.Hit));
    }

    [Theory]
    [InlineData(0, true), InlineData(1, false)]
    public void A_bot_fights_to_the_end_and_goes_back_and_only_his_blow_keeps_the_next_away(int weapon, bool isNoted)
    {
        Enter();
        var bot = Put<SurvivorCharacterController>(Bots.Key(Breed.Guard), 20, 0);
        bot.randomWeaponNum = weapon;
        game.Until(() => Hero.IsDead, 40);
        // He was put at 20, so this waits until he is back at his place.
        game.Until(() => bot.Position.X < 20.5f);
        Assert.Equal(isNoted, PlayerPrefsX.GetLong(SurvivorCharacterController.KilledHeroKey) != 0);
    }

    [Fact]
    public void A_placed_bot_waits_for_his_message_keeps_his_gear_and_is_looted_only_once()
    {
        Enter();
        Assert.Null(World.Find<SurvivorCharacterController>());
        var gear = Release().GetLootItems().Select(item => item.id).ToList();
        game.Restart();
        var bot = Release();
        Assert.Equal(gear, bot.GetLootItems().Select(item => item.id));

        Kill(bot);
        // Leaves one item in the box, as if the hero had taken the others. After the restart the
        // body must neither fill up again nor lose this one.
        bot.boxTrigger!.items = [bot.boxTrigger.items[0]];
        bot.Save();
        game.Restart();
        bot = Release();
        Assert.True(bot.IsDead);
        Assert.Equal([gear[0]], bot.GetLootItems().Select(item => item.id));

        // The bot appears only on the message, so it is sent again after each restart. Inactive
        // objects are searched too, so that a dead bot is found as well.
        SurvivorCharacterController Release()
        {
            QuestBus.Send(null, "TrialBot");
            game.Wait(0.2f);
            return World.Find<SurvivorCharacterController>(inactiveToo: true)!;
        }
    }

    /// <summary>
    /// Both deaths have to be long enough ago. After the hero's, 14 minutes are too few and 16
    /// enough. After the bot's, 20 are enough without a difficulty, but on Hard they are not and 31
    /// are.
    /// </summary>
    [Theory]
    [InlineData(DifficultyType.None, 14, 99, false), InlineData(DifficultyType.None, 16, 20, true)]
    [InlineData(DifficultyType.Hard, 16, 20, false), InlineData(DifficultyType.Hard, 16, 31, true)]
    public void A_bot_keeps_away_for_a_while_after_a_death(DifficultyType difficulty, int sinceHeroDied, int sinceBotDied, bool comes)
    {
        Enter();
        GameManager.Instance!.difficulty = difficulty;
        PlayerPrefsX.SetLong(SurvivorCharacterController.KilledHeroKey, TrustedClock.UtcNow.AddMinutes(-sinceHeroDied).ToBinary());
        GameManager.WriteTimestamp(BotSpawn.BotDiedKey, TrustedClock.UtcNow.AddMinutes(-sinceBotDied));
        new Site().Bot(Breed.Marauder, default, seconds: 1);
        // Just longer than the one second after which the bot is due, so an absence means that he
        // was held back.
        game.Wait(1.2f);
        Assert.Equal(comes, Newcomers.Exists(bot => bot.Position.X < -18));
    }
}
