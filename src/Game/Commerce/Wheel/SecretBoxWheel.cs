using Kestrin.General;
using Kestrin.Holdfast;
using Tavrel.Game.Core;
using Tavrel.Game.Interface;
using Tavrel.Game.LiveOps;

namespace Tavrel.Game.Commerce;

/// <summary>The wheel as the player sees it. If it is closed while it turns, the prize is paid all the same, and told of later.</summary>
public sealed class SecretBoxWheel : ExitStorePopup
{
    private const float DegreesPerSlot = 45, TopSpeed = 500, Acceleration = 135, SecondsToStop = 5;
    private IReadOnlyList<StoreItem> wheelPack = [];
    private StoreItem? winItem;
    private float angle;
    private bool isPaid = AdManager.HasAdverts, stoped, isPrizeSeen;

    /// <summary>Slot i stands under the pointer when the wheel is turned by i times 45 degrees.</summary>
    public Item[] wheelItems = [];
    public Label prizeText = null!;

    /// <summary>The one button, which in turn means: spin, stop, take.</summary>
    public Button button = null!;

    /// <summary>Draws the wheel at an angle.</summary>
    public Action<float> turned = null!;

    public static void Show(IReadOnlyList<StoreItem> wheelPack)
    {
        var wheel = Open<SecretBoxWheel>();
        wheel.wheelPack = wheelPack;
        Item.Fill(wheel.wheelItems, wheelPack);
        wheel.TurnTo(DegreesPerSlot * Chance.Range(0, StoreSecretBox.Slots));
        wheel.Offer("Store/Spin", wheel.Spin);
    }

    public void Spin()
    {
        isPaid = true;
        StoreSecretBox.CountSpin();
        Offer("Store/Stop", null);
        StartRoutine(Turn());
    }

    protected override void SwitchedOff()
    {
        LetPurseFollow(true);
        if (!isPaid || wheelPack.Count == 0 || GameManager.Instance == null) return;
        winItem ??= StoreSecretBox.GetPrize(wheelPack);
        if (!isPrizeSeen) TellsOfGifts.Later("Store/WheelSender", [winItem]);
        StoreMailBox.UpdateMailInfo();
    }

    private IEnumerator<Wait> Turn()
    {
        float speed = 0;
        for (float passed = 0; !stoped && passed < SecondsToStop; passed += GameTime.RealDelta)
        {
            speed = MoveTowards(speed, TopSpeed, Acceleration * GameTime.RealDelta);
            TurnTo(angle - speed * GameTime.RealDelta);
            if (speed == TopSpeed && !button.Object.IsActiveSelf) Offer("Store/Stop", () => stoped = true);
            yield return Wait.Frame;
        }
        Offer("Store/Stop", null);
        LetPurseFollow(false);
        winItem = StoreSecretBox.GetPrize(wheelPack);
        int target = wheelPack.ToList().IndexOf(winItem);
        float targetAngle = DegreesPerSlot * target - 1440;
        angle = (angle % 360 + 360) % 360;
        while (angle != targetAngle)
        {
            float wanted = MathF.Min(TopSpeed, MathF.Abs(angle - targetAngle) / 3 + 2);
            speed = MoveTowards(speed, wanted, 2 * GameTime.RealDelta * (speed + 5));
            TurnTo(MoveTowards(angle, targetAngle, GameTime.RealDelta * speed * 4));
            yield return Wait.Frame;
        }
        MoveFinish(wheelItems[target]);
    }

    private void MoveFinish(Item slot)
    {
        LetPurseFollow(true);
        slot.face.IsSelected = isPrizeSeen = true;
        prizeText.Text = $"{slot.item!.nameLocalize} x{winItem!.number}";
        AudioManager.AudioPlayOneShot(Audio.Info("reward"));
        Offer("Store/Take", OnTakeButton);
    }

    /// <summary>The prize is paid as soon as it is drawn, but the purse above shows it when the drum has stopped.</summary>
    private static void LetPurseFollow(bool follows) => Store.Instance.OrNone()?.gold_icon.Object.Get<Reading>()?.Enabled = follows;

    private void OnTakeButton()
    {
        OnClose();
        if (winItem!.item != ItemName.Resources_Gold) Store.Instance!.OpenShop(null, Store.MAILLIST_INDEX_TAB);
    }

    private void Offer(string term, Action? clicked)
    {
        button.Term = term;
        button.Clicked = clicked;
        button.Object.SetActive(clicked != null); // while it gathers speed and runs out there is nothing to press
    }

    private void TurnTo(float degrees) => turned(angle = degrees);

    private static float MoveTowards(float from, float to, float step) => MathF.Abs(to - from) <= step ? to : from + MathF.CopySign(step, to - from);
}
