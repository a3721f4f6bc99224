namespace Tavrel.Content.Npcs;

/// <summary>Three turns of rope round the chest and arms of somebody who is tied. They are gone as soon as he isn't.</summary>
internal sealed class Bonds : Component
{
    private const int Turns = 3, Corners = 16;

    /// <summary>Of the turns round a body of middle size: half their width and depth, and how far they stand out from an oval at its corners.</summary>
    private const float Width = 0.345f, Depth = 0.2f, Square = 0.75f;

    private static readonly Model rope = new(() =>
    {
        var kit = new MeshKit().Paint(Paints.Rgb(0xD9C08A), 0.06f);
        for (int turn = 0; turn < Turns; turn++)
            for (int corner = 0; corner < Corners; corner++)
                kit.Tube(At(turn, corner), At(turn, corner + 1), 0.021f, 0.021f, 5);
        return kit;

        static Vector3 At(int turn, int corner)
        {
            var (z, x) = MathF.SinCos(corner * MathF.Tau / Corners);
            return new(Width * Bulge(x), 1.13f + turn * 0.055f + 0.012f * x, Depth * Bulge(z));
        }

        static float Bulge(float along) => MathF.CopySign(MathF.Pow(MathF.Abs(along), Square), along);
    }, loose: true);

    private Demeanour manner = null!;
    private SceneObject turns = null!;

    protected override void Started()
    {
        manner = Object.Need<Demeanour>();
        var figure = manner.Role.Outfit.Figure;
        turns = new("Rope", Object) { LocalScale = new(1 + People.ArmShift(figure) / Width, 1, 1) };
        turns.Add<Prop>(prop => prop.Model = rope);
        turns.Add<BoneAttachment>(chest => chest.Bone = Bone.Chest);
    }

    protected override void Frame()
    {
        if (manner.Bearing == Bearing.Tied) return;
        turns.Destroy();
        Destroy();
    }
}
