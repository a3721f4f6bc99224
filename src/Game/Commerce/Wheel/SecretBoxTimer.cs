namespace Tavrel.Game.Commerce;

/// <summary>Makes the button beside it the free spin, or the countdown to the next one.</summary>
public sealed class SecretBoxTimer : Component
{
    private (long Left, bool IsRefused)? shown;

    protected override void SwitchedOn() => LateFrame();

    protected override void LateFrame()
    {
        var now = (Left: Math.Max(0, StoreSecretBox.GetTimeToReadyReward()), IsRefused: StoreSecretBox.Restart());
        if (shown == now) return;
        shown = now;
        var freeButton = Object.Need<Button>();
        freeButton.IsUsable = now is (0, false);
        freeButton.Icon = now.Left > 0 ? "hourglass" : "rotate";
        freeButton.Text = now.Left > 0 ? $"{now.Left / 60:00}m {now.Left % 60:00}s" : Translations.Format("Store/FreeSpin");
    }
}

/// <summary>Shows some of the wheel's rare prizes, and offers the spin.</summary>
public sealed class SecretBoxPreview : ExitStorePopup
{
    public Item[] rareItems = [];
    public Button freeButton = null!;

    public static void Show()
    {
        var preview = Open<SecretBoxPreview>();
        List<StoreItem> rare = [.. StorePacks.Instance.pack0.Where(entry => entry.group is SecretItemGroup.red or SecretItemGroup.yellow)];
        Chance.Shuffle(rare);
        Item.Fill(preview.rareItems, rare);
        preview.freeButton.Clicked = () =>
        {
            preview.OnClose();
            StoreSecretBox.ShowAds();
        };
    }
}
