namespace Tavrel.Game.Commerce;

/// <summary>Makes the button beside it the free spin, while there is one.</summary>
public sealed class SecretBoxTimer : Component
{
    private bool? shown;

    protected override void SwitchedOn() => LateFrame();

    protected override void LateFrame()
    {
        bool isReady = StoreSecretBox.GetTimeToReadyReward() <= 0 && !StoreSecretBox.Restart();
        if (shown == isReady) return;
        shown = isReady;
        var freeButton = Object.Need<Button>();
        freeButton.IsUsable = isReady;
        freeButton.Icon = "rotate";
        freeButton.Term = isReady ? "Store/FreeSpin" : "Store/DrumRests";
    }
}

/// <summary>Shows some of the wheel's rare prizes, others each time.</summary>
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
