namespace Tavrel.Content.Places;

/// <summary>
/// A place that the hero can go to. Every class made from this is found by the <see cref="Atlas"/>. Its folder also holds its spawn plan,
/// its texts (<c>*.English.tsv</c>) and its postcard (<c>place-[scene].jpg</c>).
/// </summary>
internal abstract class Place
{
    /// <summary>What the map knows of it. Its spot on the paper is in <c>Screens/Map/spots.tsv</c>, under its scene.</summary>
    public abstract BaseMapLocationConfiguration Entry { get; }

    /// <summary>Nobody below this level may go there.</summary>
    public virtual int MinLevel => 0;

    /// <summary>The place below it that begins anew together with it.</summary>
    public virtual SceneName? Inner => null;

    /// <summary>The place through which it is reached, if it is not that one's <see cref="Inner"/>.</summary>
    public virtual SceneName? Outer => null;

    /// <summary>When it begins anew.</summary>
    public virtual TypeScene Renewal => TypeScene.afterMoving;

    /// <summary>Whether it has a <see cref="Plan"/>.</summary>
    public virtual bool HasPlan => Renewal != TypeScene.onceGenerate;

    /// <summary>Whether what looks searchable is made so. Not where it all belongs to somebody.</summary>
    protected virtual bool HasLoot => HasPlan;

    /// <summary>The view of the place's picture: its landmark, in its best light.</summary>
    public virtual Postcard Postcard => new(0, 0);

    public SceneName Scene => Entry.sceneToLoad;

    /// <summary>What always stands there.</summary>
    protected abstract Site Build();

    /// <summary>What is laid out by chance when it begins anew.</summary>
    protected virtual void Plan(SpawnPlan plan) { }

    public virtual void Register()
    {
        Catalogue.AddScene(GameManager.Scenes[Scene], _ =>
        {
            var site = Build();
            foreach (var add in Atlas.AdditionsTo(Scene)) add(site);
            if (HasPlan) SpawnPlan.KeepFree(Scene, site);
            site.Finish(HasLoot);
        });
        if (HasPlan) SpawnPlan.Register(Scene, Plan);
    }

    public T Setting<T>() where T : SettingLocation, new() => new()
    {
        nameScene = Scene, minLVL = MinLevel, mapLocationConfiguration = Entry, tierLocationSpawnSettings = HasPlan ? SpawnPlan.Keys(Scene) : [],
    };
}
