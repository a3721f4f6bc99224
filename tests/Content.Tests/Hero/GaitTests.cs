namespace Tavrel.Content.Tests.Hero;

public class GaitTests
{
    /// <param name="from">The moment at which the left sole lies flat, and <paramref name="to"/> that at which its heel comes up.</param>
    [Theory, InlineData("walk", 1.5f, 0.42f, 0.53f), InlineData("run", 2.48f, 0.345f, 0.41f)]
    public void The_foot_that_carries_a_body_stands_still(string name, float metres, float from, float to)
    {
        var clip = name == "walk" ? Gaits.Walk : Gaits.Run;
        Assert.InRange(Vector3.Distance(LeftFoot(from), LeftFoot(to)), 0, 0.04f);

        Vector3 LeftFoot(float moment)
        {
            var skeleton = People.Model(new()).Skeleton;
            var pose = new Pose();
            var bones = new Matrix4x4[Bones.Count];
            clip.Sample(moment * clip.Seconds, pose);
            skeleton.Solve(pose, Matrix4x4.CreateTranslation(0, 0, moment * metres), bones);
            return Vector3.Transform(skeleton.Joints[(int)Bone.FootL], bones[(int)Bone.FootL]);
        }
    }
}
