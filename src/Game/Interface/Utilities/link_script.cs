namespace Tavrel.Game.Interface;

/// <summary>Opens a web address when its button is clicked.</summary>
public sealed class link_script : Component
{
    public string urlFree = "";

    protected override void Created() => Object.Need<Button>().Clicked += () =>
    {
        Log.Info("Open link " + urlFree);
        PlatformServices.Device.Open(urlFree);
    };
}
