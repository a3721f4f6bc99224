/*
 * Keeps test payments as rows that start as pending and are settled on a web page. Create stores
 * the row and returns the page's address, Page shows it, Decide takes the button pressed there,
 * and Status tells the game how it ended. All but Create load the payment through Find, which also
 * decides whether it has expired.
 */
using System.Globalization;
using System.Net;
using System.Security.Cryptography;

namespace Tavrel.Services;

/// <summary>Test payments: each has a page on which it is paid or cancelled, once. Its ID can't be guessed.</summary>
internal sealed class PaymentProtocol(Database database, Settings settings)
{
    public const string PagePath = "/api/payments/page";
    private const string Pending = "pending", Succeeded = "succeeded", Canceled = "canceled", Expired = "expired";
    /// <summary>
    /// How long a payment can be decided; Create also multiplies it by 24 to get a day.
    /// </summary>
    private const int OpenSeconds = 3600;

    private sealed record Payment(string Id, string Product, string Name, string Amount, string Currency, string Status);

    public Reply Create(Request request)
    {
        if (!settings.TestPayments) throw new BadRequest("This server takes no payments", 403);
        var sent = request.Json;
        string id = RandomNumberGenerator.GetHexString(32, lowercase: true), product = Request.Id(sent.Text("product_id"), "product_id");
        string amount = sent.Text("amount", 12);
        // Only digits and a decimal point pass: 4.99 does, while 4,99 and -1 don't. The sum serves
        // this check alone; the row keeps the text as it was sent.
        if (!decimal.TryParse(amount, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out decimal sum) || sum <= 0)
            throw new BadRequest("amount must be a number above 0");
        // Each new payment clears out those over a day old, except paid ones, which stay. A
        // cleared ID is answered with 404 from then on.
        database.Run("DELETE FROM payments WHERE status != $1 AND time < $2", Succeeded, request.Now - 24 * OpenSeconds);
        database.Run("INSERT INTO payments VALUES ($1, $2, $3, $4, $5, $6, $7, $8)",
            id, request.PlayerId, product, sent.Text("product_name"), amount, sent.Text("currency", 3), Pending, request.Now);
        // Built on the address of this request, so the page has the same scheme and host by which
        // the game reached the server.
        string page = new Uri(request.Address, $"{PagePath}?payment_id={id}").AbsoluteUri;
        return Reply.Json(new { payment_id = id, status = Pending, confirmation_url = page, product_id = product });
    }

    public Reply Status(Request request)
    {
        var (id, product, _, amount, currency, status) = Find(request);
        return Reply.Json(new { payment_id = id, status, product_id = product, paid = status == Succeeded, amount, currency });
    }

    public Reply Page(Request request)
    {
        var payment = Find(request);
        // The form names no address, so the browser posts to the page's own, and payment_id stays
        // in the query where Find looks for it. The last case covers cancelled and expired
        // payments.
        string choice = payment.Status switch
        {
            Pending =>
                """<form method="post"><button name="action" value="pay">Pay</button> <button name="action" value="cancel">Cancel</button></form>""",
            Succeeded => "<p>Paid. Go back to the game: it will notice by itself.</p>",
            _ => "<p>Not paid, and closed.</p>",
        };
        return new($"""
            <!doctype html><html lang="en"><meta charset="utf-8"><title>Test payment</title>
            <body style="font: 20px sans-serif; max-width: 30em; margin: 4em auto; background: #2C2A1F; color: #F4EDDB">
            <h1>Test payment</h1><p>{WebUtility.HtmlEncode($"{payment.Name}: {payment.Amount} {payment.Currency}")}</p>
            <p>No money changes hands.</p>{choice}
            """, "text/html");
    }

    public Reply Decide(Request request)
    {
        string status =
            request.Form["action"] switch { "pay" => Succeeded, "cancel" => Canceled, _ => throw new BadRequest("There is no such action") };
        // Only a pending payment changes. A second press, or one after the hour, writes nothing,
        // and the page then shows the state that stands.
        if (Find(request) is { Status: Pending } payment) database.Run("UPDATE payments SET status = $2 WHERE id = $1", payment.Id, status);
        return Page(request);
    }

    /// <summary>
    /// Expiry is worked out at each reading and never written: the row stays pending. At 3600
    /// seconds a payment is still open, at 3601 it has expired.
    /// </summary>
    private Payment Find(Request request) => database.Rows("SELECT id, product, name, amount, currency, status, time FROM payments WHERE id = $1",
        row => new Payment(row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3), row.GetString(4),
            row.GetString(5) == Pending && request.Now - row.GetInt64(6) > OpenSeconds ? Expired : row.GetString(5)),
        Request.Id(request.Query["payment_id"], "payment_id")) is [var payment] ? payment : throw new BadRequest("There is no such payment", 404);
}
