/*
 * Turns the words of the command line into one record of settings, and answers what it can't read
 * with a FormatException whose message is meant for the player. Parse goes from left to right:
 * each option takes itself and its values off the front of a span that the helpers share by
 * reference, and copies the record with one property changed. So an option given twice counts as
 * given last, except for pictures, which add up.
 */
using System.Globalization;

namespace Tavrel.Desktop;

/// <summary>How the game is started; none is needed to play.</summary>
public sealed record Options
{
    /// <summary>
    /// Parse has no case for --help, since Program looks for it first. A new option needs a line
    /// here and a case in Parse; one that should outlast a restart must also be passed on in
    /// Relaunch.Run.
    /// </summary>
    public const string Help = """
        ./play [option ...]
        Without a shell: dotnet run -c Release --project src/Desktop -- [option ...]

          --develop                adds the developer panels (F1), test purchases and test adverts; shows a text anew when its
                                   file is saved, and starts again in the same place (F5) with changed tables or a new build
          --scene NAME             starts in that scene
          --data FOLDER            keeps progress and settings there instead of the user's data folder
          --server URL             plays with others on that server (see src/Serve) instead of the one inside the game
          --size 1280x720          opens the window in that size
          --speed N                lets game time run N times as fast
          --input FILE             plays a script, a line an event: 2.0 hold W 1.5
          --steps                  stands still until it reads what the player does next: hold W 1.5; wait 2; picture FILE
          --picture SECONDS FILE   saves what the window shows as PNG; may be repeated
          --end SECONDS            closes the game the ordinary way
          --headless               no window: as fast as the machine can, or as --speed says
          --presses FILE           writes there what each key and click was for, and what came of it
          --stats                  tells at the end what the frames cost
        """;

    public string? Scene { get; init; }
    public string? Data { get; init; }
    public string? Server { get; init; }
    public (int Width, int Height) Size { get; init; } = (1280, 720);
    /// <summary>
    /// Null is not the same as 1: without a speed a headless run doesn't wait between frames, with
    /// 1 it keeps pace with the clock. Any speed, even 1, makes Program simulate the date.
    /// </summary>
    public double? Speed { get; init; }
    public InputScript? Input { get; init; }
    public IReadOnlyList<(double At, string File)> Pictures { get; init; } = [];
    public string? Presses { get; init; }
    /// <summary>
    /// Infinity stands for no end: the headless loop's comparison with it stays true, and Relaunch
    /// leaves the option out.
    /// </summary>
    public double End { get; init; } = double.PositiveInfinity;
    public bool Develop { get; init; }
    public bool Headless { get; init; }
    public bool BySteps { get; init; }
    public bool Stats { get; init; }

    /// <exception cref="FormatException">Says in one line what is wrong with them.</exception>
    public static Options Parse(params ReadOnlySpan<string> words)
    {
        var options = new Options();
        var pictures = new List<(double, string)>();
        while (words.Length > 0)
        {
            string option = words[0];
            words = words[1..];
            options = option switch
            {
                "--scene" => options with { Scene = Word(ref words, option, "the name of a scene") },
                "--data" => options with { Data = Word(ref words, option, "a folder") },
                "--server" => options with { Server = Address(Word(ref words, option, "an address")) },
                "--size" => options with { Size = Measures(Word(ref words, option, "a width and a height")) },
                "--speed" => options with { Speed = Number(ref words, option, "a number above 0", least: 0.001) },
                "--input" => options with { Input = Script(Word(ref words, option, "a file")) },
                "--presses" => options with { Presses = Word(ref words, option, "a file") },
                "--end" => options with { End = Number(ref words, option, "seconds") },
                "--develop" => options with { Develop = true },
                "--headless" => options with { Headless = true },
                "--steps" => options with { BySteps = true },
                "--stats" => options with { Stats = true },
                "--picture" => Picture(ref words),
                _ => throw new FormatException($"There is no option {option}.\n\n{Help}"),
            };
        }
        pictures.Sort();
        return options with { Pictures = pictures };

        Options Picture(ref ReadOnlySpan<string> words)
        {
            // Arguments are evaluated from left to right, so the seconds are taken before the
            // file. The list enters the record only at the end of Parse.
            pictures.Add((Number(ref words, "--picture", "seconds and a file"), Word(ref words, "--picture", "seconds and a file")));
            return options;
        }
    }

    private static string Word(ref ReadOnlySpan<string> words, string option, string needed)
    {
        // Two dashes mark the next option, so "--data --steps" complains about --data. A single
        // dash gets through: -5 reaches Number, which refuses it as less than the least.
        if (words.Length == 0 || words[0].StartsWith("--") || words[0].Length == 0) throw new FormatException($"{option} needs {needed}.");
        string word = words[0];
        words = words[1..];
        return word;
    }

    private static double Number(ref ReadOnlySpan<string> words, string option, string needed, double least = 0)
    {
        string word = Word(ref words, option, needed);
        // NaN fails the comparison with least, infinity fails IsFinite. The invariant culture
        // wants a point on every machine: 1.5 is read, 1,5 is not.
        return double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
            && number >= least && double.IsFinite(number)
            ? number : throw new FormatException($"{option} needs {needed}, not \"{word}\".");
    }

    /// <summary>
    /// Query and fragment are cut off and the path ends in exactly one slash: /play, /play/ and
    /// /play/?a=1 all become /play/.
    /// </summary>
    private static string Address(string word) => Uri.TryCreate(word, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
        ? address.GetLeftPart(UriPartial.Path).TrimEnd('/') + "/"
        : throw new FormatException($"--server needs an address such as http://127.0.0.1:8640, not \"{word}\".");

    /// <summary>
    /// There must be exactly two parts around a small x: 1280x720x2 gives three and 1280X720 one,
    /// and both are refused.
    /// </summary>
    private static (int, int) Measures(string word) =>
        word.Split('x') is [var wide, var high] && int.TryParse(wide, out int width) && int.TryParse(high, out int height) && width > 0 && height > 0
            ? (width, height) : throw new FormatException($"--size needs a width and a height, such as 1280x720, not \"{word}\".");

    private static InputScript Script(string file)
    {
        try
        {
            return InputScript.Read(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Becomes a FormatException so that a file that can't be read is reported like any
            // other bad option.
            throw new FormatException($"--input: {error.Message}");
        }
    }
}
