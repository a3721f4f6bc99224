namespace Tavrel.Engine.Platform;

/// <summary>How fine the world is drawn. The last one finds out by itself what the machine can afford.</summary>
public enum PictureQuality { Low, Medium, High, Automatic }

/// <summary>What the player wants of the picture. The window follows it from the next frame on; quality and full screen are kept.</summary>
public sealed class Display
{
    public PictureQuality Quality
    {
        get => (PictureQuality)Math.Clamp(Preferences.GetInt("GraphicsQuality", (int)PictureQuality.Automatic), 0, (int)PictureQuality.Automatic);
        set => Preferences.SetInt("GraphicsQuality", (int)value);
    }

    public bool WasQualityChosen => Preferences.Has("GraphicsQuality");

    public bool IsFullScreen
    {
        get => Preferences.GetInt("FullScreen") == 1;
        set => Preferences.SetInt("FullScreen", value ? 1 : 0);
    }

    /// <summary>The most frames that are drawn in a second.</summary>
    public int FramesPerSecond { get; set; } = 60;
}
