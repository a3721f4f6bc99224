/*
 * Brings the enemies of one quest step up to their full number at a spot. Put adds the step's
 * counter to those still living and spawns only the rest, so a repeated call doesn't double them.
 * Spawn writes the quest's id on each enemy, and Living finds them by it.
 */
namespace Tavrel.Content.Quests;

/// <summary>The enemies of one step. As many stand in the place as are still to be laid to rest.</summary>
internal sealed class QuestFoes(QuestStory story, string node, Spot spot, Squad[] foes, bool hunts) : Staged(story, spot)
{
    private const float Spread = 2.5f;

    /// <summary>All enemies who are on their feet in the open place, whoever has brought them.</summary>
    public static int Standing =>
        LocationSettings.Instance?.EnemyBaseControllers.Count(enemy => enemy != null && enemy is EnemyCharacterController { IsDead: false }) ?? 0;

    public Squad[] Foes => foes;
    public int Count { get; } = foes.Sum(foe => foe.Count);

    public IEnumerable<EnemyCharacterController> Living =>
        World.FindAll<EnemyCharacterController>().Where(enemy => enemy.QuestName == Story.Id && !enemy.IsDead);

    public override void Put()
    {
        // With squads of 2 and 3, one enemy counted and one living, this is 2: Skip passes over
        // the first squad and the three of the second are spawned, whichever kind has fallen.
        int placed = Story.Running!.GetCounter(node)!.Value + Living.Count();
        if (placed < Count && Spot.Find() is { } centre)
        {
            var tier = Bestiary.TierFor(GameManager.Instance!.Tier);
            foreach (var foe in foes.SelectMany(foe => Enumerable.Repeat(foe, foe.Count)).Skip(placed)) Spawn(foe.Key(tier), centre);
        }
        if (!hunts) return;
        // Living searches anew, to take in those just spawned.
        foreach (var enemy in Living) enemy.movementController?.SearchRange = StartHunting.FarSearchRange;
    }

    private void Spawn(string template, Vector3 centre)
    {
        var place = centre + new Vector3(Chance.Range(-Spread, Spread), 0, Chance.Range(-Spread, Spread));
        // A random point with no navigable ground near it, or cut off from the centre, gives way
        // to the centre.
        if (!NavQuery.Nearest(place, 1, out place) || !Spot.IsReachable(centre, place)) place = centre;
        Catalogue.Template(template)!.Copy(place, Euler.Of(Chance.Range(0f, 360f)), GameManager.GetParentOfTag("Enemy"), made =>
        {
            var enemy = made.Need<EnemyCharacterController>();
            enemy.QuestEnemy = true;
            enemy.QuestName = Story.Id;
            enemy.RollLoot();
        });
    }
}
