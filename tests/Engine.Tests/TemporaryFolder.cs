/*
 * Creates a uniquely named directory under the system's temporary path and deletes it, contents
 * included, when disposed.
 */
namespace Tavrel.Engine.Tests;

sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("lull-test-").FullName;

    public string this[string name] => System.IO.Path.Combine(Path, name);

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
