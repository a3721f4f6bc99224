using Kestrin.General;
using Tavrel.Game.Hero;
using Tavrel.Game.Locations;

namespace Tavrel.Game.Tutorial;

/// <summary>Plays a cut scene when the hero first walks in. Nothing is stored, so it plays again on his next visit.</summary>
public sealed class TimelineActivatorFilms : Component
{
    public const float Seconds = 9.5f;

    private bool startDirector;

    public CutScene director = null!;

    public void JoystickSnapOff() => InputManager.LimitPlayerInputTo(Object);

    public void JoystickOn() => InputManager.RemovePlayerLimitInput(Object);

    protected override void VolumeEntered(Collider other)
    {
        if (startDirector || other.Object.Tag != Traveller.Tag) return;
        JoystickSnapOff();
        director.Object.SetActive(true);
        director.Play();
        startDirector = true;
        CutScene.Later(this, Seconds, JoystickOn);
    }

    protected override void SwitchedOff() => JoystickOn();
}
