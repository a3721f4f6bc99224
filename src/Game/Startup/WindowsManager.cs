using Tavrel.Game.Core;

namespace Tavrel.Game.Startup;

/// <summary>The main menu: gives a player without a name one, and sends him on once he has seen the title.</summary>
public sealed class WindowsManager : Component
{
    /// <summary>How long the title is shown at least, counted from the start of the game. Any key cuts it short.</summary>
    public float secondsOfTitle;

    protected override void Started()
    {
        HeroName.Value = HeroName.Value; // without one, a name is made up
        if (Object.Get<SelectServer>() is { } choice) StartRoutine(GoOn(choice));
    }

    private IEnumerator<Wait> GoOn(SelectServer choice)
    {
        while (GameTime.RealNow < secondsOfTitle && Controls.FirstPressed == Key.None) yield return Wait.Frame;
        yield return Wait.For(choice.SetStartParams());
    }
}
