namespace Tavrel.Desktop.Scenery;

/// <summary>Which things hide a body, or ground that has to be seen.</summary>
public sealed partial class SightLines
{
    /// <summary>A line begins clear of the body itself, so that branches which it brushes don't count; at his head they do.</summary>
    private const float Clearance = 0.25f, ClearanceOfHead = 0.15f;

    /// <summary>What is no wider than this, such as a bar or a pole, hides nobody.</summary>
    private const float Narrow = 0.09f;

    /// <summary>Half the width of the hero. A tree that covers either side of him hides him.</summary>
    private const float HalfOfHim = 0.28f;

    /// <summary>Whoever stands within something lower than this looks out of it.</summary>
    private const float HeightOfACage = 3.2f;

    /// <summary>What is higher is no seat, and no table.</summary>
    private const float HeightOfASeat = 1.6f;

    /// <summary>Whoever lies or kneels has his head below this, and a roof over him that is so much higher than he is.</summary>
    private const float HeadOfALyingOne = 1.15f, OverALyingOne = 1.1f;

    /// <returns>A bit for each point of each body that the thing hides. Whoever stands before it and leans into it isn't hidden.</returns>
    /// <param name="isTree">A hero who is hidden up to his hips is lost in a tree, while a crate or a bush only stands before him. In a talk, so is anybody behind a lorry.</param>
    /// <param name="isHouse">In a talk it opens also for their knees: two busts behind a wall are no picture.</param>
    public int Covers(SceneObject thing, Model model, in Matrix4x4 matrix, Vector3 middle, float radius, bool isTree = false, bool isHouse = false)
    {
        int found = IsBeforeTalkers(thing, model, matrix) ? BeforeTalkers : 0;
        if (IsLampPost(model.Mesh)) return found;
        for (int i = 0; i < Bodies; i++)
        {
            if (bodies[i] is not { } body) continue;
            Vector3 chest = points[i * Points + 1], way = Vector3.Normalize(eye - chest), to = middle - chest;
            if ((to - way * MathF.Max(Vector3.Dot(to, way), 0)).Length() > radius + 0.6f + (i == Ahead ? reachAhead : 0) || thing.IsWithin(body.Object)
                || !Matrix4x4.Invert(matrix, out var toModel) || i >= Others && !isFoe[i] && IsWithin(Vector3.Transform(body.Position, toModel), model.Mesh)) continue;
            bool isHalfEnough = isTree && i == 0;
            var side = Vector3.TransformNormal(Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)) * (isHalfEnough ? HalfOfHim : Narrow), toModel);
            way = Vector3.TransformNormal(way, toModel);
            float length = Vector3.Distance(eye, chest);
            bool IsHidden(Vector3 from) => isHalfEnough ? IsHitOnEitherSide(model.Mesh, from, way, side, length) : IsHit(model.Mesh, from, way, side, length);
            for (int point = i * Points; point < (i + 1) * Points; point++)
            {
                var at = Vector3.Transform(points[point], toModel);
                var clear = way * (point % Points is 0 or Points - 1 ? ClearanceOfHead : Clearance);
                if (!IsHidden(at + clear)) continue;
                var upright = Vector3.Transform(body.Position with { Y = points[point].Y }, toModel);
                if (!model.Mesh.IsHit(upright, at - upright, 1) || IsHidden(upright + clear)) found |= 1 << point;
            }
        }
        if (isTree) found |= (found & Hips) >> 1;
        bool isTable = model.Mesh.High.Y - model.Mesh.Low.Y < HeightOfASeat;
        if (!QuestWindows.IsTalk || isTable) return found;
        if (isHouse) found |= (found & HipsOfAll << 1) >> 1;
        return found | (found & HipsOfAll) >> 1;
    }

    /// <param name="covers">What <see cref="Covers"/> said of a thing.</param>
    public bool IsInTheWay(int covers)
    {
        covered |= covers;
        if ((covers & BeforeTalkers) != 0) return speaker != null;
        if ((covers & AllPoints & ~Legs) != 0) return true; // the hero is seen at once
        for (int i = 0; covers != 0; i++, covers >>= Points)
            if (isHidden[i] && (covers & AllPoints) != 0) return true;
        return false;
    }

    /// <summary>Whether it hides anybody where he is, and not only where the hero's way leads.</summary>
    /// <param name="onlyFighters">Only the hero and whoever he fights count.</param>
    public bool HidesSomebody(int covers, bool onlyFighters = false)
    {
        for (int i = 0; i < Bodies; i++)
            if (i != Ahead && isHidden[i] && (i == 0 || isFoe[i] || !onlyFighters) && (covers >> i * Points & AllPoints) != 0) return true;
        return false;
    }

    /// <summary>Whether it hides the hero or an enemy from the hips down. A crate may do that, but a thicket also hides all that they stand among.</summary>
    public bool HidesHalfAFighter(int covers)
    {
        for (int i = 0; i < Bodies; i++) if ((i == 0 || isFoe[i]) && (covers >> i * Points & Hips) != 0) return true;
        return false;
    }

    /// <summary>Whether it hides what the hero could use.</summary>
    public bool HidesTheOffered(SceneObject thing, Model model, in Matrix4x4 matrix, Vector3 middle, float radius)
    {
        const float UntilTheNextLook = 0.3f;
        if (offered is not { } place || thing.IsWithin(Offered!) || Offered!.IsWithin(thing) || IsUsedAt(place, model, matrix)
            || !Hides(place, model, matrix, middle, radius)) return false;
        offeredHiddenFor = UntilTheNextLook;
        return true;
    }

    /// <summary>Whether what the hero could use is in the house that this is the roof of. It is seen once he is in there too.</summary>
    public bool IsRoofOverTheOffered(SceneObject roof)
    {
        if (offered is not { } place || roof.Parent is not { } whole) return false;
        for (int i = 0; i < whole.Children.Count; i++)
            if (whole.Children[i].Get<Prop>() is { Dissolves: true, Model: { } model } part && IsOver(place, model, part.Object.Matrix)) return true;
        return false;
    }

    /// <summary>Whoever lays a table is at the table, though the place that he uses is marked on the floor below it.</summary>
    private static bool IsUsedAt(Vector3 place, Model model, in Matrix4x4 matrix) =>
        model.Drawn is not GpuMesh { Sways: true } && model.Mesh.High.Y <= HeightOfASeat && IsOver(place, model, matrix);

    private static bool IsOver(Vector3 place, Model model, in Matrix4x4 matrix)
    {
        if (!Matrix4x4.Invert(matrix, out var toModel)) return false;
        place = Vector3.Transform(place, toModel);
        return place.X > model.Mesh.Low.X && place.X < model.Mesh.High.X && place.Z > model.Mesh.Low.Z && place.Z < model.Mesh.High.Z;
    }

    /// <summary>Whether any of it is seen before somebody whom a film is about, be it only twigs or the gaps between them.</summary>
    public bool IsBeforeTheSubject(SceneObject thing, Mesh mesh, in Matrix4x4 matrix, Vector3 middle)
    {
        const float Wide = 0.5f, HalfAHead = 0.3f;
        if (Subject.OrNone() is not { } comer || thing.IsWithin(comer.Object) || !Matrix4x4.Invert(matrix, out var toModel)) return false;
        Vector3 hips = comer.Joint(Bone.Hips), head = comer.Joint(Bone.Head), aside = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, eye - hips)) * Wide;
        if (Vector3.Dot(middle - hips, eye - hips) <= 0 || IsWithin(Vector3.Transform(hips, toModel), mesh) || IsTableOf(comer, mesh, toModel)) return false;
        var lens = Vector3.Transform(eye, toModel);
        var face = head + Vector3.Normalize(head - comer.Joint(Bone.Neck)) * HalfAHead;
        var besideIt = Vector3.Normalize(aside) * HalfAHead;
        foreach (var place in (ReadOnlySpan<Vector3>)[head, face, face + besideIt, face - besideIt, hips, hips + aside, hips - aside, comer.Joint(Bone.FootL), comer.Joint(Bone.FootR),
            comer.Joint(Bone.HandL), comer.Joint(Bone.HandR)])
            if (Crosses(Vector3.Transform(place, toModel), lens, mesh.Low, mesh.High)) return true;
        return false;
    }

    /// <summary>Whether somebody sits there at it.</summary>
    private static bool IsTableOf(Creature one, Mesh mesh, in Matrix4x4 toModel)
    {
        const float Seat = 0.75f, Upright = 0.35f, AtArmsLength = 1;
        Vector3 hips = one.Joint(Bone.Hips), head = one.Joint(Bone.Head);
        if (hips.Y - one.Position.Y > Seat || head.Y - hips.Y < Upright || mesh.High.Y - mesh.Low.Y > HeightOfASeat) return false;
        var place = Vector3.Transform(hips, toModel);
        return Vector3.Distance(place, Vector3.Clamp(place, mesh.Low, mesh.High)) < AtArmsLength;
    }

    /// <summary>Whether a line between two places goes through a box.</summary>
    private static bool Crosses(Vector3 from, Vector3 to, Vector3 low, Vector3 high)
    {
        var way = to - from;
        Vector3 one = (low - from) / way, other = (high - from) / way, enter = Vector3.Min(one, other), leave = Vector3.Max(one, other);
        return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0)) < MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, 1));
    }

    /// <summary>Of somebody who lies or kneels, the legs count as much as the rest, and they are what stays under a roof.</summary>
    public bool IsOverLyingHero(Model model, in Matrix4x4 matrix, Vector3 middle, float radius) =>
        bodies[0] is { } hero && hero.Joint(Bone.Head).Y - hero.Position.Y < HeadOfALyingOne && radius < LargestShelter
        && (Hides(hero.Joint(Bone.FootL), model, matrix, middle, radius, OverALyingOne) || Hides(points[HerosKnees], model, matrix, middle, radius, OverALyingOne)
            || Hides(hero.Joint(Bone.Hips), model, matrix, middle, radius, OverALyingOne));

    /// <summary>
    /// Whether the hero stands on it, or will with his next steps: stairs, a bridge, planks. It stays whole, unless he is seen through it, as in a hut with a
    /// floor of its own.
    /// </summary>
    /// <param name="covers">What <see cref="Covers"/> said of it.</param>
    public bool IsUnderHim(int covers, Model model, in Matrix4x4 matrix, Vector3 middle, float radius)
    {
        const float Knee = 0.5f, BelowHisFeet = 0.6f;
        if (bodies[0] is not { } hero || (covers & AllPoints & ~Knees) != 0 || Vector3.Distance(hero.Position, middle) > radius + MostAhead
            || !Matrix4x4.Invert(matrix, out var toModel)) return false;
        var down = Vector3.TransformNormal(-Vector3.UnitY, toModel);
        var knee = hero.Position + Vector3.UnitY * Knee;
        return model.Mesh.IsHit(Vector3.Transform(knee, toModel), down, Knee + BelowHisFeet)
            || bodies[Ahead] != null && model.Mesh.IsHit(Vector3.Transform(knee + wayAhead, toModel), down, Knee + BelowHisFeet);
    }

    /// <summary>Whether somebody sits on it.</summary>
    public bool IsSeat(Model model, in Matrix4x4 matrix, Vector3 middle, float radius)
    {
        if (model.Mesh.High.Y - model.Mesh.Low.Y > HeightOfASeat || !Matrix4x4.Invert(matrix, out var toModel)) return false;
        foreach (var one in everybody)
        {
            if (Vector3.Distance(one.Position, middle) > radius + 1 || !Sits(one)) continue;
            var hips = (one.Joint(Bone.LegL) + one.Joint(Bone.LegR)) / 2;
            var down = Vector3.TransformNormal(new(0, -0.5f, 0), toModel);
            if (model.Mesh.IsHit(Vector3.Transform(hips + new Vector3(0, 0.15f, 0), toModel), down, 1)) return true;
        }
        return false;
    }

    /// <summary>With an upright back and a level thigh.</summary>
    private static bool Sits(Creature one)
    {
        Vector3 back = one.Joint(Bone.Neck) - one.Joint(Bone.Hips), thigh = one.Joint(Bone.KneeL) - one.Joint(Bone.LegL);
        return back.Y > 0.6f * back.Length() && MathF.Abs(thigh.Y) < 0.6f * thigh.Length();
    }

    /// <param name="above">Only what is so many metres higher than the place counts.</param>
    private bool Hides(Vector3 place, Model model, in Matrix4x4 matrix, Vector3 middle, float radius, float above = 0)
    {
        var way = Vector3.Normalize(eye - place);
        place += way * (above / MathF.Max(way.Y, 0.1f));
        var to = middle - place;
        if ((to - way * MathF.Max(Vector3.Dot(to, way), 0)).Length() > radius || !Matrix4x4.Invert(matrix, out var toModel)) return false;
        var side = Vector3.TransformNormal(Vector3.Normalize(Vector3.Cross(Vector3.UnitY, way)) * Narrow, toModel);
        way = Vector3.TransformNormal(way, toModel);
        return IsHit(model.Mesh, Vector3.Transform(place, toModel) + way * Clearance, way, side, Vector3.Distance(eye, place));
    }

    /// <summary>Two lines of three are enough: leaves have gaps.</summary>
    private static bool IsHit(Mesh mesh, Vector3 from, Vector3 way, Vector3 side, float length)
    {
        bool one = mesh.IsHit(from + side, way, length), other = mesh.IsHit(from - side, way, length);
        return one && other || (one || other) && mesh.IsHit(from, way, length);
    }

    private static bool IsHitOnEitherSide(Mesh mesh, Vector3 from, Vector3 way, Vector3 side, float length) =>
        mesh.IsHit(from + side, way, length) || mesh.IsHit(from - side, way, length);

    /// <summary>Whoever sits in a cage is seen through its bars.</summary>
    private static bool IsWithin(Vector3 place, Mesh mesh) => mesh.High.Y - mesh.Low.Y < HeightOfACage && place.Y < mesh.High.Y - 1
        && place.X > mesh.Low.X && place.X < mesh.High.X && place.Z > mesh.Low.Z && place.Z < mesh.High.Z;
}
