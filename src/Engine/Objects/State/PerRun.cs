namespace Tavrel.Engine.Objects;

/// <summary>A static value that starts anew with each game, so that nothing leaks from one run, or test, into the next.</summary>
public sealed class PerRun<T>(Func<T> start) : StaticState
{
    private T value = default!;
    private int run;

    public T Value
    {
        get
        {
            if (run != World.Run)
            {
                value = start();
                run = World.Run;
            }
            return value;
        }
        set
        {
            this.value = value;
            run = World.Run;
        }
    }

    private protected override void ForgetIfEnded()
    {
        if (run != World.Run) value = default!;
    }
}
