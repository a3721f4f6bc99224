using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;

namespace Tavrel.Game.Tests.Core;

/// <summary>A rule that asks the system by itself can't be tested, and can be cheated by setting the device's clock.</summary>
public sealed class HandedInTests
{
    private static readonly string[] system =
    [
        "DateTime.get_Now", "DateTime.get_UtcNow", "DateTime.get_Today", "DateTimeOffset.get_Now", "DateTimeOffset.get_UtcNow", "Stopwatch.",
        "Environment.get_TickCount", "Random..ctor()", "Guid.NewGuid", "File.", "Directory.", "FileStream.", "HttpClient.", "Process.",
    ];

    [Fact]
    public void The_rules_never_ask_the_system_for_time_chance_files_or_the_web()
    {
        using var file = new PEReader(File.OpenRead(typeof(GameManager).Assembly.Location));
        var code = file.GetMetadataReader();
        string[] called =
        [
            .. from member in code.MemberReferences.Select(code.GetMemberReference)
               where member.Parent.Kind == HandleKind.TypeReference
               let type = code.GetString(code.GetTypeReference((TypeReferenceHandle)member.Parent).Name)
               let arguments = code.GetBlobBytes(member.Signature)[1] // chance with a seed that was handed in is fine
               select $"{type}.{code.GetString(member.Name)}({(arguments == 0 ? "" : "...")})",
        ];
        Assert.Contains("TrustedClock.get_UtcNow()", called);
        Assert.DoesNotContain(called, name => system.Any(name.StartsWith));
    }
}
