using Tavrel.Game.Quests;

namespace Tavrel.Game.Commerce;

/// <summary>A tab of the store. Its list is filled when it is first shown.</summary>
public sealed class StoreCategory : Component
{
    public SceneObject categoryList = null!;
    public Action? fill;

    public bool IsOn => categoryList.IsActiveSelf;

    public void SwitchCategory(bool on)
    {
        if (on)
        {
            Interlocked.Exchange(ref fill, null)?.Invoke();
            Store.CloseStorePopups();
        }
        categoryList.SetActive(on);
        Object.Need<Button>().IsSelected = on;
    }
}

/// <summary>The pages of a tab that has more than one.</summary>
public sealed class StoreSubcategoriesControll : Component
{
    public List<StoreCategory> subcategories = [];

    public void OnSubcategory(int category)
    {
        foreach (var (index, page) in subcategories.Index()) page.SwitchCategory(index == category);
    }

    protected override void SwitchedOn() => OnSubcategory(0);
}

/// <summary>Shows the page of supplies against the Shepherd only to a hero who has heard of him.</summary>
public sealed class SetActivePanelForShepherd : Component
{
    public SceneObject button = null!;

    protected override void SwitchedOn() => button.SetActive(
        MiniQuestsController.Instance?.GetQuestFromJournal("Main_adv_Island_Alchemy_5")?.State is QuestState.Active or QuestState.Successful);
}
