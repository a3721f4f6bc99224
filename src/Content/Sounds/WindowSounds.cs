namespace Tavrel.Content.Sounds;

/// <summary>For a window that is only switched on and off: it is heard at both.</summary>
internal sealed class WindowSounds : Component
{
    public string Opened = ItemSounds.Opened, Closed = ItemSounds.Closed;

    protected override void SwitchedOn() => Play(Opened);
    protected override void SwitchedOff() => Play(Closed);

    private static void Play(string sound)
    {
        if (!InterfaceSystem.Current.IsRehearsing) ItemSounds.Play(sound);
    }
}
