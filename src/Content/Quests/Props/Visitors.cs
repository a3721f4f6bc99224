namespace Tavrel.Content.Quests;

/// <summary>
/// Those who come for the hero between two steps of a quest, as soon as the player has closed his windows and no lesson needs one. The view shows the first
/// of them. No step waits for them.
/// </summary>
internal sealed class Visitors : Component
{
    private const float Apart = 1.6f, SecondsToLookUp = 0.4f;

    /// <summary>Who comes to the house is weaker than others elsewhere. From this level on, the last of several isn't.</summary>
    private const int StrongerFrom = 5;

    private Vector2 from;
    private string says = "";
    private Squad[] visitors = [];

    /// <summary>Those who are in the place already.</summary>
    private List<EnemyCharacterController> neighbours = [];

    /// <param name="says">A term: what the hero thinks when they come.</param>
    public static void Come(Vector2 from, string says, params Squad[] visitors) =>
        new SceneObject("Visitors").Add<Visitors>(group => (group.from, group.says, group.visitors) = (from, says, visitors));

    /// <summary>To the hero's own door. What leads to it can be done anywhere, and whoever isn't at home is spared them.</summary>
    public static void ComeHome(Vector2 from, string says, params Squad[] visitors)
    {
        if (Scenes.Active.Name == nameof(SceneName.Home)) Come(from, says, visitors);
    }

    /// <summary>These have been busy with something else in the place, and come for the hero now.</summary>
    public static void SetOut(List<EnemyCharacterController> neighbours, string says)
    {
        if (neighbours.Count > 0) new SceneObject("Visitors").Add<Visitors>(group => (group.neighbours, group.says) = (neighbours, says));
    }

    protected override void Started() => StartRoutine(Arrive());

    private IEnumerator<Wait> Arrive()
    {
        do yield return Wait.Seconds(SecondsToLookUp);
        while (GivesWayToWindows.IsCovered || Guide.TeachesHandiwork || QuestAlertUI.Instance?.Attention.IsBetweenWindows == true);

        var hero = GameManager.Instance!;
        bool isAtHome = Scenes.Active.Name == nameof(SceneName.Home);
        var tier = isAtHome ? Bestiary.TierAtHome(hero.Tier) : Bestiary.TierFor(hero.Tier, Atlas.IslandOf(Scenes.Active));
        var stronger = isAtHome && hero.LVL >= StrongerFrom && visitors.Length > 1 ? visitors[^1] : null;
        neighbours.RemoveAll(static one => one is not { IsDestroyed: false, IsDead: false });
        foreach (var one in neighbours) one.movementController?.SearchRange = StartHunting.FarSearchRange;
        var first = neighbours.FirstOrDefault()?.Object;
        foreach (var (number, squad) in visitors.SelectMany(static squad => Enumerable.Repeat(squad, squad.Count)).Index())
        {
            if (!NavQuery.Nearest(new(from.X - number * Apart, 0, from.Y + number % 2 * Apart), 4, out var place)) continue;
            var one = Put(squad.Key(squad == stronger ? Bestiary.SeniorTo(tier) : tier), place, StartHunting.FarSearchRange).Object;
            first ??= one;
        }
        if (first != null)
        {
            Status.Instance?.AddQuestMessage(says);
            CameraController.Instance?.Meet(first);
        }
        Object.Destroy();
    }

    /// <summary>Whoever is only there for the visit.</summary>
    /// <param name="notices">From how far he notices the hero.</param>
    public static EnemyCharacterController Put(string key, Vector3 place, float? notices = null, float turn = 90)
    {
        var made = ComesIn.Put(Catalogue.Template(key)!, place, Euler.Of(turn), GameManager.GetParentOfTag("Enemy"), static made =>
        {
            made.Get<LocationSavingObject>()?.Destroy(); // whoever has not been met by the end of the visit has gone home
            made.Need<EnemyCharacterController>().RollLoot();
        });
        var one = made.Need<EnemyCharacterController>();
        if (notices is { } metres) one.movementController?.SearchRange = metres;
        return one;
    }
}
