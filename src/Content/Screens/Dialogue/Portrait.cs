namespace Tavrel.Content.Screens;

/// <summary>The bust of somebody, drawn from his body: face, hat, clothes and carriage are the same in both.</summary>
internal static class Portrait
{
    public const float Width = 440, Height = 520;

    /// <summary>The picture's own pixels, and how much finer they are drawn first, for smooth edges.</summary>
    private const int PixelWidth = 550, PixelHeight = 650, Finer = 2;

    /// <summary>Metres from the lower edge to the upper one, for somebody of middle height.</summary>
    private const float Shown = 1f;

    /// <summary>In parts of the picture's height: the middle of a head, how far a tall hat pushes it down, and how near the edge it comes.</summary>
    private const float HeadAt = 0.69f, LowestHead = 0.46f, Room = 0.97f;

    /// <summary>Metres above the middle of the head. What is taller is cut off.</summary>
    private const float TallestHat = 0.64f;

    /// <summary>From the middle of the picture to its side, in parts of its height.</summary>
    private const float HalfWidth = 0.485f * Width / Height;

    /// <summary>Metres from there to the farthest elbow, brim or pack. What is broader is cut off.</summary>
    private const float BroadestSide = 0.53f;

    /// <summary>Metres by which a head may be beside the middle, over a body that leans or is turned away.</summary>
    private const float FarthestAside = 0.18f;

    /// <summary>The bust, what a lamp beside it lights up, and what is laid over both now and then: closed eyelids with lamplight of their own, and an open mouth.</summary>
    public sealed record Pictures(SKPicture Bust, SKPicture Glow, SKPicture Lids, SKPicture GlowOfLids, SKPicture Mouth);

    /// <param name="outfit">The hero's is what he wears.</param>
    /// <param name="lean">What his head does with his words.</param>
    public static Pictures Of(Outfit outfit, Role role, Bend lean = default)
    {
        var model = People.Model(outfit); // one of its own: that in the place has given its faces to the graphics card
        Span<Matrix4x4> bones = stackalloc Matrix4x4[Bones.Count];
        Stand(model, role, lean, bones);
        var drawing = new ModelThumbnail(PixelWidth * Finer, PixelHeight * Finer);
        Body(bones);
        var bust = Shrunk(drawing);
        SKPicture lids = Over(drawing, Faces.Lids, outfit, bones), mouth = Over(drawing, Faces.OpenMouth, outfit, bones);
        drawing.Clear();
        drawing.IsGlow = true;
        Body(bones);
        var glow = Shrunk(drawing);
        return new(bust, glow, lids, Over(drawing, Faces.Lids, outfit, bones), mouth);

        void Body(ReadOnlySpan<Matrix4x4> bones)
        {
            drawing.Add(model.Mesh, bones);
            if (Attitude.InHand(role) is { } tool) drawing.Add(tool.Mesh, [model.Grip * bones[(int)Bone.HandR]]);
        }
    }

    /// <summary>Only that part of the face, behind whatever hangs before it on the bust.</summary>
    private static SKPicture Over(ModelThumbnail drawing, Garment feature, Outfit outfit, ReadOnlySpan<Matrix4x4> bones)
    {
        drawing.ClearColours();
        drawing.Add(new(() => People.OnFace(feature, outfit)), bones);
        return Shrunk(drawing);
    }

    /// <summary>With his head where it belongs in the picture.</summary>
    private static void Stand(CreatureModel model, Role role, Bend lean, Span<Matrix4x4> bones)
    {
        var pose = Attitude.Of(role, model.Habit);
        var turned = Matrix4x4.CreateScale(MathF.Sqrt(model.Size)) * Matrix4x4.CreateRotationY(160 * Euler.Degree);
        model.Skeleton.Solve(pose, turned, bones);
        var head = Vector3.Transform(new(0, 1.68f, 0), bones[(int)Bone.Head]);
        float hat = -head.Y, left = 0, right = 0;
        foreach (ref readonly var corner in model.Mesh.Corners.AsSpan())
        {
            var place = Vector3.Transform(corner.Place, bones[(int)corner.Bone]) - head;
            if (corner.Bone == Bone.Head) hat = MathF.Max(hat, place.Y);
            if (place.Y > -Shown * HeadAt) (left, right) = (MathF.Min(left, place.X), MathF.Max(right, place.X));
        }
        if (Attitude.InHand(role) is { } tool)
            foreach (ref readonly var corner in tool.Mesh.Corners.AsSpan())
                left = MathF.Min(left, Vector3.Transform(corner.Place, model.Grip * bones[(int)Bone.HandR]).X - head.X);
        float middle = Math.Clamp((left + right) / 2, -FarthestAside, FarthestAside), side = MathF.Max(right - middle, middle - left);
        float scale = MathF.Min(1 / Shown, (Room - LowestHead) / MathF.Min(hat, TallestHat));
        scale = MathF.Min(scale, HalfWidth / MathF.Min(side, BroadestSide));
        pose[Bone.Head] += lean; // only now, so that he is as large in all his expressions
        model.Skeleton.Solve(pose, turned * Matrix4x4.CreateTranslation(-head.X - middle, -head.Y, 0) * Matrix4x4.CreateScale(scale)
            * Matrix4x4.CreateTranslation(0, Math.Clamp(Room - hat * scale, LowestHead, HeadAt), 0), bones);
    }

    /// <summary>Kept packed: it is only drawn again when its place on the screen changes.</summary>
    private static SKPicture Shrunk(ModelThumbnail drawing)
    {
        using var fine = drawing.Finish();
        using var surface = SKSurface.Create(new SKImageInfo(PixelWidth, PixelHeight));
        surface.Canvas.DrawImage(fine, new SKRect(0, 0, PixelWidth, PixelHeight), new SKSamplingOptions(SKFilterMode.Linear));
        using var small = surface.Snapshot();
        using var packed = small.Encode(SKEncodedImageFormat.Png, 100);
        using var image = SKImage.FromEncodedData(packed);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(new(0, 0, Width, Height));
        canvas.DrawImage(image, new SKRect(0, 0, Width, Height), new SKSamplingOptions(SKCubicResampler.Mitchell));
        return recorder.EndRecording();
    }
}
