/*
 * Furnishes the bus stop with a stocked crate and, while the Tollman lives, brings remains that
 * lie farther off to it. Put creates the crate and the component and fills its fields, and Started
 * runs Collect. Collect stops early, without a refill or a remark, if there is no living boss or
 * nothing to fetch.
 */
using static Kestrin.Holdfast.ItemName;

namespace Tavrel.Content.Quests;

/// <summary>Makes a second try cheap: what a hero left in the Tollman's reach lies at the bus stop when he is back, and the crate there is filled up.</summary>
internal sealed class LostProperty : Component
{
    /// <summary>
    /// Remains are put down at most about 1.41 away (1 in x and 1 in z), well under 4, so those
    /// already fetched don't count as lost again.
    /// </summary>
    private const float Near = 4;

    private static readonly ItemSet[] refill = [(Resources_DevilsBrew, 4), (Heal_Bandages, 4)];

    private BoxTrigger crate = null!;
    private string remark = "";

    public static void Put(Site site, string remark)
    {
        var crate = site.Container(Containers.SupplyCrate, -15.6f, -18.2f, "Lost property")
            .Holding((Weapons_AdvancedMachete, 1), (Heal_FirstAidKit, 2), (Heal_Bandages, 4));
        site.Point("Lost property office", new(-18.6f, -20.4f)).Add<LostProperty>(office =>
        {
            office.crate = crate.GetInChildren<BoxTrigger>()!;
            office.remark = remark;
        });
    }

    protected override void Started() => StartRoutine(Collect());

    private IEnumerator<Wait> Collect()
    {
        yield return Wait.For(WaveSpawner.UntilPlaceIsReady(0.1f));
        if (TollmanObjective.Boss == null) yield break;
        var lost = World.FindAll<LocationSavingObject>()
            .FindAll(thing => thing.namePrefab == LocationManager.CorpseKey && Vector3.Distance(thing.Position, Position) > Near);
        if (lost.Count == 0) yield break;
        foreach (var remains in lost)
        {
            remains.Position = Position + new Vector3(Chance.Range(-1f, 1f), 0, Chance.Range(-1f, 0.5f));
            // Saved after the move, so that the new place is what gets stored.
            remains.Object.Need<ISaveable>().Save();
        }
        foreach (var set in refill) crate.FillUpTo(set);
        yield return Wait.Until(() => LocationLoader.Instance is not { IsShown: true });
        QuestHelper.ShowAllert(remark);
    }
}
