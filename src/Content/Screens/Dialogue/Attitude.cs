namespace Tavrel.Content.Screens;

/// <summary>How somebody holds himself while he speaks: his arms are where they are when he waits in the world, and his carriage says how he faces the player.</summary>
internal static class Attitude
{
    /// <summary>Turned a little to his words.</summary>
    private static readonly Pose usual = new() { Chest = (0, 0, 4), Neck = (2, 0, -4), Head = (1, 0, -10) };

    /// <summary>A hand with something in it, so that this is seen, and not before his face.</summary>
    private static readonly Pose raised = new() { ElbowR = 26, HandR = -26 }, aside = new() { ArmR = (0, 0, 12), HandR = (0, 14) };

    /// <summary>In metres: the reach of what is left out of the picture, and the height of what would hide his face.</summary>
    private const float LargestTool = 0.4f, TallTool = 0.28f;

    /// <param name="Turn">Degrees by which the body is turned away from his words, while he still looks at the player.</param>
    /// <param name="Back">What his back does with it.</param>
    private readonly record struct Manner(float Turn, Bend Back, Bend Head);

    /// <summary>Those who hold themselves straight differ by how they are turned.</summary>
    private static Manner Of(Role role) => role.Carriage switch
    {
        "proud" => new(16, -3, (-6, 0, 3)),             // looks down his nose
        "easy" => new(-16, (0, 7), (-1, -11)),          // leans to one side
        "slumped" => new(-6, (0, -5), (7, 9)),          // hangs his head
        "shy" => new(44, (3, 0), (7, -5)),              // half turned away
        "bowed" => new(12, default, (4, 4)),            // pokes his head forward
        _ => (int)role.Who % 2 == 0 ? new(30, default, (0, -5)) : new(-14, (0, 3), (0, 5)),
    };

    /// <summary>What he holds, unless most of it would be outside the picture.</summary>
    public static Model? InHand(Role role) => role.Outfit.Tool is { Mesh.Radius: < LargestTool } tool ? tool : null;

    /// <param name="habit">That of his body.</param>
    public static Pose Of(Role role, Pose habit)
    {
        var pose = new Pose();
        pose.Copy(usual);
        var tool = InHand(role);
        pose.TakeArms(Fitting.OnHisFeet(role, tool != null));
        if (tool != null) pose.Add(tool.Mesh.High.Y < TallTool ? raised : aside);
        pose.Add(habit);
        // However he carries himself, his face is to be seen.
        pose[Bone.Head] += -pose[Bone.Hips].Forward - pose[Bone.Chest].Forward - pose[Bone.Neck].Forward - pose[Bone.Head].Forward - 2;
        var manner = Of(role);
        pose[Bone.Hips] += (0, 0, -manner.Turn);
        pose[Bone.Chest] += manner.Back;
        pose[Bone.Head] += manner.Head + new Bend(-manner.Back.Forward);
        Postures.LookAside(pose, -manner.Turn);
        return pose;
    }
}
