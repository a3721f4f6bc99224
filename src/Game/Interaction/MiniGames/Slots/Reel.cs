namespace Tavrel.Inventory;

/// <summary>One reel. A spin takes it back to its start, twice round, and on to the symbol that was drawn, ever slower.</summary>
public sealed class Reel : Component
{
    private const int StepsPerSymbol = 3;

    /// <summary>Seconds from one step to the next while it runs freely.</summary>
    private const float Free = 0.028f;

    /// <summary>From which part of the last stretch on a step takes how much longer.</summary>
    private static readonly (float From, float Times)[] braking = [(0.95f, 3), (0.75f, 2.5f), (0.5f, 2), (0.25f, 1.5f)];

    private int steps;

    public int reel_ID;
    public Graphic strip = null!;
    public SoundSource? sound;
    public SoundClip? tick;

    public bool is_moving { get; private set; }

    /// <summary>The steps of the latest result from the start.</summary>
    public int randomValue { get; private set; }

    public int numberRewards => SlotMachine.rewards[reel_ID].Count - 3;
    public int circleValue => numberRewards * StepsPerSymbol;

    /// <summary>How many symbols the strip has been lowered by, from that with key 2 on the line.</summary>
    public float Turned { get; private set; }

    /// <summary>How fast it runs, from 0 to 1.</summary>
    public float Speed { get; private set; }

    /// <summary>Of the symbol with that id, from the start.</summary>
    public int StepsTo(int id) => id switch { 1 => StepsPerSymbol, 2 => 0, _ => circleValue + 2 * StepsPerSymbol - StepsPerSymbol * id };

    public void Spin(int id, Action stopped) => StartRoutine(Rotate(id, stopped));

    /// <summary>As when the window opens.</summary>
    public void Restart()
    {
        Turned = steps = randomValue = 0;
        strip.Redraw();
    }

    private IEnumerator<Wait> Rotate(int id, Action stopped)
    {
        is_moving = true;
        int rotateValue = 2 * circleValue - randomValue;
        randomValue = StepsTo(id);
        float passed = 0;
        for (int step = 0; step < rotateValue + randomValue;)
        {
            float timeInterval = Free * Slowness(step - rotateValue);
            if (passed >= timeInterval)
            {
                passed -= timeInterval;
                step++;
                steps = (steps + 1) % circleValue;
                sound?.PlayOnce(tick);
                continue;
            }
            Speed = Free / timeInterval;
            Turned = (steps + passed / timeInterval) / StepsPerSymbol;
            strip.Redraw();
            yield return Wait.Frame;
            passed += GameTime.RealDelta;
        }
        Turned = (float)steps / StepsPerSymbol;
        Speed = 0;
        is_moving = false;
        strip.Redraw();
        stopped();
    }

    private float Slowness(int step)
    {
        foreach (var (from, times) in braking)
            if (step > MathF.Round(from * randomValue)) return times;
        return 1;
    }
}
