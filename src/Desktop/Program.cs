using Tavrel.Desktop;

Options options;
try
{
    options = Options.Parse(args);
}
catch (FormatException error)
{
    Console.Error.WriteLine($"{error.Message}\n\n{Options.Help}");
    return 2;
}

if (options is { Headless: true, Pictures.Count: > 0 }) Console.Error.WriteLine("There will be no picture: --headless has no window.");

var times = new FrameTimes();
var session = new Session(new Hands(), options.Input);
try
{
    if (options.Headless) HeadlessRun.Run(session, options, times);
    else GameWindow.Run(session, options, times);
}
finally
{
    session.Close();
}
if (options.Stats) Console.WriteLine(times);
session.Misses.ForEach(Console.Error.WriteLine);
return session.Misses.Count > 0 ? 1 : 0;
