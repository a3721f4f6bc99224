using System.Globalization;
using System.Runtime.InteropServices;
using Tavrel.Desktop.Scenery;

namespace Tavrel.Desktop;

/// <summary>Gives back to the system what the last place and the building of the next have left over.</summary>
public sealed unsafe class MemoryTrim
{
    /// <summary>By then a place is laid out and drawn, and the loading screen still covers it.</summary>
    private const int FramesToSettle = 4;

    /// <summary>By then the windows that open soon have been drawn ahead.</summary>
    private const int FramesToWarmUp = 64;

    /// <summary>Now and then something comes into sight that needs another shader.</summary>
    private const int FramesBetweenLooks = 30;

    /// <summary>In bytes. Most of it is code in use, which comes back at once; and to give anything back takes half a frame's time.</summary>
    private const long WorthGivingBack = 32 << 20;

    private const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8, NotNeeded = 4;

    private Scene? scene;
    private (nint At, nint Size)[] code = [];
    private long needed;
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
        if (Scenes.Active != scene) frames = 0;
        scene = Scenes.Active;
        var loader = LocationLoader.Instance;
        bool isUncovered = wasCovered && loader?.IsShown != true;
        wasCovered = loader?.IsShown == true;
        if (loader?.IsWorked == true) return;

        frames++;
        if (frames == FramesToSettle)
        {
            Collect();
            code = MappedCode();
            GiveBack();
        }
        if (isUncovered || frames == FramesToWarmUp)
        {
            DropPictures();
            GiveBack();
        }
        else if (frames % FramesBetweenLooks == 0 && Environment.WorkingSet > needed + WorthGivingBack) GiveBack();
    }

    public void GiveBack()
    {
        DropCode();
        SoftwarePainters.ReleaseCompiler();
        var trim = (delegate* unmanaged<nuint, int>)SystemFunctions.Find("malloc_trim");
        if (trim is not null) trim(0);
        needed = Environment.WorkingSet;
    }

    /// <summary>Those of the loading screen and of windows long closed; what is left is enough for the HUD.</summary>
    private static void DropPictures()
    {
        InterfaceAssets.Decorations.DropOldest(bytes: 2 * (long)(Camera.Screen.X * Camera.Screen.Y));
        SKGraphics.PurgeResourceCache();
    }

    /// <summary>Collecting takes some frames' time.</summary>
    private static void Collect()
    {
        SoundSamples.DropUnheard();
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    /// <summary>
    /// Code of the game, of .NET and of the driver, which stays loaded until the end. A page that was written to would be lost, and is left out.
    /// </summary>
    private static (nint At, nint Size)[] MappedCode()
    {
        if (!OperatingSystem.IsLinux()) return [];
        string runtime = RuntimeEnvironment.GetRuntimeDirectory();
        List<(nint, nint)> code = [];
        string mapping = "";
        foreach (string line in File.ReadLines("/proc/self/smaps"))
        {
            if (char.IsAsciiHexDigitLower(line[0])) mapping = line;
            else if (line.StartsWith("Anonymous:") && line.EndsWith(" 0 kB") && IsCode(mapping))
            {
                var ends = mapping.Split(' ')[0].Split('-').Select(end => nint.Parse(end, NumberStyles.HexNumber)).ToArray();
                code.Add((ends[0], ends[1] - ends[0]));
            }
        }
        return [.. code];

        bool IsCode(string mapping)
        {
            string file = mapping.Contains('/') ? mapping[mapping.IndexOf('/')..] : "";
            return (mapping.Contains(" r-xp ") || mapping.Contains(" r--s "))
                && (file.StartsWith(AppContext.BaseDirectory) || file.StartsWith(runtime) || file.Contains("/dri/") || file.Contains("/libLLVM"))
                && !file.EndsWith("/libcoreclr.so"); // which may change its own at any time
        }
    }

    /// <summary>Most code runs once. What is needed again is mapped again from its file, which the system still has in memory.</summary>
    private void DropCode()
    {
        var advise = (delegate* unmanaged<nint, nint, int, int>)SystemFunctions.Find("madvise");
        if (advise is null) return;
        foreach (var (at, size) in code) advise(at, size, NotNeeded);
    }
}
