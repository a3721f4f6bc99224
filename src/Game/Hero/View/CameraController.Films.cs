using Tavrel.Game.Quests;

namespace Tavrel.Game.Hero;

/// <summary>Where it stands in a cut scene, and how it comes back from one.</summary>
public sealed partial class CameraController
{
    /// <summary>From farther than this nobody sees where the hero is while the camera glides back to him.</summary>
    private const float FarthestGlide = 12;

    /// <summary>
    /// After a film. The keys are the player's at once, so he sees the hero at once too: from far away the camera cuts to him, and only draws back a little.
    /// </summary>
    public void ComeBackToHero(float time)
    {
        const float Nearer = 0.86f;
        if (target.OrNone() is { } hero && Vector3.Distance(Position, Home) > FarthestGlide) CutTo(hero.Position, Nearer);
        Begin(Blend(() => Home, Rotation, FOV, time, thenFollows: true, isSoft: true));
    }

    /// <summary>In a film: over that place, as the scene is usually seen.</summary>
    /// <param name="distance">As a share of the usual one.</param>
    public void GlideOver(Vector3 place, float distance, float time)
    {
        place += offset * distance;
        Begin(Blend(() => place, Rotation, FOV, time, thenFollows: false, isSoft: true));
    }

    /// <summary>
    /// For a film: that place, or one close to it from over which no edge of the picture cuts the hero. He is seen whole, or not at all. Somebody whom the
    /// film is about is in the middle.
    /// </summary>
    /// <param name="distance">As a share of the usual one.</param>
    public Vector3 FrameWhole(Vector3 place, float distance)
    {
        const float Shoulder = 0.45f, Most = 2.5f;
        var picture = new Vector2(MathF.Min(Camera.Aspect, 16 / 9f), Lens.BetweenBars) * MathF.Tan(Shown(FOV) / 2 * Euler.Degree);
        var turn = Euler.Of(Rotation);
        Vector3 right = Vector3.Transform(Vector3.UnitX, turn), up = Vector3.Transform(Vector3.UnitY, turn), ahead = Vector3.Transform(Vector3.UnitZ, turn);
        if (CutScene.InView is { } subject && subject.Get<ISpeaker>() != null)
        {
            // His middle is in the middle, however high the floor is on which he sits.
            var off = subject.Position + Vector3.UnitY * (Lens.Person / 2) - place;
            return place + right * Vector3.Dot(off, right) + up * Vector3.Dot(off, up);
        }
        if (PlayerMainCharacterController.Instance is not { } hero) return place;
        var feet = hero.Position - place - offset * distance;
        var head = feet + Vector3.UnitY * Lens.Person;
        float nearest = Vector3.Dot(head, ahead);
        if (nearest < 1) return place;

        // In metres: he is within the picture between the first edges, and out of it beyond the second. The view is moved by the shortest way to either.
        Vector2 within = picture * nearest, beyond = picture * Vector3.Dot(feet, ahead);
        Vector2 low = new(Vector3.Dot(feet, right) - Shoulder, Vector3.Dot(feet, up)), high = new(low.X + 2 * Shoulder, Vector3.Dot(head, up));
        Vector2? best = null;
        foreach (float x in (ReadOnlySpan<float>)[0, high.X - within.X, low.X + within.X, low.X - beyond.X, high.X + beyond.X])
            foreach (float y in (ReadOnlySpan<float>)[0, high.Y - within.Y, low.Y + within.Y, low.Y - beyond.Y, high.Y + beyond.Y])
            {
                var by = new Vector2(x, y);
                if (by.Length() < (best?.Length() ?? Most) && !IsCut(low - by, high - by)) best = by;
            }
        return best is { } way ? place + right * way.X + up * way.Y : place;

        bool IsCut(Vector2 from, Vector2 to)
        {
            const float Hair = 0.01f;
            bool isOut = from.X > beyond.X - Hair || from.Y > beyond.Y - Hair || to.X < Hair - beyond.X || to.Y < Hair - beyond.Y;
            return !isOut && (from.X < -within.X - Hair || from.Y < -within.Y - Hair || to.X > within.X + Hair || to.Y > within.Y + Hair);
        }
    }

    /// <summary>At once, as behind a curtain: over that place, as the scene is usually seen.</summary>
    /// <param name="distance">As a share of the usual one.</param>
    public void CutTo(Vector3 place, float distance)
    {
        isFollowTarget = false;
        isLent = true;
        DropLens();
        Position = place + offset * distance;
        Object.Angles = Rotation;
        Focus(FOV);
    }

    /// <summary>At once, over that place and through that lens, until <see cref="SetNormalMode"/>. A film that follows something calls it each frame.</summary>
    public void Show(Vector3 place, Lens lens)
    {
        glide?.Stop();
        isFollowTarget = false;
        isLent = true;
        DropLens();
        Position = place + lens.Offset(Rotation.Y);
        Object.Angles = Rotation with { X = lens.Pitch, Y = Rotation.Y + lens.Turn };
        Focus(lens.FieldOfView);
    }
}
