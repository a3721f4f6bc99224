/*
 * Runs the server from the command line: it reads the options, opens the server on its folder,
 * puts it on the port and waits until it is told to shut down. The exit code is 0 after a normal
 * end or a plain --help, and 2 for an option it can't use or a failure it expects.
 */
using System.Data.Common;
using System.Net;
using System.Net.Sockets;
using Microsoft.Extensions.Hosting;
using Tavrel.Services;

namespace Tavrel.Serve;

internal static class Program
{
    private const string Help = """
        ./serve [option ...]
        Without a shell: dotnet run -c Release --project src/Serve -- [option ...]

          --port N            listens there instead of on 8640
          --address ADDRESS   listens there instead of on 127.0.0.1; beyond your own network, behind a proxy that encrypts
          --data FOLDER       keeps server.db and settings.json there instead of the user's data folder
        """;

    private static async Task<int> Main(string[] args)
    {
        var endPoint = new IPEndPoint(IPAddress.Loopback, 8640);
        string folder = Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Lull", "hosted");
        // Options are read in pairs of name and value. A name left without a value makes a chunk
        // of one, matches no pattern and brings up the help. If an option is repeated, the last
        // one counts.
        foreach (string[] option in args.Chunk(2))
        {
            // A ushort keeps the number within 0 to 65535. With 0 the system chooses, and the line
            // printed after the start shows the real port.
            if (option is ["--port", var number] && ushort.TryParse(number, out ushort port)) endPoint.Port = port;
            else if (option is ["--address", var text] && IPAddress.TryParse(text, out var address)) endPoint.Address = address;
            else if (option is ["--data", { Length: > 0 } path]) folder = Path.GetFullPath(path);
            else
            {
                Console.WriteLine(Help);
                return option[0] == "--help" ? 0 : 2;
            }
        }
        try
        {
            using var server = new Server(folder, Settings.Load(folder));
            // Disposal runs in reverse order, so the host stops before the server that its
            // requests use is closed.
            await using var host = await WebHost.Start(server, endPoint, TimeProvider.System);
            Console.WriteLine($"Serving {folder}. Join with: ./play --server {host.Urls.First()}");
            await host.WaitForShutdownAsync();
            return 0;
        }
        catch (Exception error) when (error is FormatException or IOException or UnauthorizedAccessException or DbException or SocketException)
        {
            Console.Error.WriteLine(error.Message);
            return 2;
        }
    }
}
