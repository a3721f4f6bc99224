namespace Tavrel.Game.Core;

/// <summary>The player hears what the hero hears, but left and right are those of the picture.</summary>
public sealed class AudioListenerController : Component
{
    public static readonly Quaternion rotation = Euler.Of(315);

    private static readonly InstanceHolder<SoundListener> only = new();

    public static SoundListener? listener
    {
        get => only.Value;
        set => only.Value = value;
    }

    public static void Init()
    {
        var ears = new SceneObject("AudioListener");
        Scenes.Keep(ears);
        ears.Add<AudioListenerController>();
        listener = ears.Add<SoundListener>();
    }

    protected override void Frame()
    {
        if (World.FindTagged("Player") is { } hero)
        {
            Object.Position = hero.Position;
            Object.Rotation = rotation;
        }
    }
}
