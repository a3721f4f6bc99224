using Tavrel.Game.Interaction;

namespace Tavrel.Game.Crafting;

/// <summary>The window in which the hero pays for a repair.</summary>
public interface IRepairWindow
{
    /// <summary>It is told when the repair is done.</summary>
    InteractionObject? interactable { get; set; }
}
