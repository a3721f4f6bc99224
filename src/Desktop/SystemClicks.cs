/*
 * Counts raw button presses on a connection of its own to the X server, selected on the root
 * window, so they arrive whichever window lies under the pointer. Listen sets this up once;
 * afterwards nothing runs in the background: presses wait in the connection's queue until Count
 * drains it through Hear. Totals run on from the start, so new clicks show as the difference
 * between two readings. With a library missing, screen is 0 and Count gives zeros.
 */
using System.Runtime.InteropServices;

namespace Tavrel.Desktop;

/// <summary>How often the system has seen each mouse button go down, anywhere on the screen. Only Linux is asked; elsewhere that stays 0.</summary>
internal static unsafe partial class SystemClicks
{
    private const int ButtonPress = 15, AllPointers = 1, GenericEvent = 35;

    private static readonly int[] counts = new int[3];
    private static readonly byte[] order = new byte[32];
    private static nint screen;

    public static void Listen()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            screen = XOpenDisplay(0);
            int major = 2, minor = 2;
            if (screen == 0 || XQueryExtension(screen, "XInputExtension", out _, out _, out _) == 0 || XIQueryVersion(screen, ref major, ref minor) != 0) return;
            // One bit per event type, counted from the lowest bit of the first byte: type 15 is
            // bit 15 - 8 = 7 of the second byte, hence two bytes.
            byte* bits = stackalloc byte[] { 0, 1 << (ButtonPress - 8) };
            var mask = new EventMask { Pointers = AllPointers, Length = 2, Bits = bits };
            // Raw events carry the physical button, before the user's own mapping, so the mapping
            // is fetched here to be applied in Hear.
            _ = XGetPointerMapping(screen, order, order.Length);
            _ = XISelectEvents(screen, XDefaultRootWindow(screen), &mask, 1);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            screen = 0;
        }
    }

    /// <param name="button">0 is the left one, 1 the right, 2 the one in the middle.</param>
    public static int Count(int button)
    {
        if (screen != 0) Hear();
        return counts[button];
    }

    private static void Hear()
    {
        RawEvent told;
        // XNextEvent blocks on an empty queue, which would hold up the caller of Count.
        while (XPending(screen) > 0)
        {
            _ = XNextEvent(screen, &told);
            if (told.Type != GenericEvent || XGetEventData(screen, &told) == 0) continue;
            int place = told.Data->Button;
            // Physical buttons count from 1. With the mapping 3, 2, 1 of a left-handed mouse,
            // button 1 gives order[0] = 3 and raises counts[1], the right one. X numbers the
            // middle button 2, hence the crossed indices.
            if (place is > 0 and <= 32)
                switch (order[place - 1])
                {
                    case 1: counts[0]++; break;
                    case 2: counts[2]++; break;
                    case 3: counts[1]++; break;
                }
            XFreeEventData(screen, &told);
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct EventMask
    {
        public int Pointers, Length;
        public byte* Bits;
    }

    /// <summary>
    /// XNextEvent writes a whole XEvent, 24 longs or 192 bytes on 64-bit Linux; a smaller struct
    /// would let it overwrite the stack.
    /// </summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    private struct RawEvent
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(48)] public PressData* Data;
    }

    [StructLayout(LayoutKind.Explicit)]
    private struct PressData
    {
        [FieldOffset(56)] public int Button;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint screen, string name, out int code, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint screen);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetPointerMapping(nint screen, byte[] order, int length);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint screen);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint screen, RawEvent* told);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint screen, RawEvent* told);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint screen, RawEvent* told);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint screen, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint screen, nint window, EventMask* masks, int count);
}
