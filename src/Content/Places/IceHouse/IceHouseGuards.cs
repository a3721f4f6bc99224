namespace Tavrel.Content.Places;

/// <summary>The four guards of each prison, the post at which one of them bargains, and the one who has frozen in the cell.</summary>
[ContentModule]
internal static class IceHouseGuards
{
    private const string Frozen = "Containers/FrozenGuard", Post = "PrisonLocationEnemiesPositions/AGR_Interacting";

    /// <summary>For each building: east, north and the way he faces. The first only fights when he is struck.</summary>
    private static readonly (float X, float Z, float Yaw)[][] posts =
    [
        [(1, 5, 270), (9, -1, 135), (-6, -7, 180), (11, -12, 200)],
        [(1, 7, 270), (2, -4, 135), (11, 5, 90), (-3, -12, 160)],
        [(3, 5, 270), (6, -4, 135), (-8, -5, 225), (10, -13, 100)],
    ];

    public static void Register()
    {
        foreach (int number in PrisonLocationNumberHandler.Numbers) Catalogue.Add(PrisonLocationBehaviour.Spawners + number, () => Spawner(number));
        Catalogue.Add(Frozen, () =>
        {
            var pockets = Containers.Contents("FrozenGuard", "FrozenGuard");
            Npc.Person(TypeCharacter.AGRFighter, default, 175, Bearing.Dead).SetParent(pockets, keepPlace: false);
            return pockets;
        });
        Catalogue.Add(Post, () =>
        {
            var post = new SceneObject("Guard post");
            post.Add<LocationSavingObject>(saving => saving.namePrefab = Post);
            post.Add<PrisonGuardPost>();
            post.Add<NPC_InteractionObject>(talk => { talk.NameTerm = "NPCs/AGRFighterNameColor"; talk.MaximumInteractionDistance = 2; });
            post.Add<PrisonSecurityShowWndBehaviour>();
            post.Marked(2.45f);
            return post;
        });
    }

    private static SceneObject Spawner(int number) => new SceneObject("Guards").Add<PrisonEnemiesSpawnerBehaviour>(spawner =>
    {
        spawner.Securities = [.. posts[number].Select((post, index) =>
            new PrisonEnemiesData(Bestiary.Key(Breed.Guard), new(post.X, 0, post.Z), post.Yaw, SearchRadius: index == 0 ? 0.01f : 3.5f))];
        spawner.DeathSecurity = Frozen;
        spawner.AGR_Interacting = Post;
        spawner.DeathSecurityStart = (-5, 8);
        spawner.DeathSecurityEnd = (-4, 9);
    }).Object;
}
