/*
 * Runs the game from the command line to the exit code. Once the options are parsed, Prepare sets
 * up services, preferences, server and content, and its session goes to HeadlessRun or GameWindow;
 * for a window it works on another thread meanwhile. The exit code is 2 for bad options or an
 * unusable data folder, 1 for script failures and otherwise 0, unless a restarted game gives its
 * own.
 */
using Tavrel.Content;
using Tavrel.Desktop;
using Tavrel.Desktop.Scenery;
using Tavrel.Desktop.Sound;

if (args.Contains("--help"))
{
    Console.WriteLine(Options.Help);
    return 0;
}

Options options;
Session? session = null;
string? trouble = null;
LocalServer? localServer = null;
var times = new FrameTimes();
try
{
    MemoryTrim.SetUpHeap();
    SoftwarePainters.SetNumber();
    LinuxSound.SetLatency();
    options = Options.Parse(args);
    if (options.Headless) HeadlessRun.Run(Prepare(), options, times);
    else SoftwarePainters.Lead(() => GameWindow.Run(Task.Run(Prepare), options, times)); // both take half a second
}
catch (Exception error) when (session is null && error is FormatException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(error.Message);
    return 2;
}
finally
{
    if (session != null)
    {
        // The session closes first, so that any request made on closing is queued before
        // localServer.Dispose waits, for up to two seconds, for the last answer.
        session.Close();
        Session.BeforeRestart?.Invoke();
        Preferences.Close();
        localServer?.Dispose();
        (PlatformServices.Web as HttpWeb)?.WaitForAnswers(TimeSpan.FromSeconds(2));
    }
}
// Comes after the finally block, for the new process opens the same data folder.
if (Session.BeforeRestart != null && !options.Headless) return Relaunch.Run(options);
if (options.Stats) Console.WriteLine(times);
session!.ScriptFailures.ForEach(Console.Error.WriteLine);
if (trouble != null) return 2;
return session.ScriptFailures.Count > 0 ? 1 : 0;

// Everything up to the first frame, except the window.
Session Prepare()
{
    bool isTitleFirst = options is { Headless: false, Develop: false, Scene: null or GameContent.FirstScene };
    if (isTitleFirst) GameContent.PrepareTitle();
    else if (!options.Headless) _ = Task.Run(ContentTypes.Compile);
    var made = new Session(options.Input);
    if (options.Headless || options.BySteps || options.Speed != null) made.UseSimulatedDate();
    // Comes before Preferences.Open and LocalServer.Start, which both get their folder from the
    // device.
    if (options.Data is { } folder) PlatformServices.Device = new DesktopDevice { DataFolder = Path.GetFullPath(folder) };
    try
    {
        Preferences.Open(PlatformServices.Device.DataFolder);
    }
    catch (Exception error) when (error is IOException or UnauthorizedAccessException && !options.Headless)
    {
        // With a window the game goes on to show the trouble, without a local server; a headless
        // run doesn't catch the error here and stops.
        Console.Error.WriteLine(trouble = error.Message);
    }
    if (options.Server != null) PlatformServices.ServerAddress = options.Server;
    else if (trouble == null) localServer = LocalServer.Start(Path.Combine(PlatformServices.Device.DataFolder, "server"));
    if (isTitleFirst && trouble == null) GameContent.RegisterTitle();
    else GameContent.Register();
    if (options.Develop)
    {
        Tavrel.Debug.Development.Enable();
        PlatformServices.Analytics = new Tavrel.Debug.AnalyticsFile();
    }
    if (options.Presses is { } presses) Tavrel.Debug.PressRecord.Keep(presses);
    if (options.Scene is { } scene && !Catalogue.SceneNames.Contains(scene))
        throw new FormatException($"There is no scene {scene}. There are: {string.Join(", ", Catalogue.SceneNames.Order())}.");
    if (options is { Headless: true, Pictures.Count: > 0 }) Console.Error.WriteLine("There will be no picture: --headless has no window.");

    if (trouble != null) GameContent.ShowTrouble(trouble);
    else if ((options.Scene ?? GameContent.FirstScene) is var first && Catalogue.SceneNames.Contains(first)) GameContent.Begin(first);
    // Set last, as the outer catch and finally take a session that isn't null to mean that all of
    // this succeeded.
    return session = made;
}
