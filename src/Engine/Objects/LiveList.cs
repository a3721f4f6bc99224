using System.Collections;

namespace Tavrel.Engine.Objects;

/// <summary>
/// A list of the living in the order they came. Who leaves is swept out later, all at once; whoever is
/// added while somebody walks the list waits at its end.
/// </summary>
internal sealed class LiveList<T>(Func<T, bool> belongs) : IEnumerable<T> where T : Destroyable
{
    private readonly List<T> members = [];
    private bool isStale;
    private int walkers;
    private readonly Func<T, bool> belongs = belongs;

    public void Add(T member)
    {
        if (isStale && walkers == 0) Sweep();
        members.Add(member);
    }

    /// <summary>For a member that has been in the list before and may not have been swept out since.</summary>
    public void AddAgain(T member)
    {
        if (!members.Contains(member)) members.Add(member);
    }

    /// <summary>A member may no longer belong here: the next walk through the list finds out.</summary>
    public void Forget() => isStale = true;

    public void Clear() => members.Clear();

    /// <summary>A list that nobody asks for would keep a place that was left, with all that is in it.</summary>
    public void Tidy()
    {
        if (isStale && walkers == 0) Sweep();
    }

    public Walk GetEnumerator()
    {
        if (isStale && walkers == 0) Sweep();
        return new(this);
    }

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private void Sweep()
    {
        isStale = false;
        members.RemoveAll(member => !belongs(member));
    }

    public struct Walk : IEnumerator<T>
    {
        private readonly LiveList<T> list;
        private readonly int count;
        private int at;

        internal Walk(LiveList<T> list)
        {
            this.list = list;
            count = list.members.Count;
            at = -1;
            list.walkers++;
        }

        public readonly T Current => list.members[at];
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            while (++at < count)
                if (!list.isStale || list.belongs(list.members[at])) return true;
            return false;
        }

        public readonly void Reset() => throw new NotSupportedException();
        public readonly void Dispose() => list.walkers--;
    }
}
