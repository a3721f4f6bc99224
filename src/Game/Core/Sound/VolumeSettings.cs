/*
 * Ties a slider to a stored volume: Created shows the volume on the slider, and from then on each
 * change of the slider is written back. The two subclasses only name the slider and the volume
 * that AudioSettings keeps.
 */
namespace Tavrel.Game.Core;

/// <summary>A slider of the settings window that sets one of the volumes.</summary>
public abstract class VolumeSettings : Component
{
    /// <summary>What is drawn on the slider's handle at volume 0.</summary>
    public string? offImage;

    /// <summary>What is drawn on it above 0.</summary>
    public string? onImage;

    public SceneObject? handle;
    public Picture? myImageComponent;

    protected abstract Slider? Slider { get; }
    protected abstract float Volume { get; set; }

    protected override void Created()
    {
        if (Slider is not { } slider) return;
        myImageComponent ??= handle.OrNone()?.Get<Picture>();
        slider.Value = Volume * slider.Max;
        // Called by hand because the slider isn't listened to yet; this gives the handle its
        // picture from the start.
        Change(slider.Value);
        slider.Changed += Change;
    }

    protected override void Destroyed()
    {
        if (Slider is { } slider) slider.Changed -= Change;
    }

    private void Change(float value)
    {
        // Slider units become a share: 3 on a slider that ends at 10 is 0.3.
        float volume = value / Slider!.Max;
        if (myImageComponent != null) myImageComponent.Image = volume > 0 ? onImage : offImage;
        Volume = volume;
    }
}

public sealed class SoundVolumeSettings : VolumeSettings
{
    public Slider? soundSlider;

    protected override Slider? Slider => soundSlider.OrNone();
    protected override float Volume
    {
        // Without AudioSettings it reads as full volume, and setting it does nothing.
        get => AudioSettings.Instance?.SoundVolume01 ?? 1;
        set => AudioSettings.Instance?.SoundVolume01 = value;
    }
}

public sealed class MusicVolumeSettings : VolumeSettings
{
    public Slider? musicSlider;

    protected override Slider? Slider => musicSlider.OrNone();
    protected override float Volume
    {
        get => AudioSettings.Instance?.MusicVolume01 ?? 1;
        set => AudioSettings.Instance?.MusicVolume01 = value;
    }
}
