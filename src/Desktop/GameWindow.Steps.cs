using System.Globalization;
using Tavrel.Content;

namespace Tavrel.Desktop;

/// <summary>
/// The game step by step, for whoever wants to look at each moment of it, on however slow a machine: a line on the standard input is what the player does
/// next, as in a script but without its second. The game answers once that is over, and then stands still.
/// <code>hold W 1.5; hold Space 0.2       wait 2       picture FILE</code>
/// </summary>
public sealed partial class GameWindow
{
    /// <summary>Game seconds between two pictures, so that what fades does so in time.</summary>
    private const double BetweenPictures = 0.25;

    /// <summary>Game seconds in which a deed that takes no time shows what comes of it.</summary>
    private const double Aftermath = 0.1;

    private double drawn;

    private void PlayBySteps()
    {
        while (!IsOver && Console.ReadLine() is { } line)
        {
            try
            {
                Do(line.Trim());
                Console.WriteLine("Done.");
            }
            catch (FormatException error)
            {
                Console.WriteLine(error.Message);
            }
        }
    }

    private void Do(string line)
    {
        if (line.Split(' ', 2) is ["picture", var file])
        {
            Draw();
            SavePicture(file);
        }
        else if (line.Split(' ') is ["wait", var time] && double.TryParse(time, CultureInfo.InvariantCulture, out double seconds)) GoOn(null, seconds);
        else GoOn(new InputScript(string.Join('\n', line.Split(';', StringSplitOptions.TrimEntries)
            .Select(deed => string.Create(CultureInfo.InvariantCulture, $"{session.Now} {deed}"))), "this step"), Aftermath);
    }

    /// <param name="seconds">Once the script is over.</param>
    private void GoOn(InputScript? script, double seconds)
    {
        double frame = 1.0 / PlatformServices.Device.Display.FramesPerSecond, end = session.Now + seconds;
        while (!IsOver && (session.Now < end || script is { IsOver: false }))
        {
            session.Advance(frame, _ => script?.Play(session.Now));
            if (script is { IsOver: false }) end = session.Now + seconds;
            GameContent.Complete();
            if (session.Now < drawn + BetweenPictures) continue;
            drawn = session.Now;
            Draw();
        }
    }
}
