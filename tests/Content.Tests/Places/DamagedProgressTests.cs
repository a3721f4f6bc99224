/*
 * Tampers with stored progress and checks what the next start makes of it. Each test builds its
 * own Playthrough, and most save through PlayerPrefsExtend or change values directly through
 * Preferences before the game begins anew. Where Preferences is changed by hand, Flush comes
 * before Crash, so that the damage is what the next start reads. ExpectError then names the
 * message that the recovery has to leave.
 */
using System.Text.RegularExpressions;

namespace Tavrel.Content.Tests.Places;

public sealed class DamagedProgressTests
{
    private static GameManager State => GameManager.Instance!;

    [Fact]
    public void A_damaged_record_or_number_is_kept_and_comes_back_from_the_copy_which_stays_as_it_was()
    {
        using var game = new Playthrough("Small_Cave_1_T1", onDisk: true, prepare: () => PlayerPrefsExtend.SetFloat("LVL", 7));
        string key = ((LocationSaver)GameSaver.locationSaver!).keySavingPP;
        game.Restart();
        PlayerPrefsExtend.Save();
        // Nine characters less leave the record without its end, so it can't be read as a whole.
        // The cut text is kept to be compared with what is set aside.
        string cut = Preferences.GetText(key)[..^9];
        Preferences.SetText(key, cut);
        foreach (string number in (string[])["LVL", "Gold", "Hunger", "CurrentEnergy", "LocalTime"]) Preferences.SetFloat(number, float.NaN);
        Preferences.Flush();

        game.Crash();
        game.ExpectError("_Damaged");
        Assert.Equal(cut, Preferences.GetText(key + "_Damaged"));
        Assert.Equal(StorageTrouble.ValueDamaged, Preferences.Trouble);
        Assert.False(LocationManager.Instance!.isNew);
        Assert.Equal(7, State.LVL);
        // One sum is enough for four numbers, as a single NaN or infinity makes the whole sum not
        // finite.
        Assert.True(float.IsFinite(State.gold + State.hunger + State.Energy + State.CurrentTimeOfDay));

        PlayerPrefsExtend.Save();
        game.SpoilProgress();
        game.ExpectError("progress.db");
        // The save above came after the damaged record was set aside, so its absence shows that
        // the older copy has been read.
        Assert.False(Preferences.Has(key + "_Damaged"));
    }

    [Fact]
    public void A_damaged_entry_costs_only_its_own_object()
    {
        using var game = new Playthrough("Small_Cave_1_T1", onDisk: true);
        PlayerPrefsExtend.Save();
        string key = ((LocationSaver)GameSaver.locationSaver!).keySavingPP;
        // The pattern ends at the first closing brace and puts null there, so the text is still
        // valid JSON and only entries within it are bad.
        Preferences.SetText(key, Regex.Replace(Preferences.GetText(key), "\"rotation\":{[^}]*}", "\"rotation\":null"));
        Preferences.Flush();
        game.Crash();
        game.ExpectError("the others are read");
    }

    [Fact]
    public void The_bag_keeps_its_things_when_the_record_of_the_backpack_is_lost()
    {
        using var game = new Playthrough(onDisk: true);
        Playthrough.Wear(ItemName.Clothes_MilitaryBackpack);
        Playthrough.Give(ItemName.Weapons_Cudgel, 13);
        PlayerPrefsExtend.Save();
        Preferences.Delete("Collection_Character");
        Preferences.Flush();
        game.Crash();
        game.ExpectError("Collection_Character");
        Assert.Equal(13, Playthrough.Count(ItemName.Weapons_Cudgel));
    }

    [Fact]
    public void Energy_comes_back_after_2038()
    {
        using var game = new Playthrough();
        State.Energy = 20;
        // This is 5110 days, meant to pass January 2038, where a signed 32-bit count of Unix
        // seconds ends.
        game.Date.Pass(TimeSpan.FromDays(14 * 365));
        game.Restart();
        State.Energy = 20;
        game.Date.Pass(300);
        game.Restart();
        Assert.Equal(22, State.EnergyInt);
    }

    [Fact]
    public void A_replaced_progress_is_not_overwritten_by_the_running_game()
    {
        using var game = new Playthrough();
        Playthrough.Give(ItemName.Weapons_Cudgel);
        PlayerPrefsExtend.ReplaceAll(() => PlayerPrefsExtend.SetFloat("Gold", 77));
        // Gives the running game time to save; had it written its own state, the cudgel would be
        // counted below.
        game.Wait(1);
        game.Restart();
        Assert.Equal(77, State.gold);
        Assert.Equal(0, Playthrough.Count(ItemName.Weapons_Cudgel));
    }
}
