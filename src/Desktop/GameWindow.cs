using System.Diagnostics;
using Raylib_cs;
using Tavrel.Desktop.Interface;
using Tavrel.Desktop.Scenery;
using Tavrel.Desktop.Sound;
using static Raylib_cs.Raylib;

namespace Tavrel.Desktop;

/// <summary>The game in its window.</summary>
public static class GameWindow
{
    /// <summary>The renderer takes half a second to make, and the title doesn't wait for it.</summary>
    private const double TitleAloneUntil = 0.1;

    public static void Run(Session session, Options options, FrameTimes times)
    {
        WindowTrouble.Watch();
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        SoftwarePainters.Hire(() => InitWindow(options.Size.Width, options.Size.Height, "Lull"));
        SetWindowMinSize(640, 360);
        SetExitKey(KeyboardKey.Null); // Escape goes back, inside the game
        AppIcon.Show();
        WorldRenderer? world = null;
        var overlay = new OverlayTexture();
        var speaker = new Speaker(World.System<SoundSystem>().Mixer);

        using var signals = new EndSignals();
        var pictures = new Queue<(double At, string File)>(options.Pictures);
        double speed = options.Speed ?? 1;
        var memory = new MemoryTrim();
        var devices = new Devices();
        var display = PlatformServices.Device.Display;
        bool isFullScreen = false;
        long last = Stopwatch.GetTimestamp();
        do
        {
            devices.Read();
            if (IsWindowMinimized())
            {
                WaitWhileMinimised();
                last = Stopwatch.GetTimestamp();
            }
            double passed = Math.Min(Stopwatch.GetElapsedTime(last).TotalSeconds, 0.25);
            last = Stopwatch.GetTimestamp();
            times.Begin();
            var logic = session.Advance(passed * speed);

            if (isFullScreen != display.IsFullScreen)
            {
                isFullScreen = !isFullScreen;
                ToggleBorderlessWindowed();
            }
            BeginDrawing();
            if (Camera.Main != null || session.Now > TitleAloneUntil) world ??= new();
            if (world is null) ClearBackground(Color.Black);
            else world.Draw(GetRenderWidth(), GetRenderHeight());
            devices.Read();
            overlay.Draw();
            Rlgl.DrawRenderBatchActive();
            while (pictures.Count > 0 && pictures.Peek().At <= session.Now) SavePicture(pictures.Dequeue().File, session);
            SwapScreenBuffer();
            times.End(session.Now, logic);
            memory.Frame();

            double rest = 1.0 / display.FramesPerSecond - Stopwatch.GetElapsedTime(last).TotalSeconds;
            if (rest > 0.001) WaitTime(rest);
        } while (!IsOver());
        foreach (var (at, file) in pictures) session.ScriptFailures.Add($"The game ended before second {at}, so there is no {file}.");
        times.MeasureMemory();
        speaker.Dispose();
        overlay.Dispose();
        CloseWindow();

        void WaitWhileMinimised()
        {
            World.Pause(true);
            speaker.Pause(true);
            while (IsWindowMinimized() && !IsOver())
            {
                WaitTime(0.05);
                devices.Read();
            }
            speaker.Pause(false);
            if (!IsOver()) World.Pause(false);
        }

        bool IsOver() => devices.AsksToClose || signals.EndAsked || Session.EndAsked || session.Now >= options.End;
    }

    private static void SavePicture(string file, Session session)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        var picture = LoadImageFromScreen();
        if (!ExportImage(picture, file)) session.ScriptFailures.Add($"The picture {file} can't be written.");
        UnloadImage(picture);
    }
}
