using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Tavrel.Game.Core;

/// <summary>
/// Records as compact JSON: public fields in the order of their declaration, enumerations as numbers. What is missing keeps its default.
/// </summary>
public static class JsonHelper
{
    private static readonly JsonSerializerOptions fieldsOnly = new()
    {
        IncludeFields = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Converters = { new VectorText(), new RotationText() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutProperties, PutBaseFirst } },
    };

    /// <summary>Escapes only what JSON requires.</summary>
    public static JsonSerializerOptions Plain { get; } = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public sealed class Wrapper<T>
    {
        public T[] Items = [];
    }

    /// <summary>An array of records, as the one member "Items" of an object.</summary>
    public static string ToJson<T>(T[] array) => WriteRecord(new Wrapper<T> { Items = array });

    /// <exception cref="JsonException">The text holds no such array.</exception>
    public static T[] FromJson<T>(string text) => ReadRecord<Wrapper<T>>(text).Items;

    public static string WriteRecord<T>(T record) => JsonSerializer.Serialize(record, fieldsOnly);

    /// <exception cref="JsonException">The text holds no such record.</exception>
    public static T ReadRecord<T>(string text) => JsonSerializer.Deserialize<T>(text, fieldsOnly) ?? throw new JsonException("Nothing stands there.");

    private static void LeaveOutProperties(JsonTypeInfo type)
    {
        for (int i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i].AttributeProvider is System.Reflection.PropertyInfo) type.Properties.RemoveAt(i);
    }

    private static void PutBaseFirst(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
            if (property.AttributeProvider is System.Reflection.FieldInfo { DeclaringType: { } owner }) property.Order = Depth(owner);

        static int Depth(Type? type) => type is null ? 0 : 1 + Depth(type.BaseType);
    }
}
