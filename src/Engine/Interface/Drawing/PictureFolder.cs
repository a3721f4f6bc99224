using SkiaSharp;
using Svg.Skia;

namespace Tavrel.Engine.Interface.Drawing;

/// <summary>The SVG, PNG and JPEG files of a folder and of those in it. A picture's key is its file's name without the ending.</summary>
public sealed class PictureFolder(string folder) : IPictureSource
{
    private static readonly string[] Endings = [".svg", ".png", ".jpg"];

    private readonly Dictionary<string, string> files = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
        .Where(file => Endings.Contains(Path.GetExtension(file)))
        .GroupBy(file => Path.GetFileNameWithoutExtension(file))
        .ToDictionary(group => group.Key, group => group.First());

    public IEnumerable<string> Keys => files.Keys.Order();

    public SKPicture? Load(string key) => files.TryGetValue(key, out var file) ? Read(file) : null;

    private static SKPicture? Read(string file)
    {
        if (file.EndsWith(".svg")) return new SKSvg().Load(file);
        using var image = SKImage.FromEncodedData(file);
        return image is null ? null : Record(image);
    }

    /// <summary>Pixels as a picture that can be drawn like all others.</summary>
    internal static SKPicture Record(SKImage image)
    {
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(new SKRect(0, 0, image.Width, image.Height)).DrawImage(image, 0, 0, new SKSamplingOptions(SKCubicResampler.Mitchell));
        return recorder.EndRecording();
    }
}
