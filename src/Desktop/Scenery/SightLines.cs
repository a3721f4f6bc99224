namespace Tavrel.Desktop.Scenery;

/// <summary>
/// From the camera to the hero, to whoever is close to him and to those he fights. What hides most of such a body, or head and chest, makes way as a
/// whole; what only covers his legs stays as it is, and covers them.
/// </summary>
public sealed class SightLines
{
    private const int Bodies = 4, Points = 4, AllPoints = (1 << Points) - 1, HeadAndChest = 0b11;

    /// <summary>Metres from the hero within which others are kept in sight too: anybody, and whoever hunts him or is his target.</summary>
    private const float Close = 4.5f, InAFight = 9;

    /// <summary>A line begins clear of the body itself, so that branches which it brushes don't count.</summary>
    private const float Clearance = 0.4f;

    /// <summary>Of a body's points, so many have to be hidden before anything makes way, and so many for it to stay so.</summary>
    private const int Many = 3, Some = 2;

    /// <summary>Of its radius, so far from its middle somebody is within a thing.</summary>
    private const float Inside = 0.7f;

    private readonly Creature?[] bodies = new Creature?[Bodies];
    private readonly Vector3[] points = new Vector3[Bodies * Points];
    private readonly bool[] isHidden = new bool[Bodies];
    private Vector3 eye;
    private int covered;

    public void Follow(Vector3 camera, Creature? hero, List<Creature> inSight)
    {
        eye = camera;
        bodies[0] = hero;
        for (int i = 1; i < Bodies; i++)
            if (!IsClose(bodies[i], hero, slack: 1) || !inSight.Contains(bodies[i]!)) bodies[i] = null;
        foreach (var creature in inSight)
        {
            if (!IsClose(creature, hero) || Array.IndexOf(bodies, creature) >= 0) continue;
            int free = Array.IndexOf(bodies, null, 1);
            if (free < 0) break;
            bodies[free] = creature;
        }
        for (int i = 0; i < Bodies; i++)
        {
            int of = covered >> i * Points & AllPoints, hidden = BitOperations.PopCount((uint)of);
            isHidden[i] = bodies[i] != null && (hidden >= (isHidden[i] ? Some : Many) || (of & HeadAndChest) == HeadAndChest);
            if (bodies[i] is not { } body) continue;
            Vector3 head = body.Joint(Bone.Head), hips = body.Joint(Bone.Hips), feet = (body.Joint(Bone.FootL) + body.Joint(Bone.FootR)) / 2;
            points[i * Points] = head + (head - hips) * 0.15f;
            points[i * Points + 1] = Vector3.Lerp(hips, head, 0.5f);
            points[i * Points + 2] = hips;
            points[i * Points + 3] = Vector3.Lerp(hips, feet, 0.55f);
        }
        covered = 0;
    }

    /// <returns>A bit for each point of each body that the thing hides.</returns>
    public int Covers(SceneObject thing, Model model, in Matrix4x4 matrix, Vector3 middle, float radius)
    {
        int found = 0;
        for (int i = 0; i < Bodies; i++)
        {
            if (bodies[i] is not { } body) continue;
            if (i > 0 && Vector3.Distance(middle, body.Position) < radius * Inside) continue; // whoever sits in a cage is seen through its bars
            Vector3 chest = points[i * Points + 1], way = Vector3.Normalize(eye - chest), to = middle - chest;
            if ((to - way * MathF.Max(Vector3.Dot(to, way), 0)).Length() > radius + 0.6f || thing.IsWithin(body.Object)
                || !Matrix4x4.Invert(matrix, out var toModel)) continue;
            way = Vector3.TransformNormal(way, toModel);
            float length = Vector3.Distance(eye, chest);
            for (int point = i * Points; point < (i + 1) * Points; point++)
                if (model.Mesh.IsHit(Vector3.Transform(points[point], toModel) + way * Clearance, way, length)) found |= 1 << point;
        }
        return found;
    }

    /// <param name="covers">What <see cref="Covers"/> said of a thing.</param>
    public bool IsInTheWay(int covers)
    {
        covered |= covers;
        for (int i = 0; covers != 0; i++, covers >>= Points)
            if (isHidden[i] && (covers & AllPoints) != 0) return true;
        return false;
    }

    private static bool IsClose(Creature? creature, Creature? hero, float slack = 0)
    {
        if (creature is not { HeldBy: null } || hero == null || creature == hero) return false;
        float away = Vector3.Distance(creature.Position, hero.Position) - slack;
        return away < Close || away < InAFight && IsFoe(creature);
    }

    private static bool IsFoe(Creature creature) => creature.Object.Get<BaseCharacterController>() is { IsDead: false } one
        && (one.MovementController is EnemyMovementController { IsOnHunt: true } || one == PlayerMainCharacterController.Instance?.enemyTargetCharacterController);
}
