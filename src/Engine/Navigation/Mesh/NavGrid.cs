/*
 * Holds the tiles as one gapless rectangle, row after row in a single array. Cover must run before
 * Within can find tiles in a new area, because Within cuts its answer down to that rectangle. The
 * TileRange it returns walks the array that was current when it was made.
 */
using Clipper2Lib;

namespace Tavrel.Engine.Navigation;

/// <summary>The squares of a mesh. It grows as far as there is floor.</summary>
internal sealed class NavGrid(long tileSize, Func<Rect64, NavTile> make)
{
    // Counted in tiles.
    private int left, top, width, depth;

    public NavTile[] Tiles { get; private set; } = [];

    public void Cover(Rect64 area)
    {
        // Right and bottom are exclusive here: with tiles of 1000, an area that ends at 2000 stops
        // in column 1.
        int fromX = Column(area.left), toX = Column(area.right - 1), fromZ = Column(area.top), toZ = Column(area.bottom - 1);
        if (width > 0)
        {
            if (fromX >= left && toX < left + width && fromZ >= top && toZ < top + depth) return;
            fromX = Math.Min(fromX, left);
            fromZ = Math.Min(fromZ, top);
            toX = Math.Max(toX, left + width - 1);
            toZ = Math.Max(toZ, top + depth - 1);
        }
        var oldTiles = Tiles;
        int oldLeft = left;
        int oldTop = top;
        int oldWidth = width;
        int oldDepth = depth;
        left = fromX;
        top = fromZ;
        width = toX - fromX + 1;
        depth = toZ - fromZ + 1;
        Tiles = new NavTile[width * depth];
        for (int i = 0; i < Tiles.Length; i++)
        {
            int x = left + i % width, z = top + i / width;
            bool isOld = x >= oldLeft && x < oldLeft + oldWidth && z >= oldTop && z < oldTop + oldDepth;
            // Old tiles move over as the same objects, since the queue of NavMesh may still hold
            // them.
            Tiles[i] = isOld ? oldTiles[(z - oldTop) * oldWidth + x - oldLeft]
                : make(new Rect64(x * tileSize, z * tileSize, (x + 1) * tileSize, (z + 1) * tileSize));
            if (x > left)
            {
                // Slots 0 to 3 are lower x, higher x, lower z and higher z. Earlier tiles are
                // already placed, so both sides can be linked.
                Tiles[i].Neighbours[0] = Tiles[i - 1];
                Tiles[i - 1].Neighbours[1] = Tiles[i];
            }
            if (z > top)
            {
                Tiles[i].Neighbours[2] = Tiles[i - width];
                Tiles[i - width].Neighbours[3] = Tiles[i];
            }
        }
    }

    public TileRange Within(Rect64 area) => new(Tiles, width,
        Math.Max(Column(area.left) - left, 0), Math.Min(Column(area.right) - left, width - 1),
        Math.Max(Column(area.top) - top, 0), Math.Min(Column(area.bottom) - top, depth - 1));

    /// <summary>
    /// Rounds down below zero too: -1 falls in column -1, where whole-number division would give 0.
    /// </summary>
    private int Column(long place) => (int)Math.Floor((double)place / tileSize);
}

/// <summary>A rectangle of tiles, walked through without garbage.</summary>
internal struct TileRange(NavTile[] tiles, int width, int left, int right, int top, int bottom)
{
    private int x = left - 1, z = top;

    public readonly NavTile Current => tiles[z * width + x];

    public readonly TileRange GetEnumerator() => this;

    public bool MoveNext()
    {
        // Without this, an empty row would wrap into the next one and yield a tile outside the
        // range.
        if (left > right) return false;
        if (++x <= right) return z <= bottom;
        x = left;
        return ++z <= bottom;
    }
}
