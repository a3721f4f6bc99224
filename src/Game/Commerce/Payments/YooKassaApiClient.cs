/*
 * Asks the payment server to open a payment and to tell how one stands. Both methods return a
 * routine that the caller has to run, and the result comes only through the callbacks. An answer
 * without its key field goes to the error callback, so whoever handles success can rely on a
 * payment_id or a status that isn't empty.
 */
using Tavrel.Game.Backend;

namespace Tavrel.Game.Commerce;

public sealed class YooKassaCreatePaymentResponse
{
    public string? payment_id, confirmation_url;
}

public sealed class YooKassaPaymentStatusResponse
{
    public string? status;
    public bool paid;
}

/// <summary>The two calls of the payment server. The game never talks to the payment service itself.</summary>
public static class YooKassaApiClient
{
    private const string createPaymentEndpoint = "api/payments/create", paymentStatusEndpoint = "api/payments/status";
    private const float Timeout = 20;

    public static IEnumerator<Wait> CreatePayment(
        string productId, string localizedName, decimal amount, Action<YooKassaCreatePaymentResponse> onSuccess, Action<string> onError)
    {
        // The invariant format keeps the decimal point on devices that write a comma: 1299.5 is
        // sent as "1299.50".
        string body =
            BackEnd.Json(("product_id", productId), ("product_name", localizedName), ("amount", FormattableString.Invariant($"{amount:F2}")),
            ("currency", YooKassaCatalog.Currency), ("player_id", BackEnd.PlayerId));
        return BackEnd.Read<YooKassaCreatePaymentResponse>(BackEnd.Post(createPaymentEndpoint, body, Timeout), nameof(CreatePayment), answer =>
        {
            if (string.IsNullOrEmpty(answer.payment_id)) onError("CreatePayment: invalid server response.");
            else onSuccess(answer);
        }, error => onError("CreatePayment request failed: " + error));
    }

    /// <param name="onUnknown">The server itself says that there is no such payment.</param>
    public static IEnumerator<Wait> GetPaymentStatus(
        string paymentId, Action<YooKassaPaymentStatusResponse> onSuccess, Action<string> onError, Action onUnknown)
    {
        // Kept in a variable because the error callback below looks at the raw result.
        var request = BackEnd.Get($"{paymentStatusEndpoint}?payment_id={BackEnd.Escape(paymentId)}", Timeout);
        return BackEnd.Read<YooKassaPaymentStatusResponse>(request, nameof(GetPaymentStatus), answer =>
        {
            if (string.IsNullOrEmpty(answer.status)) onError("GetPaymentStatus: invalid response.");
            else onSuccess(answer);
        }, error =>
        {
            // A 404 whose body begins like a JSON object counts as the server's own answer. Any
            // other 404, such as an HTML page, is an ordinary error, so the payment isn't given up
            // for it.
            if (request.Result is { Status: 404, Body: ['{', ..] }) onUnknown();
            else onError("GetPaymentStatus failed: " + error);
        });
    }
}
