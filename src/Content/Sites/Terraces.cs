namespace Tavrel.Content.Sites;

/// <summary>Rock that was cut in steps, drawn as a plan of four-metre cells, north at the top: a digit is how many steps high it stands.</summary>
internal static class Terraces
{
    private const float Cell = Quarry.LedgeSize;

    private static readonly Model[][] ledges =
        [.. Enumerable.Range(1, 4)
            .Select(steps => Stock.Variants(3, seed => new(() => Quarry.Ledge(steps, seed), tall: true, shade: 3) { IsCliff = true }))];

    /// <summary>What has found a hold up there since.</summary>
    private static readonly Model[] settlers =
        [.. Stock.Bushes, .. Stock.Saplings, .. Stock.Ferns, .. Stock.Offcuts, .. Stock.Heather, .. Stock.YoungFirs];

    /// <summary>The plan lies around the middle of the land.</summary>
    public static void Terrace(this Site site, params string[] plan)
    {
        var random = new Random(6);
        int left = 0; // of what people have left up there
        for (int row = 0; row < plan.Length; row++)
            for (int column = 0; column < plan[row].Length; column++)
            {
                if (!char.IsDigit(plan[row][column])) continue;
                int steps = plan[row][column] - '0', dice = row * 5 + column * 11;
                Vector2 at = new((column - (plan[row].Length - 1) / 2f) * Cell, ((plan.Length - 1) / 2f - row) * Cell);
                var size = new Vector3(Cell + 0.1f, steps * Quarry.StepHeight, Cell + 0.1f);
                site.Put(ledges[steps - 1][dice % 3], at.X, at.Y, dice % 4 * 90).Block(size, new(0, size.Y / 2, 0));
                site.Take(at.X, at.Y, 2.6f);
                if (random.Next(5) < 3)
                {
                    site.Put(random.OneOf(settlers), at.X + random.Between(-1.3f, 1.3f), at.Y + random.Between(-1.3f, 1.3f), random.Next(360),
                        random.Between(0.7f, 1.1f), lift: size.Y - 0.08f);
                    continue;
                }
                foreach (var thing in Rooftops.OnLedges[left++ % Rooftops.OnLedges.Length])
                    site.Decorate(thing.Model, at + new Vector2(thing.X, thing.Z), thing.Turn, thing.Scale, lift: size.Y);
            }
    }
}
