using Kestrin.General.UI;

namespace Kestrin.Holdfast;

/// <summary>
/// The windows of the game, for everybody who opens one or asks whether it is open. Each may be none: ask first.
/// Whoever builds a window adds its line here, or in a file of his field: <c>ItemWindows.Get&lt;T&gt;()</c>.
/// </summary>
public sealed partial class InventoryManager
{
    private BoxUI? _box;
    private NoticeUI? _notice;
    private UIWindow? _playerDamageTaken, _pursuerComes;

    /// <summary>The slots of the box that is open.</summary>
    public BoxUI? box => Find(ref _box);

    /// <summary>What was said last.</summary>
    public NoticeUI? notice => Find(ref _notice);

    /// <summary>Warns a player who looks into his bag while the hero is being hurt.</summary>
    public UIWindow? playerDamageTaken => _playerDamageTaken.OrNone() ?? (_playerDamageTaken = UIWindowUtility.FindByName("PlayerDamageTaken"));

    /// <summary>Tells a player who looks into his bag that somebody comes for the hero.</summary>
    public UIWindow? pursuerComes => _pursuerComes.OrNone() ?? (_pursuerComes = UIWindowUtility.FindByName("PursuerComes"));

    /// <summary>The only one of its kind, as soon as there is one.</summary>
    private static T? Find<T>(ref T? known) where T : Component => known.OrNone() ?? (known = World.Find<T>(inactiveToo: true));
}
