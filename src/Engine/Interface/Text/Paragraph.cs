namespace Tavrel.Engine.Interface;

/// <summary>A piece of a laid-out line. No colour means the paragraph's own.</summary>
public readonly record struct TextRun(ShapedText Text, float X, int Line, SKColor? Color);

/// <summary>A laid-out line; its size is that of its largest letters.</summary>
public readonly record struct TextLine(float Width, float Top, float Height, float Size);

/// <summary>Text broken into lines, with inline colours. Laid out once for a width, then only drawn.</summary>
public sealed record Paragraph(TextRun[] Pieces, TextLine[] Lines)
{
    public float Height => Lines.Length == 0 ? 0 : Lines[^1].Top + Lines[^1].Height;
    public float Width { get; } = Lines.Length == 0 ? 0 : Lines.Max(line => line.Width);

    /// <summary>False if something had to be cut off.</summary>
    public bool IsWhole { get; init; } = true;
}
