namespace Tavrel.Inventory;

/// <summary>A bed that shows a small plant for each seed in its grid, and a large one for each piece of its harvest.</summary>
public sealed class CraftingLayoutGarden : CraftingLayout
{
    public Vector3 growthingYuccaScale = new(.2f), bigYuccaScale = new(.6f);
    public SceneObject[] yuccas = [];

    protected override void Started()
    {
        base.Started();
        craftingItemsCollection.Changed += ShowPlants;
        craftingRewardItemsCollection?.Changed += ShowPlants;
        ShowPlants();
    }

    private void ShowPlants()
    {
        uint seeds = craftingItemsCollection[0].item?.currentStackSize ?? 0, harvest = craftingRewardItemsCollection?[0].item?.currentStackSize ?? 0;
        for (int i = 0; i < yuccas.Length; i++)
        {
            yuccas[i].LocalScale = i < harvest ? bigYuccaScale : growthingYuccaScale;
            yuccas[i].SetActive(i < seeds + harvest);
        }
    }
}
