using Tavrel.Game.Hero;

namespace Tavrel.Game.Characters;

/// <summary>Builds enemy templates and their meshes ahead of time, so that their first appearance costs no frame.</summary>
public static class TemplatePreloader
{
    /// <summary>Without a window no mesh is ever made.</summary>
    public static bool IsDrawing => PlayerMainCharacterController.Instance?.Object.Get<Creature>()?.Model?.Drawn != null;

    /// <summary>The templates at once, behind the loading screen; their meshes on another thread once the place is shown.</summary>
    public static void Preload(this Component spawner, IEnumerable<string> keys)
    {
        var models = keys.Distinct().Select(key => Catalogue.Template(key)?.Get<Creature>()?.Model).OfType<CreatureModel>()
            .SelectMany(model => model.Others.Prepend(model)).ToList();
        spawner.StartRoutine(BuildMeshes());

        IEnumerator<Wait> BuildMeshes()
        {
            yield return Wait.Until(static () => IsDrawing);
            Task.Run(() => models.FindAll(static model => model.Drawn is null).ForEach(static model => _ = model.Mesh));
        }
    }
}
