namespace Tavrel.Engine.Interface;

/// <summary>
/// Has windows drawn ahead that are only made when they open; see <see cref="InterfaceSystem.Prewarm"/>.
/// What is drawn is a copy of the template that has kept its looks and none of its behaviour.
/// </summary>
public sealed class WindowPrewarmer : Component
{
    private SceneObject? stage;

    public string[] Templates { get; set; } = [];

    protected internal override void Started()
    {
        foreach (string key in Templates) InterfaceSystem.Current.Prewarm(isShown => Show(isShown ? Catalogue.Template(key) : null));
    }

    private void Show(SceneObject? template)
    {
        stage.OrNone()?.Destroy();
        stage = template is null ? null : new SceneObject("Rehearsal").Add<Canvas>().Object;
        template?.Copy(stage, copy =>
        {
            foreach (var part in copy.GetAllInChildren<Component>())
                if (!IsLooks(part)) part.Destroy();
        });
    }

    private static bool IsLooks(Component part) =>
        part is Area or LayoutGroup or ScrollView or Graphic and not CustomGraphic && part.GetType().Assembly == typeof(Graphic).Assembly;
}
