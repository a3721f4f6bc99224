namespace Tavrel.Game.Core;

/// <summary>Finds the templates of enemies, by their path in the catalogue or by their plain name among those of the scene.</summary>
public sealed class ResourcesPrefabs : Component
{
    private static readonly InstanceHolder<ResourcesPrefabs> only = new();

    public SceneObject[] enemies = [];

    public static ResourcesPrefabs? Instance => only.Value;

    protected override void Created() => only.Claim(this);

    public SceneObject? GetPrefabEnemyByName(string path)
    {
        if (Catalogue.Template(path) is { } template) return template;
        string name = path.Replace("Enemy\\", "").Replace("Enemy/", "");
        if (Array.Find(enemies, enemy => enemy != null && enemy.Name == name) is { } found) return found;
        Log.Error($"Resource or prefab {{{path}}} not exitst");
        return null;
    }
}
