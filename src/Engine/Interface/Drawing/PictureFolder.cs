using Svg.Model;
using Svg.Skia;

namespace Tavrel.Engine.Interface;

/// <summary>
/// The SVG, PNG and JPEG files of a folder and of those in it. A picture's key is its file's name without the ending.
/// "axe#3" is the axe in the material of the third tier, if the drawing has parts that take one (classes "tier-light", "-middle" and "-dark").
/// </summary>
public sealed class PictureFolder(IEnumerable<string> paths) : IPictureSource
{
    private static readonly string[] Endings = [".svg", ".png", ".jpg"];

    /// <summary>Wood and stone, iron, steel, titanium, dark composite with an orange edge.</summary>
    private static readonly (string Light, string Middle, string Dark)[] Materials =
        [("C9B393", "94805F", "5E4C36"), ("8A9495", "59636A", "353C41"), ("E6EBE6", "A9B4B2", "6A7677"),
            ("B8DCF0", "74A5C6", "436A8B"), ("F08A32", "4A4552", "29272E")];

    private readonly Dictionary<string, string> files = paths
        .Where(file => Endings.Contains(Path.GetExtension(file)))
        .GroupBy(file => Path.GetFileNameWithoutExtension(file))
        .ToDictionary(group => group.Key, group => group.First());

    public PictureFolder(string folder) : this(Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)) { }

    public IEnumerable<string> Keys => files.Keys.Order();

    public SKPicture? Load(string key)
    {
        int mark = key.LastIndexOf('#');
        if (mark < 0) return files.TryGetValue(key, out var plain) ? Read(plain) : null;
        if (!int.TryParse(key.AsSpan(mark + 1), out int tier) || tier < 1 || tier > Materials.Length) return null;
        return files.TryGetValue(key[..mark], out var file) && file.EndsWith(".svg") && File.ReadAllText(file).Contains("\"tier-")
            ? Read(file, Materials[tier - 1]) : null;
    }

    private static SKPicture? Read(string file, (string Light, string Middle, string Dark)? material = null)
    {
        if (file.EndsWith(".svg"))
        {
            var style = material is { } its
                ? $".tier-light{{fill:#{its.Light}}}.tier-middle{{fill:#{its.Middle}}}.tier-dark{{fill:#{its.Dark}}}" : null;
            return new SKSvg().Load(file, new SvgParameters(null, style));
        }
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
