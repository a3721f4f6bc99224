using Tavrel.Game.Quests;
using Tavrel.Inventory;

namespace Kestrin.Holdfast;

/// <summary>A mark over it, while something lies in it that Jill or Johnny has asked for.</summary>
public sealed partial class BoxTrigger
{
    public const string MarkTemplate = "Containers/Wanted";

    private SceneObject? mark;

    public void SearchingForQuestItem()
    {
        if (AdventurerGiverController.Instance is not { } jill) return;
        bool isWanted = Array.Exists(_items, item => item != null && (jill.IsFoundQuestItem((int)item.ID) || JohnnyFork2WayObject.IsQuestItem(item.ID)));
        if (isWanted && mark == null) mark = Catalogue.Make(MarkTemplate, Object);
        mark.OrNone()?.SetActive(isWanted);
    }
}
