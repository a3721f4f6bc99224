/*
 * Turns ground lines and the trails of blades into triangles, which it appends to the shared
 * vertices at corners. Draw resets that count, calls AddLine and AddEdge at different points, and
 * later sends each range of corners with its own blending, so the order of these calls decides
 * what a triangle is drawn with. AddLine leaves the check for room to Square, quad by quad, while
 * AddEdge writes corners itself and checks once for the whole trail.
 */
namespace Tavrel.Desktop.Scenery;

/// <summary>Lines on the ground, and what a blade leaves in the air.</summary>
internal sealed unsafe partial class ParticleRenderer
{
    private void AddLine(GroundLine line, float light)
    {
        var colour = new Vector4(line.Colour * light, line.Alpha);
        float done = 0, shift = line.Dash > 0 ? (float)(GameTime.RealNow * line.Speed % 1) * line.Dash : 0;
        for (int i = 1; i < line.Points.Count; i++)
        {
            Vector3 a = line.Points[i - 1], b = line.Points[i];
            float length = Vector3.Distance(a, b);
            // Points that coincide give no direction, and dividing by their distance would spoil
            // the corners.
            if (length < 1e-4f) continue;
            var along = (b - a) / length;
            var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, along)) * (line.Width / 2);
            // Dashes run on across the joints because the length already done is taken off the
            // start. With Dash 1, shift 0.25 and done 2.4, at starts at -1.15, which is out of
            // sight, then -0.15 draws from 0 to 0.4, and 0.85 follows.
            if (line.Dash <= 0) Stretch(0, length);
            else for (float at = shift - done % line.Dash - line.Dash; at < length; at += line.Dash)
                if (at + line.Dash * 0.55f > 0) Stretch(MathF.Max(at, 0), MathF.Min(at + line.Dash * 0.55f, length));
            done += length;

            void Stretch(float from, float to)
            {
                Vector3 p = a + along * from, q = a + along * to;
                // With endless at 0 the shape varies only across the line, not along it.
                Square(p - side, p + side, q + side, q - side, 0.25f, colour, endless: 0);
            }
        }
    }

    /// <summary>
    /// Light that hangs on the edge as on a comet: widest and brightest at the blade, and thinner and fainter the longer ago it was there. Its rim shines, and melts
    /// away inwards. It lies flat in the picture, or of a thrust and of a blow along the player's view there would only be a line.
    /// </summary>
    private void AddEdge(EdgeTrail trail, Vector3 look)
    {
        const int Steps = 4;
        const float Rim = 0.3f, Within = 0.55f, Bright = 1.2f, Solid = 1.7f, Slender = 0.28f, Blunt = 8;
        var points = trail.Points;
        // Each step writes two bands of six corners, so 10 points need 9 * 4 * 12 = 432. Put
        // doesn't check for room.
        if (points.Count < 3 || corners + (points.Count - 1) * Steps * 12 > Capacity) return;
        float toTheHand = 0, length = 0, left = trail.Left;
        for (int i = 1; i < points.Count; i++)
        {
            var way = points[i].Tip - points[i - 1].Tip;
            // Summed over the whole trail, so that one jerk can't flip the band to the other side.
            toTheHand += Vector3.Dot(Vector3.Cross(way, look), points[i].Inwards);
            length += way.Length();
        }
        float width = MathF.Min(trail.Width, length * Slender);
        Vector3 lastTip = Smooth(0), lastRim = lastTip, lastInner = lastTip, side = default;
        float lastShare = 0;
        for (int i = 0; i < points.Count - 1; i++)
        {
            Vector3 a = Smooth(i - 1), b = Smooth(i), c = Smooth(i + 1), d = Smooth(i + 2);
            for (int step = 1; step <= Steps; step++)
            {
                float share = (i + step / (float)Steps) / (points.Count - 1);
                var tip = Between(a, b, c, d, step / (float)Steps);
                var across = Vector3.Cross(tip - lastTip, look) * MathF.Sign(toTheHand);
                if (across.LengthSquared() > 1e-8f) side = Vector3.Normalize(across);
                // Share runs from 0 at the first point to 1 at the last. Width grows with it, then
                // closes within the last eighth: 0.875 of it at share 0.875, but 0.38 at 0.95.
                var inwards = side * (width * share * MathF.Min(1, (1 - share) * Blunt));
                Vector3 rim = tip + inwards * Rim, inner = tip + inwards;
                Band(lastTip, tip, rim, lastRim, 1, Within);
                Band(lastRim, rim, inner, lastInner, Within, 0);
                (lastTip, lastRim, lastInner, lastShare) = (tip, rim, inner, share);

                void Band(Vector3 from, Vector3 to, Vector3 toInside, Vector3 fromInside, float outside, float inside)
                {
                    Put(from, lastShare, outside); Put(to, share, outside); Put(toInside, share, inside);
                    Put(from, lastShare, outside); Put(toInside, share, inside); Put(fromInside, lastShare, inside);
                }
            }
        }

        // The arm jerks, and a band that did would look broken.
        Vector3 Smooth(int i)
        {
            i = Math.Clamp(i, 0, points.Count - 1);
            // The window shrinks towards both ends, so the first and last tips stay exactly where
            // they were.
            int reach = Math.Min(3, Math.Min(i, points.Count - 1 - i));
            var sum = points[i].Tip;
            for (int away = 1; away <= reach; away++) sum += points[i - away].Tip + points[i + away].Tip;
            return sum / (1 + 2 * reach);
        }

        void Put(Vector3 place, float share, float cover) => vertices[corners++] =
            new() { Place = place, Colour = new(trail.Colour * Bright, cover * MathF.Min(1, share * Solid) * left) };

        // A Catmull-Rom curve: it passes through b at 0 and c at 1, while a and d only bend it.
        static Vector3 Between(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) =>
            0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) + (3 * b - a - 3 * c + d) * (t * t * t));
    }
}
