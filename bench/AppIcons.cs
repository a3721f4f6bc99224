/*
 * Paints one vector picture at several sizes as PNG and packs the results into three icon files.
 * Draw is the way in: it loads the picture once, and Png paints it afresh for each size instead of
 * shrinking a large one. Ico and Icns only wrap finished PNG bytes, since their heads hold lengths
 * that must be known first.
 */
using System.Buffers.Binary;
using Tavrel.Content;

namespace Tavrel.Bench;

/// <summary>Draws the red letterbox as the program's icon: for the window, for Windows and for macOS.</summary>
internal static class AppIcons
{
    /// <summary>The kinds of a macOS icon that hold a PNG, by its size.</summary>
    private static readonly (string Kind, int Size)[] apple = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256), ("ic09", 512)];

    private static readonly int[] windows = [16, 24, 32, 48, 64, 256];

    public static void Draw(string folder)
    {
        var letterbox = new PictureFolder(ContentFolder.Files).Load("red-letterbox")!;
        File.WriteAllBytes(Path.Combine(folder, "icon.png"), Png(letterbox, 64));
        File.WriteAllBytes(Path.Combine(folder, "icon.ico"), Ico([.. windows.Select(size => (size, Png(letterbox, size)))]));
        File.WriteAllBytes(Path.Combine(folder, "icon.icns"), Icns([.. apple.Select(entry => (entry.Kind, Png(letterbox, entry.Size)))]));
    }

    private static byte[] Png(SKPicture letterbox, int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        var canvas = surface.Canvas;
        // From here on everything is measured on a board of 64 by 64: at size 16 the scale is
        // 0.25, and the ground's 62 units become 15.5 pixels.
        canvas.Scale(size / 64f);
        using var ground = new SKPaint { IsAntialias = true, Color = new SKColor(0xFF24343A) };
        canvas.DrawRoundRect(1, 1, 62, 62, 13, 13, ground);
        canvas.Translate(7, 7);
        // A picture 64 units wide now reaches from 7 to 57, with the same margin on both sides.
        canvas.Scale(50 / 64f);
        canvas.DrawPicture(letterbox);
        using var picture = surface.Snapshot();
        return picture.Encode().ToArray();
    }

    /// <summary>A directory with a line of 16 bytes for each size, then the pictures.</summary>
    private static byte[] Ico((int Size, byte[] Png)[] pictures)
    {
        using var stream = new MemoryStream();
        using var file = new BinaryWriter(stream);
        file.Write([0, 0, 1, 0]);
        file.Write((ushort)pictures.Length);
        // The first picture lies behind 6 bytes of head and the directory, with six sizes at 6 +
        // 16 * 6 = 102, and each next one where the last ends.
        int place = 6 + 16 * pictures.Length;
        foreach (var (size, png) in pictures)
        {
            file.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]); // 256 is written as 0
            file.Write(png.Length);
            file.Write(place);
            place += png.Length;
        }
        foreach (var (_, png) in pictures) file.Write(png);
        return stream.ToArray();
    }

    /// <summary>Each picture behind its kind and its length.</summary>
    private static byte[] Icns((string Kind, byte[] Png)[] pictures)
    {
        using var file = new MemoryStream();
        Head("icns", pictures.Sum(picture => 8 + picture.Png.Length));
        foreach (var (kind, png) in pictures)
        {
            Head(kind, png.Length);
            file.Write(png);
        }
        return file.ToArray();

        void Head(string kind, int length)
        {
            Span<byte> size = stackalloc byte[4];
            // The length includes these 8 bytes of head, high byte first: a PNG of 100 bytes is
            // written as 108, and a file with only that one as 116.
            BinaryPrimitives.WriteInt32BigEndian(size, 8 + length);
            file.Write(System.Text.Encoding.ASCII.GetBytes(kind));
            file.Write(size);
        }
    }
}
