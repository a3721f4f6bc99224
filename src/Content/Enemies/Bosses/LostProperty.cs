namespace Tavrel.Content.Enemies;

/// <summary>Makes a second try at a boss cheap: what a fallen hero left in the place lies here when he is back, and a crate is filled up.</summary>
internal sealed class LostProperty : Component
{
    private const float Near = 4;

    public Func<bool> IsFightOpen = null!;
    public SceneObject Crate = null!;
    public ItemSet[] Refill = [];

    /// <summary>The term that tells him so.</summary>
    public string Remark = "";

    protected override void Started() => StartRoutine(Collect());

    private IEnumerator<Wait> Collect()
    {
        yield return Wait.For(WaveSpawner.UntilPlaceIsReady(0.1f));
        var lost = World.FindAll<LocationSavingObject>()
            .FindAll(thing => thing.namePrefab == LocationManager.CorpseKey && Vector3.Distance(thing.Position, Position) > Near);
        if (lost.Count == 0 || !IsFightOpen()) yield break;
        foreach (var remains in lost)
        {
            remains.Position = Position + new Vector3(Chance.Range(-1f, 1f), 0, Chance.Range(-1f, 0.5f));
            remains.Object.Need<ISaveable>().Save();
        }
        foreach (var set in Refill) Crate.GetInChildren<BoxTrigger>()!.FillUpTo(set);
        yield return Wait.Until(() => LocationLoader.Instance is not { IsShown: true });
        QuestHelper.ShowAllert(Remark);
    }
}
