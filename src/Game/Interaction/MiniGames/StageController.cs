namespace Tavrel.Game.Interaction;

/// <param name="UpperPartPercentage">Of the pin's height: how far below its top it is split.</param>
public sealed record StageInfo(float UpperPartPercentage = 20);

/// <summary>One pin of a lock, on its spring. Heights are those of its top, and count upwards from the roof of its chamber.</summary>
public sealed class StageController : Component
{
    public const float PinHeight = 160, RestHeight = -170, HighestHeight = -10;

    private const float SpringRestLength = 200;

    private float spring = SpringRestLength, openLine;

    public float SpringStrength = 5, PinMoveOnTap = 10, TestDelta = 15;

    /// <summary>Whether this pin takes taps, and is the one that is tested.</summary>
    public new bool IsActive { get; private set; }
    public bool IsFixed { get; private set; }

    /// <summary>Whether the pin has been let go, and slides back.</summary>
    public bool IsResetting { get; private set; }
    public float Height { get; private set; } = RestHeight;
    public float UpperPart { get; private set; }

    /// <summary>Where it is split.</summary>
    public float OpenPoint => Height - UpperPart;
    public bool IsLevel => MathF.Abs(OpenPoint - openLine) <= TestDelta;

    /// <summary>Whether the pin waits for the first tap.</summary>
    public bool Glows => IsActive && Height <= RestHeight;

    public void InitStage(StageInfo info, float line, bool isStageActive)
    {
        UpperPart = PinHeight * info.UpperPartPercentage / 100;
        openLine = line;
        if (isStageActive) ActivateStage();
    }

    public void ActivateStage()
    {
        IsActive = true;
        IsFixed = false;
    }

    public void DisableStage(bool reset)
    {
        IsActive = false;
        IsResetting |= reset;
    }

    public void FixStage()
    {
        IsActive = IsResetting = false;
        IsFixed = true;
    }

    public bool TestStage()
    {
        if (IsLevel) FixStage();
        return IsLevel;
    }

    public void OnPinClick()
    {
        if (!IsActive) return;
        Height = MathF.Min(Height + PinMoveOnTap, HighestHeight);
        spring -= PinMoveOnTap;
    }

    /// <summary>The shorter the spring, the faster the pin falls: at most twice as fast.</summary>
    protected override void Frame()
    {
        if (!IsActive && !IsResetting || Height <= RestHeight) return;
        float fall = GameTime.Delta * SpringStrength * SpringRestLength / MathF.Max(spring, SpringRestLength / 2);
        Height = MathF.Max(RestHeight, Height - fall);
        spring = Math.Clamp(spring + fall, 0, SpringRestLength);
    }
}
