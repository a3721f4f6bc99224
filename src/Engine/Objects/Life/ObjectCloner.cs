/*
 * Copies a tree of scene objects in two passes that share one dictionary from originals to twins.
 * Shape first builds the objects and components, so that the whole tree is known; Mend then walks
 * the fields of the copied components and replaces what they hold with the result of Own. Own and
 * Mend call each other for nested data. Lists, dictionaries and data objects are entered in the
 * dictionary before they are filled, so that cycles end and shared references stay shared.
 */
using System.Collections;
using System.Reflection;

namespace Tavrel.Engine.Objects;

/// <summary>
/// Copies a living object as it is now. References inside the tree lead to the copies; lists and data marked
/// <see cref="SerializableAttribute"/> are the copy's own; listeners are not taken along; all else is shared.
/// </summary>
internal static class ObjectCloner
{
    private static readonly Dictionary<Type, FieldInfo[]> references = [];

    public static SceneObject Of(SceneObject original)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        // The root of the copy gets no parent, even if the original has one.
        var copy = Shape(original, null, twins);
        // Mend adds entries to twins, which would invalidate an enumerator over it, hence the
        // array.
        foreach (object to in twins.Values.ToArray()) if (to is Component) Mend(to, twins);
        return copy;
    }

    private static SceneObject Shape(SceneObject from, SceneObject? parent, Dictionary<object, object> twins)
    {
        var to = new SceneObject(from.Name, parent)
        {
            Tag = from.Tag, Layer = from.Layer, LocalPosition = from.LocalPosition, LocalRotation = from.LocalRotation, LocalScale = from.LocalScale,
        };
        if (!from.IsActiveSelf) to.SetActive(false);
        twins[from] = to;
        foreach (var component in from.Components)
        {
            // The twin still holds the original's references here; they can be replaced only when
            // the whole tree has twins.
            var twin = component.Twin();
            to.Take(twin);
            twins[component] = twin;
        }
        foreach (var child in from.Children) Shape(child, to, twins);
        return to;
    }

    private static void Mend(object copy, Dictionary<object, object> twins)
    {
        foreach (var field in ReferencesOf(copy.GetType()))
            if (field.GetValue(copy) is { } value) field.SetValue(copy, Own(value, twins));
    }

    private static object? Own(object value, Dictionary<object, object> twins)
    {
        // Must come before the switch: a component inside the tree would otherwise be returned as
        // a shared Destroyable.
        if (twins.TryGetValue(value, out var twin)) return twin;
        switch (value)
        {
            case string or Destroyable or Type: return value;
            // These may still act on the original, so the copy starts with null.
            case Delegate or Routine or DelayedCall: return null;
            case Array { Rank: 1 } array:
                var copied = (Array)array.Clone();
                // Clone copies the slots alone, so elements go through Own as well; primitives
                // hold no references.
                if (!array.GetType().GetElementType()!.IsPrimitive)
                    for (int i = 0; i < copied.Length; i++)
                        if (copied.GetValue(i) is { } element) copied.SetValue(Own(element, twins), i);
                return copied;
            case IList list when IsPlainCollection(value):
                var own = (IList)Activator.CreateInstance(value.GetType())!;
                twins[value] = own;
                foreach (var element in list) own.Add(element is null ? null : Own(element, twins));
                return own;
            case IDictionary map when IsPlainCollection(value):
                var table = (IDictionary)Activator.CreateInstance(value.GetType())!;
                twins[value] = table;
                // Keys are replaced too: a component of the tree that serves as a key becomes its
                // twin.
                foreach (DictionaryEntry entry in map) table.Add(Own(entry.Key, twins)!, entry.Value is null ? null : Own(entry.Value, twins));
                return table;
        }
        if (!value.GetType().IsDefined(typeof(SerializableAttribute), false) || value.GetType().Namespace?.StartsWith("System") == true) return value;
        var data = typeof(object).GetMethod(nameof(MemberwiseClone), BindingFlags.Instance | BindingFlags.NonPublic)!.Invoke(value, null)!;
        twins[value] = data;
        Mend(data, twins);
        return data;
    }

    private static bool IsPlainCollection(object value) =>
        value.GetType() is { IsGenericType: true } type
            && (type.GetGenericTypeDefinition() == typeof(List<>) || type.GetGenericTypeDefinition() == typeof(Dictionary<,>));

    private static FieldInfo[] ReferencesOf(Type type)
    {
        if (references.TryGetValue(type, out var known)) return known;
        var found = new List<FieldInfo>();
        // Stops before Component, so the fields declared there, such as the one behind Object, are
        // left alone.
        for (var at = type; at != null && at != typeof(Component) && at != typeof(object); at = at.BaseType)
            found.AddRange(at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(field => !field.FieldType.IsValueType && field.FieldType != typeof(string)));
        return references[type] = [.. found];
    }
}
