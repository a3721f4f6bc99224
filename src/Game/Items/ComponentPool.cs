namespace Kestrin.General;

/// <summary>Resets itself when it is given back to a pool.</summary>
public interface IPoolable
{
    void ResetStateForPool();
}

/// <summary>Copies of one component's object, made ahead and used again, for lists that come and go.</summary>
public class ComponentPool<T> : IEnumerable<T> where T : Component
{
    private readonly List<T> waiting, active;
    private readonly SceneObject root;
    private readonly SceneObject template;

    public ComponentPool(SceneObject baseObject, int startSize)
    {
        template = baseObject;
        this.startSize = startSize;
        waiting = new(startSize);
        active = new(startSize);
        root = new SceneObject("_PoolRoot");
        Scenes.Keep(root);
        for (int i = 0; i < startSize; i++) Instantiate();
    }

    public IReadOnlyList<T> activeObjectsList => active;

    /// <summary>How many it has made in all.</summary>
    public int startSize { get; private set; }

    /// <returns>None if all are out and no more are to be made.</returns>
    public virtual T? Get(bool createWhenNoneLeft = true)
    {
        if (waiting.Count == 0)
        {
            if (!createWhenNoneLeft) return null;
            Instantiate();
            startSize++;
        }
        var taken = waiting[^1];
        waiting.RemoveAt(waiting.Count - 1);
        taken.Object.LocalScale = Vector3.One;
        taken.Object.LocalRotation = Quaternion.Identity;
        taken.Object.SetActive(true);
        active.Add(taken);
        return taken;
    }

    public virtual void Destroy(T item)
    {
        if (!active.Remove(item)) return;
        item.Object.SetParent(root, keepPlace: false);
        item.Object.SetActive(false);
        foreach (var poolable in item.Object.GetAll<IPoolable>()) poolable.ResetStateForPool();
        waiting.Add(item);
    }

    public void DestroyAll()
    {
        while (active.Count > 0) Destroy(active[0]);
    }

    protected virtual void Instantiate() =>
        waiting.Add(template.Copy(root, copy => copy.SetActive(false)).Need<T>());

    public IEnumerator<T> GetEnumerator() => active.GetEnumerator();
    System.Collections.IEnumerator System.Collections.IEnumerable.GetEnumerator() => GetEnumerator();
}
