/*
 * Sets a lantern's light and flame, either at once through Toggle or step by step through
 * ChangeLightIntensity. The light's intensity at creation is taken as its full level, so Created
 * must run before either.
 */
namespace Tavrel.Game.Weather;

/// <summary>One lantern: its light, and its flame if it has one. A <see cref="LanternSwitch"/> works it.</summary>
public sealed class LanternController : Component
{
    private float maxLightIntensity, currIntensity, lightIntencityCoef;

    public PointLight light = null!;
    public ParticleEmitter? fireParticleSystem;

    public void Toggle(bool isOn)
    {
        ToggleFireParticleSystem(isOn);
        ToggleLight(isOn);
        light.Intensity = currIntensity = isOn ? maxLightIntensity : 0;
    }

    public void ToggleFireParticleSystem(bool isOn) => fireParticleSystem?.Emits = isOn;

    public void ToggleLight(bool isOn) => light.Enabled = isOn;

    /// <summary>
    /// Starts the next fade from the last faded level: one cut off at 0.5 goes back down from 0.5.
    /// </summary>
    public void UpdateCurrIntensity() => currIntensity = lightIntencityCoef;

    /// <summary>
    /// currIntensity stays fixed during a fade, so its steps are measured from the same start.
    /// </summary>
    public void ChangeLightIntensity(bool isOn, float step) =>
        light.Intensity = lightIntencityCoef = float.Lerp(currIntensity, isOn ? maxLightIntensity : 0, Easing.Smooth(step));

    protected override void Created()
    {
        maxLightIntensity = light.Intensity;
        ToggleLight(false);
    }
}
