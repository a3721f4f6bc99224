namespace Tavrel.Game.Core;

/// <summary>The step after the agreement. There is only the progress on this computer to choose from, so it goes straight on.</summary>
public sealed class StartPanel : Component
{
    protected override void Started() => Scenes.Load("Plugins");
}
