using Tavrel.Game.Commerce;

namespace Tavrel.Game.Interface;

/// <summary>The way into the store and its mailbox.</summary>
public sealed partial class Status
{
    public Button? ShopButton;

    public void OnStore() => Store.Instance?.OpenStore("Basket button");
}
