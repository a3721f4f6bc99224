namespace Tavrel.Game.Round;

/// <summary>Clouds that pass over the chart, of which only the shadows are seen.</summary>
public sealed class CloudPE : EffectBase
{
    /// <summary>How many of them lie across the sheet, and how many down.</summary>
    public int cloudTilingX = 4, cloudTilingY = 2;

    /// <summary>Units of the sheet a second, to the right and down.</summary>
    public float cloudScrollXSpeed = 1.5f, cloudScrollYSpeed = 1.5f;

    /// <summary>How far each strays from its row meanwhile.</summary>
    public float rollSpeed = 3;

    /// <summary>Half of the sheet. What leaves it on one side comes back on the other.</summary>
    public Vector2 Reach;

    public int Count => cloudTilingX * cloudTilingY;

    /// <summary>Where one of them is now, from the middle of the sheet to the right and up.</summary>
    public Vector2 At(int cloud, float now)
    {
        var (row, column) = Math.DivRem(cloud, cloudTilingX);
        float across = 2 * Reach.X / cloudTilingX, down = 2 * Reach.Y / cloudTilingY;
        float x = (column + row % 2 * .5f + .3f * MathF.Sin(cloud * 2.4f)) * across + now * cloudScrollXSpeed;
        float y = (row + .5f) * down - now * cloudScrollYSpeed + rollSpeed * 10 * MathF.Sin(now * .01f + cloud * 1.7f);
        return new(Around(x, Reach.X), Around(y, Reach.Y));
    }

    private static float Around(float at, float reach) => at - 2 * reach * MathF.Floor(at / (2 * reach)) - reach;
}
