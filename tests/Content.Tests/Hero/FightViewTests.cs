namespace Tavrel.Content.Tests.Hero;

public sealed class FightViewTests
{
    private const float Yaw = 315;

    private static readonly Lens fight = new CameraOperator().Fight;
    private static readonly Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Euler.Of(Yaw)), right = Vector3.Transform(Vector3.UnitX, Euler.Of(Yaw));

    [Theory]
    [InlineData(0, -1.9f), InlineData(0, -3), InlineData(0, -4), InlineData(0, 4), InlineData(5, 0), InlineData(-5, 0), InlineData(3, -3.5f)]
    public void Whoever_comes_and_the_hero_are_both_in_the_free_part_of_the_picture(float aside, float up)
    {
        var enemy = right * aside + ahead * up;
        var view = new FightView(fight, Yaw);
        view.Add(enemy);
        foreach (var person in (Vector3[])[default, enemy])
        {
            Assert.InRange(Seen(person, view.Lead).Y, -0.68f, 1);
            Assert.InRange(Seen(person + Vector3.UnitY * Lens.Person, view.Lead).Y, -1, 0.8f);
            Assert.InRange(Seen(person, view.Lead).X, -0.75f * 16 / 9, 0.75f * 16 / 9);
        }
    }

    [Fact]
    public void Nobody_who_strikes_at_him_stands_behind_words_or_a_small_find()
    {
        var talk = new FightView(fight, Yaw, free: FreePart.InPlay.AboveWords);
        talk.Add(ahead * -2.8f);
        Assert.InRange(Seen(ahead * -2.8f, talk.Lead).Y, -0.42f, 0);
        var find = new FightView(fight, Yaw, free: FreePart.InPlay.BesideAFind);
        find.Add(right * 1.8f);
        Assert.InRange(Seen(right * 1.8f, find.Lead).X, 0, 0.16f * 16 / 9);
    }

    [Theory]
    [InlineData(4.5f, 1), InlineData(0, -3), InlineData(-2.5f, 2)]
    public void What_is_spoken_of_in_passing_and_the_hero_both_stand_above_the_words(float aside, float up)
    {
        var subject = right * aside + ahead * up;
        var view = new FightView(fight, Yaw, free: FreePart.InPlay.AboveWords, isForOne: true);
        view.Add(subject);
        foreach (var place in (Vector3[])[default, subject])
        {
            Assert.InRange(Seen(place, view.Lead).X, -0.68f * 16 / 9, 0.68f * 16 / 9);
            Assert.InRange(Seen(place, view.Lead).Y, -0.44f, 0.72f);
        }
    }

    [Fact]
    public void Those_who_circle_him_at_arms_length_hardly_move_the_view()
    {
        for (int turn = 0; turn < 360; turn += 30)
        {
            var view = new FightView(fight, Yaw);
            view.Add(Vector3.Transform(Vector3.UnitZ, Euler.Of(turn)) * 1.8f);
            Assert.InRange(view.Lead.Length(), 0, 0.5f);
        }
    }

    [Fact]
    public void For_somebody_at_hand_or_about_to_strike_the_view_goes_further_from_the_hero_than_for_others()
    {
        Assert.InRange(LeadFor(FightView.AtHand), 2.2f, 2.8f);
        Assert.InRange(LeadFor(FightView.Beyond), 1.5f, 2);
        Assert.InRange(LeadFor(FightView.Beyond, isStriker: true), 2.8f, 3.6f);

        static float LeadFor(float away, bool isStriker = false)
        {
            var view = new FightView(fight, Yaw);
            view.Add(ahead * -away, isStriker);
            return view.Lead.Length();
        }
    }

    [Fact]
    public void One_behind_him_counts_as_well_when_others_come_from_the_front()
    {
        var view = new FightView(fight, Yaw);
        for (int i = 0; i < 5; i++) view.Add(ahead * (1.6f + i * 0.1f));
        view.Add(ahead * -4);
        Assert.InRange(Vector3.Dot(view.Lead, ahead), -2, -0.8f);
    }

    /// <summary>From the middle of the picture (0) to its upper edge (1).</summary>
    private static Vector2 Seen(Vector3 point, Vector3 lead)
    {
        var back = Quaternion.Conjugate(fight.Direction(Yaw));
        var from = Vector3.Transform(point - lead - fight.Offset(Yaw), back);
        return new Vector2(from.X, from.Y) / (from.Z * MathF.Tan(fight.FieldOfView / 2 * Euler.Degree));
    }
}
