namespace Tavrel.Game.Interface.Hud;

/// <summary>Red at the edges of the screen.</summary>
public sealed class ScreenEdge : Component
{
    public void Show(bool isLow, int lost) { }
}
