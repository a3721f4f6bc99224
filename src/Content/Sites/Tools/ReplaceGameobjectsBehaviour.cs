namespace Tavrel.Content.Sites;

internal static class ReplaceGameobjectsBehaviour
{
    /// <summary>Puts a copy of a template in place of each object, in that one's paint.</summary>
    public static void ReplaceObjects(IEnumerable<SceneObject?> originalGO, SceneObject newGO)
    {
        foreach (var original in originalGO.Select(one => one.OrNone()).OfType<SceneObject>())
        {
            var copy = newGO.Copy(original.Position, original.Rotation, original.Parent);
            if (original.Get<IVisible>() is { } look) copy.Get<IVisible>()?.Paint = look.Paint;
            original.Destroy();
        }
    }
}
