namespace Tavrel.Game.Hero;

/// <summary>What the hero carries against the dark, and how he sleeps through it.</summary>
public sealed partial class PlayerMainCharacterController
{
    /// <summary>The pool of light around him.</summary>
    public PointLight? HeroSpotlight;

    /// <summary>Shines where he looks.</summary>
    public SpotLight? flashlight;
    public float heroSpolightIntensity = 2.5f, heroFlashlightIntensity = 1.4f;

    /// <summary>How much further than otherwise he is noticed from, in the light of something else.</summary>
    public float SeenFrom = 1;

    /// <param name="intensityMult">Changes nothing: see <see cref="ChangeFlashlightIntensity"/>.</param>
    public void FlashlightState(bool state, bool flashlightstate, float intensityMult = 1)
    {
        if (HeroSpotlight != null) HeroSpotlight.Enabled = state;
        if (flashlight != null) flashlight.Enabled = flashlightstate;
    }

    public void ChangeFlashlightIntensity(float intensityMult)
    {
        if (HeroSpotlight != null) HeroSpotlight.Intensity = heroSpolightIntensity * intensityMult;
        if (flashlight != null) flashlight.Intensity = heroFlashlightIntensity * intensityMult;
    }

    /// <summary>Lies down.</summary>
    public void StartSleep() => Sleep("StartSleep", true);

    /// <summary>Is found lying.</summary>
    public void SetSleeping() => Sleep("SetSleeping", true);

    public void StopSleep() => Sleep("StopSleep", false);

    private void Sleep(string trigger, bool isAsleep)
    {
        if (isAsleep) movementController.Stop();
        animator.SetTrigger(trigger);
        IsArriving = isAsleep;
    }
}
