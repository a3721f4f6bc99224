namespace Tavrel.Content.Crafting;

/// <summary>Whoever has put up a fire sees its kindling burn until he leaves. While something cooks, the fire itself burns.</summary>
internal sealed class FirstFlames : Component, IQuestListener
{
    private const float SecondsBetweenLooks = 0.5f;

    public SceneObject Kindling = null!;

    private bool isNew;

    /// <summary>Lays wood into it for the first meals, so that a house to be mended can't take the last of it.</summary>
    public static void LayWood(uint logs)
    {
        var grid = World.Find<FirstFlames>()?.Object.Need<CraftingLayout>().craftingItemsCollection;
        if (grid?[CraftingCategory.FuelSlot].item is null) grid?.SetItem(CraftingCategory.FuelSlot, ItemPieces.Of(ItemName.Resources_Wood, logs));
    }

    void IQuestListener.Heard(QuestMessage message)
    {
        if (message.Parameter != nameof(ItemName.Furniture_Bonfire)) return;
        isNew = true;
        Kindling.SetActive(true);
    }

    protected override void Started() => Every(SecondsBetweenLooks, () =>
    {
        if (isNew) Kindling.SetActive(!Object.Need<CraftingEffectFire>().IsCrafting());
    });

    protected override void SwitchedOn() => QuestBus.Listen(this, "PlaceBuildingItem");
    protected override void SwitchedOff() => QuestBus.Leave(this);
}
