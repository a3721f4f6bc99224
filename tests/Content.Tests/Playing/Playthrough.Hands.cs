namespace Tavrel.Content.Tests.Playing;

/// <summary>Keys and mouse.</summary>
internal sealed partial class Playthrough
{
    /// <summary>Hears of each line that <see cref="Do"/> has played.</summary>
    public Action<string>? Did { get; set; }

    /// <summary>One line of an <see cref="InputScript"/> without its time: "click Take all", "drag Slot 1 to Slot 8", "hold W 1.5".</summary>
    public void Do(string deed)
    {
        var script = new InputScript("0 " + deed);
        script.Missed += Assert.Fail;
        for (double now = 0; !script.IsOver; now += Frame)
        {
            script.Play(now);
            Step();
        }
        Step();
        Did?.Invoke(deed);
    }

    public void Press(Key key) => Do($"press {key}");

    /// <summary>Films are skipped so.</summary>
    public void HoldToSkip(Key key) => Do($"hold {key} 1");

    /// <param name="action">One of <see cref="GameKeys"/>.</param>
    public void Press(string action) => Press(Controls.Actions[action][0]);

    /// <summary>Keeps the action's key down until something has come about.</summary>
    public void Hold(string action, Func<bool> until, float seconds = 30)
    {
        var key = Controls.Actions[action][0];
        Controls.Press(key);
        Until(until, seconds, $"what {action} was held for");
        Controls.Release(key);
        Step();
    }

    /// <summary>By the control's name or its text, as soon as it is in sight.</summary>
    public void Click(string control)
    {
        for (float passed = 0; !Sees(control); passed += Frame)
        {
            Assert.True(passed < 5, $"In {Here}, after 5 s, \"{control}\" {WhyUnseen(control)}");
            Step();
        }
        Do("click " + control);
    }

    public bool Sees(string control) => InterfaceSystem.Current.FindPoint(control) != null;

    private static string WhyUnseen(string control)
    {
        if (World.FindAll<Area>(inactiveToo: true).Find(area => area.Object.Name == control) is not { } wanted) return "doesn't exist";
        for (var part = wanted.Object; part != null; part = part.Parent)
            if (!part.IsActiveSelf) return $"is hidden with {part.Name}";
        var under = new List<Graphic>();
        InterfaceSystem.Current.FindUnder(wanted.ToScreen(wanted.Size / 2), under);
        return under.Count == 0 ? "is outside the picture" : $"is covered by {PathOf(under[0].Object)}";
    }

    private static string PathOf(SceneObject part) => part.Parent == null ? part.Name : $"{PathOf(part.Parent)}/{part.Name}";
}
