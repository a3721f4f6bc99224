namespace Tavrel.Desktop.Scenery;

/// <summary>Each is drawn with a program of its own: leaves let light through.</summary>
internal enum PropPass { Foliage, Solid }

/// <summary>A prop as it is drawn: how it stands there, what it hides, and how much of it is left to see.</summary>
internal sealed class PropInstance(Prop owner, int number)
{
    private const float SecondsToReturn = 1, SecondsToDissolve = 0.25f, SecondsToThin = 0.6f;

    /// <summary>Plants up to this height part where the hero wades through them, down to so much of their height, instead of turning to glass.</summary>
    private const float HeightOfBrush = 1.15f, Trodden = 0.35f;

    /// <summary>Bushes up to this height bow down to the second when they make way. The hero may stand in them up to his chest, but behind no tree.</summary>
    internal const float HeightOfBushes = 2.2f;
    private const float Bowed = 0.32f;

    /// <summary>Bushes are pressed down to this height beneath the dead, in so many seconds, and rise again once those are gone.</summary>
    private const float Pressed = 0.1f, SecondsToPress = 0.4f;

    /// <summary>So little is left of what fades, that a shadow of it would have nobody to throw it.</summary>
    private const float AllButGone = 0.15f;

    /// <summary>Half its length, in metres.</summary>
    private const float LargestCloth = 3;

    /// <summary>What hangs overhead is thinner than this and no part of a house.</summary>
    private const float ThickestCloth = 0.8f;

    /// <summary>Metres above another thing's foot from which something stands on that thing, and not beside it.</summary>
    private const float OnTop = 0.9f;

    /// <summary>Something lies on whatever is so close below its foot.</summary>
    private const float Resting = 0.3f;

    /// <summary>Of what stands in a house.</summary>
    private const float HeightOfFurniture = 2.1f;

    public readonly Prop Owner = owner;
    public readonly int Number = number;
    private Prop? bearer;
    private BoneAttachment? mount;
    private float pressed;
    public Matrix4x4 Matrix;
    public Vector3 Middle;
    public float Radius, Depth;

    /// <summary>The depth of the whole thing of which it is a part.</summary>
    public float Layer;

    /// <summary>The first of the parts that make way together, until all have come back.</summary>
    public PropInstance? Whole;

    /// <summary>Where its leaves are: as high as they are wide, at its top.</summary>
    public (Vector3 Middle, float Radius) Crown
    {
        get
        {
            var mesh = Model!.Mesh;
            float radius = MathF.Max(mesh.High.X - mesh.Low.X, mesh.High.Z - mesh.Low.Z) / 2;
            var middle = mesh.Middle with { Y = mesh.High.Y - MathF.Min(radius, (mesh.High.Y - mesh.Low.Y) / 2) };
            return (Vector3.Transform(middle, Matrix), radius * Radius / mesh.Radius);
        }
    }

    /// <summary>Whether it is a plant, or belongs to one. A stump does until its crown is back, or it would be seen through the trunk.</summary>
    public bool IsOfAPlant => Mesh.HasCrown || (Leader ?? Whole) is { Mesh.HasCrown: true };

    public double MovedAt = double.NegativeInfinity;
    public int Moves = -1;
    public Model? Model;

    /// <summary>How it stands there now: trodden down if the hero wades through it.</summary>
    public Matrix4x4 Shape;

    /// <summary>How high it reaches above its place, in metres.</summary>
    public float Height => Model!.Mesh.High.Y * Matrix.M22;

    /// <summary>Whether it is higher than a bush.</summary>
    public bool IsTree => Mesh.HasCrown && Model!.Mesh.High.Y > HeightOfBushes;

    /// <summary>Whether it makes way by bowing to the ground, where it stays a bush with its shadow. In a film and in a talk it goes as a whole.</summary>
    public bool Bows => Mesh.HasCrown && !IsTree && !IsHung && Left > 0;

    /// <summary>Washing on its line moves in the wind like a bush, but would seem to have fallen down.</summary>
    public bool IsHung
    {
        get
        {
            const float Flat = 0.3f;
            var size = Model!.Mesh.High - Model.Mesh.Low;
            return MathF.Min(size.X, size.Z) < Flat * MathF.Max(size.X, size.Z);
        }
    }

