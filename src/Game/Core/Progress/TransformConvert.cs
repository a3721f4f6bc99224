/*
 * Turns an object's transform into text and back, as ten numbers after a T. Both directions use
 * the invariant culture, so the decimal mark is a point whatever the machine's language, and both
 * must keep the same order of numbers.
 */
using System.Globalization;

namespace Tavrel.Game.Core;

/// <summary>Place, rotation and size of an object in one line: "T_x_y_z_w_x_y_z_x_y_z".</summary>
public static class TransformConvert
{
    public static string TransformToString(SceneObject transform)
    {
        var place = transform.Position;
        var turn = transform.Rotation;
        var scale = transform.Scale;
        float[] numbers = [place.X, place.Y, place.Z, turn.W, turn.X, turn.Y, turn.Z, scale.X, scale.Y, scale.Z];
        return "T_" + string.Join('_', numbers.Select(number => number.ToString(CultureInfo.InvariantCulture)));
    }

    /// <returns>A new empty object, or none when the text is something else.</returns>
    public static SceneObject? StringToTransform(string text)
    {
        string[] parts = text.Split('_');
        foreach (string part in parts) Log.Detail("Result: " + part);
        // T and ten numbers make eleven parts; further parts are ignored.
        if (parts[0] != "T" || parts.Length < 11) return null;
        float[] numbers = [.. parts[1..11].Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
        // The rotation's W is written before X, Y and Z but goes last into the constructor, hence
        // numbers[3] at its end.
        return new SceneObject("Transform")
        {
            Position = new(numbers[0], numbers[1], numbers[2]),
            Rotation = new(numbers[4], numbers[5], numbers[6], numbers[3]),
            Scale = new(numbers[7], numbers[8], numbers[9]),
        };
    }
}
