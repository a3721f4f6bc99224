namespace Tavrel.Game.Locations;

/// <summary>Tells which level a place asks for.</summary>
public sealed class Need_lvl_popup : Component
{
    public Label? Text;

    public int Level
    {
        set => Text?.SetValue("level", value);
    }

    public void destroy() => Object.Destroy();
}
