using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;

namespace Tavrel.Desktop.Scenery;

/// <summary>
/// Without a graphics card, threads of the driver paint the picture, one on each core. They begin when they are sent something to paint,
/// and only when all of them are free. So the world is sent to them in portions, and one core is left to the thread that prepares these.
/// </summary>
public static unsafe class SoftwarePainters
{
    /// <summary>In triangles. Smaller ones cost more in waking the painters than they gain.</summary>
    private const int Portion = 3000;
    private const int NameOfRenderer = 0x1F01, StackSize = 8 << 20;

    /// <summary>With fewer, painters and world share them all.</summary>
    private const int FewestCores = 4;

    private static readonly delegate* unmanaged<void> flush = (delegate* unmanaged<void>)SystemFunctions.Find("libGL.so.1", "glFlush");
    private static readonly delegate* unmanaged<void> releaseCompiler =
        (delegate* unmanaged<void>)SystemFunctions.Find("libGL.so.1", "glReleaseShaderCompiler");
    private static readonly delegate* unmanaged<int, nint, Cores*, int> setCores =
        (delegate* unmanaged<int, nint, Cores*, int>)SystemFunctions.Find("sched_setaffinity");

    private static Cores all, own;
    private static int waiting;

    /// <summary>Whether the processor paints, because there is no graphics card.</summary>
    public static bool AreUsed { get; private set; }

    /// <summary>A set of processor cores, with a bit for each.</summary>
    private struct Cores
    {
        private fixed ulong bits[16];

        public readonly int[] List() => [.. Enumerable.Range(0, 16 * 64).Where(Has)];

        private readonly bool Has(int core) => (bits[core / 64] >> core % 64 & 1) != 0;

        public void Flip(int core) => bits[core / 64] ^= 1UL << core % 64;
    }

    /// <summary>
    /// Runs the window's loop on a thread of its own. Each new thread of .NET takes over the cores of the process's first one, which must
    /// therefore never be tied to a single core.
    /// </summary>
    public static void Lead(Action loop)
    {
        if (!OperatingSystem.IsLinux())
        {
            loop();
            return;
        }
        ExceptionDispatchInfo? failure = null;
        var thread = new Thread(() =>
        {
            try { loop(); }
            catch (Exception error) { failure = ExceptionDispatchInfo.Capture(error); }
        }, StackSize) { Name = "Window" };
        thread.Start();
        thread.Join();
        failure?.Throw();
    }

    /// <summary>By itself the driver makes one painter for each core. The one without a core would keep all others waiting after each portion.</summary>
    public static void SetNumber()
    {
        int cores = Available().List().Length;
        if (cores >= FewestCores) SystemFunctions.SetVariable("LP_NUM_THREADS", $"{cores - 1}");
    }

    /// <summary>Does what opens the window. Painters are made then, and work on the cores that this thread has at that moment.</summary>
    public static void Hire(Action openWindow)
    {
        var found = Available();
        int[] cores = found.List();
        if (cores.Length < FewestCores)
        {
            openWindow();
            return;
        }
        all = found;
        int kept = cores[Environment.ProcessId % cores.Length];
        own.Flip(kept);
        found.Flip(kept);
        Use(found);
        openWindow();
        Use(all);
        var nameOf = (delegate* unmanaged<int, nint>)SystemFunctions.Find("libGL.so.1", "glGetString");
        AreUsed = flush != null && nameOf != null && Marshal.PtrToStringUTF8(nameOf(NameOfRenderer))?.Contains("llvmpipe") == true;
    }

    /// <summary>While the world is drawn, this thread keeps to the core that the painters leave free.</summary>
    public static void KeepOwnCore(bool isDrawing)
    {
        if (AreUsed) Use(isDrawing ? own : all);
    }

    /// <summary>Sends what was drawn, once it is enough.</summary>
    public static void Drew(int triangles)
    {
        waiting += triangles;
        if (waiting > Portion) Send();
    }

    public static void Send()
    {
        if (AreUsed) flush();
        waiting = 0;
    }

    /// <summary>Frees what the driver keeps for the next shader that it has to read. It makes that again when there is one.</summary>
    public static void ReleaseCompiler()
    {
        if (AreUsed && releaseCompiler != null) releaseCompiler();
    }

    /// <summary>Those that this thread may use; none where the system can't tie it to some.</summary>
    private static Cores Available()
    {
        var getCores = (delegate* unmanaged<int, nint, Cores*, int>)SystemFunctions.Find("sched_getaffinity");
        Cores found = default;
        return getCores != null && setCores != null && getCores(0, sizeof(Cores), &found) >= 0 ? found : default;
    }

    private static void Use(Cores cores) => setCores(0, sizeof(Cores), &cores);
}
