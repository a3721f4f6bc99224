/*
 * Checks how far the fight view shifts the camera so that enemies and marked ground stay in the
 * free part of the picture without losing the hero, who stands at the origin. Lead adds people to
 * the view and asks for the shift, and Seen projects a point with that shift into picture
 * coordinates. People add up in the view, so a test that tries several in turn calls Begin between
 * them.
 */
namespace Tavrel.Content.Tests.Hero;

public sealed class FightViewTests
{
    private const float Yaw = 315;

    private static readonly CameraOperator eye = new();
    private static readonly Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Euler.Of(Yaw)), right = Vector3.Transform(Vector3.UnitX, Euler.Of(Yaw));

    private readonly FightView view = new();
    private readonly Lens lens = eye.Fight;

    /// <summary>
    /// xUnit makes a new instance for each case, so each begins with an empty view at the same yaw.
    /// </summary>
    public FightViewTests() => view.Begin(Yaw);

    [Fact]
    public void Whoever_comes_from_the_south_is_seen_as_early_as_one_from_the_north()
    {
        var lead = Lead(FreePart.InPlay);
        // Both distances grow by 0.1 until the point leaves the free part, below or above. With
        // north at 10, south may lie between 8.5 and 11.5.
        float south = 0, north = 0;
        while (Seen(ahead * -south, lead).Y > -FreePart.InPlay.Down) south += 0.1f;
        while (Seen(ahead * north, lead).Y < FreePart.InPlay.Up) north += 0.1f;
        Assert.InRange(south, north * 0.85f, north * 1.15f);
    }

    [Theory]
    [InlineData(0, -1.9f), InlineData(0, -6.2f), InlineData(0, 5), InlineData(8, 0), InlineData(-8, 0), InlineData(4, -4.5f)]
    public void Whoever_comes_is_in_the_free_part_of_the_picture(float aside, float up)
    {
        var enemy = right * aside + ahead * up;
        var lead = Lead(FreePart.InPlay, enemy);
        // The feet are held to the lower limit and the head, Lens.Person higher, to the upper one,
        // so the whole figure has to fit between them.
        Assert.InRange(Seen(enemy, lead).Y, -0.68f, 1);
        Assert.InRange(Seen(enemy + Vector3.UnitY * Lens.Person, lead).Y, -1, 0.73f);
        Assert.InRange(Seen(enemy, lead).X, -0.67f * 16 / 9, 0.67f * 16 / 9);
    }

    [Theory]
    [InlineData(0, -20), InlineData(0, 20), InlineData(20, 0), InlineData(-20, 0), InlineData(15, -15)]
    public void Whatever_there_is_to_see_the_hero_stays_near_the_middle(float aside, float up)
    {
        var waist = Seen(Vector3.UnitY, Lead(FreePart.InPlay, right * aside + ahead * up));
        Assert.InRange(waist.X, -0.35f * 16 / 9, 0.35f * 16 / 9);
        Assert.InRange(waist.Y, -0.34f, 0.51f);
    }

    [Fact]
    public void Of_two_who_are_too_far_apart_neither_draws_the_view_away()
    {
        var rest = Lead(FreePart.InPlay);
        Assert.InRange(Vector3.Distance(rest, Lead(FreePart.InPlay, ahead * -20, ahead * 20)), 0, 1.5f);
    }

    [Fact]
    public void Marked_ground_is_seen_to_its_edges()
    {
        // The circle reaches from the hero to 6 behind him; the three points below are its far
        // edge and its two sides.
        view.Add(ahead * -3, radius: 3, height: 0);
        var lead = Lead(FreePart.InPlay);
        foreach (var edge in (Vector3[])[ahead * -6, ahead * -3 + right * 3, ahead * -3 - right * 3])
        {
            Assert.InRange(Seen(edge, lead).Y, -0.74f, 0.73f);
            Assert.InRange(Seen(edge, lead).X, -0.67f * 16 / 9, 0.67f * 16 / 9);
        }
    }

    [Fact]
    public void Nobody_who_strikes_at_him_stands_behind_words_or_a_small_find()
    {
        Assert.InRange(Seen(ahead * -2.8f, Lead(FreePart.InPlay.AboveWords, ahead * -2.8f)).Y, -0.42f, 0);
        view.Begin(Yaw);
        Assert.InRange(Seen(right * 1.8f, Lead(FreePart.InPlay.BesideAFind, right * 1.8f)).X, 0, 0.16f * 16 / 9);
    }

    [Theory]
    [InlineData(4.5f, 1), InlineData(0, -3), InlineData(-2.5f, 2)]
    public void What_is_spoken_of_in_passing_and_the_hero_both_stand_above_the_words(float aside, float up)
    {
        var subject = right * aside + ahead * up;
        var lead = Lead(FreePart.InPlay.AboveWords, subject);
        foreach (var place in (Vector3[])[default, subject])
        {
            Assert.InRange(Seen(place, lead).X, -0.68f * 16 / 9, 0.68f * 16 / 9);
            Assert.InRange(Seen(place, lead).Y, -0.46f, 0.72f);
        }
    }

    [Fact]
    public void Those_who_circle_him_at_arms_length_hardly_move_the_view()
    {
        var rest = Lead(FreePart.InPlay);
        for (int turn = 0; turn < 360; turn += 30)
        {
            view.Begin(Yaw);
            Assert.InRange(Vector3.Distance(rest, Lead(FreePart.InPlay, Vector3.Transform(Vector3.UnitZ, Euler.Of(turn)) * 1.8f)), 0, 0.3f);
        }
    }

    private Vector3 Lead(FreePart free, params ReadOnlySpan<Vector3> people)
    {
        foreach (var one in people) view.Add(one);
        return view.Lead(lens, free);
    }

    /// <summary>From the middle of the picture (0) to its upper edge (1).</summary>
    private Vector2 Seen(Vector3 point, Vector3 lead)
    {
        // The conjugate undoes the camera's turn, so Z becomes the depth along its gaze. Both axes
        // are divided by half the picture's height at that depth, which puts the side edges at 16
        // / 9 in a picture of that shape. With a field of view of 90, a point 5 up at depth 10
        // gives 0.5. Points have to lie in front of the camera, as a negative depth would flip the
        // signs.
        var back = Quaternion.Conjugate(lens.Direction(Yaw));
        var from = Vector3.Transform(point - lead - lens.Offset(Yaw), back);
        return new Vector2(from.X, from.Y) / (from.Z * MathF.Tan(lens.FieldOfView / 2 * Euler.Degree));
    }
}
