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
        Until(() => Sees(control), 5, $"\"{control}\" is in sight");
        Do("click " + control);
    }

    public bool Sees(string control) => InterfaceSystem.Current.FindPoint(control) != null;
}
