namespace Tavrel.Content.Quests;

/// <summary>Strikers vote on everything.</summary>
internal static class ShowOfHands
{
    private const float Quickness = 2.5f;

    /// <summary>Somebody holds a hand up from one second of the scene to another.</summary>
    public static void Votes(this CutSceneBuilder scene, SceneObject voter, float from, float until)
    {
        float raised = 0;
        var body = voter.Need<Creature>();
        body.Manner += Raise;
        scene.Scene.Moves += time => raised = Math.Clamp(MathF.Min(time - from, until - time) * Quickness, 0, 1);
        scene.Scene.Released += () => body.Manner -= Raise;

        void Raise(Pose pose)
        {
            if (raised <= 0) return;
            float bowed = pose[Bone.Hips].Forward + pose[Bone.Chest].Forward; // an arm that went with a bent back would cover his face
            pose[Bone.ArmL] = pose[Bone.ArmL] * (1 - raised) + new Bend(172 + bowed, 14) * raised;
            pose[Bone.ElbowL] = pose[Bone.ElbowL] * (1 - raised) + new Bend(8) * raised;
        }
    }
}
