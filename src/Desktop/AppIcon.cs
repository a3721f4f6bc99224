using Raylib_cs;

namespace Tavrel.Desktop;

/// <summary>The red letterbox in the task bar.</summary>
public static class AppIcon
{
    public static void Show()
    {
        using var stream = typeof(AppIcon).Assembly.GetManifestResourceStream("icon.png")!;
        var png = new byte[stream.Length];
        stream.ReadExactly(png);
        var image = Raylib.LoadImageFromMemory(".png", png);
        Raylib.SetWindowIcon(image); // macOS takes the icon of the application instead
        Raylib.UnloadImage(image);
    }
}
