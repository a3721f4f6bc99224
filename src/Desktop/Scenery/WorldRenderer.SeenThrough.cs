using Raylib_cs;

namespace Tavrel.Desktop.Scenery;

/// <summary>What makes way so that the hero and his enemies are seen, and the marks and outlines that stay of it.</summary>
public sealed partial class WorldRenderer
{
    /// <summary>
    /// Houses and other large things have a round opening before whom they hide, and stay as they are all round it. They are as solid as ever, so nothing is
    /// laid over anything but the narrow edge of the opening: see <see cref="DrawEdges"/>.
    /// </summary>
    private void DrawOpened(LitPrograms set)
    {
        if (!props.HasOpened) return;
        SetOpenings(Light(set.OpenedProps));
        Triangles += props.DrawOpened(air);
        SoftwarePainters.Send();
    }

    /// <summary>The edge of each opening dissolves over what is behind it.</summary>
    private void DrawEdges(LitPrograms set)
    {
        if (!props.HasOpened) return;
        var program = Light(set.Glass);
        program.Set("isEdge", 1);
        SetOpenings(program);
        Triangles += props.DrawOpened(air);
        program.Set("isEdge", 0);
    }

    private void SetOpenings(ShaderProgram program)
    {
        program.Set("eye", view.Eye);
        program.Set("openings", creatures.Sight.Openings);
        program.Set("watched", creatures.Sight.Openings.Length);
    }

    /// <summary>
    /// What makes way as a whole is laid evenly over all that is behind it. The depth of all its parts comes first, so that only its front is seen, never its
    /// insides, a wall through the roof, or one branch through another.
    /// </summary>
    private void DrawGlass(LitPrograms set)
    {
        DrawEdges(set);
        DrawFaded(creatures.Faded);
        for (int first = 0, end; first < props.Panes; first = end)
        {
            end = props.EndOfWhole(first);
            DrawOnlyDepth(true);
            for (int pane = first; pane < end; pane++)
            {
                if (props.IsOnlyVeil(pane)) continue;
                Cast(depthProps, Lift(pane));
                props.DrawPane(pane, air);
            }
            DrawOnlyDepth(false);
            for (int pane = first; pane < end; pane++) if (!props.IsOnlyVeil(pane)) DrawPane(pane);
        }
        DrawVeil();

        // By a hair for each that was drawn before, so that walls which touch don't flicker through each other. Its colours come half a hair nearer than its
        // depth: the two programs don't round alike where the wind moves leaves, and a crown would lose against itself.
        Matrix4x4 Lift(float pane) => Nearer(pane * 0.00002f);

        ShaderProgram LightGlass(PropPass pass, in Matrix4x4 nearer, float opened)
        {
            var program = Light(pass == PropPass.Foliage ? set.LeafyGlass : set.Glass);
            program.Set("camera", nearer);
            program.Set("opened", opened);
            return program;
        }

        void DrawVeil()
        {
            DrawOnlyDepth(true);
            Cast(depthProps, Lift(props.Panes));
            for (var pass = PropPass.Foliage; pass <= PropPass.Solid; pass++) props.DrawVeil(pass, air);
            DrawOnlyDepth(false);
            for (var pass = PropPass.Foliage; pass <= PropPass.Solid; pass++)
            {
                if (!props.HasVeil(pass)) continue;
                SetOpenings(LightGlass(pass, Lift(props.Panes + 0.5f), opened: pass == PropPass.Foliage ? 1 : 0));
                Triangles += props.DrawVeil(pass, air);
            }
        }

        void DrawPane(int pane)
        {
            var nearer = Lift(pane + 0.5f);
            SetOpenings(LightGlass(props.PassOfPane(pane), nearer, props.OpenedOfPane(pane)));
            Triangles += props.DrawPane(pane, air);
            if (!props.IsPaneSolid(pane) || props.OpenedOfPane(pane) > 0) return;
            Rlgl.DisableColorBlend();
            Light(set.Props).Set("camera", nearer);
            DrawOnlyMarks(true);
            props.DrawPane(pane, air);
            DrawOnlyMarks(false);
            Rlgl.EnableColorBlend();
        }

        void DrawFaded(SkinnedMeshBatch bodies)
        {
            if (bodies.IsEmpty) return;
            Rlgl.ColorMask(false, false, false, false);
            Cast(depthCreatures, view.Matrix);
            bodies.Draw();
            Rlgl.ColorMask(true, true, true, true);
            Light(set.FadedCreatures);
            Triangles += bodies.Draw();
        }
    }

    /// <summary>All stays where it is in the picture, but wins against what is less than that nearer.</summary>
    private Matrix4x4 Nearer(float depth)
    {
        var m = view.Matrix;
        m.M13 -= m.M14 * depth;
        m.M23 -= m.M24 * depth;
        m.M33 -= m.M34 * depth;
        m.M43 -= m.M44 * depth;
        return m;
    }

