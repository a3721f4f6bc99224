namespace Tavrel.Content.Sites;

/// <summary>Marks a point in a model on which something is to hang.</summary>
internal sealed class ModelLootSwaperAncord : Component;

internal static class ModelLootSwaper
{
    /// <summary>Hangs a copy of a template on each anchor of a model: fruit on a tree, tins on a shelf.</summary>
    public static void SwapModel(SceneObject ModelObject, SceneObject LootObject)
    {
        foreach (var anchor in ModelObject.GetAllInChildren<ModelLootSwaperAncord>())
        {
            var copy = LootObject.Copy(ModelObject);
            copy.LocalPosition = anchor.Object.LocalPosition;
            anchor.Object.SetParent(copy);
        }
    }
}
