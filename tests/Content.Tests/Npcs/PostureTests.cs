/*
 * Solves skeletons without a running game and measures whether hands, hips and knees end up where
 * a body allows. For each role a pose is layered from the bearing at time 0, the habit of the
 * outfit and the fitting for that role; Solve turns it into bone matrices, and joints sent through
 * these are compared with the shape of the figure. A failure names the role and the measured
 * point.
 */
namespace Tavrel.Content.Tests.Npcs;

public sealed class PostureTests
{
    /// <summary>Metres from a wrist to the tips of the fingers.</summary>
    private const float Fingers = 0.17f;

    /// <summary>A chest in the way, or shoulders too broad, would leave the hands before the chin or at the sides.</summary>
    [Fact]
    public void Folded_arms_meet_before_the_chest_of_every_build()
    {
        var crossed = Role.All.Where(role => role.Bearing == Bearing.Crossed).ToList();
        // Without this the loop would pass unseen if no role crossed its arms any more.
        Assert.NotEmpty(crossed);
        var bones = new Matrix4x4[Bones.Count];
        foreach (var role in crossed)
        {
            var pose = new Pose();
            Bearings.Of(Bearing.Crossed).Sample(0, pose);
            pose.Add(role.Outfit.Habit);
            pose.Add(Fitting.Of(role, Bearing.Crossed)!);
            role.Model.Skeleton.Solve(pose, Matrix4x4.Identity, bones);
            // Wrists are taken back into the space of the chest at rest, so a stoop or a turn of
            // the trunk doesn't shift the limits below.
            Matrix4x4.Invert(bones[(int)Bone.Chest], out var toChest);
            Vector3 right = Wrist(Bone.HandR), left = Wrist(Bone.HandL);
            string who = role.Who.ToString();
            // The difference is signed: hands that have passed each other give a negative value
            // and count as meeting too.
            Assert.True(right.X - left.X < 0.14f, $"{who}: {right} and {left} don't meet");
            Assert.True(MathF.Max(right.Y, left.Y) < 1.28f, $"{who}: {right} and {left} are too high");
            Assert.True(MathF.Min(right.Z, left.Z) > Attire.Depth(role.Outfit, 1.15f), $"{who}: {right} and {left} are inside him");
            Assert.True(left.Z < right.Z, $"{who}: the left hand isn't tucked under the right arm, {right} and {left}");
            // At rest the hand hangs down, so its tips lie 0.17 m below the wrist joint. That
            // point follows the hand's bone first and then goes into the chest's space; the other
            // order would give a wrong place.
            var tips = Vector3.Transform(role.Model.Skeleton.Joints[(int)Bone.HandR] - new Vector3(0, Fingers, 0), bones[(int)Bone.HandR] * toChest);
            Assert.True(tips.Z > People.Front(role.Outfit.Figure, tips.X, tips.Y), $"{who}: the fingers of his right hand are inside him at {tips}");

            Vector3 Wrist(Bone hand) => Vector3.Transform(role.Model.Skeleton.Joints[(int)hand], bones[(int)hand] * toChest);
        }
    }

    /// <summary>A bowed back that bends once more over a wound would bring down the arms, and the body with them.</summary>
    [Fact]
    public void Whoever_sits_hurt_on_the_ground_sits_on_it_and_not_in_it()
    {
        var bones = new Matrix4x4[Bones.Count];
        foreach (var role in Role.All)
        {
            var pose = new Pose();
            Bearings.Of(Bearing.Hurt).Sample(0, pose);
            pose.Add(role.Outfit.Habit);
            pose.Add(Fitting.Of(role, Bearing.Hurt)!);
            role.Model.Skeleton.Solve(pose, Matrix4x4.Identity, bones);
            foreach (var bone in (Bone[])[Bone.Hips, Bone.LegL, Bone.LegR])
            {
                float height = Vector3.Transform(role.Model.Skeleton.Joints[(int)bone], bones[(int)bone]).Y;
                // The joints lie inside the limbs, so each needs 5 cm of height for the flesh
                // around it to rest on the ground.
                Assert.True(height > 0.05f, $"{role.Who}: {bone} at {height}");
            }
        }
    }

    /// <summary>Of every build, with one hand full and with both free. Pockets are there to be reached into.</summary>
    [Fact]
    public void Hands_at_rest_lie_on_the_body_and_not_in_it()
    {
        var bones = new Matrix4x4[Bones.Count];
        foreach (var role in Role.All.Where(role => role.Hands is not (FreeHands.Loose or FreeHands.Pocket or FreeHands.Pockets)))
            foreach (var bearing in (Bearing[])[Bearing.Standing, Bearing.Holding, Bearing.Seated])
            {
                var pose = new Pose();
                Bearings.Of(bearing).Sample(0, pose);
                pose.Add(role.Outfit.Habit);
                pose.Add(Fitting.Of(role, bearing, isRightFull: bearing == Bearing.Holding)!);
                role.Model.Skeleton.Solve(pose, Matrix4x4.Identity, bones);
                Matrix4x4.Invert(bones[(int)Bone.Chest], out var toChest);
                var wrist = Vector3.Transform(role.Model.Skeleton.Joints[(int)Bone.HandL], bones[(int)Bone.HandL] * toChest);
                var trunk = People.TrunkAt(role.Outfit.Figure, wrist.Y);
                // Measures the wrist against the ellipse of the trunk at its height. Width and
                // depth are full diameters, hence the 2; a length of 1 is the surface. With a
                // trunk 0.4 wide, a wrist 0.25 to the side gives 1.25 and is outside, one at 0.15
                // gives 0.75 and is inside.
                var apart = new Vector2(wrist.X / trunk.Width, (wrist.Z - trunk.Z) / trunk.Depth) * 2;
                Assert.True(apart.Length() > 1, $"{role.Who}, {role.Hands}, {bearing}: the wrist is inside him at {wrist}");
            }
    }
}