    /// <summary>How it is drawn: bowed as far as it has made way. Lines of sight still meet it as it stands, or it would rise again at once.</summary>
    /// <param name="isShadow">Which is that of the whole bush or of the bowed one, since each change draws all shadows anew.</param>
    public Matrix4x4 Seen(bool isShadow = false)
    {
        if (BearingPlant is { } plant)
        {
            bool hasBowed = plant.Bows && plant.Clearing > 0;
            return hasBowed && Matrix4x4.Invert(plant.Shape, out var toPlant) ? Shape * toPlant * plant.Seen(isShadow) : Shape;
        }
        if (!Bows || Clearing == 0) return Shape;
        float bowed = Smooth(MathF.Min(Clearing, 1)), height = MathF.Min(Bowed / Model!.Mesh.High.Y, 1);
        if (isShadow) bowed = IsLow ? 1 : 0;
        return Matrix4x4.CreateScale(1, float.Lerp(1, height, bowed), 1) * Shape;
    }

    /// <summary>Whether a bush has bowed more than half its way.</summary>
    public bool IsLow => Clearing > 0.5f && Bows;

    /// <summary>The plant on which this fruit grows. Stalks over a few leaves on the ground are a plant of their own.</summary>
    private PropInstance? BearingPlant =>
        bearer.OrNone() is { Drawn: PropInstance { Mesh.HasCrown: true } plant } && plant.Model!.Mesh.High.Y > Bowed ? plant : null;

    /// <summary>Whether it is what the hero could use, or uses.</summary>
    public bool IsAtWork;

    /// <summary>Whether the hero has it in his hands or on his body.</summary>
    public bool IsHeld;

    /// <summary>What it hides: see <see cref="SightLines.Covers"/>.</summary>
    public int Covers;

    /// <summary>Whether its leaves hide half the hero or an enemy, what he could use, or where a blow will land, or its roof a fight.</summary>
    public bool HidesAPlace;

    /// <summary>Whether its crown hangs before the middle of the picture, and over ground on which one can walk.</summary>
    public bool HidesTheMiddle;

    /// <summary>Whether it stands before somebody who is just being introduced.</summary>
    public bool IsBeforeTheSubject;

    /// <summary>Another part of the same thing that hides somebody.</summary>
    public PropInstance? Leader;

    /// <summary>Whether it makes way with another part.</summary>
    public bool Follows => Leader != null;

    /// <summary>Whether it is flat, level and wide. It hides nobody who stands beside it, and without it a room has a hole.</summary>
    public bool IsFloor
    {
        get
        {
            const float Wide = 1.5f, Thick = 1.2f, HighestTop = 1.3f;
            Vector3 low = Model!.Mesh.Low, high = Model.Mesh.High;
            return high.X - low.X > Wide && high.Z - low.Z > Wide && high.Y - low.Y < Thick && Matrix.M42 + high.Y < HighestTop;
        }
    }

    /// <summary>Whether somebody sits on it, or the hero stands on it or fells it. He would hang in the air without it, or strike at nothing.</summary>
    public bool IsTaken;

    /// <summary>How much of it is left to see once it has made way.</summary>
    public float Left;

    /// <summary>Whether it only opens before whoever it hides, and stays as it is all round him. What is small, or a post, makes way as a whole.</summary>
    public bool Opens;

    /// <summary>Whether it hides anybody now, and not only where the hero is going, or where he was.</summary>
    public bool HidesSomebody;

    /// <summary>Whether it has hidden somebody since it began to make way. Until it has closed again, its far side is open as well.</summary>
    public bool HasHidden;

    /// <summary>Whether it is a wall or a roof that the player has built, or another has, or of a house whose roof lifts, however small.</summary>
    public bool IsOfABuilding { get; private set; }

    /// <summary>How wide that opening is, from 0 to 1.</summary>
    public float Opened => Opens ? Smooth(MathF.Min(Clearing, 1)) : 0;

    /// <summary>How far it has made way: from 0 to 1, and beyond that the seconds for which it waits before it comes back.</summary>
    public float Clearing { get; private set; }

