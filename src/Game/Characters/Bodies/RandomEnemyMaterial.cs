namespace Tavrel.Game.Characters;

/// <summary>Each time it is switched on, shows one set of an enemy's accessories, in one of their paints.</summary>
public sealed class RandomEnemyMaterial : Component
{
    /// <param name="StaticRenders">Always shown with the set.</param>
    /// <param name="DisabledRenders">Each is shown or not, at even odds.</param>
    public sealed record MaterialData(Prop[] StaticRenders, Prop[] DisabledRenders, Vector3[] MaterialVarriants);

    public sealed record Set(params MaterialData[] MaterialDatas);

    public List<Set> Sets = [];

    protected override void SwitchedOn()
    {
        if (Sets.Count == 0) return;
        foreach (var data in Sets.SelectMany(set => set.MaterialDatas))
        foreach (var prop in data.StaticRenders.Concat(data.DisabledRenders))
            prop.Object.SetActive(false);

        foreach (var data in Chance.Of(Sets).MaterialDatas)
        {
            var paint = data.MaterialVarriants.Length > 0 ? Chance.Of(data.MaterialVarriants) : data.StaticRenders.FirstOrDefault()?.Paint;
            foreach (var prop in data.StaticRenders.Concat(data.DisabledRenders.Where(_ => Chance.Range(0, 2) == 0)))
            {
                prop.Paint = paint ?? prop.Paint;
                prop.Object.SetActive(true);
            }
        }
    }
}
