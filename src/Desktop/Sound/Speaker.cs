using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tavrel.Desktop.Sound;

/// <summary>
/// Carries the mix to the sound card, whose own thread fetches it: a long frame never makes a gap.
/// Open it before the first scene, so that nothing starts unheard. Without a card the game is silent, no more.
/// </summary>
public sealed unsafe class Speaker : IDisposable
{
    private static Mixer? mixer; // the card calls a plain function, which has no object of its own

    private readonly AudioStream stream;

    public Speaker(Mixer source)
    {
        if (OperatingSystem.IsLinux()) LinuxSound.Prepare();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("There is no sound device: the game is silent.");
            return;
        }
        mixer = source;
        mixer.IsHeard = true;
        stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fetch);
        Raylib.PlayAudioStream(stream);
    }

    public bool Works => Raylib.IsAudioDeviceReady();

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fetch(void* frames, uint count) => mixer!.Render(new Span<float>(frames, (int)count * 2));

    /// <summary>Silence that goes on where it began.</summary>
    public void Pause(bool isPaused) => mixer?.IsPaused = isPaused;

    public void Dispose()
    {
        if (!Works) return;
        mixer!.IsHeard = false;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }
}
