using Raylib_cs;
using Tavrel.Desktop;
using Tavrel.Desktop.Scenery;

namespace Tavrel.Bench;

/// <summary>Takes pictures of the world with the game's own renderer, and lays them out on a sheet.</summary>
internal sealed class Studio : IDisposable
{
    /// <summary>From a point on the ground to the game's camera.</summary>
    private static readonly Vector3 offset = new(10.5f, 15, -10.5f);

    private readonly int width, height;
    private readonly WorldRenderer renderer;
    private readonly List<(SKImage Picture, string Caption)> shots = [];

    public Studio(int width, int height)
    {
        this.width = width;
        this.height = height;
        Log.MinimumLevel = LogLevel.Warning;
        MemoryTrim.SetUpHeap();
        SoftwarePainters.SetNumber();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        SoftwarePainters.Hire(() => Raylib.InitWindow(width, height, "Lull"));
        renderer = new();
    }

    public int Triangles => renderer.Triangles;

    /// <param name="distance">1 is as far away as in the game.</param>
    public static void Aim(Vector3 at, float distance = 1)
    {
        var rig = new SceneObject("Studio camera") { Position = at + offset * distance, Angles = new(45, 315, 0) };
        rig.Add<Camera>(camera => camera.Near = 0.3f);
    }

    /// <param name="isSeen">A frame that only lets time pass is drawn small.</param>
    public void Draw(bool isSeen = true)
    {
        PlatformServices.Device.Display.Quality = PictureQuality.High;
        Raylib.BeginDrawing();
        InterfaceSystem.Current.Resize(width, height);
        renderer.Draw(isSeen ? width : width / 8, isSeen ? height : height / 8);
        renderer.Show();
    }

    /// <summary>Smoke, sparks and rays need a while before there are enough of them.</summary>
    public void LetSmokeRise(float seconds)
    {
        for (; seconds > 0; seconds -= 0.1f)
        {
            World.Advance(0.1f);
            foreach (var thing in World.FindAll<Prop>()) thing.IsMarked = false;
            Draw(isSeen: false);
        }
    }

    public static void Show() => Raylib.SwapScreenBuffer();

    public unsafe SKImage Take()
    {
        Draw();
        var screen = Raylib.LoadImageFromScreen();
        var picture = SKImage.FromPixelCopy(new(width, height, SKColorType.Rgba8888), (nint)screen.Data);
        Raylib.UnloadImage(screen);
        return picture;
    }

    public void Shoot(string caption) => Add(Take(), caption);

    public void Add(SKImage picture, string caption) => shots.Add((picture, caption));

    /// <summary>Writes the pictures taken since the last sheet.</summary>
    public void Save(string file, int columns)
    {
        if (shots.Count == 0) return;
        using var sheet = SKSurface.Create(new SKImageInfo(columns * width, (shots.Count + columns - 1) / columns * height));
        var painter = new Painter().On(sheet.Canvas, 1, columns * width, shots.Count * height);
        foreach (var (index, (picture, caption)) in shots.Index())
        {
            var frame = SKRect.Create(index % columns * width, index / columns * height, width - 2, height - 2);
            sheet.Canvas.DrawImage(picture, frame, SKSamplingOptions.Default);
            painter.Text(caption, frame.Left + 6, frame.Top + 16, new(13, FontWeight.Bold), SKColors.White);
            picture.Dispose();
        }
        shots.Clear();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        File.WriteAllBytes(file, sheet.Snapshot().Encode(SKEncodedImageFormat.Jpeg, 90).ToArray());
        Console.WriteLine(file);
    }

    public void Dispose() => Raylib.CloseWindow();
}
