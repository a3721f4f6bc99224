using System.Globalization;

namespace Tavrel.Game.Interface;

/// <summary>A clock: in the text that its label has at first, {0} becomes the time and {1} the date.</summary>
public sealed class DateUpdater : Component
{
    private string? template;
    private Routine? ticking;

    protected override void SwitchedOn() => ticking = StartRoutine(Tick(Object.Need<Label>()));

    protected override void SwitchedOff() => ticking?.Stop();

    private IEnumerator<Wait> Tick(Label timeDate)
    {
        template ??= timeDate.Text;
        while (true)
        {
            var now = TrustedClock.Now;
            var culture = CultureInfo.InstalledUICulture;
            timeDate.Text = template.Replace("{0}", now.ToString("T", culture)).Replace("{1}", now.ToString("D", culture));
            yield return Wait.RealSeconds(1);
        }
    }
}
