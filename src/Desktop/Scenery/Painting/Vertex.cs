using System.Runtime.InteropServices;

namespace Tavrel.Desktop.Scenery;

/// <summary>One vertex as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Place;
    public sbyte NormalX, NormalY, NormalZ;

    /// <summary>Of a creature, which also has its fog in place of the sway.</summary>
    public sbyte Sunlight;
    public byte Red, Green, Blue, Glow;
    public byte Flash, Sway, Mark, Fade;

    public Vertex(MeshKit.Corner c)
    {
        Place = c.Place;
        Normal = c.Normal;
        Red = Unit(c.Colour.X);
        Green = Unit(c.Colour.Y);
        Blue = Unit(c.Colour.Z);
        Glow = Unit(c.Glow);
        Sway = Unit(c.Sway);
    }

    public Vector3 Normal
    {
        set
        {
            NormalX = (sbyte)(value.X * 127);
            NormalY = (sbyte)(value.Y * 127);
            NormalZ = (sbyte)(value.Z * 127);
        }
    }

    /// <summary>Whether both look the same but for this much, of 127 for their normals and of 255 for their colours.</summary>
    public readonly bool IsLike(in Vertex other, int difference) =>
        Math.Abs(NormalX - other.NormalX) <= difference && Math.Abs(NormalY - other.NormalY) <= difference
        && Math.Abs(NormalZ - other.NormalZ) <= difference && Math.Abs(Red - other.Red) <= difference
        && Math.Abs(Green - other.Green) <= difference && Math.Abs(Blue - other.Blue) <= difference && Glow == other.Glow;

    public static byte Unit(float x) => (byte)(Math.Clamp(x, 0, 1) * 255 + 0.5f);

    /// <summary>Tells the vertex array in use where the fields are.</summary>
    /// <param name="first">The vertex that is number 0.</param>
    public static unsafe void Describe(int first = 0)
    {
        int start = first * sizeof(Vertex);
        const int signed = 0x1400, unsigned = 0x1401, real = 0x1406;
        GpuMesh.Attribute(0, 3, real, false, sizeof(Vertex), start);
        GpuMesh.Attribute(1, 4, signed, true, sizeof(Vertex), start + 12);
        GpuMesh.Attribute(2, 4, unsigned, true, sizeof(Vertex), start + 16);
        GpuMesh.Attribute(3, 4, unsigned, true, sizeof(Vertex), start + 20);
    }
}

/// <summary>
/// An instance of a mesh: three rows of its matrix; flash, outline, fade, and whether it makes way for somebody; its tint, and whether it is
/// a plant (1), another thing (0.5) or a mark on the ground; and the air around it.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
internal struct InstanceData(in Matrix4x4 m, Prop prop, float fade, Vector4 air, bool makesWay = false, float gleam = 0, float stands = 0, bool isHeros = false)
{
    public Vector4 X = new(m.M11, m.M21, m.M31, m.M41), Y = new(m.M12, m.M22, m.M32, m.M42), Z = new(m.M13, m.M23, m.M33, m.M43);
    public Vector4 Signals = new(MathF.Max(prop.Flash, gleam), (isHeros ? OutlineCode.OfHero : OutlineCode.Of(prop)) / 255f, fade, makesWay ? 1 : 0);
    public Vector4 Paint = new(prop.Paint, stands), Air = air;
}