    /// <summary>
    /// Such as an awning that has made way, and whatever is all but gone. Rooms stay dark without their roof, and plants keep theirs.
    /// </summary>
    public bool HasLostShadow => Clearing > 0.5f && (Left < AllButGone && Pass == PropPass.Solid && !Owner.Dissolves || IsCloth && Radius < LargestCloth);

    /// <summary>How much is left of it because it stands near the lens and fills much of the picture. All of it thins, wherever people stand.</summary>
    public float LeftNearLens { get; private set; } = 1;

    /// <summary>Where the hero was when it last hid somebody.</summary>
    public Vector3 ClearedFor = new(float.PositiveInfinity);

    /// <summary>Where the camera of the present film stood when it last hid somebody.</summary>
    public Vector3? GoneFrom;

    /// <summary>How far something that dissolves is gone since it was switched off.</summary>
    public float Absence { get; private set; }

    /// <summary>Whether somebody holds or wears it who isn't shown himself.</summary>
    public bool IsCarriedUnseen => mount.OrNone() is { IsCarriedInSight: false };

    public bool IsSwitchedOff => Owner != null && !Owner.IsActive;

    private bool IsCloth => Model!.Mesh.High.Y - Model.Mesh.Low.Y < ThickestCloth && !Model.Tall;

    public GpuMesh Mesh => Bent ?? (GpuMesh)Model!.Drawn!;

    /// <summary>Its own, where a fan draws it in.</summary>
    public GpuMesh? Bent;

    public PropPass Pass => Mesh.Sways ? PropPass.Foliage : PropPass.Solid;

    /// <summary>From 0 (whole) to 1 (gone).</summary>
    public float Fade => 1 - (1 - Owner.Fade) * (1 - Absence) * MathF.Min(LeftNearLens, 1 - Thinned);

    /// <summary>
    /// All that has made way by fading is one even veil, however many things stand behind each other: of each only as much is drawn on its own as is more than
    /// that.
    /// </summary>
    public bool JoinsVeil => Opened == 0 && Absence == 0 && Owner.Fade == 0 && Fade < 1.01f - Occluders.Veil;

    /// <summary>From 0 (whole) to 1 (gone), of its share in that veil.</summary>
    public float VeilFade => MathF.Max(Fade, 1 - Occluders.Veil);

    /// <summary>The same of what is drawn of it alone. Both over each other let as much through as <see cref="Fade"/> says.</summary>
    public float OwnFade => JoinsVeil ? Fade / VeilFade : Fade;

    /// <summary>How much of it has made way by fading.</summary>
    private float Thinned => Bows || BearingPlant is { Bows: true } ? 0 : (1 - Left) * Smooth(MathF.Min(Clearing, 1));

    public void Follow(Model model)
    {
        if (Moves >= 0) MovedAt = GameTime.RealNow;
        Moves = Owner.Object.Moves;
        bearer = Owner.Object.Parent?.Get<Prop>();
        mount = Owner.Object.GetInParent<BoneAttachment>();
        IsOfABuilding = Owner.Dissolves || model.Mesh.High.Y > HeightOfFurniture && Owner.Object.GetInParent<BuildingController>() != null;
        Model = model;
        Shape = Matrix = Owner.Object.Matrix;
        var scale = Owner.Object.Scale;
        Middle = Vector3.Transform(model.Mesh.Middle, Matrix);
        Radius = model.Mesh.Radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
    }

    private static float Smooth(float part) => part * part * (3 - 2 * part);

    /// <param name="step">How much further it makes way.</param>
    /// <param name="patience">Seconds for which it will wait before it comes back.</param>
    public void MakeWay(float step, float patience) => Clearing = Clearing + step < 1 ? Clearing + step : MathF.Max(Clearing, 1 + patience);

    /// <param name="patience">The most seconds for which it still waits: a fight that has ended holds nothing back.</param>
    public void ComeBack(float seconds, float patience) =>
        Clearing = MathF.Max(MathF.Min(Clearing, 1 + patience) - seconds / (Clearing > 1 ? 1 : SecondsToReturn), 0);

    /// <param name="left">How much of it is to be left.</param>
    public void Thin(float left, float seconds) =>
        LeftNearLens = Math.Clamp(left, LeftNearLens - seconds / SecondsToThin, LeftNearLens + seconds / SecondsToThin);

