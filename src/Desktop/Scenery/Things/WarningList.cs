namespace Tavrel.Desktop.Scenery;

/// <summary>
/// The marks on the ground where blows will land. Those that lie in one place belong to one blow. The next blow to land lies on top with a bright rim,
/// and the others are paler, so that several never melt into one red field. All are paler under the hero, and while his own blow is seen. What warns of nothing lies below them
/// all, and its rims lowest: where several pieces of such ground overlap, one line runs round all of them.
/// </summary>
internal sealed class WarningList
{
    /// <summary>How much of the ground is seen through a warning at least, and how much more of it while another blow comes first.</summary>
    private const float LeastFade = 0.3f, Later = 0.55f;

    /// <summary>The same for rims, and for all of the next blow where there are several.</summary>
    private const float BrightRim = 0.05f, LaterRim = 0.35f;

    /// <summary>What is left of a mark where something stands before it, or it would seem painted on a roof, and of its rim, which shows how far it reaches.</summary>
    private const float Hidden = 0.2f, HiddenRim = 0.85f;

    /// <summary>What of all of them his own blow takes away.</summary>
    private const float Outshone = 0.5f;

    /// <summary>No fog hides a warning, and no gust moves it.</summary>
    private static readonly Vector4 clearAir = Vector4.UnitY;

    private readonly record struct Mark(PropInstance Instance, float Size, float Due);

    private readonly List<Mark> marks = [];
    private readonly Comparison<Mark> nextFirst = static (a, b) =>
    {
        int order = b.Due.CompareTo(a.Due);
        if (order == 0) order = IsLowest(a).CompareTo(IsLowest(b));
        if (order == 0) order = a.Instance.Matrix.M41.CompareTo(b.Instance.Matrix.M41);
        if (order == 0) order = a.Instance.Matrix.M43.CompareTo(b.Instance.Matrix.M43);
        return order == 0 ? a.Instance.Number.CompareTo(b.Instance.Number) : order;
    };

    public int Count => marks.Count;

    /// <summary>How much is left to see of the hero's last blow, from 0 to 1.</summary>
    public float Blow { private get; set; }

    public void Clear() => marks.Clear();

    public void Add(PropInstance instance) => marks.Add(new(instance, instance.Owner.Object.Scale.Z, 0));

    /// <summary>What fills a mark grows until the blow lands, so the fullest comes first.</summary>
    public void Sort()
    {
        for (int i = 0; i < marks.Count; i++)
        {
            float least = marks[i].Size, most = least;
            foreach (var other in marks)
            {
                if (!IsSameBlow(other, marks[i])) continue;
                least = MathF.Min(least, other.Size);
                most = MathF.Max(most, other.Size);
            }
            marks[i] = marks[i] with { Due = marks[i].Instance.Owner.Model is { IsBelowWarnings: true } ? 0 : least / most };
        }
        marks.Sort(nextFirst);
    }

    /// <returns>The first mark of the blow after that of this one.</returns>
    public int EndOfBlow(int first)
    {
        int end = first + 1;
        while (end < marks.Count && IsSameBlow(marks[end], marks[first])) end++;
        return end;
    }

    public int Draw(int first, int end)
    {
        int triangles = 0;
        for (int i = first; i < end; i++)
        {
            var one = marks[i].Instance;
            bool isNextOfSeveral = first == 0 && end < marks.Count && marks[end].Due > 0;
            bool isRim = one.Model is { IsRim: true };
            float fade = MathF.Max(one.Fade, isNextOfSeveral || isRim ? BrightRim : LeastFade);
            if (first > 0 && marks[first].Due > 0) fade += (1 - fade) * (isRim ? LaterRim : Later);
            triangles += Draw(one, fade);
        }
        return triangles;
    }

    /// <summary>All of them, faintly but for their rims: for what lies under things and bodies.</summary>
    public int DrawHidden()
    {
        int triangles = 0;
        foreach (var (one, _, _) in marks)
        {
            float left = one.Model is { IsRim: true, IsBelowWarnings: false } ? HiddenRim : Hidden;
            triangles += Draw(one, 1 - (1 - MathF.Max(one.Fade, LeastFade)) * left);
        }
        return triangles;
    }

    private int Draw(PropInstance one, float fade)
    {
        bool isWarning = one.Model is not { IsBelowWarnings: true };
        if (isWarning) fade += (1 - fade) * Outshone * Blow;
        return one.Mesh.Draw([new(one.Matrix, one.Owner, fade, clearAir, makesWay: isWarning)]);
    }

    private static bool IsLowest(in Mark mark) => mark.Instance.Owner.Model is { IsBelowWarnings: true, IsRim: true };

    private static bool IsSameBlow(in Mark a, in Mark b) => IsLowest(a) == IsLowest(b) &&
        MathF.Abs(a.Instance.Matrix.M41 - b.Instance.Matrix.M41) + MathF.Abs(a.Instance.Matrix.M43 - b.Instance.Matrix.M43) < 0.01f;
}