    /// <summary>By how much something is nearer in the picture that is so many metres nearer to the camera than the hero.</summary>
    private float DepthOf(float metres)
    {
        return Seen(view.Focus) - Seen(view.Focus - view.Look * metres);

        float Seen(Vector3 place)
        {
            var at = Vector4.Transform(new Vector4(place, 1), view.Matrix);
            return at.Z / at.W;
        }
    }

    /// <summary>
    /// They are seen whole over low plants and debris. Through whatever else stands on them, and through enemies, their rims are seen, but nothing lies on
    /// the hero. Each mark covers those of later blows.
    /// </summary>
    private void DrawWarnings(LitPrograms set)
    {
        const float PlantsAway = 1.2f, Apart = 0.12f, ThingsAway = 9, BodiesAway = 10;
        float lift = DepthOf(PlantsAway);
        DrawOnlyDepth(true);
        var beforeAll = Nearer(DepthOf(BodiesAway));
        Cast(depthCreatures, beforeAll);
        creatures.DrawHero();
        Cast(depthProps, beforeAll);
        props.DrawHeld(air);
        DrawOnlyDepth(false);

        var marks = props.Warnings;
        marks.Sort();
        marks.Blow = creatures.Hero?.Object.Get<EdgeTrail>()?.Left ?? 0;
        LightAsAtNoon(set.Marks).Set("camera", Nearer(DepthOf(ThingsAway)));
        Rlgl.DisableDepthMask();
        Triangles += marks.DrawHidden();
        Rlgl.EnableDepthMask();
        DrawOnlyDepth(true);
        Cast(depthCreatures, beforeAll);
        creatures.Draw();
        creatures.Hiding.Draw();
        DrawOnlyDepth(false);
        for (int first = 0, end; first < marks.Count; first = end)
        {
            end = marks.EndOfBlow(first);
            LightAsAtNoon(set.Marks).Set("camera", Nearer(lift));
            Rlgl.DisableDepthMask();
            Triangles += marks.Draw(first, end);
            Rlgl.EnableDepthMask();
            if (end < marks.Count)
            {
                DrawOnlyDepth(true);
                marks.Draw(first, end);
                DrawOnlyDepth(false);
            }
            lift *= 1 - Apart;
        }

        // Rain and night take the colours from everything else, but red has to stay red.
        ShaderProgram LightAsAtNoon(ShaderProgram program)
        {
            Light(program);
            program.Set("feet", creatures.Hero?.Position ?? default);
            program.Set("exposure", 1f);
            program.Set("saturation", 1.2f);
            program.Set("darks", Vector3.Zero);
            program.Set("lights", Vector3.Zero);
            return program;
        }
    }

    /// <summary>
    /// Enemies who stand before the hero hide him as in life, but his outline, and that of what he carries, shines through them.
    /// </summary>
    private void DrawBeforeHero(LitPrograms set)
    {
        const float ABody = 1.6f;
        Light(set.Creatures);
        Triangles += creatures.Hiding.Draw();
        var nearer = Nearer(DepthOf(ABody));
        DrawOnlyMarks(true);
        Light(set.Creatures).Set("camera", nearer);
        creatures.DrawHero();
        Light(set.Props).Set("camera", nearer);
        props.DrawHeld(air);
        DrawOnlyMarks(false);
    }

    /// <summary>
    /// The outline of a marked thing stays while it makes way, but not over a fight. Bodies, which are drawn later, keep their own within it.
    /// </summary>
    private void DrawMarksOfPanes(LitPrograms set)
    {
        if (creatures.Sight.IsInAFight) return;
        for (int pane = 0; pane < props.Panes; pane++)
        {
            if (!props.IsPaneMarked(pane)) continue;
            Light(set.Props);
            DrawOnlyMarks(true);
            props.DrawPane(pane, air);
            DrawOnlyMarks(false);
        }
    }

    private static void DrawOnlyDepth(bool isOn) => Rlgl.ColorMask(!isOn, !isOn, !isOn, !isOn);

    private static void DrawOnlyMarks(bool isOn)
    {
        Rlgl.ColorMask(!isOn, !isOn, !isOn, true);
        if (isOn) Rlgl.DisableDepthMask();
        else Rlgl.EnableDepthMask();
    }

    /// <summary>
    /// Over all things, and before ground and bodies: the grass at somebody's feet covers his silhouette again, and so does he himself. What is left of it is
    /// what something solid hides.
    /// </summary>
    private void DrawSilhouettes(LitPrograms set)
    {
        Rlgl.DisableDepthTest();
        Cast(silhouette, view.Matrix);
        Triangles += creatures.DrawSilhouettes();
        Rlgl.EnableDepthTest();
        Light(set.Props);
        Triangles += props.DrawWorn(air);
    }
}
