/*
 * Checks where the camera looks in relation to the hero. Two tests only calculate: they take a
 * lead from HerosPlace, the shift of the view away from him, and project points through Seen with
 * a fixed lens and yaw, the hero standing at the origin. The other two load a place, let the
 * camera settle and read positions with ToView.
 */
namespace Tavrel.Content.Tests.Hero;

public sealed class HerosPlaceTests
{
    private const float Yaw = 315;

    private static readonly Lens lens = new(45, 21.2f, 30, Height: 0);
    /// <summary>
    /// The directions on the ground that point up and to the right in the picture at this yaw.
    /// </summary>
    private static readonly Vector3 ahead = Vector3.Transform(Vector3.UnitZ, Euler.Of(Yaw)), right = Vector3.Transform(Vector3.UnitX, Euler.Of(Yaw));

    [Fact]
    public void Whoever_comes_from_the_south_is_seen_nearly_as_early_as_one_from_the_north()
    {
        // Walks away from the hero in steps of 0.1 both ways until the point leaves the part of
        // the picture that panels leave free. To the south he must see at least 60 percent as far
        // as to the north.
        var lead = HerosPlace.Lead(lens, Yaw);
        float south = 0, north = 0;
        while (Seen(ahead * -south, lead).Y > -FreePart.InPlay.Down) south += 0.1f;
        while (Seen(ahead * north, lead).Y < FreePart.InPlay.Up) north += 0.1f;
        Assert.InRange(south, north * 0.6f, north);
    }

    [Theory]
    [InlineData(0, -20), InlineData(0, 20), InlineData(20, 0), InlineData(-20, 0), InlineData(15, -15)]
    public void Whatever_there_is_to_see_the_hero_stays_near_the_middle(float aside, float up)
    {
        var waist = Seen(Vector3.UnitY, HerosPlace.LeadClearOfPanels(lens, Yaw, right * aside + ahead * up, default, Lens.Person, FreePart.InPlay));
        // Seen measures both axes in half heights of the picture, so 16 / 9 turns a share of the
        // half width into that unit: 0.22 of it is 0.39.
        Assert.InRange(waist.X, -0.22f * 16 / 9, 0.22f * 16 / 9);
        Assert.InRange(waist.Y, -0.18f, 0.44f);
    }

    [Fact]
    public void Somebody_whom_the_use_key_names_stands_beside_the_tasks()
    {
        const float RightOfTheTasks = 0.21f;
        using var game = new Playthrough("Second_Isle_Smugglers_bay");
        var nan = World.FindAll<ISpeaker>().Find(static one => one.IsKnownAs(TypeCharacter.Nan))!;
        // She must start out behind the tasks, or the wait at the end would prove nothing.
        Assert.InRange(Camera.Main!.ToView(nan.Position).X, 0, RightOfTheTasks);
        LocationSettings.Instance!.Interactables.RemoveAll(static thing => thing is not NPC_InteractionObject); // a board stands nearer
        game.Until(() => Camera.Main!.ToView(nan.Position).X > RightOfTheTasks, 8);
    }

    [Fact]
    public void Whoever_creeps_along_a_wall_sees_who_is_on_his_side_of_it()
    {
        using var game = new Playthrough("Event_FallPoint");
        var passenger = World.FindAll<EnemyStandUpController>().MinBy(static one => one.Position.X)!.Position;
        var aisle = passenger + new Vector3(-1, 0, 4.8f);
        game.PutHero(aisle);
        // The crawler waits on the far side of the wall. The view mustn't turn to it so far that
        // the passenger on the hero's own side leaves the middle half of the picture.
        Bestiary.Place(Bestiary.Key(Breed.Crawler, Tier.T1), aisle.X + 3, aisle.Z + 3.4f, 0, "Behind the wall");
        PlayerMainCharacterController.Instance!.movementController.Sneak();
        game.Wait(3);
        Assert.InRange(Camera.Main!.ToView(passenger).X, 0.25f, 0.75f);
        Assert.InRange(Camera.Main!.ToView(game.HeroObject.Position).X, 0.45f, 0.6f);
    }

    /// <summary>From the middle of the picture (0) to its upper edge (1).</summary>
    private static Vector2 Seen(Vector3 point, Vector3 lead)
    {
        // For a unit quaternion the conjugate is the inverse, so it turns world directions into
        // those of the camera. Dividing by depth times the tangent of half the field of view puts
        // the upper edge at 1: with a tangent of 0.5, a point 10 deep and 5 up gives 1. The point
        // has to lie before the camera.
        var back = Quaternion.Conjugate(lens.Direction(Yaw));
        var from = Vector3.Transform(point - lead - lens.Offset(Yaw), back);
        return new Vector2(from.X, from.Y) / (from.Z * MathF.Tan(lens.FieldOfView / 2 * Euler.Degree));
    }
}
