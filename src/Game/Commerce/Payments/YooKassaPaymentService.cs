/*
 * Carries a purchase from TryHandlePurchase to Create, which has the server open a payment, stores
 * it in Pending, opens the page and starts PollPaymentStatus. Every answer goes to Settle, which
 * delivers through Purchaser.Deliver and then forgets the payment. Started takes up the stored
 * payments again, so a payment has to stay in Pending until it is delivered, canceled or unknown
 * to the server.
 */
using Tavrel.Game.Backend;
using Tavrel.Game.Core;

namespace Tavrel.Game.Commerce;

/// <summary>
/// Sells packs through a page in the browser, and asks the server until each payment is settled. Open payments are stored,
/// so that one paid after the game has closed is delivered at its next start.
/// </summary>
public sealed class YooKassaPaymentService : Component
{
    public sealed class PendingPayment
    {
        public string paymentId = "", productId = "", server = "";
        public decimal amount;
    }

    private const string PendingKey = "PendingPayments", Tag = "YooKassaPaymentService: ";
    private const float StatusPollDelaySeconds = 5, StatusPollTimeoutMinutes = 15;

    private static readonly InstanceHolder<YooKassaPaymentService> only = new();

    private bool isCreating;

    public static YooKassaPaymentService? Instance => only.Value;

    /// <summary>A browser can't reach the server inside the game, so there are no payments with that one.</summary>
    public static bool IsAvailable => BackEnd.IsRemote && YooKassaRegionResolver.ShouldUseYooKassa();

    public static PendingPayment[] Pending
    {
        // Reads the stored record anew at each call, so a change to the array counts only once it
        // is assigned back. Assigning saves at once.
        get => StoredRecord.Read(PendingKey, JsonHelper.FromJson<PendingPayment>) ?? [];
        private set
        {
            PlayerPrefsExtend.SetString(PendingKey, JsonHelper.ToJson(value));
            PlayerPrefsExtend.Save();
        }
    }

    /// <summary>Adds those to the stored ones. The caller saves.</summary>
    public static void KeepOpen(PendingPayment[] payments)
    {
        // The stored payments come first, so theirs is the entry that stays when an id occurs
        // twice.
        var all = Pending.Concat(payments).DistinctBy(payment => payment.paymentId).ToArray();
        if (all.Length > 0) PlayerPrefsExtend.SetString(PendingKey, JsonHelper.ToJson(all));
    }

    /// <returns>False when the platform's store has to take it.</returns>
    public bool TryHandlePurchase(PackConfig config)
    {
        // From here on the answer is true even if nothing was started, because the product is
        // missing or another payment is being created. Otherwise the caller would turn to the
        // platform's store as well.
        if (!IsAvailable) return false;
        if (YooKassaCatalog.GetById(config.idGP) == null) Log.Error($"{Tag}Catalog missing product '{config.idGP}'.");
        else if (!isCreating) Create(config);
        return true;
    }

    protected override void Created() => only.Keep(this);

    protected override void Started()
    {
        YooKassaCatalog.FillPrices();
        // Payments of another server stay stored but are not asked about here: a server that
        // doesn't know the id would have them forgotten.
        foreach (var payment in Pending.Where(payment => payment.server == PlatformServices.ServerAddress)) StartRoutine(PollPaymentStatus(payment));
    }

    /// <summary>Unencrypted only at the server that the player has chosen himself.</summary>
    private static bool IsPaymentPage(string? address) => Uri.TryCreate(address, UriKind.Absolute, out var page)
        && (page.Scheme == Uri.UriSchemeHttps || page.AbsoluteUri.StartsWith(PlatformServices.ServerAddress));

    /// <summary>
    /// Asks for up to 15 * 60 = 900 seconds, with a pause of 5 seconds after each unsettled answer.
    /// A payment that times out isn't forgotten, so the next start asks again.
    /// </summary>
    private static IEnumerator<Wait> PollPaymentStatus(PendingPayment payment)
    {
        for (double end = GameTime.RealNow + StatusPollTimeoutMinutes * 60; GameTime.RealNow < end;)
        {
            bool isSettled = false;
            // A failed request only logs and leaves isSettled false, so the loop tries again.
            yield return Wait.For(YooKassaApiClient.GetPaymentStatus(payment.paymentId, answer => isSettled = Settle(payment, answer),
                error => Log.Warn($"{Tag}Payment status check failed. {error}"), () =>
                {
                    isSettled = true;
                    Log.Warn($"{Tag}The server no longer knows payment {payment.paymentId}.");
                    Forget(payment);
                }));
            if (isSettled) yield break;
            yield return Wait.RealSeconds(StatusPollDelaySeconds);
        }
        Log.Warn($"{Tag}Payment {payment.paymentId} timed out.");
    }

    /// <returns>Whether there is nothing more to ask in this run.</returns>
    private static bool Settle(PendingPayment payment, YooKassaPaymentStatusResponse answer)
    {
        string status = answer.status!.ToLowerInvariant();
        // The paid flag is enough by itself, whatever the status says.
        if (status == "succeeded" || answer.paid)
        {
            // Goods that couldn't be delivered end the polling but skip Forget, so the payment is
            // tried again at the next start.
            if (!Purchaser.Deliver(new(payment.productId, payment.paymentId, payment.amount, YooKassaCatalog.Currency))) return true;
        }
        else if (status is "canceled" or "expired") Log.Warn($"{Tag}Payment {payment.paymentId} canceled or expired.");
        else return false;
        // Comes after the delivery. If the game stops between the two, the payment is asked about
        // again, and Deliver recognises its id and grants nothing twice.
        Forget(payment);
        return true;
    }

    private static void Forget(PendingPayment payment) => Pending = Array.FindAll(Pending, other => other.paymentId != payment.paymentId);

    private void Create(PackConfig config)
    {
        // Blocks a second payment while the first is being created. Both callbacks have to clear
        // it, or no further purchase could begin.
        isCreating = true;
        // Rounded once here, so that the amount sent to the server is also the one stored and
        // later reported.
        decimal amount = Math.Round((decimal)YooKassaCatalog.GetAdjustedRubPrice(config.idGP), 2);
        string name = StorePacks.Instance.packs.GetValueOrDefault(config.idShort)?.namePackLocalize ?? config.idShort;
        StartRoutine(YooKassaApiClient.CreatePayment(config.idGP, name, amount, answer =>
        {
            isCreating = false;
            var payment = new PendingPayment
            {
                paymentId = answer.payment_id!, productId = config.idGP, amount = amount, server = PlatformServices.ServerAddress,
            };
            // Stored before the browser opens, since the game may be closed while the player pays.
            Pending = [.. Pending, payment];
            bool isOpened = IsPaymentPage(answer.confirmation_url) && PlatformServices.Device.Open(answer.confirmation_url!);
            StoreNotice.Show(isOpened ? "Store/PayInBrowser" : "Store/PaymentFailed");
            StartRoutine(PollPaymentStatus(payment));
        }, error =>
        {
            isCreating = false;
            Log.Error($"{Tag}Failed to create payment. {error}");
            StoreNotice.Show("Store/PaymentFailed");
        }));
    }
}
