using System.Security.Cryptography;
using System.Text;

namespace Tavrel.Services;

/// <summary>What games report for the operator to read. Only the newest of each kind are kept, so the file stays small.</summary>
internal sealed class Records(Database database)
{
    /// <param name="identity">A record that arrives twice with the same one is kept once.</param>
    public void Add(string kind, int kept, string player, long time, string text, string? identity = null)
    {
        long number = database.Value<long>("SELECT max(number) FROM records WHERE kind = $1", kind) + 1;
        byte[]? digest = identity == null ? null : SHA256.HashData(Encoding.UTF8.GetBytes($"{kind} {identity}"))[..16];
        database.Run("INSERT OR IGNORE INTO records VALUES ($1, $2, $3, $4, $5, $6)", number, kind, digest, player, time, text);
        database.Run("DELETE FROM records WHERE kind = $1 AND number <= $2", kind, number - kept);
    }
}
