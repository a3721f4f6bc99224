using System.Globalization;

namespace Tavrel.Desktop;

/// <summary>Gives back to the system what the last place and the building of the next have left over.</summary>
public sealed unsafe class MemoryTrim
{
    /// <summary>By then a place is laid out and drawn, and the loading screen still covers it.</summary>
    private const int FramesToSettle = 4;

    /// <summary>Now and then something comes into sight that needs another shader.</summary>
    private const int FramesToCompile = 60;

    private const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8, NotNeeded = 4;

    private Scene? scene;
    private (nint At, nint Size)[]? shaderCompiler;
    private int frames;
    private bool wasCovered;

    /// <summary>The usual C library of Linux keeps a heap for each thread, and puts large blocks where they can't be given back.</summary>
    public static void SetUpHeap()
    {
        var set = (delegate* unmanaged<int, int, int>)SystemFunctions.Find("mallopt");
        if (set is null) return;
        set(MapThreshold, 96 << 10); // above the blocks that a software renderer takes and frees in every frame
        set(TrimThreshold, 16 << 20);
        set(MostArenas, 2);
    }

    public void Frame()
    {
        if (Camera.Main is null) return; // no place yet
        var loader = LocationLoader.Instance;
        if (Scenes.Active != scene) frames = 0;
        scene = Scenes.Active;
        if (loader?.IsWorked != true && ++frames == FramesToSettle) Collect();
        if (frames % FramesToCompile == FramesToSettle) DropShaderCompiler();
        bool isCovered = loader?.IsShown == true;
        if (wasCovered && !isCovered)
        {
            DropPictures();
            TrimHeap();
        }
        wasCovered = isCovered;
    }

    /// <summary>Those of the loading screen and of windows long closed; what is left is enough for the HUD.</summary>
    private static void DropPictures()
    {
        InterfaceAssets.Decorations.DropOldest(bytes: 2 * (long)(Camera.Screen.X * Camera.Screen.Y));
        SKGraphics.PurgeResourceCache();
    }

    /// <summary>Collecting takes some frames' time.</summary>
    public static void Collect()
    {
        SoundSamples.DropUnheard();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        TrimHeap();
    }

    private static void TrimHeap()
    {
        var trim = (delegate* unmanaged<nuint, int>)SystemFunctions.Find("malloc_trim");
        if (trim is not null) trim(0);
    }

    private static (nint At, nint Size)[] FindShaderCompiler() => !OperatingSystem.IsLinux() ? [] : [.. File.ReadLines("/proc/self/maps")
        .Where(line => line.Contains("r-xp") && line.Contains("/libLLVM"))
        .Select(line => line.Split(' ')[0].Split('-').Select(end => nint.Parse(end, NumberStyles.HexNumber)).ToArray())
        .Select(ends => (ends[0], ends[1] - ends[0]))];

    /// <summary>Without a graphics card the driver compiles shaders by a library as large as a place. What it needs again is mapped again.</summary>
    private void DropShaderCompiler()
    {
        var advise = (delegate* unmanaged<nint, nint, int, int>)SystemFunctions.Find("madvise");
        if (advise is null) return;
        foreach (var (at, size) in shaderCompiler ??= FindShaderCompiler()) advise(at, size, NotNeeded);
    }
}
