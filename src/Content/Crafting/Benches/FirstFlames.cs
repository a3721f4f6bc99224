namespace Tavrel.Content.Crafting;

/// <summary>Whoever has put up a fire sees its kindling burn until he leaves, or cooks on it. The fire itself burns for what it cooks.</summary>
internal sealed class FirstFlames : Component, IQuestListener
{
    private const float SecondsBetweenLooks = 0.5f;

    public SceneObject Kindling = null!;

    void IQuestListener.Heard(QuestMessage message)
    {
        if (message.Parameter == nameof(ItemName.Furniture_Bonfire)) Kindling.SetActive(true);
    }

    protected override void Started() => Every(SecondsBetweenLooks, () =>
    {
        if (Kindling.IsActiveSelf && Object.Need<CraftingEffectFire>().IsCrafting()) Kindling.SetActive(false);
    });

    protected override void SwitchedOn() => QuestBus.Listen(this, "PlaceBuildingItem");
    protected override void SwitchedOff() => QuestBus.Leave(this);
}
