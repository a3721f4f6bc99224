namespace Tavrel.Engine.Interface;

/// <summary>A component that knows how much room its content takes.</summary>
public interface IHasContent
{
    /// <param name="axis">0 for the width, 1 for the height.</param>
    /// <param name="width">When the height is asked for, the width that it got.</param>
    (float Least, float Wanted, float Stretch) Measure(int axis, float width);
}
