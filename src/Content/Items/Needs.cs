/*
 * Builds one object with an AreaStatAffector for each row of needs.tsv, which changes its stat at
 * intervals and not on entering or leaving, and a single ReachesEverywhere beside them.
 */
namespace Tavrel.Content.Items;

/// <summary>Hunger and thirst, as <c>needs.tsv</c> has them.</summary>
internal static class Needs
{
    public static SceneObject Build()
    {
        var needs = new SceneObject("AreaAffector");
        foreach (var row in Table.Read(Path.Combine(ContentFolder.Of("Items"), "needs.tsv")))
            needs.Add<AreaStatAffector>(need =>
            {
                // The stats come from ItemManager.database, so it has to exist before Build is
                // called.
                need.stat = Array.Find(ItemManager.database.statDefinitions, stat => stat.statName == row["stat"])
                    ?? throw row.Wrong("there is no such stat");
                need.changeOnEnter = false;
                need.changeOnExit = false;
                need.onStayChangeAmount = row.Real("change");
                need.onStayChangeInterval = row.Real("seconds");
            });
        needs.Add<ReachesEverywhere>();
        return needs;
    }
}
