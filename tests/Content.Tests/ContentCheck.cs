using Tavrel.Content.Check;

namespace Tavrel.Content.Tests;

public class ContentCheck
{
    public static TheoryData<string> Rules => [.. Rule.All.Select(rule => rule.ToString())];

    [Theory, MemberData(nameof(Rules))]
    public void Holds(string rule)
    {
        Preferences.OpenInMemory();
        World.Begin(seed: 1);
        GameContent.Register();
        var faults = Rule.All.Single(known => known.ToString() == rule).Check().Select(fault => fault.ToString()).ToArray();
        Assert.True(faults.Length == 0, $"{faults.Length} faults\n{string.Join('\n', faults)}");
    }

    [Fact]
    public void A_fault_names_the_line_to_mend()
    {
        var error = "Scene X: no such thing\n   at Engine.Do() in /home/me/src/Engine/A.cs:line 3\n"
            + "   at B.Build() in /home/me/src/Content/Places/B.cs:line 12";
        Assert.Equal("src/Content/Places/B.cs:12: Scene X: no such thing", Fault.Of(error, "X").ToString());
    }
}
