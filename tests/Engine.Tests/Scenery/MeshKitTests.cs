/*
 * Checks that leaving out hidden faces removes whole triangles. Corners lie in a flat list, three
 * to a triangle, which Faces groups for comparison.
 */
namespace Tavrel.Engine.Tests.Scenery;

public class MeshKitTests
{
    /// <summary>Hidden faces are dropped, except on legs, and a hem hangs on hips and legs at once.</summary>
    [Fact]
    public void A_face_that_hangs_on_several_bones_is_kept_whole()
    {
        var kit = new MeshKit().On(Bone.Hips).Box(default, new(0.2f));
        // The lower half of the box moves to the leg, so its side faces have corners on two bones.
        for (int i = 0; i < kit.Corners.Count; i++)
            if (kit.Corners[i].Place.Y < 0) kit.Corners[i] = kit.Corners[i] with { Bone = Bone.LegR };
        kit.On(Bone.Chest).Box(default, Vector3.One);
        // Faces is lazy, so the set has to be filled before Occlude runs.
        HashSet<(Vector3, Vector3, Vector3)> before = [.. Faces(kit)];

        var after = Faces(kit.Occlude(ground: false)).ToList();

        Assert.InRange(after.Count, 1, before.Count - 1);
        // If single corners were dropped, the following groups of three would shift and form
        // triangles that were not there before.
        Assert.All(after, face => Assert.Contains(face, before));
    }

    private static IEnumerable<(Vector3, Vector3, Vector3)> Faces(MeshKit kit) =>
        kit.Corners.Select(corner => corner.Place).Chunk(3).Select(face => (face[0], face[1], face[2]));
}
