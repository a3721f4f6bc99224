namespace Tavrel.Content.Quests;

/// <summary>Those who come for the hero between two steps of a quest. No step waits for them.</summary>
internal static class Visitors
{
    private const float Apart = 1.6f;

    /// <param name="says">A term: what the hero thinks when they come.</param>
    public static void Come(Vector2 from, string says, params ReadOnlySpan<Squad> visitors)
    {
        var tier = Bestiary.TierFor(GameManager.Instance!.Tier, Atlas.IslandOf(Scenes.Active));
        int number = 0;
        foreach (var visitor in visitors)
            for (int i = 0; i < visitor.Count; i++, number++)
            {
                if (!NavQuery.Nearest(new(from.X - number * Apart, 0, from.Y + number % 2 * Apart), 4, out var place)) continue;
                var made = Catalogue.Template(visitor.Key(tier))!.Copy(place, Euler.Of(90), GameManager.GetParentOfTag("Enemy"), Prepare);
                made.Need<EnemyCharacterController>().movementController?.SearchRange = StartHunting.FarSearchRange;
            }
        Status.Instance?.AddQuestMessage(says);
    }

    private static void Prepare(SceneObject made)
    {
        made.Get<LocationSavingObject>()?.Destroy(); // whoever has not been met by the end of the visit has gone home
        made.Need<EnemyCharacterController>().RollLoot();
    }
}
