using Tavrel.Game.Crafting;

namespace Tavrel.Content.Crafting;

/// <summary>Whoever has put up a fire sees it burn until he leaves. From then on it burns for what it cooks.</summary>
internal sealed class FirstFlames : Component, IQuestListener
{
    public CraftingEffectFire Fire = null!;

    void IQuestListener.Heard(QuestMessage message)
    {
        if (message.Parameter != nameof(ItemName.Furniture_Bonfire)) return;
        Fire.IsLit = true;
        Fire.Refresh();
    }

    protected override void SwitchedOn() => QuestBus.Listen(this, "PlaceBuildingItem");
    protected override void SwitchedOff() => QuestBus.Leave(this);
}
