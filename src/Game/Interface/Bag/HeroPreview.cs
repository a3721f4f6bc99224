using Kestrin.General;
using Tavrel.Game.Core;

namespace Tavrel.Game.Interface;

/// <summary>Puts the hero into the figure beside it, and his name over it.</summary>
public sealed class HeroPreview : Component
{
    public Panel panel = null!;

    protected override void SwitchedOn()
    {
        Object.Need<CreatureView>().Creature = PlayerManager.instance?.currentPlayer?.Object.GetInChildren<Creature>();
        if (PlayerPrefsExtend.GetString("PlayerName", "") is { Length: > 0 } playerName && !IsGenerated(playerName)) panel.Title = playerName;
    }

    /// <summary>The name that a player who has typed none goes by on the server.</summary>
    private static bool IsGenerated(string name) =>
        name.StartsWith("Survivor", StringComparison.Ordinal) && int.TryParse(name["Survivor".Length..], out _);
}
