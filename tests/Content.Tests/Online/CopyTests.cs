/*
 * Follows a copy of the player's progress from saving to restoring: one saved from the settings,
 * one fetched from the server by player ID, and the XML reader that has to refuse a damaged one.
 * Restoring takes two steps, the code typed in and then UseCopy, after which the tests wait for
 * both the main menu and the inventory before they count items. The three bandages given at the
 * start are the mark by which restored progress is known.
 */
using System.Text;

namespace Tavrel.Content.Tests.Online;

public class CopyTests
{
    /// <summary>
    /// Three starts follow the save. The first goes straight to the menu, as the device is up to
    /// date; the second has an older device and a key of its own; the third has lost its
    /// preferences.
    /// </summary>
    [Fact]
    public void A_copy_saved_in_play_is_offered_only_where_it_is_newer_and_replaces_the_progress_whole()
    {
        using var game = new Playthrough(GameContent.FirstScene, onDisk: true, prepare: () =>
        {
            PlayerPrefsX.SetBool("LicenseAgree", true);
            PlayerPrefsExtend.SetString("PlayerName", "Anna");
        });
        game.Arrive("Home");
        Give(ItemName.Heal_Bandages, 3);
        string id = PlatformServices.Device.Id;
        SettingsPopup.Open();
        game.Click("Save now");
        game.Wait(.5f);
        // Each check gives the writing thread up to 20 ms of real time, since game time alone
        // would run out before the disk is done.
        game.Until(() => SpinWait.SpinUntil(() => CloudSaveController.Status == SavingStatus.Ok, 20), seconds: 600); // written on another thread

        game.Crash(GameContent.FirstScene);
        game.Until(() => game.Here == "MainMenu", 2);

        // These bytes are no copy, yet the bandages are expected back below, so the offer can't
        // rest on this slot alone.
        game.SavedGames.Slots[CloudSaveController.SaveName] = Encoding.UTF8.GetBytes("cut off");
        // Makes the device older than the copy, without which there would be no offer.
        GameManager.TimeLastSaveOnDevice = 1000;
        // A key that the copy lacks: if it is gone afterwards, the progress was replaced and not
        // merged.
        PlayerPrefsExtend.SetInt("OnlyOnDevice", 1);
        // The kills, the full screen and the open payment belong to this device and not to the
        // progress, so they have to outlive the replacement.
        Preferences.SetInt("Tournament_Kills", 7);
        PlatformServices.Device.Display.IsFullScreen = true;
        YooKassaPaymentService.KeepOpen([new() { paymentId = "open" }]);
        PlayerPrefsExtend.Flush();
        game.Crash(GameContent.FirstScene);
        // Clicked before the code is typed, this must change nothing.
        game.Click("UseCopy");
        Assert.True(PlayerPrefsExtend.HasKey("OnlyOnDevice"), "nothing is replaced without the code");
        game.Do("type " + InitLoad.codeForCloude);
        game.Click("UseCopy");
        game.Until(() => game.Here == "MainMenu" && InventoryManager.wasInventoryLoaded, 2);
        Assert.False(PlayerPrefsExtend.HasKey("OnlyOnDevice"));
        Assert.Equal(3, Count(ItemName.Heal_Bandages));
        Assert.Equal(id, PlatformServices.Device.Id);
        Assert.Equal(7, Preferences.GetInt("Tournament_Kills"));
        Assert.True(PlatformServices.Device.Display.IsFullScreen);
        Assert.Equal("open", YooKassaPaymentService.Pending.Single().paymentId);

        // Even with the preferences emptied, the device must have its old ID again once the copy
        // is taken.
        Preferences.DeleteAll();
        PlayerPrefsX.SetBool("LicenseAgree", true);
        Preferences.Flush();
        game.Crash(GameContent.FirstScene);
        game.Click("UseCopy");
        game.Do("type " + InitLoad.codeForCloude);
        game.Click("UseCopy");
        game.Until(() => game.Here == "MainMenu" && InventoryManager.wasInventoryLoaded, 2);
        Assert.Equal(id, PlatformServices.Device.Id);
    }

    /// <summary>
    /// The first game is disposed before the second begins, so only the ID and the server's memory
    /// link them.
    /// </summary>
    [Fact]
    public void On_another_computer_the_copy_comes_from_the_server_to_whoever_knows_the_ID()
    {
        using var server = new TestServer();
        string id = "";
        using (var game = new Playthrough("Home", furnish: server.Connect))
        {
            Give(ItemName.Heal_Bandages, 3);
            id = BackEnd.PlayerId;
            ServerManager.Instance!.SendProgress();
            // Looks for the save in its form-encoded spelling. Contains minds case, so the escapes
            // have to match to the letter.
            game.Until(() => SpinWait.SpinUntil(() => server.Requests.Any(request => request.Body?.Contains("%22save%22%2c") == true), 20),
                seconds: 600);
        }
        using var other = new Playthrough(GameContent.FirstScene, furnish: server.Connect, prepare: () =>
        {
            PlayerPrefsX.SetBool("LicenseAgree", true);
            // Consent is stored as the address agreed to, so it must be this server's or the
            // question would come first.
            Preferences.SetText(BackEnd.AgreedKey, TestServer.Address);
            Preferences.SetText("DeviceId", "somebodynew");
        });
        // The unknown ID goes first, to show that the offer appears because of the right one.
        foreach (string typed in (string[])["nobody", id])
        {
            other.Click("IdOfPlayer");
            World.Find<InitLoad>()!.serverPanel_InputField.Text = typed;
            other.Click("Fetch");
            other.Wait(.5f);
            Assert.Equal(typed == id, other.Sees("UseCopy"));
        }
        other.Click("Code");
        other.Do("type " + InitLoad.codeForCloude);
        other.Click("UseCopy");
        other.Until(() => other.Here == "MainMenu" && InventoryManager.wasInventoryLoaded, 2);
        Assert.Equal(3, Count(ItemName.Heal_Bandages));
        // The player takes over the ID of the copy and doesn't stay somebodynew.
        Assert.Equal(id, BackEnd.PlayerId);
    }

    /// <summary>
    /// OK has to come before UseDevice, and by the main menu the news must no longer be due, though
    /// the version last shown was older.
    /// </summary>
    [Fact]
    public void Without_a_sign_in_the_player_goes_on_with_the_device_and_after_an_update_he_reads_the_news_first()
    {
        using var game = new Playthrough(GameContent.FirstScene, prepare: () =>
        {
            PlayerPrefsX.SetBool("LicenseAgree", true);
            WhatIsNewPopup.LastShownOnVersion = "0.9.0";
            ((SavedGamesInMemory)PlatformServices.SavedGames).RefusesSignIn = true;
        });
        game.Click("OK");
        game.Click("UseDevice");
        game.Until(() => game.Here == "MainMenu", 2);
        Assert.False(WhatIsNewPopup.IsDue);
    }

    /// <summary>
    /// A damaged copy gives null and no exception. The third case is well-formed XML but has one
    /// key and no value, so keys and values must pair up to be accepted.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("AAAA", false)]
    [InlineData("<Data_PlayerPerfs><listInt><keys><string>a</string></keys><values /></listInt></Data_PlayerPerfs>", false)]
    [InlineData("<Data_PlayerPerfs><listInt><keys><string>a</string></keys><values><int>1</int></values></listInt></Data_PlayerPerfs>", true)]
    public void Only_a_whole_copy_is_read(string text, bool isRead) => Assert.Equal(isRead, DataPlayerPerfs.CreateFromXML(text) != null);
}
