/*
 * Plays the slot machine of a cave scene by key presses and clicks and compares the purse before
 * and after. xUnit makes a new instance of the class for each test, so each has a playthrough of
 * its own, which Dispose ends. Enter has to run before Window is used, and SpendFreeSpin before a
 * spin that is meant to cost gold. Paid works out the expected purse from the slot that was drawn.
 * The tests of the jackpot and of the draw call SlotMachine directly and leave the window shut.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Tests.Games;

public sealed class SlotMachineTests : IDisposable
{
    private readonly Playthrough game = new("Smugglers_Cove_cave", onDisk: true, prepare: () => PlayerPrefsExtend.SetFloat("Gold", 40));

    private static GameManager Hero => GameManager.Instance!;
    private static SlotMachineUI Window => World.Find<SlotMachineUI>()!;
    private static (int Gold, int Credits, int Caps) Purse => ((int)Hero.gold, Hero.Credit, Hero.Cap);

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_stops_on_the_line_is_paid_and_each_reel_has_a_free_spin_of_its_own()
    {
        Hero.SaveGold(200);
        Enter();
        // The first three entries use up the free spin of each reel; the other eight cost 10 gold
        // each, 80 of the 200.
        foreach (int reel in (int[])[1, 0, 2, 0, 1, 2, 1, 1, 0, 2, 2])
        {
            var before = Purse;
            if (Window.GetFreeTimespanString(reel).Length > 0) before.Gold -= 10;
            game.Press(Key.Digit1 + reel);
            // Text is compared here, which follows the time because minutes and seconds have two
            // digits each.
            Assert.InRange(Window.GetFreeTimespanString(reel), "25:00", "30:00");
            game.Until(() => !Window.reels[reel].is_moving, 10);
            // Turns the reel's position into a slot from 1 to 8: position 0 gives 9 % 8 + 1 = 2,
            // position 1 gives 1, position 2 gives 8.
            int onLine = (9 - (int)MathF.Round(Window.reels[reel].Turned)) % 8 + 1;
            Assert.Equal(Paid(before, SlotMachine.CurrentSlot(onLine, reel)), Purse);
        }
        game.Date.Pass(1800);
        game.Wait(1.1f);
        Assert.True(game.Sees("Free spin 2"));
    }

    [Theory]
    [InlineData("close")]
    [InlineData("quit")]
    [InlineData("crash")]
    public void A_spin_that_is_cut_short_pays_all_the_same(string end)
    {
        Enter();
        // Without this the spin below would be free and no 10 gold would be missing.
        SpendFreeSpin(0);
        var before = Purse;
        game.Press(Key.Digit1);
        game.Wait(0.3f);
        Assert.True(Window.reels[0].is_moving);
        Assert.Equal(before with { Gold = before.Gold - 10 }, Purse);
        // While the reel turns, the stored number is the drawn slot's id negated, so -3 means slot
        // 3.
        var drawn = SlotMachine.CurrentSlot(-PlayerPrefsExtend.GetInt("SlotMachineReel_0"), 0);
        PlayerPrefsExtend.Save(); // as the game does now and then
        switch (end)
        {
            case "close": game.Press(Key.Escape); break;
            case "quit": game.Restart(); break;
            default: game.Crash(); break;
        }
        game.Wait(1);
        // The prize must be there before the window opens again, and opening it must not pay a
        // second time.
        Assert.Equal(Paid(before with { Gold = before.Gold - 10 }, drawn), Purse);
        Enter();
        Assert.Equal(Paid(before with { Gold = before.Gold - 10 }, drawn), Purse);
    }

    [Theory]
    [InlineData(Trash_PoliceBadge, 100)]
    [InlineData(Resources_GoldCup, 500)]
    public void Three_alike_pay_a_jackpot_once_and_two_pay_nothing(ItemName symbol, int gold)
    {
        int before = (int)Hero.gold;
        int[] ids = [.. Enumerable.Range(0, 3).Select(reel => SlotMachine.rewards[reel].Values.First(slot => slot.item == symbol).id)];
        for (int reel = 0; reel < 3; reel++)
        {
            // Asked before each reel is set, so none, one and two alike are all seen to pay
            // nothing.
            Assert.Equal(0, SlotMachine.PayJackpot());
            PlayerPrefsExtend.SetInt($"SlotMachineReel_{reel}", -ids[reel]);
            SlotMachine.Pay(reel);
        }
        Assert.Equal(gold, SlotMachine.PayJackpot());
        Assert.Equal(0, SlotMachine.PayJackpot());
        Assert.Equal(before + gold, (int)Hero.gold);
    }

    [Fact]
    public void Symbols_come_as_often_as_they_weigh()
    {
        const int draws = 43000;
        for (int reel = 0; reel < 3; reel++)
        {
            var counts = Enumerable.Range(0, draws).CountBy(_ => SlotMachine.Draw(reel).id).ToDictionary();
            // The weights are shares of 86, so weight 1 is expected 500 times in 43000 and passes
            // from 375 to 625. A slot that never came counts as 0 and fails.
            foreach (var slot in SlotMachine.rewards[reel].Values.Distinct())
                Assert.InRange(counts.GetValueOrDefault(slot.id) * 86f / draws, slot.chance * 0.75f, slot.chance * 1.25f);
        }
    }

    [Fact]
    public void Regulars_take_gold_for_ten_thirty_and_fifty_spins_and_begin_anew()
    {
        PlayerPrefsExtend.SetInt("SpinCounter", 30);
        Enter();
        int before = (int)Hero.gold;
        game.Press(Key.R);
        Assert.Equal(["10/10", "30/30", "30/50"], Window.spinRewards.reward_items.Select(reward => reward.spinCounter.Text));
        // The repeated click and the unfinished third reward must add nothing to the 20 gold of
        // the first two.
        game.Click("Reward 1/Take");
        game.Click("Reward 1/Take");
        game.Click("Reward 2/Take");
        game.Click("Reward 3/Take");
        Assert.Equal(before + 20, (int)Hero.gold);
        game.Press(Key.R);
        PlayerPrefsExtend.SetInt("SpinCounter", 50);
        game.Press(Key.R);
        game.Click("Reward 3/Take");
        Assert.Equal(before + 40, (int)Hero.gold);
        Assert.Equal(0, PlayerPrefsExtend.GetInt("SpinCounter"));
        Assert.All(Window.spinRewards.reward_items, reward => Assert.Equal(0, reward.PointRewarded));
    }

    [Fact]
    public void Who_has_less_than_ten_gold_is_told_how_to_earn_it()
    {
        Hero.SaveGold(9.5f);
        Enter();
        SpendFreeSpin(0);
        // The free spin may have won gold, which would pay for the next one.
        Hero.SaveGold(9.5f);
        game.Press(Key.Digit1);
        game.Wait(1);
        Assert.NotNull(World.Find<StoreNotice>());
        Assert.Equal(9.5f, Hero.gold);
    }

    private static (int, int, int) Paid((int Gold, int Credits, int Caps) purse, RewardSlot slot) => slot.item switch
    {
        Resources_Gold => purse with { Gold = purse.Gold + slot.number },
        Resources_Credit => purse with { Credits = purse.Credits + slot.number },
        Resources_Cap => purse with { Caps = purse.Caps + slot.number },
        _ => purse,
    };

    private void SpendFreeSpin(int reel)
    {
        game.Press(Key.Digit1 + reel);
        game.Until(() => !Window.reels[reel].is_moving, 10);
    }

    private void Enter()
    {
        game.Use(World.Find<SlotMachineInteractionObject>()!, () => World.Find<SlotMachineUI>() != null);
        game.Wait(0.3f);
    }
}
