using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Tavrel.Desktop.Interface;

/// <summary>The interface on the graphics card. Only what was painted anew is sent there.</summary>
public sealed class OverlayTexture : IDisposable
{
    /// <summary>The painter's fastest order of colours is blue first on most machines; the card expects red.</summary>
    private const string SwapColors = """
        #version 330
        in vec2 fragTexCoord;
        uniform sampler2D texture0;
        out vec4 color;
        void main() { color = texture(texture0, fragTexCoord).bgra; }
        """;

    private readonly Shader? swap = SKImageInfo.PlatformColorType == SKColorType.Bgra8888 ? LoadShaderFromMemory(null, SwapColors) : null;
    private readonly byte[] packed = new byte[512 << 10];
    private Texture2D texture;
    private Tiles tiles = null!;

    /// <summary>Brings the interface up to date.</summary>
    public void Update()
    {
        var changed = InterfaceSystem.Current.Redraw(out var overlay);
        if (texture.Width != overlay.Width || texture.Height != overlay.Height) Begin(overlay);
        for (int i = 0; i < changed.Count; i++) Send(overlay, changed[i]);
    }

    /// <summary>Lays the interface over what is drawn already.</summary>
    public void Draw()
    {
        BeginBlendMode(BlendMode.AlphaPremultiply);
        if (swap is { } shader) BeginShaderMode(shader);
        for (int row = 0; row < tiles.Rows; row++) DrawRow(row);
        if (swap != null) EndShaderMode();
        EndBlendMode();
    }

    public void Dispose()
    {
        if (texture.Id != 0) UnloadTexture(texture);
        if (swap is { } shader) UnloadShader(shader);
    }

    /// <summary>Neighbouring tiles are drawn as one.</summary>
    private void DrawRow(int row)
    {
        for (int column = 0; column < tiles.Columns; column++)
        {
            int first = column;
            while (column < tiles.Columns && tiles[row, column]) column++;
            if (column == first) continue;
            Vector2 corner = new(first * Tiles.Size, row * Tiles.Size);
            DrawTextureRec(texture, new(corner, (column - first) * Tiles.Size, Tiles.Size), corner, Color.White);
        }
    }

    private void Begin(Overlay overlay)
    {
        tiles = new(overlay);
        if (texture.Id != 0) UnloadTexture(texture);
        var blank = GenImageColor(overlay.Width, overlay.Height, Color.Blank);
        texture = LoadTextureFromImage(blank);
        UnloadImage(blank);
    }

    /// <summary>The rows of the area are packed together, a band at a time, as the card wants them.</summary>
    private unsafe void Send(Overlay overlay, SKRectI area)
    {
        tiles.Look(area);
        int row = area.Width * 4;
        for (int top = area.Top; top < area.Bottom; top += packed.Length / row)
        {
            int rows = Math.Min(packed.Length / row, area.Bottom - top);
            for (int y = 0; y < rows; y++) overlay.Row(area.Left, top + y, area.Width).CopyTo(packed.AsSpan(y * row));
            fixed (byte* data = packed) UpdateTextureRec(texture, new(area.Left, top, area.Width, rows), data);
        }
    }
}
