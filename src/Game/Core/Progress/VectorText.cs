/*
 * Writes places and rotations as small JSON objects of numbers and reads them back. Both
 * converters hand their letters to the shared Numbers helper, which pairs each letter with the
 * number at the same position. The order of the letters must therefore match the order in which
 * the numbers are passed to Write and to the constructors.
 */
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tavrel.Game.Core;

/// <summary>A place as {"x":1,"y":0,"z":2}.</summary>
internal sealed class VectorText : JsonConverter<Vector3>
{
    public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var numbers = Numbers.Read(ref reader, "xyz");
        return new(numbers);
    }

    public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options) =>
        Numbers.Write(writer, "xyz", value.X, value.Y, value.Z);
}

/// <summary>A rotation as {"x":0,"y":0,"z":0,"w":1}.</summary>
internal sealed class RotationText : JsonConverter<Quaternion>
{
    public override Quaternion Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var numbers = Numbers.Read(ref reader, "xyzw");
        return new(numbers[0], numbers[1], numbers[2], numbers[3]);
    }

    public override void Write(Utf8JsonWriter writer, Quaternion value, JsonSerializerOptions options) =>
        Numbers.Write(writer, "xyzw", value.X, value.Y, value.Z, value.W);
}

/// <summary>An object whose members are numbers with names of one letter.</summary>
file static class Numbers
{
    public static float[] Read(ref Utf8JsonReader reader, string names)
    {
        if (reader.TokenType != JsonTokenType.StartObject) throw new JsonException("Here should be an object of numbers.");
        // A member that the text leaves out stays 0, so {"y":2} is read as the place 0, 2, 0.
        float[] numbers = new float[names.Length];
        // Ends on the closing brace and leaves the reader there, where the serializer expects a
        // converter to stop.
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            int at = names.IndexOf(reader.GetString()!, StringComparison.OrdinalIgnoreCase);
            reader.Read();
            if (at >= 0) numbers[at] = reader.GetSingle();
            else reader.Skip();
        }

        return numbers;
    }

    public static void Write(Utf8JsonWriter writer, string names, params ReadOnlySpan<float> numbers)
    {
        writer.WriteStartObject();
        for (int i = 0; i < numbers.Length; i++)
        {
            writer.WritePropertyName(names.AsSpan(i, 1));
            // JSON has no NaN or infinity, and the writer would throw on them.
            if (float.IsFinite(numbers[i])) writer.WriteNumberValue(numbers[i]);
            else writer.WriteNumberValue(0); // a place that was lost is the origin
        }
        writer.WriteEndObject();
    }
}
