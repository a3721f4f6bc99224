namespace Tavrel.Content.Tests.Hero;

public sealed class HerosPlaceTests
{
    private const float Yaw = 315;

    private static readonly Lens lens = new(45, 21.2f, 30, Height: 0);
    private static readonly Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Euler.Of(Yaw)), right = Vector3.Transform(Vector3.UnitX, Euler.Of(Yaw));

    [Fact]
    public void Whoever_comes_from_the_south_is_seen_nearly_as_early_as_one_from_the_north()
    {
        var lead = HerosPlace.Lead(lens, Yaw);
        float south = 0, north = 0;
        while (Seen(ahead * -south, lead).Y > -FreePart.InPlay.Down) south += 0.1f;
        while (Seen(ahead * north, lead).Y < FreePart.InPlay.Up) north += 0.1f;
        Assert.InRange(south, north * 0.6f, north);
    }

    [Theory]
    [InlineData(0, -6.2f), InlineData(0, 5), InlineData(8, 0), InlineData(-8, 0), InlineData(4, -4.5f)]
    public void Whoever_comes_is_in_the_free_part_of_the_picture(float aside, float up)
    {
        var comer = right * aside + ahead * up;
        var lead = HerosPlace.Lead(lens, Yaw, comer, HerosPlace.Lead(lens, Yaw));
        Assert.InRange(Seen(comer, lead).Y, -0.68f, 1);
        Assert.InRange(Seen(comer + Vector3.UnitY * Lens.Person, lead).Y, -1, 0.73f);
        Assert.InRange(Seen(comer, lead).X, -0.67f * 16 / 9, 0.67f * 16 / 9);
    }

    [Theory]
    [InlineData(0, 2), InlineData(0, -2), InlineData(4, 0), InlineData(-4, 1)]
    public void The_view_stays_where_it_is_for_whoever_is_in_sight(float aside, float up)
    {
        foreach (var lead in (Vector3[])[HerosPlace.Lead(lens, Yaw), HerosPlace.Lead(lens, Yaw) + ahead * 0.5f])
            Assert.InRange(Vector3.Distance(lead, HerosPlace.Lead(lens, Yaw, right * aside + ahead * up, lead)), 0, 0.001f);
    }

    [Theory]
    [InlineData(0, -20), InlineData(0, 20), InlineData(20, 0), InlineData(-20, 0), InlineData(15, -15)]
    public void Whatever_there_is_to_see_the_hero_stays_near_the_middle(float aside, float up)
    {
        var waist = Seen(Vector3.UnitY, HerosPlace.Lead(lens, Yaw, right * aside + ahead * up, HerosPlace.Lead(lens, Yaw)));
        Assert.InRange(waist.X, -0.35f * 16 / 9, 0.35f * 16 / 9);
        Assert.InRange(waist.Y, -0.34f, 0.51f);
    }

    /// <summary>From the middle of the picture (0) to its upper edge (1).</summary>
    private static Vector2 Seen(Vector3 point, Vector3 lead)
    {
        var back = Quaternion.Conjugate(lens.Direction(Yaw));
        var from = Vector3.Transform(point - lead - lens.Offset(Yaw), back);
        return new Vector2(from.X, from.Y) / (from.Z * MathF.Tan(lens.FieldOfView / 2 * Euler.Degree));
    }
}
