using System.Diagnostics;

namespace Tavrel.Desktop;

/// <summary>Starts the program again, with the same progress folder and configuration.</summary>
internal static class Relaunch
{
    /// <returns>The exit code of the new process. This one waits for it, since whoever started the game waits for this one.</returns>
    public static int Run(Options options)
    {
        string program = Environment.ProcessPath!;
        List<string> arguments = Path.GetFileNameWithoutExtension(program) == "dotnet" ? [Environment.GetCommandLineArgs()[0]] : [];
        arguments.AddRange("--data", PlatformServices.Device.DataFolder, "--size", $"{options.Size.Width}x{options.Size.Height}");
        if (options.Develop) arguments.Add("--develop");
        if (options.Presses != null) arguments.AddRange("--presses", options.Presses);
        if (Session.RestartScene is { } scene) arguments.AddRange("--scene", scene);
        if (options.Server != null) arguments.AddRange("--server", options.Server);
        if (double.IsFinite(options.End)) arguments.AddRange("--end", $"{options.End}");
        using var game = Process.Start(program, arguments);
        game.WaitForExit();
        return game.ExitCode;
    }
}
