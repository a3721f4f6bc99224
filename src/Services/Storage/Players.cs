/*
 * Keeps one row per player, with names, level and the time last seen. See creates the row, and the
 * setters only update, so See has to come first for a new id. A nickname is compared through fold
 * and then guarded by the table's own unique column.
 */
using System.Globalization;

namespace Tavrel.Services;

/// <summary>What the server knows of everybody who has asked it anything.</summary>
internal sealed class Players(Database database)
{
    /// <summary>SQL for the name that others see.</summary>
    public const string ShownName = "coalesce(nickname, nullif(login_name, ''), 'Player')";

    private const int LongestName = 40;

    /// <summary>
    /// Empty text passes. Length counts UTF-16 units, and letters made of two units are refused, as
    /// neither half counts as a letter.
    /// </summary>
    public static bool IsPlainName(string name) =>
        name.Length <= LongestName && name.All(letter => char.IsLetterOrDigit(letter) || letter is ' ' or '_' or '-' or '.' or '\'' or '’'
            || char.GetUnicodeCategory(letter) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark);

    public void See(string id, long now) => database.Run(
        "INSERT INTO players (id, last_seen) VALUES ($1, $2) ON CONFLICT DO UPDATE SET last_seen = $2 WHERE last_seen != $2", id, now);

    public void SetLevel(string id, int level) => database.Run("UPDATE players SET level = $2 WHERE id = $1", id, level);

    public void SetLoginName(string id, string name) => database.Run("UPDATE players SET login_name = $2 WHERE id = $1", id, name);

    /// <returns>False when somebody else has it.</returns>
    public bool SetNickname(string id, string nickname) =>
        database.Value<long>("SELECT 1 FROM players WHERE id != $1 AND fold(nickname) = fold($2)", id, nickname) == 0
        && database.Run("UPDATE OR IGNORE players SET nickname = $2 WHERE id = $1", id, nickname) == 1;

    public bool Exists(string id) => database.Value<long>("SELECT 1 FROM players WHERE id = $1", id) == 1;

    /// <summary>
    /// A player with login name "Ann" and no nickname gives ("", "Ann"); an unknown id gives ("",
    /// "Player").
    /// </summary>
    public (string Nickname, string Shown) NamesOf(string id) => database
        .Rows($"SELECT coalesce(nickname, ''), {ShownName} FROM players WHERE id = $1", row => (row.GetString(0), row.GetString(1)), id)
        .FirstOrDefault(("", "Player"));
}