    public void Dissolve(float seconds) => Absence = Math.Clamp(Absence + (IsSwitchedOff ? seconds : -seconds) / SecondsToDissolve, 0, 1);

    /// <summary>Whether a bush has been pressed down more than half its way.</summary>
    public bool IsPressed => pressed > 0.5f;

    /// <summary>Presses a bush down beneath whoever has fallen on it.</summary>
    /// <param name="lying">Where heads, hips and legs of the dead are.</param>
    public void Press(List<Vector3> lying, float seconds)
    {
        if (pressed == 0 && lying.Count == 0 || !Bows || Pass != PropPass.Foliage || BearingPlant != null) return;
        pressed = Math.Clamp(pressed + (IsUnder(lying) ? seconds : -seconds) / SecondsToPress, 0, 1);
        if (pressed > 0) Shape = Matrix4x4.CreateScale(1, float.Lerp(1, MathF.Min(1, Pressed / Model!.Mesh.High.Y), Smooth(pressed)), 1) * Shape;
    }

    private bool IsUnder(List<Vector3> lying)
    {
        const float ItsLeaves = 0.8f, OnTheGround = 0.7f;
        foreach (var limb in lying)
            if (MathF.Abs(limb.Y - Matrix.M42) < OnTheGround && Vector2.Distance(new(limb.X, limb.Z), new(Middle.X, Middle.Z)) < Radius * ItsLeaves) return true;
        return false;
    }

    /// <summary>Low plants give way to the hero's legs, and their fruit goes with them.</summary>
    public void Part(Vector3 hero)
    {
        Shape = Matrix;
        if (BearingPlant is { } plant)
        {
            if (plant.Shape != plant.Matrix && Matrix4x4.Invert(plant.Matrix, out var toPlant)) Shape = Matrix * toPlant * plant.Shape;
            return;
        }
        float reach = Radius * 0.9f, away = Vector2.Distance(new(hero.X, hero.Z), new(Middle.X, Middle.Z));
        if (away > reach || Pass != PropPass.Foliage || Middle.Y - hero.Y > HeightOfBrush / 2 || Model!.Mesh.High.Y > HeightOfBrush) return;
        float depth = MathF.Min(1, (1 - away / reach) * 2);
        Shape = Matrix4x4.CreateScale(1 + 0.15f * depth, float.Lerp(1, Trodden, depth), 1 + 0.15f * depth) * Matrix;
    }

    /// <summary>A stump belongs to its crown, a house's front to its roof, and an open lid to its crate.</summary>
    public bool IsPartOf(PropInstance thing)
    {
        SceneObject one = thing.Owner.Object, other = Owner.Object;
        if (one.IsWithin(other) || other.IsWithin(one)) return true;
        bool isSameThing = one.Parent is { } whole && whole == other.Parent && Vector3.Distance(whole.Position, thing.Middle) < thing.Radius
            && whole.Get<Terrain>() == null && Vector3.Distance(thing.Middle, Middle) < thing.Radius + Radius / 2;
        return isSameThing || thing.Carries(other.Position) || LiesOn(thing);
    }

    /// <summary>Stones that hold down a canvas would hang in the air without it.</summary>
    public bool LiesOn(PropInstance thing) => thing != this && thing.IsCovered(Owner.Object.Position);

    /// <summary>Whether something with its foot there stands on this. A bush on a rock would hang in the air.</summary>
    private bool Carries(Vector3 foot)
    {
        var away = foot - Middle;
        return foot.Y > Owner.Object.Position.Y + OnTop && away.Y < Radius && away.X * away.X + away.Z * away.Z < Radius * Radius * 0.6f;
    }

    /// <summary>Whether something with its foot there lies on this.</summary>
    private bool IsCovered(Vector3 foot)
    {
        if (Vector3.Distance(foot, Middle) > Radius + Resting || foot.Y < Owner.Object.Position.Y + Resting || !Matrix4x4.Invert(Matrix, out var toModel)) return false;
        return Model!.Mesh.IsHit(Vector3.Transform(foot + new Vector3(0, Resting / 2, 0), toModel),
            Vector3.TransformNormal(-Vector3.UnitY, toModel), Resting * 1.5f);
    }
}
