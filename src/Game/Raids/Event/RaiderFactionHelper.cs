/*
 * Builds each key from the name of the enum member, by way of GetPrefix, so renaming a member
 * changes its terms, icon and home attack template together.
 */
using Kestrin.Holdfast;
using Tavrel.Game.Locations;

namespace RaiderEventSystem;

/// <summary>The keys of what belongs to a faction: its terms, its picture, its attack on the home.</summary>
public static class RaiderFactionHelper
{
    /// <summary>
    /// A negative or undefined value gives an empty text, which GetIcon turns into null but the
    /// other keys take in as it is: Raiders//Notification.
    /// </summary>
    public static string GetPrefix(RaidFactions faction) => faction >= 0 && Enum.IsDefined(faction) ? faction.ToString() : "";
    public static string? GetIcon(RaidFactions faction) => GetPrefix(faction) is { Length: > 0 } prefix ? prefix + "_icon" : null;
    public static string GetChiefNameKey(RaidFactions faction) => $"NPCs/{GetPrefix(faction)}_Head";
    public static string GetFactionNameKey(RaidFactions faction) => GetPrefix(faction);
    public static string GetWereAttackedByKey(RaidFactions faction) => Term(faction, "YouWereAttackedBy");
    public static string GetNotificationKey(RaidFactions faction) => Term(faction, "Notification");
    public static string GetJammerProtectionKey(RaidFactions faction) => Term(faction, "JammerProtection");
    public static string Term(RaidFactions faction, string key) => $"Raiders/{GetPrefix(faction)}/{key}";
    public static string HomeAttackKey(RaidFactions faction) => "Raiders/HomeAttack/" + GetPrefix(faction);

    /// <summary>
    /// Takes the settings from a copy of the template, not from the catalogue's own; null when
    /// there is no template.
    /// </summary>
    public static LocationSpawnSettings? GetSettingsForHomeAttack(RaidFactions faction) =>
        Catalogue.Template(HomeAttackKey(faction))?.Copy().Get<LocationSpawnSettings>();
}
