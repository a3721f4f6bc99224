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

/// <summary>Some of the wheel's rare prizes, others each time.</summary>
public sealed class RarePrizes : Component
{
    public Item[] rareItems = [];

    protected override void SwitchedOn()
    {
        List<StoreItem> rare = [.. StorePacks.Instance.pack0.Where(entry => entry.group is SecretItemGroup.red or SecretItemGroup.yellow)];
        Chance.Shuffle(rare);
        Item.Fill(rareItems, rare);
    }
}

/// <summary>Shows some of the rare prizes, and offers the spin, to whoever comes from the map. The letterbox does so itself.</summary>
public sealed class SecretBoxPreview : ExitStorePopup
{
    public Button freeButton = null!;

    public static void Show()
    {
        var preview = Open<SecretBoxPreview>();
        preview.freeButton.Clicked = () =>
        {
            preview.OnClose();
            StoreSecretBox.ShowAds();
        };
    }
}
