/*
 * Lays out children in a line along a main axis, 0 for a row and 1 for a column, and lines them up
 * on the other axis. Measure adds up the children's sizes along the main axis and takes the
 * largest across it. Arrange then hands out the room that was really given, through ArrangeAlong
 * on the main axis. Both gather the members afresh and read each child through WishOf, so that a
 * child's size is judged alike in both.
 */
namespace Tavrel.Engine.Interface;

/// <summary>Children side by side, from left to right.</summary>
public sealed class Row() : LinearLayout(0);

/// <summary>Children one below the other.</summary>
public sealed class Column() : LinearLayout(1);

/// <summary>
/// Children in one direction. Each gets at least its minimum, then up to what it prefers; what is left over goes to
/// those that are flexible.
/// </summary>
public abstract class LinearLayout(int main) : LayoutGroup
{
    private float spacing;
    private bool controlsWidth = true, controlsHeight = true, stretchesWidth = true, stretchesHeight = true;

    public float Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>Whether it decides the width of its children, or leaves them theirs.</summary>
    public bool ControlsWidth
    {
        get => controlsWidth;
        set => Set(ref controlsWidth, value);
    }

    /// <inheritdoc cref="ControlsWidth"/>
    public bool ControlsHeight
    {
        get => controlsHeight;
        set => Set(ref controlsHeight, value);
    }

    /// <summary>Whether all children share what is left over, flexible or not.</summary>
    public bool StretchesWidth
    {
        get => stretchesWidth;
        set => Set(ref stretchesWidth, value);
    }

    /// <inheritdoc cref="StretchesWidth"/>
    public bool StretchesHeight
    {
        get => stretchesHeight;
        set => Set(ref stretchesHeight, value);
    }

    /// <summary>Children keep their own sizes, one after the other.</summary>
    public void Pack() => ControlsWidth = ControlsHeight = StretchesWidth = StretchesHeight = false;

    public override (float Least, float Wanted, float Stretch) Measure(int axis, float width)
    {
        GatherMembers();
        float least = 0, wanted = 0, stretch = 0;
        foreach (var member in Members)
        {
            var (leastOfIt, wantedOfIt, stretchOfIt) = WishOf(member, axis);
            if (axis == main)
            {
                least = least + leastOfIt;
                wanted = wanted + wantedOfIt;
                stretch = stretch + stretchOfIt;
            }
            else
            {
                least = MathF.Max(least, leastOfIt);
                wanted = MathF.Max(wanted, wantedOfIt);
                stretch = MathF.Max(stretch, stretchOfIt);
            }
        }
        // Gaps count only along the main axis: three children 50 wide with a spacing of 10 need
        // 170 plus the padding.
        float around = Padding.Both(axis) + (axis == main ? Gaps : 0);
        // A child may prefer less than its minimum, so the wish is raised to the minimum.
        return (least + around, MathF.Max(least, wanted) + around, 0);
    }

    internal override void Arrange(int axis, Area area)
    {
        GatherMembers();
        float room = area.Given[axis] - Padding.Both(axis);
        if (axis == main) ArrangeAlong(room);
        else
            foreach (var member in Members)
            {
                var (least, wanted, stretch) = WishOf(member, axis);
                float most = stretch > 0 ? room : wanted;
                // With a minimum of 20 and a wish of 60 in a room of 100, a flexible child gets
                // 100 and another 60; in a room of 10 both keep 20 and reach beyond it. The inner
                // maximum keeps the upper limit from falling below the lower one, on which
                // Math.Clamp throws.
                float size = Controls(axis) ? Math.Clamp(room, least, MathF.Max(least, most)) : wanted;
                member.GivePlace(axis, Padding.Before(axis) + (room - size) * Share(axis), size);
            }
    }

    private void ArrangeAlong(float room)
    {
        float least = 0, wanted = 0, stretch = 0;
        foreach (var member in Members)
        {
            var wish = WishOf(member, main);
            least = least + wish.Least;
            wanted = wanted + wish.Wanted;
            stretch = stretch + wish.Stretch;
        }
        room -= Gaps;
        // How far children grow from minimum to wish: two with 50 and 100 in a room of 150 get .5,
        // so 75 each. If nothing lies between the sums, 1 avoids a division by zero.
        float share = wanted > least ? Math.Clamp((room - least) / (wanted - least), 0, 1) : 1;
        float left = MathF.Max(0, room - wanted), at = Padding.Before(main) + (stretch > 0 ? 0 : left * Share(main));
        foreach (var member in Members)
        {
            var wish = WishOf(member, main);
            float given = wish.Least + (wish.Wanted - wish.Least) * share + (stretch > 0 ? left * wish.Stretch / stretch : 0);
            // A child whose size isn't controlled keeps it and is aligned within its part of the
            // line.
            float size = Controls(main) ? given : wish.Wanted;
            member.GivePlace(main, at + (given - size) * Share(main), size);
            at += given + spacing;
        }
    }

    private (float Least, float Wanted, float Stretch) WishOf(Area member, int axis)
    {
        float stretch = member.Stretch[axis];
        // Only a floor: a child with a stretch of 3 still takes three times as much of the rest as
        // one with none.
        if (axis == 0 ? stretchesWidth : stretchesHeight) stretch = MathF.Max(1, stretch);
        if (Controls(axis)) return (member.LeastWanted[axis], member.Wanted[axis], stretch);
        float own = member.OwnSize(axis);
        return (own, own, stretch);
    }

    private bool Controls(int axis) => axis == 0 ? controlsWidth : controlsHeight;
    /// <summary>
    /// Counts Members, so GatherMembers has to run first.
    /// </summary>
    private float Gaps => spacing * Math.Max(0, Members.Count - 1);
}
