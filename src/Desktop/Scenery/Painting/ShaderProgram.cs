using System.Reflection;
using System.Text;
using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>A pair of shaders built from the .glsl files beside this one, with defines that choose their parts.</summary>
public sealed unsafe class ShaderProgram
{
    private readonly uint id;
    private readonly Dictionary<string, int> locations = [];

    /// <param name="vertex">The vertex files, without their endings, with blanks between.</param>
    /// <param name="fragment">One or more fragment files, joined in order; none for a pass that only writes depth.</param>
    public ShaderProgram(string vertex, string[] fragment, params string[] defines)
    {
        string head = "#version 330\n#extension GL_ARB_texture_gather : enable\n" + string.Concat(defines.Select(s => $"#define {s}\n"));
        string body = fragment.Length == 0 ? "void main() {}" : string.Concat(fragment.Select(Read));
        fixed (byte* v = Text(head + string.Concat(vertex.Split(' ').Select(Read))), f = Text(head + body)) id =
            Rlgl.LoadShaderCode((sbyte*)v, (sbyte*)f);
    }

    private static byte[] Text(string text) => Encoding.UTF8.GetBytes(text + "\0");

    private static string Read(string name)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream(name + ".glsl")
            ?? throw new FileNotFoundException($"There is no shader file {name}.glsl");
        return new StreamReader(stream).ReadToEnd();
    }

    public void Use() => Rlgl.EnableShader(id);

    // All of these expect the program to be in use.
    public void Set(string name, float value) => Send(name, &value, ShaderUniformDataType.Float);
    public void Set(string name, Vector2 value) => Send(name, &value, ShaderUniformDataType.Vec2);
    public void Set(string name, Vector3 value) => Send(name, &value, ShaderUniformDataType.Vec3);
    public void Set(string name, Vector4 value) => Send(name, &value, ShaderUniformDataType.Vec4);
    public void Set(string name, int value) => Send(name, &value, ShaderUniformDataType.Int);
    public void Set(string name, ReadOnlySpan<Vector3> values) { fixed (void* p = values) Send(name, p, ShaderUniformDataType.Vec3, values.Length); }
    public void Set(string name, ReadOnlySpan<Vector4> values) { fixed (void* p = values) Send(name, p, ShaderUniformDataType.Vec4, values.Length); }
    public void Set(string name, in Matrix4x4 value) { if (Location(name) is >= 0 and var at) Rlgl.SetUniformMatrix(at, Matrix4x4.Transpose(value)); }

    /// <summary>Binds a texture to a numbered slot and tells the shader which.</summary>
    public void SetTexture(string name, uint texture, int slot)
    {
        if (Location(name) < 0) return;
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Set(name, slot);
    }

    private void Send(string name, void* value, ShaderUniformDataType type, int count = 1)
    {
        if (Location(name) is >= 0 and var at && count > 0) Rlgl.SetUniform(at, value, (int)type, count);
    }

    private int Location(string name)
    {
        if (locations.TryGetValue(name, out int at)) return at;
        fixed (byte* text = Text(name)) return locations[name] = Rlgl.GetLocationUniform(id, (sbyte*)text);
    }
}
