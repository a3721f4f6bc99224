/*
 * Opens the window, runs the game loop and closes everything again. Run is the way in: Open comes
 * first, so that the fields are made with a window there, then Play loops or PlayBySteps follows
 * commands, and Close reports and frees. In Play, devices.Read queues the input, session.Advance
 * moves the game on and gets the deeds through hear, and Draw shows the result. These steps share
 * frameBegan and passed, so their order matters.
 */
using System.Diagnostics;
using Raylib_cs;
using Tavrel.Content;
using Tavrel.Desktop.Interface;
using Tavrel.Desktop.Scenery;
using Tavrel.Desktop.Sound;
using static Raylib_cs.Raylib;

namespace Tavrel.Desktop;

/// <summary>The game in its window: each frame reads the devices, moves the game on, and draws it.</summary>
public sealed partial class GameWindow
{
    /// <summary>The renderer takes half a second to make, and the title doesn't wait for it.</summary>
    private const double TitleAloneUntil = 0.1;

    /// <summary>In seconds. However long a frame took, the game moves on by no more.</summary>
    private const double LongestStep = 0.25;

    /// <summary>In seconds. Whoever wakes his computer after at least so long finds the game as he left it: nothing strikes him before he can see it.</summary>
    private const double Asleep = 1;

    private readonly Session session;
    private readonly Options options;
    private readonly FrameTimes times;
    private readonly EndSignals signals;
    /// <summary>
    /// Has to be in order of time: Draw looks only at the front, so a late one there would hold up
    /// those behind it.
    /// </summary>
    private readonly Queue<(double At, string File)> pictures;
    private readonly OverlayTexture overlay = new();
    private readonly Speaker speaker = new(World.System<SoundSystem>().Mixer);
    private readonly Devices devices = new();
    private readonly MemoryTrim memory = new();
    private readonly AwakeScreen awake = new();
    private readonly Action<double> hear;
    private WorldRenderer? world;
    private bool isFullScreen;
    private long frameBegan;

    /// <summary>Seconds by which the game moves on in this frame.</summary>
    private double passed;

    private GameWindow(Session session, Options options, FrameTimes times, EndSignals signals)
    {
        this.session = session;
        this.options = options;
        this.times = times;
        this.signals = signals;
        pictures = new(options.Pictures);
        // A share of 1 means the moment the frame began, 0 the moment passed seconds earlier: with
        // passed at 0.2, a share of 0.5 tells what was done up to 0.1 seconds before frameBegan.
        // Speed doesn't enter here, since deeds carry real time.
        hear = share => devices.Tell(frameBegan - (long)((1 - share) * passed * Stopwatch.Frequency));
    }

    private bool IsOver => devices.AsksToClose || signals.EndAsked || Session.EndAsked || session.Now >= options.End;

    /// <param name="preparing">What the first frame needs, made while the window opens.</param>
    public static void Run(Task<Session> preparing, Options options, FrameTimes times)
    {
        Open(options);
        using var signals = new EndSignals();
        // GetResult waits for the session and throws its own exception, not an AggregateException.
        var window = new GameWindow(preparing.GetAwaiter().GetResult(), options, times, signals);
        if (options.BySteps) window.PlayBySteps();
        else window.Play();
        window.Close();
    }

    private static void Open(Options options)
    {
        WindowTrouble.Watch();
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.AlwaysRunWindow);
        SoftwarePainters.Hire(() => InitWindow(options.Size.Width, options.Size.Height, "Lull"));
        SetWindowMinSize(640, 360);
        SetExitKey(KeyboardKey.Null); // Escape goes back, inside the game
        AppIcon.Show();
    }

    private void Play()
    {
        frameBegan = Stopwatch.GetTimestamp();
        do
        {
            devices.Read();
            if (IsWindowMinimized()) WaitWhileMinimised();
            passed = Stopwatch.GetElapsedTime(frameBegan).TotalSeconds;
            // 0.016 stays as it is, 0.6 becomes 0.25, and 3 counts as sleep and becomes
            // Session.LongestFrame.
            passed = passed < Asleep ? Math.Min(passed, LongestStep) : Session.LongestFrame;
            frameBegan = Stopwatch.GetTimestamp();
            times.Begin();
            var logic = session.Advance(passed * (options.Speed ?? 1), hear);
            FollowFullScreen();
            Draw();
            times.End(session.Now, logic);
            GameContent.Complete();
            memory.Frame();
            awake.Frame();
            WaitForNextFrame();
        } while (!IsOver);
    }

    private void WaitWhileMinimised()
    {
        World.Pause(true);
        speaker.Pause(true);
        while (IsWindowMinimized() && !IsOver)
        {
            WaitTime(0.05);
            // Keeps window events coming, without which neither the restored window nor its close
            // button would be noticed.
            devices.Read();
        }
        speaker.Pause(false);
        if (!IsOver) World.Pause(false);
        // Otherwise the time spent minimised would count as one long frame.
        frameBegan = Stopwatch.GetTimestamp();
    }

    private void FollowFullScreen()
    {
        // The call below only toggles, so isFullScreen has to keep in step with the window.
        if (isFullScreen == PlatformServices.Device.Display.IsFullScreen) return;
        isFullScreen = !isFullScreen;
        ToggleBorderlessWindowed();
    }

    private void Draw()
    {
        BeginDrawing();
        InterfaceSystem.Current.Resize(GetRenderWidth(), GetRenderHeight());
        // A camera needs the renderer at once, even before the title's time is over.
        if (Camera.Main != null || session.Now > TitleAloneUntil) world ??= new();
        if (world is null) DrawRectangle(0, 0, GetRenderWidth(), GetRenderHeight(), Color.Black);
        else world.Draw(GetRenderWidth(), GetRenderHeight());
        devices.Read();
        overlay.Update();
        world?.Show();
        devices.Read();
        overlay.Draw();
        // Draws what raylib still holds back, so that a picture read from the screen is complete.
        Rlgl.DrawRenderBatchActive();
        while (pictures.Count > 0 && pictures.Peek().At <= session.Now) SavePicture(pictures.Dequeue().File);
        // Stands where EndDrawing would, which may also poll input and wait; Read and
        // WaitForNextFrame do that here.
        SwapScreenBuffer();
    }

    private void WaitForNextFrame()
    {
        // At 60 frames a second, a frame that has taken 10 ms leaves about 6.7 ms to wait.
        double rest = 1.0 / PlatformServices.Device.Display.FramesPerSecond - Stopwatch.GetElapsedTime(frameBegan).TotalSeconds;
        if (rest > 0.001) WaitTime(rest);
    }

    private void Close()
    {
        foreach (var (at, file) in pictures) session.ScriptFailures.Add($"The game ended before second {at}, so there is no {file}.");
        times.MeasureMemory();
        speaker.Dispose();
        // Comes before CloseWindow, which ends the graphics context that textures live in.
        overlay.Dispose();
        CloseWindow();
    }

    private void SavePicture(string file)
    {
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder) Directory.CreateDirectory(folder);
        var picture = LoadImageFromScreen();
        if (!ExportImage(picture, file)) session.ScriptFailures.Add($"The picture {file} can't be written.");
        // Raylib's images lie outside the garbage collector's reach, so each has to be freed by
        // hand.
        UnloadImage(picture);
    }
}
