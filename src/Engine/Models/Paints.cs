/*
 * Holds the palette as static vectors with red, green and blue in X, Y and Z, each from 0 to 1.
 * Rgb turns the hex literals into these vectors once, when the class is initialised. Static fields
 * are set in the order they are written, so LitPane, which is mixed from Flame and Ember, has to
 * stay below both: declared above them it would be mixed from zeros and come out black. As it
 * stands it is about (0.85, 0.57, 0.20).
 */
namespace Tavrel.Engine.Models;

/// <summary>Every colour of the world. Models take their colours from here and vary them, they never invent one.</summary>
public static class Paints
{
    // Plants
    public static readonly Vector3 Leaf = Rgb(0x7E9C3C), LeafLight = Rgb(0xB3B84A), LeafDark = Rgb(0x4C7238);
    public static readonly Vector3 Pine = Rgb(0x3B6B4F), PineLight = Rgb(0x5C8A55), Autumn = Rgb(0xD9902F);
    public static readonly Vector3 Bark = Rgb(0x6B4D38), BarkDark = Rgb(0x4A382D), Birch = Rgb(0xE8E2D2), Heartwood = Rgb(0xD9A766);
    public static readonly Vector3 Flower = Rgb(0xF0E3C0), Berry = Rgb(0xC63D34);

    // Ground
    public static readonly Vector3 Grass = Rgb(0x7F9650), GrassLush = Rgb(0x6A8848), GrassDry = Rgb(0x9D9C58);
    public static readonly Vector3 Earth = Rgb(0x9C7650), Trodden = Rgb(0xB8936A), Litter = Rgb(0x7D6A45);

    public static readonly Vector3 Shallow = Rgb(0x86C2AE), Water = Rgb(0x4E9AA0), Deep = Rgb(0x37788C);

    // Stone
    public static readonly Vector3 Stone = Rgb(0x9A968E), StoneDark = Rgb(0x6C6D70), Moss = Rgb(0x7F8F48), Humus = Rgb(0x6E5138);
    public static readonly Vector3 Sand = Rgb(0xE0C892), Ash = Rgb(0x4A4644), CaveRock = Rgb(0x7C7276), Tin = Rgb(0xBFD3DC);

    // Made things
    public static readonly Vector3 Plank = Rgb(0xB98650), PlankDark = Rgb(0x8A5F3A), Weathered = Rgb(0x9C9182), Plaster = Rgb(0xE3D6BC);
    public static readonly Vector3 Iron = Rgb(0x5E6870), Steel = Rgb(0xA9B4BA), Rust = Rgb(0xA8572F), Brass = Rgb(0xD6A441);
    public static readonly Vector3 Glass = Rgb(0x8FB9C2), Tyre = Rgb(0x34343A), Brick = Rgb(0xB0604A), Paper = Rgb(0xEFE6CF);
    public static readonly Vector3 Red = Rgb(0xC8402C), Teal = Rgb(0x3F8C8A), Navy = Rgb(0x34506E), Mustard = Rgb(0xE0A02E), Linen = Rgb(0xE6DCC6);

    // People
    public static readonly Vector3 Skin = Rgb(0xE3A982), SkinDark = Rgb(0x9A6648), DeadSkin = Rgb(0xA8BF98), DrownedSkin = Rgb(0x4F6D88),
        Blood = Rgb(0x8E1F1C);
    public static readonly Vector3 Denim = Rgb(0x3C5F8A), Leather = Rgb(0x7A4B2C), Charcoal = Rgb(0x3A3B42), Bruise = Rgb(0x5D4A63),
        Hair = Rgb(0x4A2F20);
    public static readonly Vector3 Slate = Rgb(0x55708C), Mint = Rgb(0xB9DCD0), Sacking = Rgb(0xA98A5C), Orange = Rgb(0xE8742A);

    // Gear
    public static readonly Vector3 Olive = Rgb(0x6F7C45), Khaki = Rgb(0xC2AC7C), Sky = Rgb(0x4A8FB8), Pink = Rgb(0xD9789A), Pitch = Rgb(0x4A4552);
    public static readonly Vector3 Ivory = Rgb(0xEDE0BC), Copper = Rgb(0xC4713E), Titanium = Rgb(0x74A5C6);

    // Light that things give off
    public static readonly Vector3 Ember = Rgb(0xFF7A1E), Flame = Rgb(0xFFC04A), LampLight = Rgb(0xFFE2A0), Neon = Rgb(0xDFF6EE),
        LitPane = Vector3.Lerp(Flame, Ember, 0.3f) * 0.85f;
    /// <summary>
    /// A colour here carries no glow of its own. MeshKit.Paint sets the glow to 0, so faces shine
    /// only if the colour is given to Shine.
    /// </summary>
    public static readonly Vector3 EyeShine = Rgb(0xF4E27A), Violet = Rgb(0xC07CFF), Slime = Rgb(0x9BE04A);

    /// <summary>
    /// The shift binds tighter than the mask, so each byte is moved down first and then cut to 8
    /// bits; anything above the lowest 24 bits is dropped. Dividing by 255f keeps the fraction and
    /// maps 0xFF to exactly 1: 0xFF7A1E gives 255, 122 and 30, hence about (1, 0.478, 0.118).
    /// </summary>
    public static Vector3 Rgb(int hex) => new((hex >> 16 & 255) / 255f, (hex >> 8 & 255) / 255f, (hex & 255) / 255f);
}
