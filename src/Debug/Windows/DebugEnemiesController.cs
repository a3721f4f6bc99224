/*
 * Makes a tab for each tier but None and lists the enemies of the open one; a press copies the
 * enemy's template to the hero's position. The catalogue is searched once, and Entries then
 * filters the kept result by the tab's name.
 */
namespace Tavrel.Debug;

/// <summary>Every enemy of the catalogue by tier; a press puts one where the hero stands.</summary>
public sealed class DebugEnemiesController : DebugListWindow
{
    private (string Key, Tier Tier)[]? templates;

    public override string Title => "Enemies";
    protected override IEnumerable<string> Tabs => Enum.GetValues<Tier>().Where(tier => tier != Tier.None).Select(tier => $"{tier}");

    public void InstantiateEnemy(string key)
    {
        // IsInPlace is what the branch below relies on when it uses the hero's Instance without a
        // null check.
        if (!PlayerMainCharacterController.IsInPlace) DebugLogError("This works only in a place.");
        else Catalogue.Template(key)!.Copy(PlayerMainCharacterController.Instance!.Position, Quaternion.Identity);
    }

    protected override IEnumerable<DebugEntry> Entries()
    {
        // The first call looks into the templates to find those with an EnemyCharacterController.
        // Later calls reuse the array, so a change of tab costs no new search, and a key added to
        // the catalogue afterwards is not listed by this window.
        templates ??=
        [
            .. from key in Catalogue.Keys.ToArray()
            let enemy = Catalogue.Template(key)?.Get<EnemyCharacterController>()
            where enemy != null
            select (key, enemy.EnemyTier),
        ];
        return templates.Where(template => $"{template.Tier}" == Tab)
            .Select(template => new DebugEntry(Path.GetFileName(template.Key), () => InstantiateEnemy(template.Key)));
    }
}
