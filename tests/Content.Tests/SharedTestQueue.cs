using System.Reflection;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestFramework("Tavrel.Content.Tests.SharedTestQueue", "Lull.Content.Tests")]

namespace Tavrel.Content.Tests;

/// <summary>
/// Spreads the tests over processes, since a process holds one game. All processes that are given the same folder in
/// <c>LULL_TEST_QUEUE</c> walk through all tests, and each runs those that it claims first. Without the variable one process runs them all.
/// </summary>
public sealed class SharedTestQueue(IMessageSink messages) : XunitTestFramework(messages)
{
    private static readonly string? folder = Environment.GetEnvironmentVariable("LULL_TEST_QUEUE");

    protected override ITestFrameworkExecutor CreateExecutor(AssemblyName name) =>
        new Executor(name, SourceInformationProvider, DiagnosticMessageSink);

    /// <summary>Only one process succeeds in creating a file.</summary>
    private static bool Claim(IXunitTestCase test)
    {
        if (string.IsNullOrEmpty(folder)) return true;
        string claim = Path.Combine(folder, test.UniqueID);
        try
        {
            File.Open(claim, FileMode.CreateNew, FileAccess.Write, FileShare.ReadWrite).Dispose();
            return true;
        }
        catch (IOException) when (File.Exists(claim))
        {
            return false;
        }
    }

    private sealed class Executor(AssemblyName name, ISourceInformationProvider sources, IMessageSink messages)
        : XunitTestFrameworkExecutor(name, sources, messages)
    {
        protected override async void RunTestCases(IEnumerable<IXunitTestCase> tests, IMessageSink results, ITestFrameworkExecutionOptions options)
        {
            using var runner = new Runner(TestAssembly, tests, DiagnosticMessageSink, results, options);
            await runner.RunAsync();
        }
    }

    private sealed class Runner(ITestAssembly assembly, IEnumerable<IXunitTestCase> all, IMessageSink messages, IMessageSink results,
        ITestFrameworkExecutionOptions options) : XunitTestAssemblyRunner(assembly, all, messages, results, options)
    {
        protected override async Task<RunSummary> RunTestCollectionAsync(IMessageBus bus, ITestCollection collection,
            IEnumerable<IXunitTestCase> tests, CancellationTokenSource cancellation)
        {
            var summary = new RunSummary();
            foreach (var test in tests.Where(Claim)) summary.Aggregate(await base.RunTestCollectionAsync(bus, collection, [test], cancellation));
            return summary;
        }
    }
}
