using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>An off-screen buffer: colour, depth or both. A picture with depth is read pixel by pixel, and others are blended.</summary>
public sealed unsafe class RenderTarget
{
    private const int ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, DepthBits = 0x100;

    private static uint emptyArray;

    private readonly uint frame;
    private readonly bool hasColour;

    public int Width { get; }
    public int Height { get; }
    public uint Colour { get; }
    public uint Depth { get; }

    /// <param name="grey">One channel of colour, which is read faster than four.</param>
    public RenderTarget(int width, int height, bool colour, bool depth, bool grey = false)
    {
        Width = width;
        Height = height;
        hasColour = colour;
        frame = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(frame);
        if (colour)
        {
            Colour = Rlgl.LoadTexture(null, width, height, grey ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8, 1);
            int filter = depth ? Rlgl.TEXTURE_FILTER_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR;
            Rlgl.TextureParameters(Colour, Rlgl.TEXTURE_MAG_FILTER, filter);
            Rlgl.TextureParameters(Colour, Rlgl.TEXTURE_MIN_FILTER, filter);
            Rlgl.TextureParameters(Colour, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
            Rlgl.TextureParameters(Colour, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
            Rlgl.FramebufferAttach(frame, Colour, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }
        if (depth)
        {
            Depth = Rlgl.LoadTextureDepth(width, height, colour);
            Rlgl.FramebufferAttach(frame, Depth, FramebufferAttachType.Depth,
                colour ? FramebufferAttachTextureType.Renderbuffer : FramebufferAttachTextureType.Texture2D, 0);
        }
        Rlgl.DisableFramebuffer();
    }

    /// <summary>Returns the kept target, or makes it anew when another size is wanted.</summary>
    public static RenderTarget Fit(ref RenderTarget? kept, int width, int height, bool depth)
    {
        if (kept?.Width == width && kept.Height == height) return kept;
        kept?.Unload();
        return kept = new(width, height, colour: true, depth);
    }

    /// <summary>Draws go here until Unbind.</summary>
    public void Bind(bool clear = true)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, Width, Height);
        if (clear) Rlgl.ClearScreenBuffers();
    }

    /// <summary>Prepares copies of depth from another of the same size, until the next Bind.</summary>
    public void BindToCopy(RenderTarget from)
    {
        Rlgl.BindFramebuffer(ReadFramebuffer, from.frame);
        Rlgl.BindFramebuffer(DrawFramebuffer, frame);
    }

    public static void CopyDepth(int left, int bottom, int right, int top) =>
        rlBlitFramebuffer(left, bottom, right, top, left, bottom, right, top, DepthBits);

    [DllImport("raylib")]
    private static extern void rlBlitFramebuffer(int fromLeft, int fromBottom, int fromRight, int fromTop, int left, int bottom, int right, int top,
        int mask);

    /// <summary>Runs the program in use over the whole picture.</summary>
    public static void Fill() => Fill(corners: 3);

    /// <summary>Runs the program in use over triangles whose corners it places itself, by their numbers.</summary>
    public static void Fill(int corners)
    {
        Rlgl.DisableDepthTest();
        if (emptyArray == 0) emptyArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(emptyArray);
        Rlgl.DrawVertexArray(0, corners);
        Rlgl.EnableDepthTest();
    }

    /// <param name="width">Of the window, which is drawn to from here on.</param>
    public static void Unbind(int width, int height)
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, width, height);
    }

    public void Unload()
    {
        if (hasColour) Rlgl.UnloadTexture(Colour);
        Rlgl.UnloadFramebuffer(frame); // takes the depth with it
    }
}
