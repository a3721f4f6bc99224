namespace Tavrel.Game.Interface;

/// <summary>Chooses a plainer picture on a machine with little memory, unless the player has chosen one.</summary>
public sealed class QualityAutoDetector : Component
{
    /// <summary>In megabytes.</summary>
    public int lowQualityRAMThreshold = 3072, middleQualityRAMThreshold = 4096;

    /// <summary>With enough memory the frame rate decides, which gives the highest level wherever it can be had.</summary>
    public PictureQuality QualityFor(long megabytes)
    {
        if (megabytes < lowQualityRAMThreshold) return PictureQuality.Low;
        if (megabytes < middleQualityRAMThreshold) return PictureQuality.Medium;
        return PictureQuality.Automatic;
    }

    public void DetectAndSetQuality()
    {
        var display = PlatformServices.Device.Display;
        if (!display.WasQualityChosen) display.Quality = QualityFor(PlatformServices.Device.MemoryMegabytes);
    }

    protected override void Created() => DetectAndSetQuality();
}
