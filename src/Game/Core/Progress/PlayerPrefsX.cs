/*
 * Packs values that the preferences have no kind for into ints and strings, and unpacks them
 * again. Numeric lists and vectors pass through SetBlock and GetBlock, which put a type byte
 * before the elements and store the whole as Base64. Lists of texts have a layout of their own
 * with the same leading byte. Readers check type and length first; a missing key gives an empty
 * list silently, a damaged one gives an empty list and a logged error.
 */
using System.Buffers.Binary;

namespace Tavrel.Game.Core;

/// <summary>Flags, long numbers, places and lists, packed into the kinds of value that <see cref="PlayerPrefsExtend"/> knows.</summary>
public static class PlayerPrefsX
{
    public static bool SetBool(string name, bool value)
    {
        PlayerPrefsExtend.SetInt(name, value ? 1 : 0);
        return true;
    }

    /// <summary>
    /// Only a stored 1 counts as true; any other number reads as false.
    /// </summary>
    public static bool GetBool(string name, bool defaultValue = false) => PlayerPrefsExtend.GetInt(name, defaultValue ? 1 : 0) == 1;

    /// <summary>
    /// The halves go under two keys: 5000000000 is stored as low 705032704 and high 1.
    /// </summary>
    public static void SetLong(string key, long value)
    {
        PlayerPrefsExtend.SetInt(key + "_lowBits", unchecked((int)value));
        PlayerPrefsExtend.SetInt(key + "_highBits", (int)(value >> 32));
    }

    public static long GetLong(string key, long defaultValue = 0)
    {
        int low = PlayerPrefsExtend.GetInt(key + "_lowBits", unchecked((int)defaultValue));
        int high = PlayerPrefsExtend.GetInt(key + "_highBits", (int)(defaultValue >> 32));
        // The cast to uint keeps a negative low half from filling the high half with ones: low -1
        // and high 0 give 4294967295, not -1.
        return (long)high << 32 | (uint)low;
    }

    public static bool SetVector3(string key, Vector3 vector) => SetFloatArray(key, [vector.X, vector.Y, vector.Z]);

    /// <summary>
    /// Fewer than three floats, as from a missing or damaged key, give zero; further ones are
    /// ignored.
    /// </summary>
    public static Vector3 GetVector3(string key) => GetFloatArray(key) is [var x, var y, var z, ..] ? new(x, y, z) : Vector3.Zero;

    public static bool SetIntArray(string key, int[] values) =>
        SetBlock(key, ArrayType.Int32, values, BinaryPrimitives.WriteInt32LittleEndian);

    public static int[] GetIntArray(string key) => GetBlock(key, ArrayType.Int32, BinaryPrimitives.ReadInt32LittleEndian);

    public static bool SetFloatArray(string key, float[] values) =>
        SetBlock(key, ArrayType.Float, values, BinaryPrimitives.WriteSingleLittleEndian);

    public static float[] GetFloatArray(string key) => GetBlock(key, ArrayType.Float, BinaryPrimitives.ReadSingleLittleEndian);

    /// <summary>The lengths of all texts, then the texts in one piece.</summary>
    public static bool SetStringArray(string key, string?[] values)
    {
        // One byte holds each length, hence the limit of 255 characters. The list "ab", "cde"
        // gives the bytes 3, 2, 3 and is stored as "AwID|abcde". A refusal comes before the write,
        // so the earlier value stays.
        byte[] lengths = new byte[values.Length + 1];
        lengths[0] = (byte)ArrayType.String;
        for (int i = 0; i < values.Length; i++)
        {
            if (values[i] is not { } value) return Refuse($"Can't save null entries in the string array when setting {key}");
            if (value.Length > byte.MaxValue) return Refuse($"Strings cannot be longer than 255 characters when setting {key}");
            lengths[i + 1] = (byte)value.Length;
        }

        PlayerPrefsExtend.SetString(key, Convert.ToBase64String(lengths) + "|" + string.Concat(values));
        return true;
    }

    public static string[] GetStringArray(string key)
    {
        if (!PlayerPrefsExtend.HasKey(key)) return [];
        string text = PlayerPrefsExtend.GetString(key);
        int at = text.IndexOf('|');
        // Base64 contains no '|', so the first one ends the lengths even if the texts hold more.
        // Even the type byte alone takes four characters, as in "Aw==|" for an empty list.
        if (at < 4 || Unpack(text[..at]) is not [var type, .. var lengths]) return Reject<string>($"Corrupt preference file for {key}");
        if (type != (byte)ArrayType.String) return Reject<string>($"{key} is not a string array");
        at++;
        // Checked before cutting, because Substring throws when a length reaches past the end.
        if (at + lengths.Sum(length => length) > text.Length) return Reject<string>($"Corrupt preference file for {key}");

        string[] values = new string[lengths.Length];
        // The step adds the length just used and then moves i: in "AwID|abcde" the cuts start at 5
        // and 7.
        for (int i = 0; i < values.Length; at += lengths[i++]) values[i] = text.Substring(at, lengths[i]);
        return values;
    }

    private delegate void Writer<T>(Span<byte> into, T value);

    private delegate T Reader<T>(ReadOnlySpan<byte> from);

    /// <summary>
    /// Each element takes four bytes, so T must be a type of that size. The int list [7] becomes
    /// the bytes 1, 7, 0, 0, 0.
    /// </summary>
    private static bool SetBlock<T>(string key, ArrayType type, T[] values, Writer<T> write)
    {
        byte[] block = new byte[1 + values.Length * 4];
        block[0] = (byte)type;
        for (int i = 0; i < values.Length; i++) write(block.AsSpan(1 + i * 4), values[i]);
        PlayerPrefsExtend.SetString(key, Convert.ToBase64String(block));
        return true;
    }

    private static T[] GetBlock<T>(string key, ArrayType type, Reader<T> read)
    {
        if (!PlayerPrefsExtend.HasKey(key)) return [];
        // A type byte and whole elements make 1, 5, 9 and so on, always one more than a multiple
        // of 4. Nine bytes therefore give 9 / 4 = 2 elements below.
        if (Unpack(PlayerPrefsExtend.GetString(key)) is not { Length: > 0 } block || block.Length % 4 != 1)
            return Reject<T>($"Corrupt preference file for {key}");
        if (block[0] != (byte)type) return Reject<T>($"{key} is not a {type} array");

        var values = new T[block.Length / 4];
        for (int i = 0; i < values.Length; i++) values[i] = read(block.AsSpan(1 + i * 4));
        return values;
    }

    private static byte[]? Unpack(string text)
    {
        // Decoded Base64 is shorter than its text, so this buffer is large enough. Text that is
        // not Base64 gives null instead of an exception.
        byte[] block = new byte[text.Length];
        return Convert.TryFromBase64String(text, block, out int length) ? block[..length] : null;
    }

    private static bool Refuse(string why)
    {
        Log.Error(why);
        return false;
    }

    private static T[] Reject<T>(string why)
    {
        Log.Error(why);
        return [];
    }
}
